import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/ShareSvg';

/** Two phones share a picture. */
export const ShareSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
