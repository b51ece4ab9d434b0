import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/ChallengeJoinedSvg';

/** Two athletes raise one trophy. */
export const ChallengeJoinedSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
