import { act, render, screen } from '@testing-library/react';
import { PictureLoader } from './PictureLoader';
import { ProfilePicture } from './ProfilePicture';

const answers: Record<string, (path: string | null) => void> = {};
beforeEach(() => {
  jest
    .spyOn(PictureLoader.prototype, 'loadPicture')
    .mockImplementation((_workoutId, userId) => new Promise((resolve) => (answers[userId] = resolve)));
});

const size = { color: '#000', width: 40, height: 40 };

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
  rerender(<ProfilePicture {...size} userId="ben" userName="Ben" />);
  await act(async () => answers.ben('https://pulsaro.example/ben.jpg'));
  await act(async () => answers.anna('https://pulsaro.example/anna.jpg'));
  expect(screen.getByRole('button', { name: 'Ben' }).innerHTML).toContain('ben.jpg');
});
