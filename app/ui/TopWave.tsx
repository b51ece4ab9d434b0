import { useId } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop, type SvgProps } from 'react-native-svg';

type Props = SvgProps & { color: string; color2: string };

/** Everything below a wavy line, from `color` at the bottom to `color2` at the top */
export function TopWave({ color, color2, ...surface }: Props) {
  const gradient = `wave${useId().replace(/\W/g, '')}`;
  return (
    <Svg viewBox="0 0 1440 350" preserveAspectRatio="xMidYMid slice" {...surface}>
      <Defs>
        <LinearGradient id={gradient} x1="0" y1="1" x2="0" y2="0">
          <Stop offset="0%" stopColor={color} />
          <Stop offset="100%" stopColor={color2} />
        </LinearGradient>
      </Defs>
      <Path d={wave} fill={`url(#${gradient})`} />
    </Svg>
  );
}

const wave =
  'M0 175C80 203 160 228 240 228C330 228 390 128 480 128C630 128 750 262 900 262C1020 262 1090 115 1200 115C1290 115 1370 166 1440 204V350H0Z';
