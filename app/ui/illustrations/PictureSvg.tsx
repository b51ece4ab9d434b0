import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/PictureSvg';

/** A hand holds a camera. */
export const PictureSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
