import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

type Props = {
  size: number;
  /** Of the line */
  thickness: number;
  /** 0 to 1 */
  progress: number;
  color: string;
  track: string;
  /** With straight ends, as a pie needs them */
  isPie?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Begins at the top. */
export function ProgressRing({ size, thickness, progress, color, track, isPie, style }: Props) {
  const middle = size / 2;
  const circle = { cx: middle, cy: middle, r: middle - thickness / 2, strokeWidth: thickness, fill: 'none' };
  const length = 2 * Math.PI * circle.r;
  return (
    <Svg width={size} height={size} style={style} aria-hidden>
      <Circle {...circle} stroke={track} />
      {progress > 0 && (
        <Circle
          {...circle}
          stroke={color}
          strokeLinecap={isPie ? 'butt' : 'round'}
          strokeDasharray={[progress * length, length]}
          rotation={-90}
          origin={[middle, middle]}
        />
      )}
    </Svg>
  );
}
