/*
 * Draws small figures for kinds of sport from thick lines and offers each as a dark and a light
 * PNG. The figures are bare pieces of SVG that take colour, line width and round ends from the
 * element around them. `draw` supplies these for the icons, and `trainingPlans.ts` puts the same
 * figures into a group of its own, so a change here shows in both.
 */
import type { Picture } from './make';

/** Three times the largest size in which they are shown. */
const SIZE = 96;

/**
 * The surrounding element sets a stroke and no fill, so the head turns both round. With the
 * inherited stroke of 5.6 its radius would grow from 6 to 8.8.
 */
const head = (x: number, y: number) => `<circle cx="${x}" cy="${y}" r="6" fill="currentColor" stroke="none"/>`;
/**
 * Each `t` mirrors the curve before it, so crest and trough alternate. Four arcs of 14 reach from
 * 4 to 60 and leave the same margin on both sides of the 64.
 */
const waves = (y: number) => `<path d="M4 ${y}q7-6 14 0t14 0t14 0t14 0" stroke-width="4.5"/>`;

/** People made of few thick lines, on 64 by 64: they are read at the height of a line of text. */
export const drawings: Record<string, string> = {
  running: `${head(42, 10)}
    <path d="M35 20L27 36" stroke-width="8"/>
    <path d="M36 20L44 29L54 26M33 20L22 21L15 30M28 37L40 43L36 58M26 37L20 48L6 48"/>`,
  biking: `${head(41, 10)}
    <circle cx="14" cy="47" r="10.5" stroke-width="4.5"/><circle cx="50" cy="47" r="10.5" stroke-width="4.5"/>
    <path d="M35 20L23 30" stroke-width="8"/>
    <path d="M36 20L42 30L51 30M23 31L35 37L31 50"/>`,
  rowing: `${head(25, 12)}
    <path d="M23 23L20 39" stroke-width="8"/>
    <path d="M24 23L39 30M21 40L33 33L43 41"/>
    <path d="M34 24L54 50" stroke-width="4"/>
    <path d="M5 46H50" stroke-width="5"/>${waves(57)}`,
  swimming: `${head(49, 28)}
    <path d="M10 38L33 27" stroke-width="8"/>
    <path d="M33 26L24 13L39 12"/>
    ${waves(46)}${waves(57)}`,
  skating: `${head(44, 11)}
    <path d="M38 21L27 34" stroke-width="8"/>
    <path d="M38 21L43 32L53 33M36 20L24 18L15 25M28 35L39 40L34 52M26 36L18 45L7 43"/>
    <path d="M28 53H42" stroke-width="4"/>
    <g fill="currentColor" stroke="none"><circle cx="28" cy="59" r="3"/><circle cx="35" cy="59" r="3"/><circle cx="42" cy="59" r="3"/></g>`,
  hiking: `${head(34, 9)}
    <path d="M31 19L29 36" stroke-width="8"/><path d="M19 20L18 31" stroke-width="9"/>
    <path d="M33 20L39 29L47 30M30 37L38 46L40 59M28 37L25 48L15 58"/>
    <path d="M47 24L51 59" stroke-width="4"/>`,
  yoga: `${head(32, 10)}
    <path d="M32 21V39" stroke-width="9"/>
    <path d="M30 21L19 33L9 43M34 21L45 33L55 43M31 41L13 52L37 55M33 41L51 52L27 55"/>`,
  reps: `${head(53, 24)}
    <path d="M44 29L27 37" stroke-width="8"/>
    <path d="M44 30L45 50M27 37L7 49"/>
    <path d="M4 57H60" stroke-width="4.5"/>`,
};

const draw = (body: string, color: string) => `
  <svg viewBox="0 0 64 64" color="${color}" fill="none" stroke="currentColor" stroke-width="5.6"
    stroke-linecap="round" stroke-linejoin="round">${body}</svg>`;

/**
 * The key becomes the file name, so a new figure yields two files without further work.
 * `trainingPlans.ts` looks figures up by the same keys.
 */
export const sportIcons: Picture[] = Object.entries(drawings).flatMap(([sport, body]) => [
  { file: `design/icons/${sport}.png`, width: SIZE, height: SIZE, svg: draw(body, '#222222') },
  { file: `design/icons/${sport}_light.png`, width: SIZE, height: SIZE, svg: draw(body, '#ffffff') },
]);
