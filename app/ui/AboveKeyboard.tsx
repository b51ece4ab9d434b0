import { KeyboardAvoidingView, Platform, type ViewProps } from 'react-native';

/** Ends where the keyboard begins. Android and browsers make the screen itself smaller. */
export const AboveKeyboard = (props: ViewProps) => (
  <KeyboardAvoidingView behavior={Platform.OS === 'ios' ? 'padding' : undefined} {...props} />
);
