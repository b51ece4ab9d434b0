import { act, render, screen, waitFor } from '@testing-library/react';
import { setLocale, translateStored } from '../core/translation';
import { later } from './later';

const Steps = () => <p>{translateStored('EXERCISE_PUSH_UPS_1')}</p>;

test('the texts of a subject come with its screens, and with the language that is chosen next', async () => {
  await setLocale('en-US');
  expect(translateStored('EXERCISE_PUSH_UPS_1')).toBe('EXERCISE_PUSH_UPS_1');
  const Exercise = later(async () => Steps, 'exercises');
  const { rerender } = render(<Exercise />);
  // While they load, the member changes the language.
  await act(() => setLocale('de-DE'));
  const german = (await screen.findByText(/Hände/)).textContent;

  await setLocale('fr-FR');
  rerender(<Exercise />);
  await waitFor(() => expect(screen.getByText(/mains/)).toBeTruthy());
  await setLocale('de-DE');
  rerender(<Exercise />);
  expect(screen.getByText(german as string)).toBeTruthy();
});

test('a screen that a browser cannot fetch says so, offers a way back, and opens once it can', async () => {
  await setLocale('en-US');
  let isOnline = false;
  const Biking = later(async () => {
    if (!isOnline) throw new Error('Loading module Biking.js failed');
    return () => <p>Ready to ride</p>;
  });
  render(<Biking />);
  await screen.findByText('Please check your internet connection.');
  expect(screen.getByRole('button', { name: 'Back' })).toBeTruthy();
  isOnline = true;
  await screen.findByText('Ready to ride', undefined, { timeout: 5000 });
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
});
