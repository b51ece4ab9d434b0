import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/Winner';

/** Somebody stands on a podium with a trophy. */
export const Winner = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
