import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { ExercisePicMap } from '../../content/exercises/ExercisePicMap';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { following } from '../../ui/motion';
import { useScreenSize } from '../../ui/screenSize';
import { FilmButton } from '../exercises/FilmButton';
import { countText } from './countText';
import { type GuidedStep, isPause } from './GuidedWorkout';
import { ExerciseCounter, PauseCounter, pauseCounterSize } from './RoundCounter';

type Props = {
  step: GuidedStep;
  /** Seconds counted up, or seconds left */
  time: number;
  /** 1 while it is its turn and after it, 0 before */
  size: Animated.Value;
  isActive: boolean;
  color: string;
  width: number;
  /** While it is its turn */
  height: number;
  showVideo: (address: string) => unknown;
};

/** Pictures of exercises are 16 by 9, and what matters lies in their middle 6 by 5. */
const WHOLE = 16 / 9;
const MIDDLE = 6 / 5;
/** Height of a name on one line, and of what there is to do */
const TEXT_HEIGHT = 72;

/**
 * Height of the step whose turn it is: a picture across the screen has room below its text, where the screen is high
 * enough. The step takes what is left as well where that is too low to read what comes next.
 */
export function largeCard(room: { width: number; height: number }) {
  const height = Math.round(room.width / WHOLE) + TEXT_HEIGHT;
  return room.height - height < TEXT_HEIGHT ? room.height : height;
}

/** An exercise or a pause on the way through a workout: at first a row with its picture, then large with the picture below */
export function StepCard({ step, time, size, isActive, color, width, height, showVideo }: Props) {
  const [textHeight, setTextHeight] = useState(TEXT_HEIGHT);
  const counterSize = pauseCounterSize(useScreenSize());
  const between = (small: number, large: number) => following(size)([0, 1], [small, large]);
  const isRest = isPause(step);
  const isSecond = step.side === 2;
  const target = countText(
    step.sides && step.reps ? { reps: 2 * Math.floor(step.reps / 2) } : step,
    !!(step.sides && step.reps),
  );
  const rowHeight = Math.round(0.32 * width);
  const pictureHeight = Math.max(height - textHeight - (isRest ? counterSize + 2 * GAP : 0), 0);
  const pictureWidth = Math.min(width, WHOLE * pictureHeight);
  const picture = {
    top: between(0, textHeight),
    left: between(0, (width - pictureWidth) / 2),
    width: between(MIDDLE * rowHeight, pictureWidth),
    height: between(rowHeight, pictureHeight),
    opacity: between(0.6, 1),
    borderRadius: between(0, pictureWidth < width ? SharedConstants.BORDER_RADIUS : 0),
  };
  return (
    <Animated.View aria-hidden={!isActive} style={[styles.card, { height: between(rowHeight, height) }]}>
      <Animated.Image
        source={ExercisePicMap[step.name]}
        resizeMode="cover"
        style={[styles.picture, picture, isSecond && styles.mirrored]}
      />
      <Animated.View
        style={[styles.texts, isRest && isActive && styles.centred, { marginLeft: between(MIDDLE * rowHeight, 0) }]}
        onLayout={({ nativeEvent }) => setTextHeight(nativeEvent.layout.height)}
      >
        <Animated.Text style={[styles.text, { fontSize: between(14, 22) }]}>
          {localized(step.nameI18n) || step.name}
        </Animated.Text>
        <View style={styles.line}>
          {step.side && (
            <Animated.Text style={[styles.text, styles.side, { fontSize: between(13, 18) }]}>
              {translate(isSecond ? 'BODYWEIGHT_WORKOUT_SIDE2' : 'BODYWEIGHT_WORKOUT_SIDE1')}
            </Animated.Text>
          )}
          <Animated.Text style={[styles.text, { fontSize: between(13, 18) }]}>{target}</Animated.Text>
        </View>
      </Animated.View>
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

const GAP = 12;
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  texts: { gap: 2, paddingHorizontal: PADDING, paddingVertical: 10 },
  centred: { alignItems: 'center' },
  text: { color: colors.fontColor, fontFamily: PlatformConstants.FONT_TITLE },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
  side: { color: colors.fontColorOpac },
  picture: { position: 'absolute' },
  mirrored: { transform: [{ scaleX: -1 }] },
  tools: {
    position: 'absolute',
    left: PADDING,
    right: PADDING,
    bottom: GAP,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: GAP,
  },
  middle: { justifyContent: 'center' },
});
