import { createRef } from 'react';
import { Animated, type LayoutChangeEvent, Platform, Pressable, StyleSheet, View } from 'react-native';
import { PromiseComponent } from '../core/PromiseComponent';
import { translate } from '../core/translation';
import { FullWindow } from '../platform/FullWindow';
import { keepAwake } from '../platform/keepAwake';
import { Slider } from '../platform/Slider';
import { Video } from '../platform/Video';
import type { VideoHandle } from '../platform/Video.types';
import { volume as phoneVolume } from '../platform/volume';
import { Ionicon, type IoniconName } from './Ionicon';
import { useNativeDriver } from './motion';
import { chosen } from './pressFeedback';
import { BottomEdge, TopEdge } from './ScreenEdges';
import { Standstill } from './Standstill';
import { spokenName } from './spokenNames';
import { type Caption, VideoTextOverlay } from './VideoTextOverlay';

type Props = {
  /** A file on the device, or the address of a file or a stream */
  source: string;
  /** With the position in seconds */
  onProgress?: (position: number, isPlaying: boolean) => void;
  /** For the cross, and for the end of the video */
  endVideo?: () => unknown;
  color: string;
  /** Screen readers say it. It is seen above the captions. */
  title: string;
  exerciseText?: readonly Caption[];
  noAudio?: boolean;
};

type State = {
  volume: number;
  muted: boolean;
  duration: number;
  currentTime: number;
  paused: boolean;
  controls: boolean;
  /** While somebody drags the slider, it stays under the finger. */
  progressUpdatable: boolean;
  /** Of the room that the player covers */
  room: { width: number; height: number };
};

const FADE_MS = 150;
/** Where the phone doesn't tell its volume */
const FULL = 1;
const AUDIBLE = 0.1;

/** A video over the whole screen, turned so that it fills an upright phone */
export class VideoPlayer extends PromiseComponent<Props, State> {
  state: State = {
    volume: 0,
    muted: false,
    duration: 0,
    currentTime: 0,
    paused: false,
    controls: false,
    progressUpdatable: true,
    room: { width: 0, height: 0 },
  };
  private readonly controlsOpacity = new Animated.Value(0);
  private readonly video = createRef<VideoHandle>();
  private ends: (() => void)[] = [];

  async componentDidMount() {
    this.ends = [keepAwake(), phoneVolume.onChange((volume) => this.setState({ volume }))];
    const volume = await phoneVolume.get().catch(() => null);
    this.promisedSetState({ volume: volume ?? FULL });
  }
  componentWillUnmount() {
    for (const end of this.ends) end();
  }

  measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    this.setState({ room: { width: layout.width, height: layout.height } });

  private showControls = (controls: boolean) => {
    this.setState({ controls });
    Animated.timing(this.controlsOpacity, { toValue: controls ? 1 : 0, duration: FADE_MS, useNativeDriver }).start();
  };

  /** Shows the controls to whoever goes through them with the keyboard. A press may as well be meant for the film. */
  private handleFocus = ({ target }: { target: unknown }) => {
    if (Platform.OS === 'web' && (target as Element).matches(':focus-visible')) this.showControls(true);
  };

  togglePaused = () => this.setState(({ paused }) => ({ paused: !paused }));

  private drag = (currentTime: number) => this.setState({ currentTime, progressUpdatable: false });
  private seek = async (currentTime: number) => {
    this.props.onProgress?.(currentTime, false);
    await this.promisedSetState({ currentTime });
    this.video.current?.seek(currentTime);
    this.setState({ progressUpdatable: true });
  };

  private changeVolume = (volume: number, muted = false) => {
    this.setState({ volume, muted });
    phoneVolume.set(volume).catch(() => {});
  };

  render() {
    const { source, endVideo, color, title, exerciseText, noAudio } = this.props;
    const { volume, currentTime, paused, controls, progressUpdatable, room } = this.state;
    const isUpright = room.height > room.width;
    const [long, short] = isUpright ? [room.height, room.width] : [room.width, room.height];
    const frame = {
      width: long,
      height: short,
      left: (room.width - long) / 2,
      top: (room.height - short) / 2,
      transform: [{ rotate: isUpright ? '90deg' : '0deg' }],
    };
    const disc = 0.16 * room.height;
    return (
      <FullWindow label={title} onEscape={() => endVideo?.()}>
        <View style={styles.player} onLayout={this.measure}>
          {long > 0 && (
            <View style={[styles.frame, frame]}>
              <Video
                ref={this.video}
                source={source}
                paused={paused}
                volume={noAudio ? 0 : volume}
                style={StyleSheet.absoluteFill}
                onLoad={(duration) => this.setState({ duration })}
                onProgress={(time) => {
                  this.props.onProgress?.(time, !paused);
                  if (progressUpdatable) this.setState({ currentTime: time });
                }}
                onEnd={() => endVideo?.()}
                onToggled={this.togglePaused}
              />
              {exerciseText && (
                <VideoTextOverlay exerciseName={title} exerciseText={exerciseText} currentTime={currentTime} />
              )}
              <Animated.View onFocus={this.handleFocus} style={[styles.veil, { opacity: this.controlsOpacity }]}>
                <Pressable
                  style={StyleSheet.absoluteFill}
                  aria-label={spokenName('controls')}
                  aria-expanded={controls}
                  role="button"
                  onPress={() => this.showControls(!controls)}
                />
                <Disc
                  icon={paused ? 'play' : 'pause'}
                  label={translate(paused ? 'CONTINUE' : 'PAUSE')}
                  size={disc}
                  color={color}
                  style={{ left: (long - disc) / 2, top: (short - disc) / 2 }}
                  onPress={this.togglePaused}
                />
                <Disc
                  icon="close"
                  label={spokenName('close')}
                  size={40}
                  color={color}
                  style={styles.close}
                  onPress={() => endVideo?.()}
                />
                <View style={styles.bar}>{this.renderBar()}</View>
              </Animated.View>
              <Standstill position={currentTime} paused={paused || !progressUpdatable} style={styles.standstill} />
            </View>
          )}
        </View>
        <TopEdge color="#000000" />
        <BottomEdge color="#000000" />
      </FullWindow>
    );
  }

  private renderBar() {
    const { color, noAudio } = this.props;
    const { volume, muted, duration, currentTime } = this.state;
    const isSilent = muted || volume === 0;
    return (
      <>
        <Slider
          value={Math.min(currentTime, duration)}
          maximum={duration || 1}
          color={color}
          label={spokenName('position')}
          onChange={this.drag}
          onChosen={this.seek}
          style={styles.seek}
        />
        {!noAudio && (
          <>
            <Pressable
              role="button"
              aria-label={spokenName('sound')}
              {...chosen(!isSilent)}
              style={styles.speaker}
              onPress={() => (isSilent ? this.changeVolume(AUDIBLE) : this.changeVolume(0, true))}
            >
              <Ionicon name={isSilent ? 'volume-mute' : 'volume-high'} style={styles.speakerGlyph} />
            </Pressable>
            <Slider
              value={volume}
              maximum={1}
              color={isSilent ? '#bbbbbb' : color}
              label={spokenName('sound')}
              // While somebody wants silence, the slider changes no sound: only the button with the speaker ends that.
              onChange={(value) => (isSilent ? this.setState({ volume: value }) : this.changeVolume(value))}
              style={styles.volume}
            />
          </>
        )}
      </>
    );
  }
}

type DiscProps = {
  icon: IoniconName;
  label: string;
  size: number;
  color: string;
  style: object;
  onPress: () => void;
};

const Disc = ({ icon, label, size, color, style, onPress }: DiscProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={[styles.disc, { width: size, height: size, borderRadius: size / 2, backgroundColor: color }, style]}
  >
    <Ionicon name={icon} style={{ color: '#ffffff', fontSize: size / 2, lineHeight: size / 2 }} />
  </Pressable>
);

const styles = StyleSheet.create({
  player: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
  frame: { position: 'absolute', backgroundColor: '#000000' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.6)' },
  disc: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  close: { left: 16, top: 16 },
  standstill: {
    position: 'absolute',
    bottom: 56,
    alignSelf: 'center',
    padding: 6,
    borderRadius: 24,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  seek: { flex: 1 },
  speaker: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  speakerGlyph: { color: '#ffffff', fontSize: 22, lineHeight: 24 },
  volume: { width: 140 },
});
