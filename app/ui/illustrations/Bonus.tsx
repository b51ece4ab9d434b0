import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/Bonus';

/** Somebody holds up a trophy. */
export const Bonus = (props: IllustrationProps) => <Illustration width={406} height={306} {...props} shapes={shapes} />;
