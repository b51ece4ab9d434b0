/*
 * Paints square pictures for training plans: a sky with a pale sun, two ranges of hills, and a
 * white figure or a checklist in front. `picture` builds the landscape from three colours, given
 * as sky, near and far, though the far hills are painted before the near ones.
 */
import type { Picture } from './make';
import { drawings } from './sportIcons';

const SIZE = 360;

/** A person among hills, or a thing: seen from afar in a list, the colour tells the plans apart. */
const picture = (name: string, [sky, near, far]: [string, string, string], body: string): Picture => ({
  file: `trainingPlans/${name}.jpg`,
  width: SIZE,
  height: SIZE,
  svg: `<svg viewBox="0 0 120 120"><rect width="120" height="120" fill="${sky}"/>
    <circle cx="93" cy="27" r="11" fill="#ffffff" opacity=".55"/>
    <path d="M0 76Q24 50 52 68T120 58V120H0Z" fill="${far}"/><path d="M0 100Q40 82 74 94T120 88V120H0Z" fill="${near}"/>
    ${body}</svg>`,
});

/**
 * The group repeats the line settings because the figures bring none for most of their strokes.
 * Scaled by 1.15, their 64 become 73.6, from 24 to 97.6 across. `sport` must be a key of
 * `drawings`; the compiler accepts other strings too.
 */
const person = (sport: string) => `<g transform="translate(24 28) scale(1.15)" color="#ffffff" fill="none"
  stroke="currentColor" stroke-width="5.6" stroke-linecap="round" stroke-linejoin="round">${drawings[sport]}</g>`;

const checklist = `<g stroke-linecap="round" stroke-linejoin="round">
  <rect x="33" y="26" width="54" height="70" rx="7" fill="#ffffff"/><rect x="48" y="20" width="24" height="12" rx="5" fill="#093f68"/>
  <path d="M42 47l4 4l7-8M42 64l4 4l7-8" fill="none" stroke="#1DBA69" stroke-width="4"/>
  <circle cx="47.500" cy="82" r="4.500" fill="none" stroke="#c3ccd8" stroke-width="3"/>
  <path d="M61 47H78M61 64H78M61 82H73" stroke="#c3ccd8" stroke-width="4"/></g>`;

/** The kinds of goal that a team can choose from */
export const trainingPlans: Picture[] = [
  picture('ownTrainingsplan', ['#8fb4f5', '#2f4384', '#5b83dd'], checklist),
  picture('runningAdvanced', ['#7fd6a9', '#0E7741', '#2fae71'], person('running')),
  picture('powerBeginner', ['#f7b38a', '#a8412a', '#e2704a'], person('reps')),
];
