import { Animated, Image, StyleSheet, View } from 'react-native';
import { ExercisePicMap } from '../../content/exercises/ExercisePicMap';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { following } from '../../ui/motion';
import { screenSize } from '../../ui/screenSize';
import { FilmButton } from '../exercises/FilmButton';
import { countText } from './countText';
import { type GuidedStep, isPause } from './GuidedWorkout';
import { ExerciseCounter, PauseCounter } from './RoundCounter';

type Props = {
  step: GuidedStep;
  /** Seconds counted up, or seconds left */
  time: number;
  /** 1 while it is its turn and after it, 0 before */
  size: Animated.Value;
  isActive: boolean;
  color: string;
  showVideo: (address: string) => unknown;
};

export const LARGE = Math.round(0.6 * screenSize.width);
const SMALL = Math.round(0.32 * screenSize.width);

/** An exercise or a pause on the way through a workout */
export function StepCard({ step, time, size, isActive, color, showVideo }: Props) {
  const between = (small: number, large: number) => following(size)([0, 1], [small, large]);
  const isRest = isPause(step);
  const isSecond = step.side === 2;
  const target = countText(
    step.sides && step.reps ? { reps: 2 * Math.floor(step.reps / 2) } : step,
    !!(step.sides && step.reps),
  );
  return (
    <Animated.View aria-hidden={!isActive} style={[styles.card, { height: between(SMALL, LARGE) }]}>
      <Image
        source={ExercisePicMap[step.name]}
        resizeMode="cover"
        style={[styles.picture, isSecond && styles.mirrored]}
      />
      <Animated.View style={[styles.veil, { opacity: between(0.75, 0.4) }]} />
      <View style={[styles.texts, isRest && styles.centred]}>
        <Animated.Text style={[styles.name, { fontSize: between(14, 22) }]}>
          {localized(step.nameI18n) || step.name}
        </Animated.Text>
        {step.side && (
          <Animated.Text style={[styles.target, { fontSize: between(12, 15) }]}>
            {translate(isSecond ? 'BODYWEIGHT_WORKOUT_SIDE2' : 'BODYWEIGHT_WORKOUT_SIDE1')}
          </Animated.Text>
        )}
        <Animated.Text style={[styles.target, { fontSize: between(13, 18) }]}>{target}</Animated.Text>
      </View>
      {isActive && (
        <View style={[styles.tools, isRest && styles.middle]}>
          {isRest ? (
            <PauseCounter time={time} color={color} exercise={step} />
          ) : (
            <ExerciseCounter time={time} color={color} exercise={step} />
          )}
          {!isRest && step.video && <FilmButton video={step.video} color={color} play={showVideo} />}
        </View>
      )}
    </Animated.View>
  );
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  mirrored: { transform: [{ scaleX: -1 }] },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: colors.background },
  texts: { gap: 2, padding: PADDING },
  centred: { alignItems: 'center' },
  name: { color: colors.fontColor, fontFamily: PlatformConstants.FONT_TITLE },
  target: { color: colors.fontColor, fontFamily: PlatformConstants.FONT_TITLE },
  tools: {
    position: 'absolute',
    left: PADDING,
    right: PADDING,
    bottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  middle: { justifyContent: 'center' },
});
