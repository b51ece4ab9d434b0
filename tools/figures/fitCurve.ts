import type { Point } from './shape';

/** A cubic Bézier curve: where it starts, its two handles, where it ends. */
export type Curve = readonly [Point, Point, Point, Point];

const plus = (a: Point, b: Point, times = 1): Point => ({ x: a.x + b.x * times, y: a.y + b.y * times });
const minus = (a: Point, b: Point) => plus(a, b, -1);
const dot = (a: Point, b: Point) => a.x * b.x + a.y * b.y;
const towards = (from: Point, to: Point): Point => {
  const way = minus(to, from);
  const length = Math.hypot(way.x, way.y) || 1;
  return { x: way.x / length, y: way.y / length };
};

/** So many points on either side tell the direction of a line; nearer ones also tell the grid it was found on. */
const SIGHT = 5;

/**
 * Few smooth curves along a line of points. `tolerance` is the square of how far they may stray from it.
 * A `closed` line without corners runs through its ends as smoothly as everywhere else.
 */
export function fitCurve(line: Point[], tolerance: number, closed = false): Curve[] {
  const points = line.filter((point, i) => i === 0 || point.x !== line[i - 1].x || point.y !== line[i - 1].y);
  const last = points.length - 1;
  if (last < 1) return [];
  const sight = Math.min(SIGHT, last);
  if (closed) {
    const out = towards(points[last - sight], points[sight]);
    return fit(points, out, { x: -out.x, y: -out.y }, tolerance);
  }
  const near = Math.min(2, last);
  return fit(points, towards(points[0], points[near]), towards(points[last], points[last - near]), tolerance);
}

/** `out` and `back` say in which directions the line leaves its ends. */
function fit(points: Point[], out: Point, back: Point, tolerance: number): Curve[] {
  const first = points[0];
  const last = points[points.length - 1];
  if (points.length === 2) {
    const third = Math.hypot(last.x - first.x, last.y - first.y) / 3;
    return [[first, plus(first, out, third), plus(last, back, third), last]];
  }
  let places = alongTheLine(points);
  let worst = { error: Number.POSITIVE_INFINITY, at: 1 };
  for (let round = 0; round < 20; round++) {
    const curve = bestCurve(points, places, out, back);
    worst = farthest(points, places, curve);
    if (worst.error < tolerance) return [curve];
    if (worst.error > tolerance * 16) break;
    places = places.map((t, i) => nearer(curve, points[i], t));
  }
  const { at } = worst;
  const sight = Math.min(SIGHT, at, points.length - 1 - at);
  const through = towards(points[at + sight], points[at - sight]);
  const onwards = { x: -through.x, y: -through.y };
  return [...fit(points.slice(0, at + 1), out, through, tolerance), ...fit(points.slice(at), onwards, back, tolerance)];
}

/** For each point its share of the way, 0 to 1 */
function alongTheLine(points: Point[]) {
  const ways = [0];
  for (let i = 1; i < points.length; i++) {
    ways.push(ways[i - 1] + Math.hypot(points[i].x - points[i - 1].x, points[i].y - points[i - 1].y));
  }
  return ways.map((way) => way / ways[ways.length - 1]);
}

const weights = (t: number) => [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
const pointOn = (curve: Curve, t: number) =>
  weights(t).reduce((sum, weight, i) => plus(sum, curve[i], weight), { x: 0, y: 0 });

/** The handles with which the curve strays least from the points, by least squares */
function bestCurve(points: Point[], places: number[], out: Point, back: Point): Curve {
  const first = points[0];
  const last = points[points.length - 1];
  let [c00, c01, c11, x0, x1] = [0, 0, 0, 0, 0];
  for (const [i, t] of places.entries()) {
    const [w0, w1, w2, w3] = weights(t);
    const a = { x: out.x * w1, y: out.y * w1 };
    const b = { x: back.x * w2, y: back.y * w2 };
    const rest = minus(minus(points[i], plus({ x: 0, y: 0 }, first, w0 + w1)), plus({ x: 0, y: 0 }, last, w2 + w3));
    c00 += dot(a, a);
    c01 += dot(a, b);
    c11 += dot(b, b);
    x0 += dot(a, rest);
    x1 += dot(b, rest);
  }
  const determinant = c00 * c11 - c01 * c01;
  const length = Math.hypot(last.x - first.x, last.y - first.y);
  const [start, end] = [(x0 * c11 - x1 * c01) / determinant, (c00 * x1 - c01 * x0) / determinant];
  const isSound = start > length * 1e-6 && end > length * 1e-6;
  const handle = (size: number) => (isSound ? size : length / 3);
  return [first, plus(first, out, handle(start)), plus(last, back, handle(end)), last];
}

function farthest(points: Point[], places: number[], curve: Curve) {
  let worst = { error: 0, at: Math.floor(points.length / 2) };
  for (let i = 1; i < points.length - 1; i++) {
    const off = minus(pointOn(curve, places[i]), points[i]);
    const error = dot(off, off);
    if (error > worst.error) worst = { error, at: i };
  }
  return worst;
}

/** One step of Newton's method towards the place on the curve that is nearest to the point */
function nearer(curve: Curve, point: Point, t: number) {
  const [a, b, c, d] = curve;
  const off = minus(pointOn(curve, t), point);
  const ways = [minus(b, a), minus(c, b), minus(d, c)];
  const speed = [(1 - t) ** 2, 2 * t * (1 - t), t * t].reduce((sum, w, i) => plus(sum, ways[i], 3 * w), { x: 0, y: 0 });
  const turn = plus(plus({ x: 0, y: 0 }, minus(ways[1], ways[0]), 6 * (1 - t)), minus(ways[2], ways[1]), 6 * t);
  const slope = dot(speed, speed) + dot(off, turn);
  return slope ? Math.min(1, Math.max(0, t - dot(off, speed) / slope)) : t;
}
