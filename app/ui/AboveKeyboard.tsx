import { useEffect, useState } from 'react';
import { Keyboard, Platform, type ScrollView, TextInput, View, type ViewProps } from 'react-native';
import { SharedConstants } from '../core/SharedConstants';
import { screenSize } from './screenSize';

type Props = ViewProps & {
  /** What stays free at the lower edge while no keyboard covers it */
  systemBar?: number;
};

// Only iPhones tell beforehand that the keyboard moves.
const [OPENING, CLOSING] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Begins at the display's upper edge, and ends where the keyboard begins. Some browsers do that by themselves. */
export function AboveKeyboard({ systemBar = 0, style, ...props }: Props) {
  const [height, setHeight] = useState(screenSize.height);
  const [keyboardTop, setKeyboardTop] = useState(Infinity);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(OPENING, (event) => {
        Keyboard.scheduleLayoutAnimation(event);
        setKeyboardTop(event.endCoordinates.screenY);
      }),
      Keyboard.addListener(CLOSING, (event) => {
        Keyboard.scheduleLayoutAnimation(event);
        setKeyboardTop(Infinity);
      }),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return (
    <View
      {...props}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[style, { paddingBottom: Math.max(systemBar, height - keyboardTop) }]}
    />
  );
}

/** An iPhone leaves the field where it was, which may be below the end of its form now. */
function scrollToField() {
  const field = TextInput.State.currentlyFocusedInput();
  let form = field?.parentElement;
  while (form && !('scrollTo' in form)) form = form.parentElement;
  if (!field || !form) return;
  const hidden = field.getBoundingClientRect().bottom - form.getBoundingClientRect().bottom;
  if (hidden > 0) (form as unknown as ScrollView).scrollTo({ y: form.scrollTop + hidden + SharedConstants.PADDING });
}
if (Platform.OS === 'ios') Keyboard.addListener('keyboardDidShow', scrollToField);
