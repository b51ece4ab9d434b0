import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/TeamSvg';

/** Two people give each other a high five. */
export const TeamSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
