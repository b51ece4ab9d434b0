import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';
import { clipboard } from '../platform/clipboard';
import { Notice } from './Notice';
import { Text } from './Text';

const NOTICE_MS = 2000;

type Props = {
  /** In a part of a page it covers the title, and nothing that was just pressed. */
  isOverTitle?: boolean;
};
type State = { text?: TranslationKey };

/** Tells for a moment that something is in the clipboard. Hold it by a ref, last in what it lies over. */
export class CopiedNotice extends PromiseComponent<Props, State> {
  state: State = {};
  private timer?: ReturnType<typeof setTimeout>;

  componentWillUnmount() {
    clearTimeout(this.timer);
  }

  async copy(text: string) {
    if (await clipboard.copy(text)) this.show('COPIED_TO_CLIPBOARD');
  }

  show(text: TranslationKey) {
    clearTimeout(this.timer);
    this.promisedSetState({ text });
    this.timer = setTimeout(() => this.promisedSetState({ text: undefined }), NOTICE_MS);
  }

  render() {
    const { text } = this.state;
    if (!text) return null;
    return (
      <Notice
        role="status"
        says={translate(text)}
        style={[styles.notice, this.props.isOverTitle ? styles.overTitle : styles.belowBar]}
      >
        <Text style={styles.text}>{translate(text)}</Text>
      </Notice>
    );
  }
}

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    zIndex: 20,
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderRadius: SharedConstants.BORDER_RADIUS,
    backgroundColor: colors.fontColor,
  },
  belowBar: { top: PlatformConstants.HEADER_HEIGHT + SharedConstants.PADDING, alignSelf: 'center' },
  overTitle: { top: 0, left: 0, right: 0, alignItems: 'center' },
  text: { color: colors.background, fontSize: 14 },
});
