import { Router } from 'express';
import { type Color, drawPng, mix } from '../drawing/png';
import { html, page } from '../page';

const SIZE = 400;

/** Sky and ground */
const grounds: [Color, Color][] = [
  [
    [243, 191, 159],
    [185, 106, 75],
  ],
  [
    [156, 201, 221],
    [71, 131, 163],
  ],
  [
    [185, 174, 221],
    [117, 103, 159],
  ],
  [
    [169, 211, 154],
    [93, 148, 80],
  ],
  [
    [242, 207, 131],
    [185, 138, 52],
  ],
];
const white: Color = [255, 255, 255];

/** The portal of the company whose edition leads there: a plain page for each link, and a calm picture for each tile */
export function portal() {
  const drawn = new Map<string, Buffer>();
  const router = Router();
  router.get('/tiles/:name.png', ({ params: { name } }, response) => {
    const sum = [...name].reduce((all, letter) => all + letter.charCodeAt(0), 0);
    const key = `${sum % grounds.length} ${sum % 7}`;
    const tile = drawn.get(key) ?? drawTile(grounds[sum % grounds.length], sum % 7);
    drawn.set(key, tile);
    response.type('png').set('cache-control', 'max-age=86400').send(tile);
  });
  router.get('/{*path}', ({ path }, response) => {
    const [subject = 'portal'] = path.split('/').filter(Boolean).slice(-1);
    const text = html`<p class="quiet">This page stands in for the company’s portal, where “${subject}” would open.</p>`;
    response.send(page('Company portal', text));
  });
  return router;
}

/** Hills below a light disc */
const drawTile = ([sky, ground]: [Color, Color], place: number) =>
  drawPng(
    SIZE,
    SIZE,
    (x, y) => {
      const near = 300 + 16 * Math.sin((x + 90 * place) / 70);
      const far = 262 + 22 * Math.sin((x + 60 * place) / 48);
      if (y > near) return ground;
      if (y > far) return mix(ground, sky, 0.35);
      return Math.hypot(x - 120 - 26 * place, y - 150) < 76 ? mix(sky, white, 0.5) : sky;
    },
    2,
  );
