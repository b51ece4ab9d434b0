import type { Layer } from './ink';
import type { Pencil } from './pencil';
import { buildOf, colors } from './people';
import { type Foot, feet, type Hand, hands, type Pose, skeleton } from './pose';
import { crate } from './props';
import { sub, type Vec } from './space';

export interface Exercise {
  /** What it is good for; gives the picture its ground colour. */
  for: 'legs' | 'arms' | 'core' | 'whole' | 'stretch';
  /** From where one sees it: 0 from the side, 90 from the front. */
  view: number;
  /** Key poses, one after the other and back to the first. */
  poses: Pose[];
  /** Number of the pose that the picture shows; the first unless given. */
  picture?: number;
  /** Seconds from each pose to the next; 1 unless given. */
  pace?: number[];
  /** Where a mat begins and ends. */
  mat?: [from: number, to: number];
  /** Boxes, walls and the like, drawn behind the person. */
  things?: (pen: Pencil) => Layer[];
  barefoot?: boolean;
}

/** Both hands or both feet doing the same. */

/** Feet on the floor with their balls at `x`, each `apart` from the middle. */
const feetOn = (x: number, apart: number, more: Foot = {}) => ({
  rightFoot: { at: [x, 0, apart] as Vec, ...more },
  leftFoot: { at: [x, 0, -apart] as Vec, ...more },
});

/** Hands flat on the floor with their wrists at `x`. */
const handsOn = (x: number, apart: number, more: Hand = {}) => {
  const hand: Hand = { grip: 'flat', fingers: [1, 0.06, 0], palm: [0, -1, 0], elbow: [-0.9, -0.7, 0.7], ...more };
  return { rightHand: { ...hand, at: [x, 4, apart] as Vec }, leftHand: { ...hand, at: [x, 4, -apart] as Vec } };
};

const standing: Pose = { hips: [0, 92, 0], ...hands({}), ...feetOn(7, 9) };
const guard: Hand = { by: [15, -16, 3], grip: 'fist', elbow: [-0.3, -1, 0.6] };
const onHips: Hand = { on: 'hips', by: [3, 9, 14], grip: 'fist', elbow: [-0.6, 0, 1] };
const behindHead: Hand = { on: 'head', by: [-7, 2, 6], elbow: [0, 0.3, 1] };

/** Face down and straight from the ankles to the shoulders, which are so high above the floor. */
function plank(shoulders: number, more: Partial<Pose> = {}): Pose {
  const rise = Math.asin((shoulders - 14) / 126);
  return {
    hips: [-82 + 85.5 * Math.cos(rise), 14 + 85.5 * Math.sin(rise), 0],
    lean: 90 - (rise * 180) / Math.PI,
    nod: -14,
    ...handsOn(37, 18),
    ...feetOn(-85, 7, { heel: 72 }),
    ...more,
  };
}

/** On the left hand, straight, facing the viewer. */
function sidePlank(more: Partial<Pose> = {}): Pose {
  const [cos, sin] = [Math.cos(0.47), Math.sin(0.47)];
  return {
    hips: [-80 + 85.5 * cos, 11 + 85.5 * sin, 0],
    turn: 90,
    tilt: -63,
    tip: 10,
    leftHand: { at: [41, 4, 0], grip: 'flat', fingers: [0.8, 0, 0.6], palm: [0, -1, 0] },
    rightHand: { by: [0, 3, 51], grip: 'open' },
    ...feet({ by: [0, -83, 0], point: 0 }),
    ...more,
  };
}

/** On the back, with the neck on the floor and the hips lifted by so many degrees. */
function onBack(raised: number, more: Partial<Pose>): Pose {
  const pose: Pose = { ...standing, hips: [0, 0, 0], lean: -90 - raised, ...more };
  return { ...pose, hips: sub([-46, 9, 0], skeleton(pose, buildOf({ body: 'woman' })).neck) };
}

const crouched: Pose = {
  hips: [-16, 36, 0],
  lean: 66,
  curl: 16,
  nod: -34,
  ...handsOn(37, 18),
  ...feetOn(0, 12, { heel: 30 }),
};

export const exercises: Record<string, Exercise> = {
  squats: {
    for: 'legs',
    view: 28,
    picture: 1,
    poses: [
      { ...standing, ...hands(guard), ...feetOn(7, 13, { out: 14 }) },
      {
        hips: [-25, 47, 0],
        lean: 36,
        curl: 4,
        nod: -26,
        ...hands({ by: [46, 18, -2], grip: 'flat' }),
        ...feetOn(7, 13, { out: 14 }),
      },
    ],
  },
  'push ups': { for: 'arms', view: 18, mat: [-104, 70], poses: [plank(55), plank(25)] },
  planking: {
    for: 'core',
    view: 16,
    mat: [-104, 80],
    poses: [plank(34, handsOn(63, 15, { grip: 'fist', fingers: [1, 0, 0], palm: [0, -0.2, -1], elbow: [0, -1, 0.2] }))],
  },
  lunges: {
    for: 'legs',
    view: 24,
    picture: 1,
    poses: [
      { ...standing, hips: [-57, 92, 0], ...hands(onHips), ...feetOn(-50, 8) },
      {
        hips: [0, 51, 0],
        lean: 4,
        ...hands(onHips),
        rightFoot: { at: [-50, 0, 8], heel: 62 },
        leftFoot: { at: [48, 0, -8] },
      },
    ],
  },
  'mountain climbers': {
    for: 'core',
    view: 16,
    mat: [-104, 70],
    pace: [0.35, 0.35, 0.35, 0.35],
    poses: [
      plank(55, { rightFoot: { at: [-6, 3, 9], heel: 50 } }),
      plank(55),
      plank(55, { leftFoot: { at: [-6, 3, -9], heel: 50 } }),
      plank(55),
    ],
  },
  'jumping jacks': {
    for: 'whole',
    view: 90,
    picture: 1,
    pace: [0.5, 0.5],
    poses: [
      standing,
      {
        ...standing,
        hips: [0, 90, 0],
        ...hands({ by: [0, 40, 30], grip: 'open', elbow: [-0.2, 0, 1] }),
        ...feetOn(7, 36, { out: 30 }),
      },
    ],
  },
  'side plank leg lifters': {
    for: 'core',
    view: -10,
    mat: [-100, 76],
    picture: 1,
    poses: [sidePlank(), sidePlank({ rightFoot: { by: [0, -74, 36], point: 0 } })],
  },
  burpees: {
    for: 'whole',
    view: 30,
    picture: 5,
    pace: [0.6, 0.35, 0.5, 0.35, 0.4, 0.5],
    poses: [
      standing,
      crouched,
      plank(55),
      plank(55),
      crouched,
      {
        hips: [0, 114, 0],
        ...hands({ by: [4, 46, 10], grip: 'open' }),
        rightFoot: { by: [-14, -74, 3], point: 60 },
        leftFoot: { by: [-4, -80, 3], point: 60 },
      },
    ],
  },
  'hip lifters': {
    for: 'legs',
    view: 14,
    mat: [-84, 74],
    picture: 1,
    poses: [
      onBack(0, { ...handsOn(2, 22), ...feetOn(46, 9) }),
      onBack(32, { nod: 26, ...handsOn(0, 22), ...feetOn(46, 9) }),
    ],
  },
  crunches: {
    for: 'core',
    view: 12,
    mat: [-84, 74],
    picture: 1,
    poses: [
      onBack(0, { ...hands(behindHead), ...feetOn(46, 9) }),
      { hips: [0, 9, 0], lean: -70, curl: 58, nod: 8, ...hands(behindHead), ...feetOn(46, 9) },
    ],
  },
  'standing quad stretch': {
    for: 'stretch',
    view: 16,
    poses: [
      {
        ...standing,
        leftFoot: { at: [7, 0, -3] },
        rightFoot: { by: [-22, -9, 0], point: 50 },
        rightHand: { on: 'rightAnkle', by: [3, 6, 1] },
        leftHand: { by: [42, 26, 6], grip: 'flat', elbow: [0, -1, 0.3] },
      },
    ],
  },
  'sitting hip external rotation stretch': {
    for: 'stretch',
    view: 44,
    things: (pen) => crate(pen, [-26, 0, -24], [16, 42, 24], colors.white),
    poses: [
      {
        hips: [-4, 51, 0],
        lean: 8,
        curl: 10,
        nod: 6,
        rests: [-4, 42, 0],
        leftFoot: { at: [44, 0, -12] },
        rightFoot: { by: [33, 12, -13], knee: [0.4, 0, 1], point: 0 },
        rightHand: { on: 'rightKnee', by: [0, 6, 0], elbow: [-0.5, 0, 1] },
        leftHand: { on: 'rightAnkle', by: [0, 6, 0] },
      },
    ],
  },
  Yogabaum: {
    for: 'stretch',
    view: 90,
    barefoot: true,
    poses: [
      {
        ...standing,
        leftFoot: { at: [7, 0, -3] },
        rightFoot: { by: [6, -40, -8], knee: [0.3, 0, 1], toes: [0, -1, -0.15] },
        ...hands({ by: [2, 44, -11], grip: 'flat', elbow: [0, 0, 1], fingers: [0, 1, 0] }),
      },
    ],
  },
  'warrior two': {
    for: 'stretch',
    view: 90,
    barefoot: true,
    poses: [
      {
        hips: [0, 54, -14],
        look: -80,
        leftFoot: { at: [4, 0, -66], out: 85, knee: [0.2, 0, 1] },
        rightFoot: { at: [4, 0, 62], out: 10, knee: [0.4, 0, 1] },
        ...hands({ by: [0, 3, 51], grip: 'flat' }),
      },
    ],
  },
  'downward dog': {
    for: 'stretch',
    view: 12,
    mat: [-80, 74],
    barefoot: true,
    poses: [{ hips: [-10, 80, 0], lean: 134, nod: 6, ...handsOn(44, 16), ...feetOn(-50, 8, { heel: 10 }) }],
  },
};
