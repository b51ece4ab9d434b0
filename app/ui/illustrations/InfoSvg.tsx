import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/InfoSvg';

/** Two people talk across a table. */
export const InfoSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
