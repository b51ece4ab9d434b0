import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/RelaxSvg';

/** Somebody rests in a hammock. */
export const RelaxSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
