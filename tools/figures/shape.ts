/**
 * Flat shapes as distance fields: a field tells how far a point of the picture lies outside a shape (negative:
 * inside). Soft joints and even outlines are then sums and minima of numbers. `trace.ts` turns them into paths.
 */
export interface Point {
  x: number;
  y: number;
}
export type Field = (x: number, y: number) => number;
export type Box = [left: number, top: number, right: number, bottom: number];
export interface Shape {
  distance: Field;
  box: Box;
}

/** Math.hypot, but fast: most of the time goes into these roots. */
export const far = (x: number, y: number) => Math.sqrt(x * x + y * y);

export const joinBoxes = (boxes: Box[]): Box => [
  Math.min(...boxes.map((b) => b[0])),
  Math.min(...boxes.map((b) => b[1])),
  Math.max(...boxes.map((b) => b[2])),
  Math.max(...boxes.map((b) => b[3])),
];

/** The hull of two discs: the picture of a limb that tapers from one end to the other. */
export function cone(a: Point, ra: number, b: Point, rb: number): Shape {
  const box = joinBoxes([
    [a.x - ra, a.y - ra, a.x + ra, a.y + ra],
    [b.x - rb, b.y - rb, b.x + rb, b.y + rb],
  ]);
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  const long = far(dx, dy);
  if (long <= Math.abs(ra - rb) + 1e-6) {
    const [c, r] = ra > rb ? [a, ra] : [b, rb];
    return { box, distance: (x, y) => far(x - c.x, y - c.y) - r };
  }
  const ux = dx / long;
  const uy = dy / long;
  const sin = (ra - rb) / long;
  const cos = Math.sqrt(1 - sin * sin);
  const distance: Field = (x, y) => {
    const px = x - a.x;
    const py = y - a.y;
    const along = px * ux + py * uy;
    const aside = Math.abs(px * uy - py * ux);
    const k = along * cos - aside * sin;
    if (k < 0) return far(px, py) - ra;
    if (k > long * cos) return far(x - b.x, y - b.y) - rb;
    return aside * cos + along * sin - ra;
  };
  return { box, distance };
}

export const disc = (c: Point, r: number): Shape => cone(c, r, c, r);

/** An area with straight edges. */
export function polygon(points: Point[]): Shape {
  const distance: Field = (x, y) => {
    let nearest = Infinity;
    let inside = false;
    for (let i = 0, j = points.length - 1; i < points.length; j = i++) {
      const a = points[i];
      const b = points[j];
      const ex = b.x - a.x;
      const ey = b.y - a.y;
      const wx = x - a.x;
      const wy = y - a.y;
      const t = Math.min(1, Math.max(0, (wx * ex + wy * ey) / (ex * ex + ey * ey || 1)));
      nearest = Math.min(nearest, far(wx - ex * t, wy - ey * t));
      if (a.y > y !== b.y > y && x < (ex * (y - a.y)) / ey + a.x) inside = !inside;
    }
    return inside ? -nearest : nearest;
  };
  return { box: joinBoxes(points.map((p) => [p.x, p.y, p.x, p.y])), distance };
}

/** All shapes as one; `soft` fills the corners between them over about that length. */
export function join(shapes: Shape[], soft = 0): Shape {
  return {
    box: joinBoxes(shapes.map((s) => s.box)),
    distance: (x, y) => {
      let d = 1e9;
      for (const { box, distance } of shapes) {
        const reach = d + soft;
        const worthwhile = box[0] - x < reach && x - box[2] < reach && box[1] - y < reach && y - box[3] < reach;
        if (worthwhile) d = softMin(d, distance(x, y), soft);
      }
      return d;
    },
  };
}

/** The part of a shape on which `outside` is negative; `soft` rounds the new corners. */
export const cut = (shape: Shape, outside: Field, soft = 0): Shape => ({
  box: shape.box,
  distance: (x, y) => -softMin(-shape.distance(x, y), -outside(x, y), soft),
});

function softMin(a: number, b: number, soft: number) {
  const near = soft - Math.abs(a - b);
  return near > 0 ? Math.min(a, b) - (near * near) / (4 * soft) : Math.min(a, b);
}
