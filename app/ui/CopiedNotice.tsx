import { StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { clipboard } from '../platform/clipboard';
import { Text } from './Text';

const NOTICE_MS = 2000;

type State = { isVisible: boolean };

/** Tells for a moment that something is in the clipboard. Hold it by a ref, last in what it lies over. */
export class CopiedNotice extends PromiseComponent<object, State> {
  state: State = { isVisible: false };
  private timer?: ReturnType<typeof setTimeout>;

  componentWillUnmount() {
    clearTimeout(this.timer);
  }

  async copy(text: string) {
    if (await clipboard.copy(text)) this.show();
  }

  show() {
    clearTimeout(this.timer);
    this.promisedSetState({ isVisible: true });
    this.timer = setTimeout(() => this.promisedSetState({ isVisible: false }), NOTICE_MS);
  }

  render() {
    if (!this.state.isVisible) return null;
    return (
      <View role="status" style={styles.notice}>
        <Text style={styles.text}>{translate('COPIED_TO_CLIPBOARD')}</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    top: PlatformConstants.HEADER_HEIGHT + SharedConstants.PADDING,
    zIndex: 20,
    alignSelf: 'center',
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderRadius: SharedConstants.BORDER_RADIUS,
    backgroundColor: '#222222',
  },
  text: { color: '#fff', fontSize: 14 },
});
