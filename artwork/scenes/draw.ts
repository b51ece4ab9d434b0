/**
 * Draws the pictures: `node --import tsx artwork/scenes/draw.ts [part of a name …]`. Needs ffmpeg.
 * With a file, `draw.ts artwork/scenes/sheet.webp`, all are laid out side by side.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname, extname, join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { backdrops } from './backdrops';
import { companions } from './companions';
import { company } from './company';
import { covers } from './covers';
import { headers } from './headers';
import { meditation } from './meditation';
import type { Picture } from './scenery';
import { sights } from './sights';
import { sounds } from './sounds';
import { sports } from './sports';

/** By the folder in which they lie */
const families: Record<string, Picture[]> = {
  'app/assets/img': [...meditation, ...backdrops, ...sounds, ...headers, ...sports],
  'cloud/hosting': company,
  local: [...covers, ...companions, ...sights],
};

/**
 * Just the width is fixed; the height follows from the proportions of the svg.
 */
const png = (svg: string, width: number) => new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng();

/**
 * Hands the image to ffmpeg through its standard input, so no temporary file is needed. The ending
 * of the path decides the output format, and an existing file is overwritten.
 */
function encode(path: string, image: Buffer, options: string[]) {
  const args = ['-loglevel', 'error', '-y', '-f', 'png_pipe', '-i', '-', ...options, path];
  spawnSync('ffmpeg', args, { input: image, stdio: ['pipe', 'inherit', 'inherit'] });
}

function draw(folder: string, { file, width, svg }: Picture) {
  const path = join(folder, file);
  mkdirSync(dirname(path), { recursive: true });
  // A png is written as it is; other endings take the detour through ffmpeg with its quality
  // settings.
  if (file.endsWith('.png')) return writeFileSync(path, png(svg, width));
  encode(path, png(svg, width), ['-q:v', '3', '-pix_fmt', 'yuvj420p']);
}

function drawSheet(path: string) {
  // A cell of 250 by 268 holds a picture of up to 240, a gap, and room for the name below.
  const [columns, size, across, down] = [10, 240, 250, 268];
  const pictures = Object.values(families).flat();
  // Pictures with identical drawings appear once, under the name of the first.
  const shown = pictures.filter(({ svg }, i) => pictures.findIndex((other) => other.svg === svg) === i);
  const cells = shown.map(({ file, width, height, svg }, i) => {
    const [x, y] = [4 + across * (i % columns), 4 + down * Math.floor(i / columns)];
    // The longer side becomes 240 and the other keeps the proportions: 512 by 256 gives 240 by
    // 120, which is then centred with 60 above.
    const [w, h] = [width, height].map((side) => Math.round((size * side) / Math.max(width, height)));
    const image = `data:image/png;base64,${png(svg, w).toString('base64')}`;
    return `<image x="${x + (size - w) / 2}" y="${y + (size - h) / 2}" width="${w}" height="${h}" href="${image}"/>
<text x="${x + size / 2}" y="${y + size + 15}" text-anchor="middle" font-family="sans-serif" font-size="11" fill="#444">${basename(file, extname(file))}</text>`;
  });
  // A last row that is partly filled still counts: 23 pictures take 3 rows, so 2500 by 804.
  const [width, height] = [across * columns, down * Math.ceil(shown.length / columns)];
  const sheet = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><rect width="${width}" height="${height}" fill="#fafafa"/>${cells.join('')}</svg>`;
  encode(path, png(sheet, width), ['-quality', '80']);
}

const names = process.argv.slice(2);
// An ending on the first argument selects the sheet, so parts of names have to be given without
// one: fire, not fire.png.
if (extname(names[0] ?? '')) drawSheet(names[0]);
else
  for (const [folder, pictures] of Object.entries(families))
    for (const picture of pictures)
      if (names.length === 0 || names.some((name) => picture.file.includes(name))) draw(folder, picture);
