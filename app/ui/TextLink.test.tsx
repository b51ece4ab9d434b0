import { fireEvent, render, screen } from '@testing-library/react';
import { TextLink } from './TextLink';

test('the enter key opens a link once, as a click does', () => {
  const open = jest.fn();
  render(<TextLink text="the terms" color="red" onPress={open} />);
  const link = screen.getByRole('link');
  fireEvent.keyDown(link, { key: 'Enter' });
  fireEvent.keyDown(link, { key: 'Enter', repeat: true });
  fireEvent.keyDown(link, { key: 'a' });
  expect(open).toHaveBeenCalledTimes(1);
  fireEvent.click(link);
  expect(open).toHaveBeenCalledTimes(2);
});
