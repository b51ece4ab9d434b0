import {
  across,
  add,
  cross,
  dot,
  type Frame,
  length,
  mix,
  mul,
  place,
  sub,
  turn,
  turnFrame,
  unit,
  type Vec,
} from './space';

/** Centimetres or a direction as the body feels them: forward, up (towards the head), and out, away from its middle. */
export type Own = readonly [forward: number, up: number, out: number];

export interface Hand {
  /** Where the wrist is: a point of the room, or so far from the shoulder. */
  at?: Vec;
  by?: Own;
  /** Or on a part of the own body, `by` beside it. */
  on?: Joint;
  elbow?: Own;
  /** `hold` is a fist around something, large enough in the picture to show its fingers. */
  grip?: 'loose' | 'flat' | 'open' | 'fist' | 'hold';
  /** Where fingers and palm point in the room; otherwise the hand follows the forearm. */
  fingers?: Vec;
  palm?: Vec;
}
export type Joint = 'head' | 'hips' | 'rightKnee' | 'leftKnee' | 'rightAnkle' | 'leftAnkle';

export interface Foot {
  /** On the floor: where its ball stands, how far the heel is lifted and the toes are turned out, in degrees. */
  at?: Vec;
  heel?: number;
  out?: number;
  /** In the air: how far the ankle is from the hip, and how far the foot is stretched (or where it points in the room). */
  by?: Own;
  point?: number;
  toes?: Vec;
  knee?: Own;
}

/** Someone who looks along x. All angles in degrees. */
export interface Pose {
  /** Middle of the pelvis; 92 high when standing. */
  hips: Vec;
  /** The pelvis: turned to the right, leaned forward (90: face down, -90: on the back), tilted right, rolled right. */
  turn?: number;
  lean?: number;
  tilt?: number;
  roll?: number;
  /** The chest against the pelvis: curled forward, bent to the right, twisted to the right. */
  curl?: number;
  bend?: number;
  twist?: number;
  /** The head against the chest: nodded forward, tipped to the right, turned to the right. */
  nod?: number;
  tip?: number;
  look?: number;
  rightHand: Hand;
  leftHand: Hand;
  rightFoot: Foot;
  leftFoot: Foot;
  /** Where a box or a wall carries the body; the floor is known. */
  rests?: Vec;
}

export type Side = 'right' | 'left';
export const SIDES: Side[] = ['right', 'left'];

export interface Arm {
  /** Where the shoulder would be with a hanging arm. */
  rest: Vec;
  shoulder: Vec;
  elbow: Vec;
  wrist: Vec;
  fingers: Vec;
  palm: Vec;
  grip: NonNullable<Hand['grip']>;
}

export interface Leg {
  hip: Vec;
  knee: Vec;
  ankle: Vec;
  /** Where the knee looks, and away from the other leg. */
  front: Vec;
  out: Vec;
  /** From heel to ball, from ball to toes, and away from the sole. */
  sole: Vec;
  toes: Vec;
  top: Vec;
}

export interface Skeleton {
  hips: Vec;
  pelvis: Frame;
  waist: Vec;
  middle: Frame;
  /** Where the neck leaves the shoulders. */
  neck: Vec;
  chest: Frame;
  skull: Vec;
  head: Frame;
  arms: Record<Side, Arm>;
  legs: Record<Side, Leg>;
  /** What the pose asks of the body in vain. */
  complaints: string[];
}

/** Half the width between the shoulder joints and between the hip joints; all other bones are the same for everyone. */
export interface Build {
  shoulders: number;
  hips: number;
}
const THIGH = 42;
const SHIN = 41;
const UPPER_ARM = 27;
const FOREARM = 24;
const SPINE = 47;
/** The ankle's height over the sole and its distance behind the ball of the foot. */
export const ANKLE = 7;
export const INSTEP = 12.5;

const UP: Vec = [0, 1, 0];
/** Where elbows and knees point unless the pose says so. */
export const ELBOW: Own = [-0.7, -0.4, 0.6];
export const KNEE: Own = [1, 0, 0.15];

export function skeleton(pose: Pose, build: Build): Skeleton {
  const { hips } = pose;
  const complaints: string[] = [];
  const complain = (what: string, missing: number) => {
    if (missing > 1.5) complaints.push(`${what} ${Math.round(missing)} cm`);
  };

  let pelvis = turnFrame({ forward: [1, 0, 0], up: UP, right: [0, 0, 1] }, UP, -(pose.turn ?? 0));
  pelvis = turnFrame(pelvis, pelvis.right, -(pose.lean ?? 0));
  pelvis = turnFrame(pelvis, pelvis.forward, pose.tilt ?? 0);
  pelvis = turnFrame(pelvis, pelvis.up, -(pose.roll ?? 0));
  const spine = (share: number) =>
    bowed(pelvis, (pose.curl ?? 0) * share, (pose.bend ?? 0) * share, (pose.twist ?? 0) * share);
  const [middle, chest] = [spine(0.5), spine(1)];
  const waist = add(hips, mul(spine(0.25).up, SPINE * 0.36));
  const neck = add(add(waist, mul(middle.up, SPINE * 0.24)), mul(chest.up, SPINE * 0.4));
  const head = bowed(chest, pose.nod ?? 0, pose.tip ?? 0, pose.look ?? 0);
  const skull = place(add(neck, mul(unit(add(chest.up, head.up)), 5)), head, [2.2, 11, 0]);

  const leg = (side: Side): Leg => {
    const foot = pose[`${side}Foot`];
    const s = side === 'right' ? 1 : -1;
    const hip = place(hips, pelvis, [0, -3, s * build.hips]);
    const out = mul(pelvis.right, s);
    const pole = place([0, 0, 0], pelvis, mirrored(foot.knee ?? KNEE, s));
    const stance = foot.at && onFloor(foot, foot.at, pelvis, s);
    const wanted = stance?.ankle ?? place(hip, pelvis, mirrored(foot.by ?? [0, -82, 2], s));
    const { joint: knee, end: ankle, missing } = reach(hip, wanted, THIGH, SHIN, pole, out);
    complain(`${side} leg too short by`, missing);
    complain(`${side} knee under the floor by`, 4 - knee[1]);
    const front = across(pole, sub(ankle, hip));
    if (stance) return { hip, knee, ankle, front, out, ...stance.way };
    const shin = unit(sub(ankle, knee));
    const ahead = across(length(cross(shin, pole)) > 0.2 ? pole : pelvis.forward, shin);
    const sole = foot.toes ? unit(foot.toes) : turn(ahead, cross(ahead, shin), foot.point ?? 25);
    return { hip, knee, ankle, front, out, sole, toes: sole, top: across(mul(shin, -1), sole) };
  };
  const legs = { right: leg('right'), left: leg('left') };

  const parts: Record<Joint, Vec> = {
    head: skull,
    hips,
    rightKnee: legs.right.knee,
    leftKnee: legs.left.knee,
    rightAnkle: legs.right.ankle,
    leftAnkle: legs.left.ankle,
  };
  const arm = (side: Side): Arm => {
    const hand = pose[`${side}Hand`];
    const s = side === 'right' ? 1 : -1;
    const rest = place(neck, chest, [-0.5, -6.5, s * build.shoulders]);
    const by = hand.by ?? (hand.on ? [0, 0, 0] : [4, -47, 7]);
    const wanted = hand.at ?? place(hand.on ? parts[hand.on] : rest, chest, mirrored(by, s));
    // A raised arm takes the shoulder along.
    const raised = Math.min(1, Math.max(0, dot(sub(wanted, rest), chest.up) / 60));
    const shoulder = place(rest, chest, [0, 5 * raised, -2 * s * raised]);
    const pole = place([0, 0, 0], chest, mirrored(hand.elbow ?? ELBOW, s));
    const {
      joint: elbow,
      end: wrist,
      missing,
    } = reach(shoulder, wanted, UPPER_ARM, FOREARM, pole, mul(chest.right, s));
    complain(`${side} arm too short by`, missing);
    complain(`${side} elbow under the floor by`, 3 - elbow[1]);
    const fingers = unit(hand.fingers ?? sub(wrist, elbow));
    const palm = across(hand.palm ?? add(mul(chest.right, -s), mul(chest.forward, -0.25)), fingers);
    return { rest, shoulder, elbow, wrist, fingers, palm, grip: hand.grip ?? 'loose' };
  };
  const arms = { right: arm('right'), left: arm('left') };

  const bones = { hips, pelvis, waist, middle, neck, chest, skull, head, arms, legs, complaints };
  complain('falls over, its weight is off by', unbalanced(bones, pose.rests));
  return bones;
}

const mirrored = ([forward, up, out]: Own, s: number): Vec => [forward, up, out * s];

function bowed(from: Frame, forward: number, right: number, twist: number): Frame {
  const twisted = turnFrame(from, from.up, -twist);
  const curled = turnFrame(twisted, twisted.right, -forward);
  return turnFrame(curled, curled.forward, right);
}

/** Ankle and directions of a foot that stands on its ball. */
function onFloor(foot: Foot, at: Vec, pelvis: Frame, s: number) {
  // Toes point forward; those of a body face down towards its head, of one on its back away from it.
  const ahead = add(pelvis.forward, mul(pelvis.up, -pelvis.forward[1]));
  const toes = turn(unit([ahead[0], 0, ahead[2]]), UP, -s * (foot.out ?? 8));
  const axis = cross(toes, UP);
  const sole = turn(toes, axis, -(foot.heel ?? 0));
  const top = turn(UP, axis, -(foot.heel ?? 0));
  return { ankle: add(add(at, mul(sole, -INSTEP)), mul(top, ANKLE)), way: { sole, toes, top } };
}

/** Middle joint and end of a limb that reaches for `wanted` and bends towards `pole`; off the floor it gives way outwards. */
function reach(root: Vec, wanted: Vec, upper: number, lower: number, pole: Vec, out: Vec) {
  const way = sub(wanted, root);
  const far = Math.min(Math.max(length(way), Math.abs(upper - lower) + 1), (upper + lower) * 0.998);
  const ahead = unit(way);
  const along = (far * far + upper * upper - lower * lower) / (2 * far);
  const aside = Math.sqrt(Math.max(0, upper * upper - along * along));
  const bend = across(Math.abs(dot(unit(pole), ahead)) > 0.995 ? add(pole, [0.1, 0.2, 0.1]) : pole, ahead);
  const joint = (degrees: number) => add(root, add(mul(ahead, along), mul(turn(bend, ahead, degrees), aside)));
  const outwards = dot(cross(ahead, bend), out) > 0 ? 1 : -1;
  let degrees = 0;
  while (degrees < 80 && joint(degrees * outwards)[1] < 5) degrees++;
  return { joint: joint(degrees * outwards), end: add(root, mul(ahead, far)), missing: length(way) - far };
}

/** How far the weight of a body that touches the floor lies outside the places where it does. */
function unbalanced({ hips, neck, skull, arms, legs }: Omit<Skeleton, 'complaints'>, rests?: Vec) {
  const low: Vec[] = [hips, neck, skull].filter((p) => p[1] < 14).concat(rests ? [rests] : []);
  for (const side of SIDES) {
    const { ankle, knee, sole } = legs[side];
    const { elbow, wrist } = arms[side];
    low.push(...[ankle, add(ankle, mul(sole, INSTEP + 6)), knee, elbow, wrist].filter((p) => p[1] < 9));
  }
  if (low.length === 0) return 0;
  const limbs = SIDES.flatMap((s): [Vec, number][] => [
    [mix(legs[s].hip, legs[s].knee, 0.45), 0.11],
    [mix(legs[s].knee, legs[s].ankle, 0.5), 0.06],
    [mix(arms[s].shoulder, arms[s].elbow, 0.5), 0.03],
    [mix(arms[s].elbow, arms[s].wrist, 0.6), 0.02],
  ]);
  const weight = [[mix(hips, neck, 0.5), 0.48], [skull, 0.08], ...limbs] as [Vec, number][];
  const off = ([0, 2] as const).map((axis) => {
    const middle = weight.reduce((sum, [p, share]) => sum + p[axis] * share, 0);
    const places = low.map((p) => p[axis]);
    return Math.max(middle - Math.max(...places), Math.min(...places) - middle) - 4;
  });
  return Math.max(...off);
}
