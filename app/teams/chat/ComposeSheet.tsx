/*
 * Draws the sheet on which a post or a comment is written and decides how it goes away. The text
 * lives in the composer behind `hocState`: each change goes to `hocOnChangeText`, and only the
 * open question about leaving is kept here. The send button runs `send`, then closes the sheet on
 * success or shows an alert on failure. The close button, a press beside the sheet and the
 * device's back button share one path, which may ask before it leaves.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, Keyboard, StyleSheet, TextInput, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { backButton } from '../../platform/backButton';
import { Button } from '../../ui/Button';
import { describeFailure } from '../../ui/describeFailure';
import { LeaveQuestion } from '../../ui/LeaveQuestion';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { SheetClose } from '../../ui/SheetClose';
import { StatusBar } from '../../ui/StatusBar';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { useSheet } from '../../ui/useSheet';
import { type ComposerProps, isSending } from './Composer';
import { SheetPage } from './SheetPage';

type Props = ComposerProps & {
  navigation: { goBack(): void };
  /** Who will read it, a line each */
  addressees: string[];
  /**
   * Serves as the label for screen readers as well, since the input has no other.
   */
  placeholder: string;
  /** Fails when nothing was sent. */
  send: () => Promise<void>;
  /**
   * Moves the top edge of the sheet further down from the header's height, by 0 if left out.
   */
  lowerBy?: number;
};

/** In characters. Leaving a shorter text asks nothing, for it is soon written again. */
const LONG_TEXT = 100;

/** Where members write to their team: it closes once that is sent, and else keeps what was typed. */
export function ComposeSheet(props: Props) {
  const {
    hocState,
    hocColor,
    hocOnChangeText,
    userState,
    navigation,
    addressees,
    placeholder,
    send,
    lowerBy = 0,
  } = props;
  const { progress, leaveThen } = useSheet();
  const { Id, name } = userState.state.user;
  const { textInput, sendButtonDisabled } = hocState;

  // Leaves without asking: after sending, for a short text, or once the question is answered. The
  // navigation is handed to `leaveThen`, so that the screen goes only when the sheet has left.
  const goBack = () => {
    Keyboard.dismiss();
    leaveThen(navigation.goBack);
  };
  const sendAndClose = async () => {
    // A rejection skips `goBack`, so the sheet stays open with its text for another try. `send`
    // must therefore reject when nothing was sent; if it merely resolved, the sheet would close.
    try {
      await send();
      goBack();
    } catch (error) {
      const { title, text } = describeFailure(error);
      SystemAlert.alert(title, text);
    }
  };

  const [isLeaving, setLeaving] = useState(false);
  const close = () => {
    // 99 characters leave at once, 100 bring up the question. While the text is being sent nothing
    // is asked, whatever its length.
    if (textInput.length < LONG_TEXT || isSending(hocState)) return goBack();
    Keyboard.dismiss();
    setLeaving(true);
  };
  // An effect event sees the latest props and state, so the listener below can be registered a
  // single time and still judge the current text. It returns true in either case, since the press
  // is used up here even if the sheet stays open with the question.
  const handleBackButton = useEffectEvent(() => {
    close();
    return true;
  });
  // React calls what `onPress` returns when the sheet unmounts, so that has to be the function
  // that ends the listening.
  useEffect(() => backButton.onPress(() => handleBackButton()), []);

  // The button is disabled both for an empty text and during sending. Both get the faint label
  // colour, but only sending replaces the label with the indicator.
  const labelColor = sendButtonDisabled ? colors.fontColorOpac : '#fff';
  return (
    <View style={styles.page}>
      <StatusBar style="light" />
      <SheetPage progress={progress} top={PlatformConstants.HEADER_HEIGHT + lowerBy} onPressBeside={close}>
        <View style={styles.content}>
          <View style={styles.head}>
            <ProfilePicture userId={Id} userName={name} color={hocColor.colorCode} width={60} height={60} />
            <View style={styles.names}>
              <Text style={styles.name} numberOfLines={1}>
                {name}
              </Text>
              {addressees.map((line) => (
                <Text key={line} style={styles.addressee} numberOfLines={1}>
                  {line}
                </Text>
              ))}
            </View>
            <View style={styles.close}>
              <SheetClose onPress={close} />
            </View>
          </View>
          <TextInput
            multiline
            autoFocus
            value={textInput}
            onChangeText={hocOnChangeText}
            maxLength={SharedConstants.MAX_TEXTINPUTLENGTH_MESSAGES}
            placeholder={placeholder}
            placeholderTextColor={colors.fontColorOpac}
            aria-label={placeholder}
            style={styles.input}
          />
          <Button
            color={sendButtonDisabled ? disabledColor : hocColor}
            disabled={sendButtonDisabled}
            aria-busy={isSending(hocState)}
            aria-label={translate('SEND')}
            style={styles.send}
            onPress={sendAndClose}
          >
            {isSending(hocState) ? (
              <ActivityIndicator color={labelColor} />
            ) : (
              <Text style={[styles.sendLabel, { color: labelColor }]}>{translate('SEND')}</Text>
            )}
          </Button>
        </View>
      </SheetPage>
      {isLeaving && <LeaveQuestion color={hocColor} leave={goBack} stay={() => setLeaving(false)} />}
    </View>
  );
}

/**
 * Has the shape of a `ColorPair`, so the button can take it in place of the user's colours.
 */
const disabledColor = { colorCode: colors.backgroundG3, colorCode2: colors.backgroundG2 };
const { PADDING, COMUNICATION_FIELD, BORDER_RADIUS } = SharedConstants;
/**
 * The negative margin of `close` cancels the padding of `content`, which puts the button at the
 * sheet's right edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, paddingHorizontal: PADDING, paddingBottom: PADDING },
  head: { height: COMUNICATION_FIELD, flexDirection: 'row', alignItems: 'center' },
  names: { flex: 1, marginHorizontal: PADDING },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 22 },
  addressee: { color: colors.fontColorOpac, fontSize: 13, lineHeight: 18 },
  close: { alignSelf: 'flex-start', marginRight: -PADDING },
  input: {
    flex: 1,
    paddingVertical: PADDING,
    borderTopWidth: 1,
    borderTopColor: colors.borderColor,
    // The whole sheet is there to write on: a frame around the text would tell nothing.
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: colors.fontColor,
    fontFamily: PlatformConstants.FONT_TEXT,
    fontSize: 16,
    lineHeight: 23,
    textAlignVertical: 'top',
  },
  send: {
    minHeight: 54,
    marginTop: PADDING,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BORDER_RADIUS,
  },
  sendLabel: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 15 },
});
