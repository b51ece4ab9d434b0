import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/GoalsSvg';

/** Somebody cheers on a podium between rising arrows. */
export const GoalsSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
