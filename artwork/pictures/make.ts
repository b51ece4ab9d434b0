/**
 * Draws the app's icons, flags and tiles again: `node --import tsx artwork/pictures/make.ts [part of a file's name …]`.
 * With a file before the names, `make.ts sheet.png`, all are laid out side by side, too.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from '../../tools/programs';
import { appIcons } from './appIcons';
import { demonstration } from './demonstration';
import { flags } from './flags';
import { slides } from './slides';
import { sportIcons } from './sportIcons';
import { trainingTiles } from './tiles';
import { trainingPlans } from './trainingPlans';

const ASSETS = 'app/assets/img';

/**
 * `file` may contain folders, and its ending decides the image format. `width` and `height` are
 * pixels of the result. `svg` should leave them out of its opening tag, since `draw` writes them
 * there.
 */
export type Picture = {
  file: string;
  width: number;
  height: number;
  svg: string;
  /** Else the app’s */
  folder?: string;
};

const pictures = [
  ...flags,
  ...sportIcons,
  ...appIcons,
  ...slides,
  ...demonstration,
  ...trainingPlans,
  ...trainingTiles,
];

/**
 * Without these styles the browser's own margin would shift the picture inside a viewport that is
 * exactly as large as the picture.
 */
const pageOf = (body: string) => `<!doctype html><style>*{margin:0}svg,img{display:block}</style>${body}`;

async function draw(browser: Browser, { file, width, height, svg, folder = ASSETS }: Picture) {
  const page = await browser.newPage({ viewport: { width, height } });
  // Only the first `<svg` is replaced. With a `viewBox` alone the height would follow from its
  // ratio: a flag 150 wide would be 100 high and leave two rows of the 102 empty.
  await page.setContent(pageOf(svg.replace('<svg', `<svg width="${width}" height="${height}"`)));
  const type = /jpe?g$/.test(file) ? 'jpeg' : 'png';
  // What the SVG leaves unpainted stays transparent in a PNG; a JPEG has no transparency.
  const image = await page.screenshot({ type, omitBackground: true });
  await page.close();
  const path = join(folder, file);
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, image);
  return { file, image };
}

/** All pictures side by side, in the size in which people see them and larger, on light and on dark. */
async function drawContactSheet(browser: Browser, drawn: { file: string; image: Buffer }[], path: string) {
  const page = await browser.newPage({ viewport: { width: 1200, height: 800 } });
  const row = (height: number, background: string) => {
    const images = drawn.map(({ file, image }) => {
      const source = `data:image/${/jpe?g$/.test(file) ? 'jpeg' : 'png'};base64,${image.toString('base64')}`;
      return `<img title="${file}" src="${source}" height="${height}">`;
    });
    return `<div style="display:flex;flex-wrap:wrap;gap:12px;padding:12px;background:${background}">${images.join('')}</div>`;
  };
  await page.setContent(pageOf(row(84, '#fafafa') + row(84, '#2252da') + row(20, '#fafafa') + row(20, '#222222')));
  // `fullPage` lets the sheet grow beyond the 800 of the viewport when the rows wrap.
  await page.screenshot({ path, fullPage: true });
}

async function make(...given: string[]) {
  // The first argument that ends in .png names the sheet, wherever it stands, so a filter is given
  // without that ending. `running` picks `running.png` and `running_light.png`, but also
  // `runningAdvanced.jpg`, since any part of the path may match.
  const [sheet] = given.filter((name) => name.endsWith('.png'));
  const names = given.filter((name) => name !== sheet);
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const wanted = pictures.filter(({ file }) => names.length === 0 || names.some((name) => file.includes(name)));
  const drawn = [];
  // One after the other, so the sheet keeps the order of `pictures`.
  for (const picture of wanted) drawn.push(await draw(browser, picture));
  if (sheet) await drawContactSheet(browser, drawn, sheet);
  await browser.close();
}

make(...process.argv.slice(2));
