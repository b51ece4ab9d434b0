import Svg, { Path } from 'react-native-svg';

type Props = { size: number; color: string };

/** What was climbed; the icon fonts have no stairs. */
export const StairsIcon = ({ size, color }: Props) => (
  <Svg width={size} height={size} viewBox="0 0 16 16" aria-hidden>
    <Path
      d="M1 14.5H5V10.5H9V6.5H13V2.5H15"
      fill="none"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);
