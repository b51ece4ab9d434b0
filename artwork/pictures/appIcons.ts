import type { Picture } from './make';

/** A ring that a heartbeat runs into: people around one pulse. On 100 by 100. */
const pulse = `<path d="M4 52H24L34 30L48 74L58 52H70" fill="none" stroke="currentColor"
  stroke-width="8.5" stroke-linecap="round" stroke-linejoin="round"/>
  <path d="M33 16A38 38 0 1 1 20 75" fill="none" stroke="currentColor" stroke-width="8.5" stroke-linecap="round"/>`;

/** Half a sun over its horizon. On 100 by 100. */
const sunrise = `<g fill="none" stroke="currentColor" stroke-width="8" stroke-linecap="round">
  <path d="M10 70H90M50 14V24M20 27L27 34M80 27L73 34M7 50H14M93 50H86"/></g>
  <path d="M27 62a23 23 0 0 1 46 0z" fill="currentColor"/>`;

/** A finger that moves to both sides. On 100 by 100. */
const swipe = `<g fill="none" stroke="currentColor" stroke-width="6" stroke-linecap="round" stroke-linejoin="round">
  <path d="M10 20H90M21 9L10 20L21 31M79 9L90 20L79 31"/>
  <path d="M44 72V42a6.5 6.5 0 0 1 13 0V60l15 4c6 2 9 6 8 12l-2 11c-1 5-5 8-10 8H56c-4 0-7-2-10-5L32 75c-3-6 4-11 8-7z"/></g>`;

type Mark = {
  body: string;
  color?: string;
  background?: string /** Share of the width that the mark takes. */;
  share?: number;
};

function draw({ body, color = '#ffffff', background, share = 1 }: Mark, height = 100) {
  const edge = (100 - 100 * share) / 2;
  return `<svg viewBox="0 0 100 ${height}">
    ${background ? `<rect width="100" height="${height}" fill="${background}"/>` : ''}
    <g color="${color}" transform="translate(${edge} ${edge}) scale(${share})">${body}</g></svg>`;
}

const square = (file: string, size: number, mark: Mark): Picture => ({
  file,
  width: size,
  height: size,
  svg: draw(mark),
});

const edition = (name: string, body: string, background: string): Picture[] => [
  square(`app/${name}-icon.png`, 1024, { body, background, share: 0.66 }),
  // Android cuts these to the phone's own shape, which leaves two thirds.
  square(`app/${name}-adaptive.png`, 1024, { body, share: 0.46 }),
  square(`app/${name}-splash.png`, 512, { body, share: 0.8 }),
  square(`app/${name}-favicon.png`, 64, { body, background, share: 0.8 }),
  square(`app/${name}-notification.png`, 96, { body, share: 0.9 }),
];

export const appIcons: Picture[] = [
  ...edition('pulsaro', pulse, '#2252da'),
  ...edition('halvero', sunrise, '#a23b72'),
  square('design/icons/appicon_white.png', 256, { body: pulse, color: '#ffffff' }),
  square('design/icons/appicon_black.png', 256, { body: pulse, color: '#222222' }),
  square('design/icons/appicon_blue.png', 256, { body: pulse, color: '#2252da' }),
  // Seen on light and on dark
  square('icons/swipe.png', 96, { body: swipe, color: '#888888' }),
  {
    file: 'design/icons/hlv_splash.png',
    width: 780,
    height: 1688,
    svg: `<svg viewBox="0 0 390 844"><g color="#ffffff">
      <g transform="translate(115 190) scale(1.6)">${sunrise}</g>
      <text x="195" y="400" fill="currentColor" text-anchor="middle" font-family="sans-serif" font-size="30">Halvero Brightside</text>
    </g></svg>`,
  },
];
