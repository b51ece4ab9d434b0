/*
 * Draws a head from any side, out of balls placed by how far forwards, up and right of the skull
 * they lie. The face shape comes first, because the marks on it are later trimmed to it; then hair
 * and ears, then eyes, brows, nose and mouth. Three numbers that tell how far the head's own
 * directions point at the viewer decide which parts appear and whether they lie before or behind
 * the face. The results go into the given drawing.
 */
import { type Drawing, ORDER } from './drawing';
import { type Haircut, haircuts, type Lock } from './haircuts';
import { NAVY } from './ink';
import { cut, join, type Shape } from './shape';
import { add, dot, mul, place, sub, unit, type Vec } from './space';

/** Heads are a fifth larger than life, so that faces can be read on a phone. */
const SIZE = 1.22;

/**
 * The inner functions share the constants set up here, so these must stand before the calls to
 * `drawHair` and `drawFace`.
 */
export function drawHead(drawing: Drawing) {
  const { person, bones, pen } = drawing;
  const { head, skull } = bones;
  const k = pen.scale;
  // `above` counts in thousandths, which keeps the head's parts close together in the order: far
  // ears -1, face 0, marks 1, hair 3, near ears 4.
  const put = (name: string, fill: string, shape: Shape, above: number, line?: number) =>
    drawing.put(name, fill, shape, ORDER.head + above * 0.001, line);
  const at = ([f, u, r]: readonly number[]): Vec => place(skull, head, [f * SIZE, u * SIZE, r * SIZE]);
  const row = (balls: Lock): Shape => pen.tube(balls.map((ball) => [at(ball), ball[3] * SIZE]));
  const [towards, upwards, rightwards] = [pen.facing(head.forward), pen.facing(head.up), pen.facing(head.right)];
  /** How much nearer to us than the middle of the head a place on it lies. */
  const nearness = ([f, u, r]: readonly number[]) => f * towards + u * upwards + r * rightwards;

  // Skull, jaw, nose and two cheeks, melted into one outline. The nose is part of it, so it shows
  // in profile without a stroke.
  const face = join(
    [
      row([
        [1, 2.6, 0, 8.7],
        [-2.4, 3.2, 0, 9.1],
      ]),
      row([
        [1.6, -1, 0, 8.3],
        [3.2, -7.2, 0, person.body === 'man' ? 5.2 : 4.7],
      ]),
      row([
        [8.6, -0.4, 0, 1.2],
        [10.4, -3, 0, 1.4],
      ]),
      row([[3.6, -3, 4, 4.6]]),
      row([[3.6, -3, -4, 4.6]]),
    ],
    2.4 * k,
  );
  put('face', person.skin, face, 0);
  drawHair();
  drawFace();

  function drawHair() {
    const { color, cut: name } = person.hair;
    const { thick, grows, locks = [], tail, strands = [], coversEars }: Haircut = haircuts[name];
    // The hair is a ball over the skull; where its surface faces us, its directions tell scalp from skin.
    const middle = pen.see(at([-1, 3, 0]));
    const radius = (9.6 + thick) * SIZE * k;
    const axes = [head.forward, head.up, head.right].map(pen.way);
    // `cut` keeps what is negative, hence the minus: hair stays where `grows` is positive.
    const skin = (x: number, y: number) => {
      const px = (x - middle.x) / radius;
      const py = (y - middle.y) / radius;
      // Height of the ball's surface towards us: 0.6 to the side gives 0.8. Beyond the rim it
      // stays 0 instead of becoming the root of a negative number.
      const pz = Math.sqrt(Math.max(0, 1 - px * px - py * py));
      const [f, u, r] = axes.map((a) => a[0] * px + a[1] * py + a[2] * pz);
      return -grows(f, u, r) * radius;
    };
    const cap = cut(
      row([
        [0.6, 3.2, 0, 9 + thick],
        [-2.4, 3.8, 0, 9.3 + thick],
      ]),
      skin,
      1.6 * k,
    );
    // One ball too far back sends the whole lock behind.
    const near = locks.filter((lock) => Math.min(...lock.map(nearness)) > -4.5);
    const far = locks.filter((lock) => !near.includes(lock));
    const hair = join([cap, ...near.map(row)], 1.2 * k);
    put('hair', color, hair, 3);
    // Seen from the front, far locks fall behind the trunk too; otherwise they lie just under the
    // face.
    const behind = towards > 0.4 ? ORDER.trunk - 0.5 : ORDER.head - 0.003;
    if (far.length) drawing.put('hairBehind', color, join(far.map(row), 1.2 * k), behind);
    if (tail) put('tail', color, hanging(tail), nearness(tail.from) > 2 ? 4 : -3);

    strands.forEach((strand, i) => {
      const shown = strand.filter((way) => nearness(way) > 0.25);
      if (shown.length < 3) return;
      const thin = (j: number) => (j === 0 || j === shown.length - 1 ? 0.15 : 0.42);
      // The same centre as the hair ball, [-1, 3, 0]; straight up, [0, 1, 0], becomes [-1, 13.4,
      // 0]. Thin ends let the strand taper.
      const line = row(shown.map(([f, u, r], j) => [f * 10.4 - 1, u * 10.4 + 3, r * 10.4, thin(j)]));
      put(`strand${i}`, NAVY, cut(line, hair.distance), 3.5, 0);
    });
    for (const s of [1, -1]) {
      const side = rightwards * s;
      // An ear turned slightly away is still drawn, but under the face, so that only its edge
      // peeks out.
      if (side < -0.3 || coversEars) continue;
      const ear = row([
        [-1.2, 0, 8.9 * s, 1.9],
        [-0.6, -2.2, 8.7 * s, 1.3],
      ]);
      put(`ear${s}`, person.skin, ear, side > 0.2 ? 4 : -1);
    }
  }

  /** A tail falls along the head, not through it, and ends on the floor. */
  function hanging({ from, long, wide }: NonNullable<Haircut['tail']>) {
    const root = at(from);
    const off = unit(sub(root, skull));
    const down: Vec = [0, -1, 0];
    // Down without its share along `off`, which leaves the direction that follows the head's
    // surface.
    const along = sub(down, mul(off, dot(down, off)));
    // For a root right on the crown `along` is zero; the share of `head.up` still gives a
    // direction.
    const fall = unit(add(along, mul(head.up, off[1] < -0.5 ? 0.5 : -0.3)));
    const hang = (away: number, far: number): Vec => {
      const [x, y, z] = add(root, add(mul(off, away), mul(fall, far * long)));
      return [x, Math.max(y, 2.5), z];
    };
    return pen.tube([
      [root, 2.2],
      [hang(3.2, 0.15), wide],
      [hang(3.4, 0.55), wide * 1.1],
      [hang(1.5, 1), 1.2],
    ]);
  }

  function drawFace() {
    const mood = person.face ?? 'smile';
    // Marks on the skin show where the skin faces us, so many degrees around the head from its front.
    const shows = (around: number) => {
      const a = (around * Math.PI) / 180;
      // Seen straight from the front, this holds up to about 78 degrees to either side.
      return towards * Math.cos(a) + rightwards * Math.sin(a) > 0.2;
    };
    const stroke = (name: string, points: [...Lock[number], around: number][]) => {
      // Points that have turned away are dropped one by one; a stroke needs two that are left, and
      // is trimmed at the edge of the face.
      const shown = points.filter((p) => shows(p[4])).map(([f, u, r, width]): Lock[number] => [f, u, r, width]);
      if (shown.length > 1) put(name, NAVY, cut(row(shown), face.distance), 1, 0);
    };
    for (const s of [1, -1]) {
      if (!shows(37 * s)) continue;
      const eye: Lock =
        mood === 'smile'
          ? [
              [7.1, 0.4, 4.3 * s, 0.95],
              [7.1, -1, 4.3 * s, 0.95],
            ]
          : [
              [7.9, -0.8, 2.6 * s, 0.4],
              [7.4, 0.5, 4.2 * s, 0.6],
              [6, -0.8, 5.8 * s, 0.4],
            ];
      const up = mood === 'cheer' ? 0.8 : 0;
      const brow: Lock = [
        [7.8, 3.7 + up, 2.7 * s, 0.45],
        [7.1, 4.4 + up, 4.5 * s, 0.55],
        [5.6, 3.8 + up, 6.2 * s, 0.3],
      ];
      put(`eye${s}`, NAVY, row(eye), 1, 0);
      put(`brow${s}`, NAVY, row(brow), 1, 0);
    }
    // The wing of the nose goes on the side that is turned to us.
    const s = rightwards > 0 ? 1 : -1;
    if (towards > 0.3)
      stroke('nose', [
        [10.6, -1.6, 0, 0.3, 0],
        [11.2, -3.4, 0, 0.45, 0],
        [9.8, -4, 1.7 * s, 0.35, 20 * s],
      ]);
    if (mood !== 'cheer') {
      // The corners, at 3.4, lie 1.16 higher and 2.8 further back than the middle, 48 degrees
      // around the head.
      const smile = [-3.4, -2.4, -1.2, 0, 1.2, 2.4, 3.4];
      stroke(
        'mouth',
        smile.map((x) => [8.7 - 0.24 * x * x, -7.4 + 0.1 * x * x, x, Math.abs(x) > 3 ? 0.35 : 0.5, x * 14]),
      );
      return;
    }
    const across = [-1, -0.75, -0.5, -0.25, 0, 0.25, 0.5, 0.75, 1];
    // Half an oval hanging from `top`: at the corners the root is 0, so upper and lower lip meet
    // there. One goes across and the other back, which closes the outline.
    const lip = (top: number, deep: number) =>
      across.map((x) => at([8.6 - 2.6 * x * x, top - deep * Math.sqrt(1 - x * x), 3.6 * x]));
    const opening = (top: number, from: number, to: number) =>
      cut(pen.sheet([...lip(top, from), ...lip(top, to).reverse()]), face.distance);
    put('mouth', NAVY, opening(-5.6, 0.4, 5), 1, 0.3);
    // In the middle the teeth span -6.2 to -7.6, inside the mouth's -6 to -10.6.
    put('teeth', '#fff', opening(-5.7, 0.5, 1.9), 1.5, 0);
  }
}
