import { fitCurve } from './fitCurve';
import type { Point, Shape } from './shape';

/** The closed lines on which a shape's distance is 0, all walked with the inside on the same hand. */
export function contours({ box: [left, top, right, bottom], distance }: Shape, step: number, margin = 0): Point[][] {
  const x0 = left - margin - 2 * step;
  const y0 = top - margin - 2 * step;
  const columns = Math.ceil((right + margin - x0) / step) + 3;
  const rows = Math.ceil((bottom + margin - y0) / step) + 3;
  const value = new Float64Array(columns * rows).fill(1);
  // Where the middle of a block lies far from the line, so does the whole block.
  const block = 8;
  const safe = block * step * 1.2;
  for (let y = 1; y < rows - 1; y += block)
    for (let x = 1; x < columns - 1; x += block) {
      const middle = distance(x0 + (x + block / 2) * step, y0 + (y + block / 2) * step);
      for (let j = y; j < Math.min(y + block, rows - 1); j++)
        for (let i = x; i < Math.min(x + block, columns - 1); i++)
          value[j * columns + i] = (Math.abs(middle) > safe ? middle : distance(x0 + i * step, y0 + j * step)) || 1e-9;
    }

  // Every grid edge has a number; `next` leads from the edge where a line enters a cell to the one where it leaves.
  const next = new Map<number, number>();
  const edge = (i: number, j: number, upright: 0 | 1) => 2 * (j * columns + i) + upright;
  for (let j = 0; j < rows - 1; j++)
    for (let i = 0; i < columns - 1; i++) {
      const at = j * columns + i;
      const inside = [at, at + 1, at + columns + 1, at + columns].map((k) => value[k] < 0);
      if (inside.every((c) => c === inside[0])) continue;
      const sides = [edge(i, j, 0), edge(i + 1, j, 1), edge(i, j + 1, 0), edge(i, j, 1)];
      const enters = sides.filter((_, k) => inside[k] && !inside[(k + 1) % 4]);
      const leaves = sides.filter((_, k) => !inside[k] && inside[(k + 1) % 4]);
      // Two lines in one cell keep the inside corners apart.
      for (const from of enters) next.set(from, enters.length === 1 ? leaves[0] : sides[(sides.indexOf(from) + 3) % 4]);
    }

  const pointOn = (e: number): Point => {
    const at = e >> 1;
    const x = x0 + (at % columns) * step;
    const y = y0 + Math.floor(at / columns) * step;
    const t = (value[at] / (value[at] - value[e & 1 ? at + columns : at + 1])) * step;
    return e & 1 ? { x, y: y + t } : { x: x + t, y };
  };
  const lines: Point[][] = [];
  for (const first of next.keys()) {
    const line: Point[] = [];
    // A line is gone from the map once it is walked, and the loop above passes over the rest of it.
    for (let e: number | undefined = first; e !== undefined; ) {
      const following = next.get(e);
      if (following !== undefined) line.push(pointOn(e));
      next.delete(e);
      e = following;
    }
    lines.push(line);
  }
  return lines;
}

/** Crumbs and pinholes look like dirt. */
export function withoutSpecks(lines: Point[][], smallest: number): Point[][] {
  const areas = lines.map(area);
  const largest = areas.reduce((a, b) => (Math.abs(b) > Math.abs(a) ? b : a), 0);
  return lines.filter((_, i) => Math.abs(areas[i]) > (areas[i] * largest > 0 ? smallest / 50 : smallest));
}

function area(line: Point[]) {
  return line.reduce((sum, p, i) => {
    const q = line[(i + 1) % line.length];
    return sum + (p.x * q.y - q.x * p.y) / 2;
  }, 0);
}

/** SVG path data in straight steps: quick to make, for pictures and videos. */
export const stepPath = (lines: Point[][]) =>
  lines.map((line) => `M${line.map((p) => `${p.x.toFixed(2)} ${p.y.toFixed(2)}`).join('L')}z`).join('');

/** SVG path data in few smooth curves: for drawings that are shipped as code. */
export const curvePath = (lines: Point[][]) =>
  lines.map((line) => curve(line.length > 30 ? even(line) : line)).join('');

/** Square of how far a curve may stray from the line, in units of the picture. */
const TOLERANCE = 0.006;

function curve(line: Point[]) {
  const corners = findCorners(line);
  const first = corners[0] ?? 0;
  const ring = [...line.slice(first), ...line.slice(0, first), line[first]];
  const stops = [...new Set([0, ...corners.map((c) => c - first), ring.length - 1])];
  // Steps between rounded points, so that rounding never adds up.
  const tenths = (n: number) => Math.round(n * 10);
  const text = (n: number) => String(n / 10).replace(/^(-?)0\./, '$1.');
  let [x, y] = [tenths(ring[0].x), tenths(ring[0].y)];
  let path = `M${text(x)} ${text(y)}`;
  for (let i = 1; i < stops.length; i++) {
    const stretch = ring.slice(stops[i - 1], stops[i] + 1);
    for (const [, b, c, d] of fitCurve(stretch, TOLERANCE, corners.length === 0)) {
      const steps = [b, c, d].flatMap((p) => [tenths(p.x) - x, tenths(p.y) - y]);
      path += `c${steps.map(text).join(' ').replaceAll(' -', '-')}`;
      [x, y] = [tenths(d.x), tenths(d.y)];
    }
  }
  return `${path}z`;
}

function findCorners(line: Point[]) {
  const n = line.length;
  const at = (i: number) => line[(i + n) % n];
  const bend = line.map((p, i) => {
    const [a, b] = [at(i - 2), at(i + 2)];
    const turned = Math.atan2(b.y - p.y, b.x - p.x) - Math.atan2(p.y - a.y, p.x - a.x);
    return Math.abs(Math.atan2(Math.sin(turned), Math.cos(turned)));
  });
  const sharpest = (i: number) => [-2, -1, 1, 2].every((k) => bend[(i + k + n) % n] <= bend[i]);
  return bend.flatMap((angle, i) => (angle > 1 && sharpest(i) ? [i] : []));
}

/** Evens out the small steps that the grid leaves in a line. */
function even(line: Point[]): Point[] {
  const n = line.length;
  return line.map((p, i) => {
    const [a, b] = [line[(i + n - 1) % n], line[(i + 1) % n]];
    return { x: (a.x + 2 * p.x + b.x) / 4, y: (a.y + 2 * p.y + b.y) / 4 };
  });
}
