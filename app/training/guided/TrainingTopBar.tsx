import { StyleSheet, View } from 'react-native';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Ionicon } from '../../ui/Ionicon';
import { ProgressRing } from '../../ui/ProgressRing';
import { chosen } from '../../ui/pressFeedback';
import { TopEdge } from '../../ui/ScreenEdges';
import { Stars } from '../../ui/Stars';
import { ofScreen, type ScreenSize, useScreenSize } from '../../ui/screenSize';
import { spokenName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

type Props = {
  /** From 1 */
  activeExercise: number;
  exerciseCount: number;
  /** Milliseconds */
  time: number;
  voiceCoach: boolean;
  difficulty: number;
  color: string;
  abortTraining: () => void;
  toggleVoiceCoach: () => void;
};

/** How far a workout has come */
export const TrainingTopBar = (props: Props) => (
  <View style={[styles.bar, { backgroundColor: props.color }]}>
    <TopEdge color={props.color} />
    <Passed share={props.exerciseCount ? props.activeExercise / props.exerciseCount : 0} />
    <View style={styles.middle}>
      <Text style={styles.time}>{formatDurationAsHrsToSecs(new Date(props.time))}</Text>
    </View>
    <Touchable
      style={[styles.corner, styles.top, styles.left]}
      onPress={props.abortTraining}
      aria-label={translate('ABORT_TRAINING')}
    >
      <Ionicon name="close" style={[styles.glyph, styles.faint]} />
    </Touchable>
    <Touchable
      style={[styles.corner, styles.top, styles.right]}
      onPress={props.toggleVoiceCoach}
      aria-label={spokenName('sound')}
      {...chosen(props.voiceCoach)}
    >
      <Ionicon
        name={props.voiceCoach ? 'volume-high' : 'volume-mute'}
        style={[styles.glyph, !props.voiceCoach && styles.faint]}
      />
    </Touchable>
    <View style={[styles.corner, styles.bottom, styles.left]}>
      <Stars rating={props.difficulty} size={20} color="#ffffff" mayBeEmpty />
    </View>
    <View style={[styles.corner, styles.bottom, styles.right]}>
      <Text style={styles.position}>
        {props.activeExercise}
        <Text style={styles.count}>/{props.exerciseCount}</Text>
      </Text>
    </View>
  </View>
);

function Passed({ share }: { share: number }) {
  const { width, usableHeight } = useScreenSize();
  const ring = { size: Math.round(0.24 * usableHeight), thickness: Math.round(0.02 * width) };
  return <ProgressRing {...ring} progress={share} color="#ffffff" track="rgba(255,255,255,0.4)" />;
}

export const topBarHeight = ({ usableHeight }: ScreenSize) => Math.round(0.41 * usableHeight);
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  bar: { height: ofScreen(topBarHeight), zIndex: 2, alignItems: 'center', justifyContent: 'center' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  time: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 30, lineHeight: 38 },
  corner: { position: 'absolute', minWidth: 44, minHeight: 44, justifyContent: 'center' },
  top: { top: 4 },
  bottom: { bottom: 4 },
  left: { left: PADDING, alignItems: 'flex-start' },
  right: { right: PADDING, alignItems: 'flex-end' },
  glyph: { color: '#ffffff', fontSize: 24, lineHeight: 28 },
  faint: { opacity: 0.6 },
  position: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 20, lineHeight: 26 },
  count: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TEXT, fontSize: 14 },
});
