/*
 * Draws the picture with a mocked loader whose answers the tests give by hand, so they decide in
 * which order the loads end. The component remembers faces in its module, beyond a single test,
 * which is why the tests use different member ids.
 */
import { act, render, screen } from '@testing-library/react';
import { type LoadedPicture, PictureLoader } from './PictureLoader';
import { ProfilePicture } from './ProfilePicture';

/**
 * The resolver of the latest load by member id; a second load for the same member replaces the
 * first.
 */
const answers: Record<string, (picture: LoadedPicture) => void> = {};
beforeEach(() => {
  jest.spyOn(PictureLoader.prototype, 'knownPicture').mockResolvedValue(null);
  jest
    .spyOn(PictureLoader.prototype, 'loadPictureExtended')
    .mockImplementation((_workoutId, userId) => new Promise((resolve) => (answers[userId] = resolve)));
});

const size = { color: '#000', width: 40, height: 40 };

// An emoji takes two UTF-16 units. The first two units of 'b😀' end in half of one, which is
// dropped; those of '😀' are the whole emoji.
test.each([
  ['anna', 'AN'],
  ['b😀', 'B'],
  ['😀', '😀'],
])('%s without a picture is %s', (userName, initials) => {
  render(<ProfilePicture {...size} userId="a" userName={userName} />);
  expect(document.body.textContent).toBe(initials);
});

test('a picture that arrives late is not shown as the face of the next member', async () => {
  const { rerender } = render(<ProfilePicture {...size} userId="anna" userName="Anna" />);
  await act(async () => rerender(<ProfilePicture {...size} userId="ben" userName="Ben" />));
  // Anna's load began first but ends last, when the component already belongs to Ben.
  await act(async () => answers.ben({ path: 'https://pulsaro.example/ben.jpg' }));
  await act(async () => answers.anna({ path: 'https://pulsaro.example/anna.jpg' }));
  expect(screen.getByRole('button', { name: 'Ben' }).innerHTML).toContain('ben.jpg');
});

test('the last known face shows at once, and stays when nobody can tell whether there is a newer one', async () => {
  jest.mocked(PictureLoader.prototype.knownPicture).mockResolvedValue('https://pulsaro.example/old.jpg');
  await act(async () => render(<ProfilePicture {...size} userId="cleo" userName="Cleo" />));
  expect(screen.getByRole('button', { name: 'Cleo' }).innerHTML).toContain('old.jpg');
  await act(async () => answers.cleo({ error: 'unknown-firebase', caughtException: undefined }));
  expect(screen.getByRole('button', { name: 'Cleo' }).innerHTML).toContain('old.jpg');
  // This second component stands beside the first, and `answers.cleo` is now its resolver. With
  // 'not-found' it is certain that there is no picture, so the old face gives way to initials.
  await act(async () => render(<ProfilePicture {...size} userId="cleo" userName="Cleo" />));
  await act(async () => answers.cleo({ error: 'not-found', caughtException: undefined }));
  expect(document.body.textContent).toContain('CL');
});
