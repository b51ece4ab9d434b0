import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/TeamCode';

/** A phone and the code for a team. */
export const TeamCode = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
