import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/TeamedUp';

/** Three people stack their hands. */
export const TeamedUp = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
