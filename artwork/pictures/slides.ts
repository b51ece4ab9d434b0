import type { Shape } from '../../app/ui/illustrations/Illustration';
import { shapes as winners } from '../../app/ui/illustrations/shapes/ChallengeJoinedSvg';
import { shapes as goals } from '../../app/ui/illustrations/shapes/GoalsSvg';
import { shapes as team } from '../../app/ui/illustrations/shapes/TeamSvg';
import type { Picture } from './make';

/** The illustrations in the colour of the corporate edition, on a pale disc that stands out from its blue slides. */
const slide = (number: number, shapes: readonly Shape[]): Picture => ({
  file: `onboarding/onboarding-hlv-${number}.png`,
  width: 1000,
  height: 750,
  svg: `<svg viewBox="60 45 280 210"><circle cx="200" cy="150" r="104" fill="#f4f7ff"/>
    ${shapes.map(([fill, path]) => `<path fill="${fill === 'accent' ? '#a23b72' : fill}" d="${path}"/>`).join('')}</svg>`,
});

export const slides: Picture[] = [slide(2, team), slide(3, goals), slide(4, winners)];
