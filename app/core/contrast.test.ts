import { underWhite } from './contrast';
import { SharedConstants } from './SharedConstants';

/** Between white and a colour, as the guidelines for accessible pages reckon it */
function contrastOfWhite(color: string) {
  const [red, green, blue] = [1, 3, 5]
    .map((at) => Number.parseInt(color.slice(at, at + 2), 16) / 255)
    .map((share) => (share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4));
  return 1.05 / (0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05);
}

test('white letters can be read on every colour that members choose, for which only gold and green are a little darker', () => {
  const darker = SharedConstants.COLOR.filter((color) => underWhite(color).colorCode !== color.colorCode);
  expect(darker.map(({ colorCode }) => colorCode)).toEqual(['#1DBA69', '#CCA422']);
  for (const color of SharedConstants.COLOR) expect(contrastOfWhite(underWhite(color).colorCode)).toBeGreaterThan(3);
  // No darker than it has to be: gold would turn into olive, and look like the second colour of its pair.
  for (const color of darker) expect(contrastOfWhite(underWhite(color).colorCode)).toBeLessThan(3.1);
  // Else screens would be drawn again without end.
  for (const color of darker) expect(underWhite(color)).toBe(underWhite(color));
});

test('“Pause” and “Finish” can be told apart in the two light colours that a challenge brings', () => {
  const { colorCode, colorCode2 } = underWhite({ colorCode: '#ffd500', colorCode2: '#ffcc00' });
  expect(contrastOfWhite(colorCode2) / contrastOfWhite(colorCode)).toBeGreaterThan(1.4);
});
