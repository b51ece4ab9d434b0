import { useState, useSyncExternalStore } from 'react';
import { Alert, Platform, ScrollView, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { colors, isDarkMode } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { Dialog } from './Dialog';
import { Text } from './Text';
import { Touchable } from './Touchable';

export type AlertButton = {
  text: string;
  /** The system's back button and the escape key stand for the one that cancels. */
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => unknown;
};

type PromptButton = Omit<AlertButton, 'onPress'> & {
  /** Gets what was typed. */
  onPress?: (typed: string) => unknown;
  /** Whether it can be pressed with what is typed so far */
  isEnabled?: (typed: string) => boolean;
};

type PromptInput = Pick<TextInputProps, 'placeholder' | 'autoCapitalize' | 'maxLength'>;

type NameQuestion = { title: string; message: string; placeholder: string; onConfirm: () => unknown };
type Question = { id: number; title: string; message: string; buttons: PromptButton[]; input?: PromptInput };

let waiting: readonly Question[] = [];
let lastId = 0;
const hosts = new Set<() => void>();

function change(questions: readonly Question[]) {
  waiting = questions;
  for (const redraw of hosts) redraw();
}

const ask = (question: Omit<Question, 'id'>) => change([...waiting, { ...question, id: ++lastId }]);

function subscribe(redraw: () => void) {
  hosts.add(redraw);
  return () => void hosts.delete(redraw);
}

/** Asks from anywhere in the app, not only from components. What is asked meanwhile comes afterwards. */
export const SystemAlert = {
  /** On phones it is the system's own. */
  alert(title: string, message = '', buttons: AlertButton[] = [{ text: translate('OK') }]) {
    if (Platform.OS === 'web') ask({ title, message, buttons });
    else Alert.alert(title, message, buttons);
  },

  /** Asks for a text. Only iOS has something of this kind, and its buttons cannot wait for the right text. */
  prompt(title: string, message: string, buttons: PromptButton[], input: PromptInput = {}) {
    ask({ title, message, buttons, input });
  },

  /** Goes on with nobody but who types the name of what will be gone. */
  askForName(name: string, { title, message, placeholder, onConfirm }: NameQuestion) {
    // Keyboards add a blank to each word that they complete: there, or when the name was given.
    const isEnabled = (typed: string) => typed.trim() === name.trim();
    const buttons: PromptButton[] = [
      { text: translate('ABORT'), style: 'cancel' },
      { text: translate('CONFIRM'), style: 'destructive', isEnabled, onPress: onConfirm },
    ];
    SystemAlert.prompt(title, message, buttons, { placeholder, autoCapitalize: 'none' });
  },
};

/** Shows what `SystemAlert` asks; the app has one. */
export function SystemAlertHost() {
  const [question] = useSyncExternalStore(subscribe, () => waiting);
  if (!question) return null;
  const close = () => change(waiting.filter((other) => other !== question));
  return <QuestionDialog key={question.id} {...question} close={close} />;
}

function QuestionDialog({ title, message, buttons, input, close }: Question & { close: () => void }) {
  const [typed, setTyped] = useState('');
  const canPress = (button: PromptButton) => button.isEnabled?.(typed) ?? true;
  const press = (button?: PromptButton) => {
    if (!button || !canPress(button)) return;
    close();
    button.onPress?.(typed);
  };
  const cancel = buttons.find(({ style }) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);
  const confirm = buttons.findLast(({ style }) => style !== 'cancel');
  return (
    <Dialog onBack={() => press(cancel)} isCancelable={false} label={title} style={styles.card}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {message.trim() && (
        <ScrollView style={styles.message}>
          <Text style={styles.messageText}>{message.trim()}</Text>
        </ScrollView>
      )}
      {input && (
        <TextInput
          {...input}
          autoFocus
          value={typed}
          onChangeText={setTyped}
          onSubmitEditing={() => press(confirm)}
          blurOnSubmit={false}
          aria-label={input.placeholder ?? title}
          placeholderTextColor={colors.tabInactive}
          style={styles.input}
        />
      )}
      <View style={styles.buttons}>
        {buttons.map((button) => (
          <Touchable
            key={button.text}
            style={[styles.button, !canPress(button) && styles.disabled]}
            disabled={!canPress(button)}
            onPress={() => press(button)}
          >
            <Text style={[styles.buttonText, button.style && buttonColors[button.style]]}>{button.text}</Text>
          </Touchable>
        ))}
      </View>
    </Dialog>
  );
}

const buttonColors = { default: undefined, cancel: { color: colors.fontColorOpac }, destructive: { color: '#ff3b30' } };

const { PADDING, BORDER_RADIUS, COLOR } = SharedConstants;
const styles = StyleSheet.create({
  card: { width: '88%', maxWidth: 400, padding: 1.5 * PADDING, paddingBottom: PADDING / 2 },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 24 },
  message: { flexGrow: 0, marginTop: PADDING / 2 },
  messageText: { color: colors.fontColorOpac, fontSize: 14, lineHeight: 21 },
  input: {
    marginTop: PADDING,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.backgroundG3,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
    color: colors.fontColor,
    outlineColor: COLOR[0].colorCode,
    fontFamily: PlatformConstants.FONT_TEXT,
    // Browsers on phones zoom in on anything smaller.
    fontSize: 16,
  },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    marginTop: PADDING,
    marginHorizontal: -PADDING / 2,
  },
  button: { minHeight: 48, justifyContent: 'center', paddingHorizontal: PADDING },
  disabled: { opacity: 0.35 },
  buttonText: {
    color: isDarkMode ? colors.fontColor : COLOR[0].colorCode,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 14,
  },
});
