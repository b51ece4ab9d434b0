/*
 * Checks that every built class has the right length and no jump between poses, and that the kept
 * JSON still equals what the code makes now.
 */
import kept from '../../media/yoga/classes.json';
import { classes, endOf, list, SECONDS, secondsOf } from './classes';
import { steps } from './steps';

test.each(Object.entries(classes))(
  'the class %s lasts as long as it says, each step from the end of the last',
  (_name, parts) => {
    expect(parts.reduce((sum, part) => sum + secondsOf(steps[part]), 0)).toBe(SECONDS);
    // Nothing follows the last step, so its end is left out.
    expect(parts.slice(1).map((part) => steps[part].from)).toEqual(
      parts.slice(0, -1).map((part) => endOf(steps[part])),
    );
  },
);

test('the streams are put together as the classes are written', () => {
  expect(kept).toEqual(list);
});
