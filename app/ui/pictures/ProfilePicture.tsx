import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { events } from '../../core/events';
import { PromiseComponent } from '../../core/PromiseComponent';
import { spokenName } from '../spokenNames';
import { Text } from '../Text';
import { Touchable } from '../Touchable';
import { FastImage } from './FastImage';
import { PictureLoader } from './PictureLoader';

type ProfilePictureProps = {
  userId: string;
  userName?: string;
  /** Colour of the circle with the initials, for members without a picture */
  color: string;
  width: number;
  height: number;
  /** Gets the picture's address after every load; empty when there is none. */
  onPicturePathChanged?: (path: string) => unknown;
};

type State = { picturePath: string; modalVisible: boolean };

/** By the member's id: whoever was seen since the app started shows at once. */
const faces = new Map<string, string>();
events.on('PICTURES_REMOVED', () => faces.clear());

/** A member's face or initials. A press on the picture shows it large. */
export class ProfilePicture extends PromiseComponent<ProfilePictureProps, State> {
  state: State = { picturePath: faces.get(this.props.userId) ?? '', modalVisible: false };

  componentDidMount() {
    this.setPicturePath();
  }
  componentDidUpdate(before: ProfilePictureProps) {
    if (before.userId === this.props.userId) return;
    this.setState({ picturePath: faces.get(this.props.userId) ?? '' });
    this.setPicturePath();
  }

  /** The last one that the device knows stays until there is a newer one, or certainly none. */
  async setPicturePath() {
    const { userId } = this.props;
    const loader = new PictureLoader();
    const known = faces.get(userId) ?? (await loader.knownPicture('', userId).catch(() => null)) ?? '';
    if (known) await this.show(userId, known);
    const { path, error } = { path: '', ...(await loader.loadPictureExtended('', userId)) };
    const picturePath = error && error !== 'not-found' ? known : path;
    await this.show(userId, picturePath);
    if (userId === this.props.userId) this.props.onPicturePathChanged?.(picturePath);
  }

  private async show(userId: string, picturePath: string) {
    faces.set(userId, picturePath);
    if (userId === this.props.userId) await this.promisedSetState({ picturePath });
  }

  enlarge = () => this.setState({ modalVisible: true });
  close = () => this.setState({ modalVisible: false });

  render() {
    const { userName = '', color, width, height } = this.props;
    const { picturePath, modalVisible } = this.state;
    const shape = { width, height, borderRadius: width / 2 };
    if (!picturePath) {
      return (
        <View aria-hidden style={[styles.circle, shape, { backgroundColor: color }]}>
          <Text allowFontScaling={false} style={{ color: '#fff', fontSize: 0.4 * height }}>
            {initials(userName)}
          </Text>
        </View>
      );
    }
    const source = { uri: picturePath };
    return (
      <>
        <Touchable pressedOpacity={0.5} onPress={this.enlarge} aria-label={userName || spokenName('photo')}>
          <FastImage source={source} style={shape} />
        </Touchable>
        <Modal transparent visible={modalVisible} animationType="fade" statusBarTranslucent onRequestClose={this.close}>
          <Pressable role="button" style={styles.layer} onPress={this.close} aria-label={spokenName('close')}>
            <FastImage source={source} style={styles.large} />
          </Pressable>
        </Modal>
      </>
    );
  }
}

/** The first two characters. Of an emoji in second place that would be one half. */
const initials = (name: string) =>
  name
    .slice(0, 2)
    .replace(/[\uD800-\uDBFF]$/, '')
    .toUpperCase();

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000aa' },
  large: { width: 200, height: 200, borderRadius: 100 },
});
