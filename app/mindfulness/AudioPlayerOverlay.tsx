/*
 * Shows the player that covers the screen while a recording or loop is heard, and connects it to
 * Listening, which holds the state of playing. Presses go to Listening, which answers through the
 * callbacks given to it here; its state becomes the state of this component, and render draws from
 * that. Mounting opens it and unmounting ends it. The same animated value brings the player in and
 * takes it out.
 */
import { Animated, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { AsyncStorageService } from '../backend/AsyncStorageService';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';
import { createTrack } from '../platform/audio';
import { backButton } from '../platform/backButton';
import { FullWindow } from '../platform/FullWindow';
import { keepAwake } from '../platform/keepAwake';
import { Button } from '../ui/Button';
import { ChooseButton } from '../ui/ChooseButton';
import { Ionicon } from '../ui/Ionicon';
import { move } from '../ui/motion';
import { BottomEdge, TopEdge } from '../ui/ScreenEdges';
import { Standstill } from '../ui/Standstill';
import { StatusBar } from '../ui/StatusBar';
import { screenSize } from '../ui/screenSize';
import { spokenName } from '../ui/spokenNames';
import { Text } from '../ui/Text';
import { Touchable } from '../ui/Touchable';
import { BG_AUDIO, CLOSING_MS, Listening, type ListeningState } from './Listening';

type Props = {
  courseTitle: string;
  /** A path on the media host, or a sound that ships with the app */
  audio: string | number;
  color: ColorPair;
  /**
   * Shows the chooser and also tells Listening that there are backgrounds.
   */
  showBgAudio: boolean;
  /**
   * With a picture, a veil is laid over it and the button for closing turns white on a dark disc.
   */
  bgImage?: ImageSourcePropType;
  /**
   * A loop gets no progress bar.
   */
  isLoop: boolean;
  /** With the position in seconds */
  onProgress: (position: number, isPlaying: boolean) => void;
  onCancel: () => unknown;
};

/**
 * Two buttons to a row. The first value of a row serves as its React key, so no two rows may begin
 * with the same one.
 */
const choices: [value: number, text: TranslationKey][][] = [
  [
    [BG_AUDIO.NO_AUDIO, 'AUDIO_BG_NO_AUDIO'],
    [BG_AUDIO.RAIN, 'AUDIO_BG_RAIN'],
  ],
  [
    [BG_AUDIO.WAVES, 'AUDIO_BG_WAVES'],
    [BG_AUDIO.RAINFOREST, 'AUDIO_BG_RAINFOREST'],
  ],
  [
    [BG_AUDIO.PIANO, 'AUDIO_BG_PIANO'],
    [BG_AUDIO.BINAURAL, 'AUDIO_BG_BINAURAL'],
  ],
];

/** Covers the screen while somebody listens. */
export class AudioPlayerOverlay extends PromiseComponent<Props, ListeningState> {
  /**
   * 0 is below the screen and invisible, 1 is in place.
   */
  private readonly entry = new Animated.Value(0);
  /**
   * Title, sound and kind are read once, when the component is made; later changes of these props
   * don't reach the player. The callbacks look up the props at each call, so they use the latest
   * ones.
   */
  private readonly listening = new Listening(
    {
      title: this.props.courseTitle,
      source: this.props.audio,
      isLoop: this.props.isLoop,
      hasBackgrounds: this.props.showBgAudio,
    },
    {
      createTrack,
      stored: new AsyncStorageService(),
      show: (state) => this.setState(state),
      // Hands back what move returns, with the same duration as the entrance.
      leave: () => move(this.entry, 0, CLOSING_MS),
      hasPlayed: (position, isPlaying) => this.props.onProgress(position, isPlaying),
      report: () => this.props.onCancel(),
    },
  );
  /**
   * Has to stand after listening, since fields are set in the order in which they are written. The
   * first render already needs this state.
   */
  state = this.listening.state;
  /**
   * What has to be undone on unmounting, filled on mounting.
   */
  private ends: (() => void)[] = [];

  componentDidMount() {
    const onBack = () => {
      // Back does the same as Escape and the button for closing, so all three leave by the same
      // way. The answer true is how React Native's own back handlers say that a press has been
      // dealt with.
      this.listening.close();
      return true;
    };
    this.ends = [backButton.onPress(onBack), keepAwake()];
    move(this.entry, 1, CLOSING_MS);
    this.listening.open();
  }
  componentWillUnmount() {
    // Unmounting can also come from outside, without close having been called, so the listening is
    // ended here in any case. Then the back button and the screen's sleep are given free.
    this.listening.end();
    for (const end of this.ends) end();
  }

  render() {
    const { courseTitle, color, bgImage, showBgAudio, isLoop } = this.props;
    // Time and duration share a unit, as the bar's width is their ratio: 30 of 120 gives 25%.
    const { currentTime, duration, paused } = this.state;
    // On a screen 800 high, an entry of 0.25 leaves the player 600 below its place, at a quarter
    // of its opacity.
    const translateY = this.entry.interpolate({ inputRange: [0, 1], outputRange: [screenSize.height, 0] });
    return (
      <FullWindow label={courseTitle} onEscape={this.listening.close}>
        <StatusBar hidden />
        <Animated.View style={[styles.player, { opacity: this.entry, transform: [{ translateY }] }]}>
          {bgImage && <Image source={bgImage} resizeMode="cover" style={styles.picture} />}
          {bgImage && <View style={styles.veil} />}
          {!isLoop && <View style={[styles.progress, { width: `${(100 * currentTime) / duration}%` }]} />}
          <TopEdge color={colors.background} />
          <Touchable
            style={[styles.close, bgImage !== undefined && styles.onPicture]}
            onPress={this.listening.close}
            aria-label={spokenName('close')}
          >
            <Ionicon name="close" style={[styles.closeGlyph, { color: bgImage ? '#ffffff' : color.colorCode }]} />
          </Touchable>
          <View style={styles.middle}>
            <Text role="heading" aria-level={1} style={styles.title}>
              {courseTitle}
            </Text>
            <Button
              color={color}
              style={styles.disc}
              onPress={this.listening.togglePausePlay}
              aria-label={translate(paused ? 'CONTINUE' : 'PAUSE')}
            >
              {/* After the end of the recording, the background may still fade. */}
              <Standstill position={currentTime} paused={paused || duration - currentTime < 1}>
                <Ionicon name={paused ? 'play' : 'pause'} style={styles.discGlyph} />
              </Standstill>
            </Button>
          </View>
          {showBgAudio && <View style={styles.chooser}>{choices.map(this.renderChoices)}</View>}
          <BottomEdge color={colors.background} />
        </Animated.View>
      </FullWindow>
    );
  }

  /**
   * An arrow function, because map receives it without its object and it still needs this. All
   * buttons compare themselves with the one bgAudio of the state, so a new choice also clears the
   * old one.
   */
  private renderChoices = (row: (typeof choices)[number]) => (
    <View key={row[0][0]} style={styles.row}>
      {row.map(([value, text]) => (
        <ChooseButton
          key={value}
          buttonValue={value}
          activeValue={this.state.bgAudio}
          color={this.props.color}
          text={translate(text)}
          buttonPressed={this.listening.changeBgAudio}
        />
      ))}
    </View>
  );
}

const { PADDING } = SharedConstants;
/**
 * Picture, veil and progress bar are taken out of the layout and drawn first, so they lie behind
 * the title and buttons. The veil lets 30% of the picture through.
 */
const styles = StyleSheet.create({
  player: { flex: 1, backgroundColor: colors.background },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: colors.background, opacity: 0.7 },
  progress: { position: 'absolute', top: 0, bottom: 0, left: 0, opacity: 0.5, backgroundColor: colors.backgroundG2 },
  close: {
    position: 'absolute',
    top: 12,
    right: 12,
    zIndex: 1,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
  },
  // White alone is lost on the veil of a light screen.
  onPicture: { backgroundColor: 'rgba(0,0,0,0.35)' },
  closeGlyph: { fontSize: 32, lineHeight: 32 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 32, padding: 2 * PADDING },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 24, lineHeight: 32, textAlign: 'center' },
  disc: { width: 96, height: 96, alignItems: 'center', justifyContent: 'center', borderRadius: 48 },
  discGlyph: { color: '#ffffff', fontSize: 44, lineHeight: 48 },
  chooser: { alignSelf: 'center', width: '100%', maxWidth: 480, gap: 8, padding: PADDING },
  row: { flexDirection: 'row', gap: 8 },
});
