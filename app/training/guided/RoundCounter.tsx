import { StyleSheet, View } from 'react-native';
import type { ExerciseStep } from '../../../common/records';
import { PlatformConstants } from '../../core/PlatformConstants';
import { ColorHelper } from '../../core/utilities';
import { onPicture } from '../../ui/onPicture';
import { ProgressRing } from '../../ui/ProgressRing';
import { type ScreenSize, useScreenSize } from '../../ui/screenSize';
import { Text } from '../../ui/Text';

type Props = {
  /** Seconds counted up, or seconds left */
  time: number;
  color: string;
  exercise: Pick<ExerciseStep, 'reps' | 'time'>;
};

/** How full the ring is: with repetitions it fills up once a minute, with a time it runs empty. */
function fillOf(time: number, exercise: Props['exercise']) {
  if (exercise.reps) return (time % 60) / 60;
  return exercise.time ? time / exercise.time : 0;
}

function RoundCounter({ time, color, exercise, size, fontSize }: Props & { size: number; fontSize: number }) {
  const seconds = Math.max(time, 0);
  return (
    <View role="timer" style={{ width: size, height: size }}>
      <ProgressRing
        isPie
        size={size}
        thickness={size / 2}
        progress={fillOf(seconds, exercise)}
        color={ColorHelper.getRGBAStringFromHex(color, 1)}
        track={ColorHelper.getRGBAStringFromHex(color, 0.6)}
      />
      <View style={styles.middle}>
        <Text style={[styles.seconds, { fontSize, lineHeight: fontSize + 4 }]}>{seconds}</Text>
      </View>
    </View>
  );
}

export const pauseCounterSize = ({ usableHeight }: ScreenSize) => Math.round(0.12 * usableHeight);
export const ExerciseCounter = (props: Props) => (
  <RoundCounter {...props} size={Math.round(0.08 * useScreenSize().usableHeight)} fontSize={18} />
);
export const PauseCounter = (props: Props) => (
  <RoundCounter {...props} size={pauseCounterSize(useScreenSize())} fontSize={26} />
);

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  seconds: { ...onPicture, fontFamily: PlatformConstants.FONT_TITLE },
});
