import Svg, { Path, type SvgProps } from 'react-native-svg';

/** Fill and outline; the fill "accent" stands for the colour that the caller gives. */
export type Shape = readonly [fill: string, path: string];

export type IllustrationProps = SvgProps & { color: string };

export const Illustration = ({ shapes, ...surface }: IllustrationProps & { shapes: readonly Shape[] }) => (
  <Svg viewBox="0 0 400 300" aria-hidden {...surface}>
    {shapes.map(([fill, path]) => (
      <Path key={path} fill={fill === 'accent' ? surface.color : fill} d={path} />
    ))}
  </Svg>
);
