import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/TeamWorkSvg';

/** Three hands lie on one another. */
export const TeamWorkSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
