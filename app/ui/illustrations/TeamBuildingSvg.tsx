import { Illustration, type IllustrationProps } from './Illustration';
import { shapes } from './shapes/TeamBuildingSvg';

/** Four forearms hold one another in a square. */
export const TeamBuildingSvg = (props: IllustrationProps) => <Illustration {...props} shapes={shapes} />;
