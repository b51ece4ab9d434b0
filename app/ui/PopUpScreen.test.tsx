import { fireEvent, render } from '@testing-library/react';
import { PopUpScreen, type PopUpScreenProps } from './PopUpScreen';

const colors = { colorCode: '#2252da', colorCode2: '#2f4384' };

test.each<[string, Partial<PopUpScreenProps>, string]>([
  ['runs the first action', {}, 'first'],
  ['runs the second one where it should', { backButton: 2 }, 'second'],
  ['runs the third one where it should', { backButton: 3 }, 'third'],
  ['runs the first one when the other is missing', { backButton: 3, tertiaryButtonAction: undefined }, 'first'],
  ['does nothing when the pop-up insists', { cancelable: false }, ''],
])('a press beside the card %s', (_what, change, expected) => {
  let done = '';
  const action = (name: string) => () => {
    done = name;
  };
  render(
    <PopUpScreen
      visible
      colors={colors}
      primaryButtonText="1"
      primaryButtonAction={action('first')}
      secondaryButtonText="2"
      secondaryButtonAction={action('second')}
      tertiaryButtonText="3"
      tertiaryButtonAction={action('third')}
      {...change}
    />,
  );
  const besideTheCard = document.querySelector('[aria-modal] [aria-hidden]');
  if (besideTheCard) fireEvent.click(besideTheCard);
  expect(done).toBe(expected);
});
