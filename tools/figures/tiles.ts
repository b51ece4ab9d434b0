/*
 * Turns descriptions of scenes into square SVG pictures. `tilePicture` builds the parts of a tile
 * twice: first with a camera of scale 1, only to measure them, then with the camera that fits them
 * into ROOM. For that reason `parts` has to give the same things on both calls and take its shapes
 * from the pencil it is passed. The table of tiles combines shared poses, people and gear; within
 * a tile, the order of the parts decides what covers what. Hands, feet and the things they touch
 * are tied together only by equal or nearby coordinates, so they have to be changed together.
 */
import { exercises } from './exercises';
import { drawPerson } from './figure';
import {
  ball,
  bar,
  bike,
  boat,
  cushion,
  handbike,
  headphones,
  note,
  oar,
  ripples,
  rollerSki,
  rollers,
  shown,
  ski,
  snowshoe,
  stick,
  waves,
  wheelchair,
} from './gear';
import { ink, type Layer, NAVY } from './ink';
import { type Camera, type Pencil, pencil } from './pencil';
import { buildOf, cast, colors, type Person } from './people';
import { feet, type Hand, hands, type Pose, skeleton } from './pose';
import { round, trophy } from './props';
import { placed } from './scene';
import { type Box, joinBoxes } from './shape';
import type { Vec } from './space';

/** Sky, the light disc in it, the ground, and what lies on the ground. The name of a tile stands on the ground. */
const PLACES = {
  gym: ['#f3bf9f', '#f8d3bb', '#b96a4b', '#8f4b33'],
  sun: ['#f2cf83', '#f7dfab', '#b98a34', '#8c6520'],
  meadow: ['#a9d39a', '#c4e3b8', '#5d9450', '#437239'],
  lake: ['#9cc9dd', '#bcdcea', '#4783a3', '#2f6482'],
  snow: ['#b3cbe0', '#d3e2ef', '#86a5c2', '#6c8cab'],
  dusk: ['#b9aedd', '#cfc7ea', '#75679f', '#574a80'],
  night: ['#7f83bd', '#9a9dce', '#474b86', '#33376a'],
} as const;

/**
 * Either finished layers, which already hold picture coordinates of one pencil, or a person who is
 * drawn later with the camera at hand. `draw` tells them apart by whether the part is an array.
 * The same person may appear in several parts with different `only`, to put a thing between their
 * limbs.
 */
type Part = Layer[] | { person: Person; pose: Pose; only?: (layer: string) => boolean };

export type Tile = {
  place: keyof typeof PLACES;
  /** From where one sees it: 0 from the side, 90 from the front. */
  view: number;
  /** From back to front */
  parts: (pen: Pencil) => Part[];
  /** It needs no shadow. */
  floats?: boolean;
  /** How much nearer one stands. People then reach beyond the lower edge, or beyond the upper one. */
  near?: number;
  /**
   * Matters only when `near` is above 1; otherwise the lowest point is put at the foot of ROOM
   * either way.
   */
  from?: 'head' | 'feet';
  /** Room for a mark at the left */
  aside?: boolean;
};

const SIZE = 400;
/**
 * Width of the outlines in units of the picture. It is not multiplied by the scale of a tile, so
 * large and small figures get the same line.
 */
const LINE = 3;
/** Where people and things may be: clear of the name, and within what a wide header shows of it. */
const ROOM = { middle: 200, top: 24, width: 316, height: 236 };
/**
 * The edge of the ground is a curve that starts and ends 6 below this and is highest in the
 * middle: between ends at 232 and a control point at 212 it reaches 222.
 */
const HORIZON = 226;

/**
 * Boxes of what is really shown: layers dropped by `only` don't count, and neither do those called
 * `water`, which may run past the edges without making the rest smaller.
 */
const boxesOf = (parts: Part[], camera: Camera): Box[] =>
  parts.flatMap((part) =>
    draw(part, camera)
      .layers.filter(({ name }) => name !== 'water')
      .map(({ shape }) => shape.box),
  );

/**
 * Gives both kinds of part the same form for measuring and drawing. Without `only`, all layers
 * stay; the seams are passed on whole in either case.
 */
function draw(part: Part, camera: Camera) {
  if (Array.isArray(part)) return { layers: part, seams: [] };
  const { layers, seams } = drawPerson(part.person, part.pose, camera);
  return { layers: layers.filter(({ name }) => part.only?.(name) ?? true), seams };
}

/** The picture of a tile as SVG */
export function tilePicture({ place, view, parts, floats, near = 1, from = 'head', aside }: Tile): string {
  // Scale 1 and origin 0 make the measured box a plain multiple of the final one. View and `down`
  // must be those of the final camera, since they change the outline.
  const plain: Camera = { view, down: 7, scale: 1, origin: { x: 0, y: 0 } };
  const [left, top, right, bottom] = joinBoxes(boxesOf(parts(pencil(plain)), plain));
  // The tightest limit wins. A figure 60 wide and 180 high gets 236 / 180, about 1.31; one of 100
  // by 100 would get 2.36 and is held at 1.95, so that small things don't become huge. `near`
  // multiplies afterwards and may therefore push the figure out of ROOM.
  const scale = near * Math.min(ROOM.width / (right - left), ROOM.height / (bottom - top), 1.95);
  // Pins either the top of the box to the top of ROOM or its bottom to 260. With a box from -180
  // to 0 and a scale of 2.62, pinning the top puts the origin at about 496, so the feet lie below
  // the picture, which ends at 400.
  const y = from === 'head' && near > 1 ? ROOM.top - scale * top : ROOM.top + ROOM.height - scale * bottom;
  // Puts the middle of the box at 200, or at 262 with `aside`: from -20 to 40 at scale 2 the
  // origin goes to 180, and the figure reaches from 140 to 260.
  const camera = { ...plain, scale, origin: { x: ROOM.middle + (aside ? 62 : 0) - (scale * (left + right)) / 2, y } };
  // The parts are built anew because the layers of the first round hold coordinates for scale 1.
  const shapes = parts(pencil(camera)).flatMap((part) => {
    const { layers, seams } = draw(part, camera);
    return ink(layers, seams, LINE);
  });
  const [sky, disc, ground, shade] = PLACES[place];
  // Half the drawn width, as the radius of the shadow needs it.
  const width = (scale * (right - left)) / 2;
  // Later elements cover earlier ones: sky, disc, ground, shadow, then the figures. The shadow is
  // left out for things that float and for close views from the head, where the feet are outside
  // the picture.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}">
<rect width="${SIZE}" height="${SIZE}" fill="${sky}"/>
<circle cx="200" cy="150" r="132" fill="${disc}"/>
<path d="M0 ${HORIZON + 6}Q200 ${HORIZON - 14} ${SIZE} ${HORIZON + 6}V${SIZE}H0z" fill="${ground}"/>
${floats || (near > 1 && from === 'head') ? '' : `<ellipse cx="200" cy="${ROOM.top + ROOM.height - 3}" rx="${width * 0.95}" ry="9" fill="${shade}"/>`}
${shapes.map(({ fill, path }) => `<path fill="${fill}" d="${path}"/>`).join('\n')}
</svg>`;
}

const { mia, ben, noor, theo, lena, amara } = cast;
const { white, orange, yellow, blue, green } = colors;

/**
 * Shoes and socks are overwritten with undefined in a copy; the people of the cast are shared by
 * many tiles and must stay as they are.
 */
const barefoot = (person: Person): Person => ({
  ...person,
  clothes: { ...person.clothes, shoes: undefined, socks: undefined },
});
const calm = (person: Person): Person => ({ ...barefoot(person), face: 'calm' });
/**
 * Replaces the clothes as a whole instead of merging them, so nothing else the person wears is
 * kept.
 */
const warm = (person: Person, color: string): Person => ({
  ...person,
  clothes: { top: { cut: 'long', color }, bottom: { cut: 'trousers', color: NAVY, stripe: white }, shoes: white },
});

/**
 * People look along x and their right side has the larger z, so from the side their left limbs are
 * behind. Head and trunk have no side in their names and count as near. This order fits views
 * close to 0, not those from the front.
 */
const far = (layer: string) => layer.startsWith('left');
const near = (layer: string) => !far(layer);

/** Someone from the side on or in something: their far limbs, the thing, and the rest of them */
const riding = (person: Person, pose: Pose, thing: Layer[]): Part[] => [
  { person, pose, only: far },
  thing,
  { person, pose, only: near },
];

/**
 * Both feet are given by their distance from the hip, so neither is held to the floor. The left
 * hand goes forward with the right foot, and the other way round.
 */
const running: Pose = {
  hips: [0, 94, 0],
  lean: 12,
  twist: -8,
  rightHand: { by: [-16, -24, 4], grip: 'fist', elbow: [-1, -0.2, 0.4] },
  leftHand: { by: [26, -12, -2], grip: 'fist', elbow: [-0.6, -1, 0.4] },
  rightFoot: { by: [34, -58, 2], point: 10 },
  leftFoot: { by: [-44, -50, 2], point: 55 },
};

/**
 * Both feet stand on the floor, 32 ahead and 24 behind. A negative `heel` tilts the toes of the
 * front foot up, while the back one has its heel lifted by 34 degrees.
 */
const walking: Pose = {
  hips: [0, 90, 0],
  lean: 4,
  rightHand: { by: [-18, -40, 4], elbow: [-1, -0.4, 0.4] },
  leftHand: { by: [26, -34, 2], elbow: [-0.8, -0.6, 0.4] },
  rightFoot: { at: [32, 0, 7], heel: -8 },
  leftFoot: { at: [-24, 0, -7], heel: 34 },
};

/** With sticks or poles in both hands */
const striding: Pose = {
  ...walking,
  lean: 9,
  rightHand: { by: [34, -16, 4], grip: 'fist', elbow: [-0.6, -1, 0.4] },
  leftHand: { by: [-14, -38, 4], grip: 'fist', elbow: [-1, -0.4, 0.4] },
  rightFoot: { at: [-24, 0, 7], heel: 34 },
  leftFoot: { at: [32, 0, -7] },
};

/**
 * The right foot lies on the left side and the left one on the right, which crosses the legs. The
 * hands rest 5 above the knees and follow them. `more` replaces whole entries: a hand passed in
 * loses everything set here.
 */
const sitting = (more: Partial<Pose> = {}): Pose => ({
  hips: [0, 12, 0],
  rightFoot: { at: [30, 3, -14], out: -80, knee: [0.5, 0.25, 1] },
  leftFoot: { at: [38, 3, 14], out: -80, knee: [0.5, 0.25, 1] },
  rightHand: { on: 'rightKnee', by: [0, 5, 0], grip: 'open', elbow: [-0.5, -0.3, 1] },
  leftHand: { on: 'leftKnee', by: [0, 5, 0], grip: 'open', elbow: [-0.5, -0.3, 1] },
  ...more,
});

/**
 * Hips and pedals are the same for each bike; only lean and handlebar differ. Of `grip` only the
 * first two numbers count, as the hands are always 17 to either side. The head is raised by six
 * tenths of the lean: at 56 it nods by -33.6 and still looks down by about 22.
 */
const cycling = (lean: number, grip: Vec): Pose => ({
  hips: [-20, 100, 0],
  lean,
  nod: -lean * 0.6,
  rightHand: { at: [grip[0], grip[1], 17], grip: 'fist', elbow: [-0.4, -1, 0.3] },
  leftHand: { at: [grip[0], grip[1], -17], grip: 'fist', elbow: [-0.4, -1, 0.3] },
  rightFoot: { at: [12, 46, 9], heel: 4 },
  leftFoot: { at: [-3, 13, -9], heel: 12 },
});

/**
 * The default view is looked up while the table of tiles is being built, so a name that
 * `exercises` doesn't know fails as soon as the module loads.
 */
const yoga = (name: string, person: Person, place: Tile['place'] = 'dusk', view = exercises[name].view): Tile => ({
  place,
  view,
  // `picture` is the index of the pose to show; without it the first pose is taken.
  parts: () => [{ person: calm(person), pose: exercises[name].poses[exercises[name].picture ?? 0] }],
});
/**
 * Like `yoga`, but the person keeps shoes and face, and the view always comes from the exercise.
 */
const exercise = (name: string, person: Person, place: Tile['place'] = 'gym'): Tile => ({
  place,
  view: exercises[name].view,
  parts: () => [{ person, pose: exercises[name].poses[exercises[name].picture ?? 0] }],
});

/**
 * As a `view`, this sees people from the front. What lies along z then runs across the picture,
 * and a larger x is closer to the viewer.
 */
const SKY = 90;
const facing = (more: Partial<Pose>): Pose => ({
  hips: [0, 92, 0],
  ...hands({}),
  rightFoot: { at: [7, 0, 12], out: 16 },
  leftFoot: { at: [7, 0, -12], out: 16 },
  ...more,
});
/**
 * On the back with the head towards negative x and the feet towards positive x; mats, pillow and
 * blanket are placed by that. The feet are measured along the body, so -82 is a stretched leg
 * lying level.
 */
const lying = (more: Partial<Pose> = {}): Pose => ({
  hips: [0, 12, 0],
  lean: -90,
  ...hands({ by: [-3, -46, 12], grip: 'loose', elbow: [-0.2, 0, 1] }),
  ...feet({ by: [2, -82, 5], point: 60 }),
  ...more,
});
const mat = (pen: Pencil, color: string, [from, to]: [number, number]): Layer => ({
  name: 'mat',
  fill: color,
  depth: 0,
  shape: pen.sheet([
    [from, 0, 32],
    [to, 0, 32],
    [to, 0, -32],
    [from, 0, -32],
  ]),
});
/**
 * `hips` has to be that of the pose, since the pack hangs 10 to 15 behind it and leans with the
 * back. It goes before the person in the list, so that the back covers it.
 */
const pack = (pen: Pencil, color: string, hips: Vec): Layer =>
  bar(pen, 'pack', color, 11, [
    [hips[0] - 15, hips[1] + 14, 0],
    [hips[0] - 10, hips[1] + 42, 0],
  ]);

/** Someone who has just finished, and looks at the watch */
const watching = (person: Person, place: Tile['place'], strap: string): Tile => ({
  place,
  view: 62,
  near: 2.1,
  aside: true,
  parts: (pen) => {
    // Hand, strap and watch are all placed from this one point, so the arm can be moved without
    // losing the watch.
    const wrist: Vec = [29, 122, -3];
    const pose = facing({
      nod: 16,
      look: -8,
      leftHand: { at: wrist, grip: 'fist', fingers: [0.1, 0.1, 1], palm: [-0.4, -1, 0], elbow: [-0.2, -0.6, 1] },
      rightHand: { on: 'hips', by: [3, 9, 14], grip: 'fist', elbow: [-0.6, 0, 1] },
    });
    // The watch comes after the person to lie over the sleeve. The fingers point along positive z,
    // so the smaller z of the strap puts it on the forearm, behind the hand.
    return [
      { person, pose },
      [
        bar(pen, 'strap', strap, 4.4, [
          [wrist[0], wrist[1], wrist[2] - 3],
          [wrist[0], wrist[1], wrist[2] - 5],
        ]),
        ball(pen, 'watch', white, [wrist[0] + 3, wrist[1] + 2, wrist[2] - 4], 3.6),
      ],
    ];
  },
});

/**
 * The entries are built when the module loads, but their `parts` run only when a tile is drawn.
 * That is why they can use `flame`, a constant that gets its value after this table; outside such
 * a function it could not be read yet.
 */
export const tiles: Record<string, Tile> = {
  // Bodyweight
  'training/predefined.jpg': exercise('squats', noor),
  'training/challenge.jpg': {
    place: 'gym',
    view: 0,
    // The trophy is flat and faces a viewer at view 0, so the person is turned by 90 degrees
    // instead of the camera.
    parts: (pen) => {
      // The right hand is set after `placed`, because its point is already one of the room and
      // must not be turned again. It holds the trophy near its foot; moving one means moving the
      // other.
      const pose: Pose = {
        ...placed(facing({}), 0, 90),
        rightHand: { at: [-24, 176, 4], grip: 'fist', fingers: [0, 1, 0], palm: [0.3, 0, 1], elbow: [0, -0.3, 1] },
        leftHand: { on: 'hips', by: [3, 9, 14], grip: 'fist', elbow: [-0.6, 0, 1] },
      };
      return [trophy(pen, { at: [-26, 178, 0], size: 1.25 }), { person: { ...theo, face: 'cheer' }, pose }];
    },
  },
  'training/own-workout.jpg': exercise('lunges', mia),
  'training/tech-hard.jpg': exercise('jumping jacks', { ...ben, face: 'cheer' }, 'sun'),
  'training/trainer.jpg': exercise('burpees', amara),
  'training/movement-snacks.jpg': exercise('sitting hip external rotation stretch', lena),
  'training/movement-snacks_energize.jpg': exercise('jumping jacks', noor, 'sun'),
  'training/movement-snacks_relief.jpg': exercise('standing quad stretch', amara, 'meadow'),

  // Outdoors
  'training/running.jpg': { place: 'meadow', view: 14, parts: () => [{ person: mia, pose: running }] },
  'training/biking.jpg': {
    place: 'meadow',
    view: 0,
    // The frame comes between the legs: the left limbs are drawn first, then the bike, then the
    // rest of the rider.
    parts: (pen) => riding(ben, cycling(32, [40, 104, 0]), bike(pen, { color: orange })),
  },
  'training/hiking.jpg': {
    place: 'meadow',
    view: 14,
    // The left fist is 2 below the top of the stick and has the same x and z. The right hand is
    // taken back from `walking`, as there is only one stick here.
    parts: (pen) => [
      [stick(pen, [34, 108, -12], [52, 0, -14]), pack(pen, yellow, [0, 90, 0])],
      {
        person: warm(theo, orange),
        pose: {
          ...striding,
          leftHand: { at: [34, 106, -12], grip: 'fist', elbow: [-0.6, -1, 0.4] },
          rightHand: walking.rightHand,
        },
      },
    ],
  },
  'training/skating.jpg': {
    place: 'lake',
    view: 20,
    parts: (pen) => {
      // The ball of the left foot is 7 above the floor to leave room for the rollers, whose height
      // is 3; the right foot is in the air behind.
      const pose: Pose = {
        hips: [0, 84, 0],
        lean: 34,
        curl: 6,
        nod: -24,
        rightHand: { by: [-26, -24, 10], grip: 'loose', elbow: [-1, 0, 0.6] },
        leftHand: { by: [34, -18, 0], grip: 'loose', elbow: [-0.4, -1, 0.4] },
        leftFoot: { at: [20, 7, -6], out: 4 },
        rightFoot: { by: [-52, -62, 22], point: 10 },
      };
      return [[rollers(pen, [14, 3, -6], [6, 0, 0])], { person: noor, pose }];
    },
  },
  'training/gpsWorkouts/racing-bike.jpeg': {
    place: 'lake',
    view: 0,
    parts: (pen) => riding(mia, cycling(56, [52, 88, 0]), bike(pen, { color: blue, racing: true })),
  },
  'training/gpsWorkouts/e-biking.jpg': {
    place: 'sun',
    view: 0,
    parts: (pen) => riding(lena, cycling(16, [40, 106, 0]), bike(pen, { color: green, battery: true })),
  },
  'training/gpsWorkouts/handcycling.jpg': {
    place: 'meadow',
    view: 0,
    parts: (pen) => {
      const { behind, before } = handbike(pen, yellow);
      // The feet are measured in the leaned pelvis: at -32 degrees, 66 forward and 42 down end
      // about 78 ahead of the hip joint and almost level with it. Changing `lean` therefore lifts
      // or lowers the legs too.
      const pose: Pose = {
        hips: [-14, 38, 0],
        lean: -32,
        curl: 18,
        rightHand: { at: [50, 78, 10], grip: 'fist', elbow: [-0.2, -1, 0.5] },
        leftHand: { at: [50, 78, -10], grip: 'fist', elbow: [-0.2, -1, 0.5] },
        ...feet({ by: [66, -42, 2], point: 10 }),
      };
      return [behind, { person: ben, pose }, before];
    },
  },
  'training/gpsWorkouts/wheelchair-riding.jpeg': {
    place: 'sun',
    view: 0,
    parts: (pen) => {
      const { behind, before } = wheelchair(pen, blue);
      const pose: Pose = {
        hips: [-6, 57, 0],
        lean: 6,
        rightHand: { at: [4, 66, 20], grip: 'fist', elbow: [-1, 0, 0.4] },
        leftHand: { at: [10, 66, -20], grip: 'fist', elbow: [-1, 0, 0.4] },
        rightFoot: { at: [50, 14, 7] },
        leftFoot: { at: [50, 14, -7] },
      };
      // Three filters share out the layers of one person: left limbs, the rest without the right
      // arm, and the right arm in front of the near wheel. They have to complement each other, or
      // a layer would be missing or drawn twice.
      return [
        { person: amara, pose, only: far },
        behind,
        { person: amara, pose, only: (l) => near(l) && !/^rightArm|^rightThumb/.test(l) },
        before,
        { person: amara, pose, only: (l) => /^rightArm|^rightThumb/.test(l) },
      ];
    },
  },
  'training/gpsWorkouts/nordic-walking.jpeg': {
    place: 'meadow',
    view: 12,
    // The left stick goes behind the body and the right one in front, and both slant backwards.
    // Their upper ends are at the fists, or within 2 of them.
    parts: (pen) => [
      [stick(pen, [-12, 94, -18], [-58, 0, -18], 0)],
      {
        person: warm(lena, blue),
        pose: {
          ...striding,
          rightHand: { at: [40, 118, 18], grip: 'fist', elbow: [-0.6, -1, 0.4] },
          leftHand: { at: [-12, 94, -18], grip: 'fist', elbow: [-1, -0.4, 0.4] },
        },
      },
      [stick(pen, [41, 118, 20], [0, 0, 20], 1)],
    ],
  },
  'training/gpsWorkouts/rollerski.jpeg': {
    place: 'sun',
    view: 10,
    parts: (pen) => {
      const pose: Pose = {
        hips: [0, 88, 0],
        lean: 26,
        nod: -16,
        rightHand: { at: [44, 118, 17], grip: 'fist', elbow: [-0.4, -1, 0.5] },
        leftHand: { at: [48, 118, -17], grip: 'fist', elbow: [-0.4, -1, 0.5] },
        rightFoot: { at: [4, 10, 8] },
        leftFoot: { at: [30, 10, -8] },
      };
      // Each ski lies 6 behind the ball of its foot, about under the middle of the sole, with the
      // same z. Left ski and pole are behind the skier, right ski and pole in front.
      return [
        [...rollerSki(pen, [24, 11, -8], orange), stick(pen, [48, 118, -17], [14, 0, -20], 0)],
        { person: theo, pose },
        [...rollerSki(pen, [-2, 11, 8], orange), stick(pen, [45, 118, 19], [4, 0, 22], 1)],
      ];
    },
  },
  'training/gpsWorkouts/rowing.jpeg': {
    place: 'lake',
    view: 0,
    floats: true,
    parts: (pen) => {
      const pose: Pose = {
        hips: [-18, 27, 0],
        lean: -10,
        rightHand: { at: [34, 52, 10], grip: 'fist', elbow: [-0.4, -0.4, 1] },
        leftHand: { at: [34, 52, -10], grip: 'fist', elbow: [-0.4, -0.4, 1] },
        ...feet({ by: [50, -12, 3], point: 10, knee: [0.5, 1, 0.1] }),
      };
      // The boat follows the rower to cover what sits inside it, and the oar comes last, across
      // the hull. Its inner end is beside the fists.
      return [{ person: theo, pose }, [...boat(pen, orange), ...oar(pen, [32, 53, 16], [-86, 2, 30])]];
    },
  },
  'training/gpsWorkouts/cross-country-skiing.jpeg': {
    place: 'snow',
    view: 10,
    // Each ski has exactly the point of its foot, and both are 2 above the ground. The left pole
    // begins at the left fist, the right one just beside the other.
    parts: (pen) => [
      [ski(pen, [32, 2, -7], yellow, 0.8), stick(pen, [-16, 92, -18], [-70, 0, -18], 0, NAVY)],
      {
        person: warm(noor, orange),
        pose: {
          ...striding,
          hips: [0, 88, 0],
          lean: 20,
          nod: -10,
          rightHand: { at: [48, 122, 18], grip: 'fist', elbow: [-0.6, -1, 0.4] },
          leftHand: { at: [-16, 92, -18], grip: 'fist', elbow: [-1, -0.4, 0.4] },
          rightFoot: { at: [-32, 2, 7], heel: 36 },
          leftFoot: { at: [32, 2, -7] },
        },
      },
      [ski(pen, [-32, 2, 7], yellow, 0.8), stick(pen, [49, 122, 20], [10, 0, 20], 1, NAVY)],
    ],
  },
  'training/gpsWorkouts/snowshoeing.jpeg': {
    place: 'snow',
    view: 12,
    // The shoes lie where `walking` and `striding` put the balls of the feet. The rear one is
    // tilted because that heel is lifted, and it comes last as the right foot is the nearer one.
    parts: (pen) => [
      [snowshoe(pen, [32, 0, -7]), stick(pen, [36, 112, -16], [54, 0, -18], 0, NAVY), pack(pen, blue, [0, 90, 0])],
      {
        person: warm(amara, green),
        pose: {
          ...striding,
          leftHand: { at: [36, 110, -16], grip: 'fist', elbow: [-0.6, -1, 0.4] },
          rightHand: walking.rightHand,
        },
      },
      [snowshoe(pen, [-24, 0, 7], 14)],
    ],
  },
  'training/gpsWorkouts/schwimmen.jpeg': {
    place: 'lake',
    view: 20,
    floats: true,
    parts: (pen) => {
      const pose: Pose = {
        hips: [-42, 0, 0],
        lean: 78,
        nod: -30,
        look: 30,
        rightHand: { by: [4, 46, 8], grip: 'flat', elbow: [-1, 0.4, 0.8] },
        leftHand: { by: [30, -30, 4], grip: 'flat' },
        ...feet({ by: [0, -82, 4], point: 70 }),
      };
      const swimmer: Person = { ...barefoot(mia), hair: { cut: 'short', color: orange } };
      // Legs under the surface are not drawn. As `draw` applies this filter while measuring too,
      // they don't take up room, and the swimmer becomes larger.
      const overWater = (layer: string) => !/(Leg|Cover|Stripe)$/.test(layer);
      return [{ person: swimmer, pose, only: overWater }, waves(pen, [-300, 300], PLACES.lake[2])];
    },
  },
  'training/gpsWorkouts/walking.jpeg': { place: 'sun', view: 14, parts: () => [{ person: noor, pose: walking }] },

  // Trackers
  'training/add-apple-health.jpg': watching(mia, 'dusk', orange),
  'training/add-google-fit.jpg': watching(theo, 'dusk', orange),
  'training/add-workout-fitbit.jpg': watching(noor, 'lake', orange),
  'training/add-workout-garmin.jpg': watching(ben, 'meadow', orange),
  'training/add-polar-bg.jpg': watching(amara, 'sun', blue),

  // By hand
  'training/steps.jpg': {
    place: 'lake',
    view: 14,
    near: 2,
    from: 'feet',
    // With `from` at the feet, the lowest point stays at 260 and the doubled size pushes the upper
    // body out over the top edge.
    parts: () => [{ person: warm(ben, yellow), pose: walking }],
  },
  'training/add-workout.jpg': {
    place: 'gym',
    view: 74,
    near: 2.1,
    parts: (pen) => {
      const pose = facing({
        nod: 14,
        leftHand: { at: [32, 122, -6], grip: 'flat', fingers: [0.3, 1, 0], palm: [-1, 0.2, 0], elbow: [-0.2, -1, 0.8] },
        rightHand: { at: [34, 116, 8], grip: 'fist', fingers: [0, 0.6, -0.8], palm: [1, 0, 0], elbow: [-0.2, -0.8, 1] },
      });
      // At x 36 to 37 the phone is in front of both wrists, which are at 32 and 34, so seen nearly
      // from the front it has to be drawn after them.
      const phone = bar(pen, 'phone', NAVY, 4.4, [
        [36, 118, -3],
        [37, 134, -3],
      ]);
      return [{ person: lena, pose }, [phone]];
    },
  },

  // Yoga
  'yoga/beginner/00-title.jpg': yoga('Yogabaum', mia),
  'yoga/advanced/00-title.jpg': {
    place: 'dusk',
    view: 10,
    parts: (pen) => {
      // With the trunk leaned back by 42 degrees, 78 forward and 26 down end some 33 above the hip
      // joint. The distance is about 82, just within the 83 of thigh and shin, so the legs are
      // almost straight.
      const pose: Pose = {
        hips: [0, 11, 0],
        lean: -42,
        curl: 6,
        ...hands({ by: [44, 0, 4], grip: 'flat', elbow: [0, -1, 0.6] }),
        ...feet({ by: [78, -26, 2], point: 60 }),
      };
      return [[mat(pen, '#8f7fc0', [-60, 60])], { person: calm(amara), pose }];
    },
  },
  'yoga/strength/00-title.jpg': yoga('warrior two', noor),
  'yoga/mobility/00-title.jpg': yoga('downward dog', theo),
  'yoga/stress-relief/00-title.jpg': {
    place: 'dusk',
    view: SKY,
    parts: (pen) => {
      // A negative third number leads inwards, and it is mirrored for the other arm, so both hands
      // meet above the head.
      const joined: Hand = { by: [4, 44, -11], grip: 'flat', elbow: [0, 0, 1], fingers: [0, 1, 0] };
      return [[cushion(pen, orange)], { person: calm(lena), pose: sitting(hands(joined)) }];
    },
  },
  'yoga/balance/00-title.jpg': {
    place: 'dusk',
    view: 10,
    // The raised leg is measured along the leaned trunk, so it continues its line backwards and
    // ends only about 9 lower than the hip joint.
    parts: () => [
      {
        person: calm(ben),
        pose: {
          hips: [0, 90, 0],
          lean: 78,
          nod: -30,
          ...hands({ by: [6, 48, 4], grip: 'flat', elbow: [0, -0.6, 1] }),
          leftFoot: { at: [8, 0, -4] },
          rightFoot: { by: [-8, -82, 4], point: 20 },
        },
      },
    ],
  },

  // Meditation
  'mindfulness/meditation/voice/timeout.jpg': {
    place: 'night',
    view: SKY,
    parts: (pen) => [[cushion(pen, orange)], { person: calm(noor), pose: sitting() }],
  },
  'mindfulness/meditation/voice/sleep.jpg': {
    place: 'night',
    view: 8,
    // The hips are at 16 instead of 12. The blanket comes last and covers the body from x -22 to
    // the shins, leaving chest and head free.
    parts: (pen) => [
      [
        shown(pen, 'moon', yellow, [40, 92, 0], crescent(20), 0.6),
        mat(pen, white, [-104, 92]),
        bar(pen, 'pillow', white, 8, [
          [-74, 8, -16],
          [-74, 8, 16],
        ]),
      ],
      { person: calm(mia), pose: lying({ hips: [0, 16, 0] }) },
      [
        bar(pen, 'blanket', blue, 13, [
          [-22, 15, 4],
          [20, 16, 4],
          [70, 13, 4],
        ]),
      ],
    ],
  },
  'mindfulness/meditation/voice/breath.jpg': {
    place: 'night',
    view: SKY,
    // The two ranges of angles mirror each other, one for each side of the body. The hands lie one
    // above the other, with fingers pointing inwards and palms towards the body.
    parts: (pen) => [
      [
        cushion(pen, yellow),
        ripples(pen, [0, 56, 0], [44, 56, 68], [60, 110]),
        ripples(pen, [0, 56, 0], [44, 56, 68], [-110, -60]),
      ],
      {
        person: calm(ben),
        pose: sitting({
          rightHand: { at: [14, 46, 4], grip: 'flat', fingers: [0, 0.2, -1], palm: [-1, 0, 0], elbow: [-0.3, -0.4, 1] },
          leftHand: { at: [14, 32, -4], grip: 'flat', fingers: [0, 0.2, 1], palm: [-1, 0, 0], elbow: [-0.3, -0.4, 1] },
        }),
      },
    ],
  },
  'mindfulness/meditation/voice/bodyscan.jpg': {
    place: 'night',
    view: 8,
    // Five lights hang 32 apart from head to feet. The larger yellow one at -18 is above the
    // waist; to mark another place, change the index in both conditions.
    parts: (pen) => [
      [
        mat(pen, '#8f7fc0', [-96, 100]),
        ...[-50, -18, 14, 46, 78].map((x, i) =>
          ball(pen, `light${i}`, i === 1 ? yellow : white, [x, 62, 0], i === 1 ? 6 : 3.6, 0.7),
        ),
      ],
      { person: calm(theo), pose: lying() },
    ],
  },
  'mindfulness/meditation/voice/dream.jpg': {
    place: 'night',
    view: SKY,
    floats: true,
    // The cloud is in front of the person, with a larger x, and takes the place of the cushion, so
    // it has to come later in the list.
    parts: (pen) => [
      { person: calm(lena), pose: sitting() },
      [
        bar(pen, 'cloud', white, 15, [
          [34, 0, -44],
          [34, 3, 44],
        ]),
        ball(pen, 'puff1', white, [38, 8, 22], 15, 0),
        ball(pen, 'puff2', white, [38, 6, -18], 16, 0),
      ],
    ],
  },
  'mindfulness/meditation/bgaudio/sounds.jpg': {
    place: 'night',
    view: 0,
    // The logs cross, the second 4 nearer to the viewer. The glow is the same flame at 0.55, 34
    // high instead of 62, and further in front, so it sits inside the fire.
    parts: (pen) => [
      [
        bar(pen, 'log1', '#8c5a4b', 5, [
          [-26, 5, 0],
          [20, 12, 0],
        ]),
        bar(pen, 'log2', '#8c5a4b', 5, [
          [26, 5, 4],
          [-20, 12, 4],
        ]),
        shown(pen, 'fire', orange, [0, 10, 8], flame(1)),
        shown(pen, 'glow', yellow, [0, 10, 10], flame(0.55), 0),
      ],
    ],
  },
  'mindfulness/meditation/music/short.jpg': {
    place: 'night',
    view: SKY,
    // From the front, z says how far a note is to the side and y how high, so one goes on either
    // side of the head.
    parts: (pen) => listening(pen, amara, orange, [note(pen, [0, 74, 52]), note(pen, [0, 92, -44])]),
  },
  'mindfulness/meditation/music/long.jpg': {
    place: 'dusk',
    view: SKY,
    parts: (pen) => listening(pen, theo, yellow, [note(pen, [0, 88, 48]), note(pen, [0, 70, -50])]),
  },
  'mindfulness/meditation/binaural/binaural.jpg': {
    place: 'night',
    view: SKY,
    parts: (pen) =>
      listening(pen, mia, blue, [
        ripples(pen, [0, 74, 0], [24, 34, 44], [60, 120]),
        ripples(pen, [0, 74, 0], [24, 34, 44], [-120, -60]),
      ]),
  },
};

function listening(pen: Pencil, person: Person, color: string, sounds: Layer[]): Part[] {
  const pose = sitting();
  // The headphones need the place of the head, so the skeleton is worked out here with the same
  // pose and build that the drawing uses. `calm` changes only face, shoes and socks, so it doesn't
  // move the head.
  const { skull } = skeleton(pose, buildOf(person));
  return [[cushion(pen, color), ...sounds], { person: calm(person), pose }, headphones(pen, skull, color)];
}

/**
 * The outer arc runs from 50 to 310 degrees and the inner one back from 290 to 70, so the outline
 * goes round once. For r = 20 the inner circle has radius 16 around x 12.4, and the moon is
 * thickest at the left, from -20 to -3.6.
 */
function crescent(r: number): [number, number][] {
  const arc = (radius: number, middle: number, from: number, to: number) =>
    Array.from({ length: 17 }, (_, i): [number, number] => {
      // Seventeen points make sixteen steps, so both ends of the arc are included; `from` may be
      // larger than `to`, which reverses the direction.
      const a = ((from + ((to - from) * i) / 16) * Math.PI) / 180;
      return [middle + radius * Math.cos(a), radius * Math.sin(a)];
    });
  return [...arc(r, 0, 50, 310), ...arc(r * 0.8, r * 0.62, 290, 70)];
}

/**
 * The size is applied after rounding and about [0, 0], so flames of different sizes at the same
 * place share their foot and keep the same form.
 */
const flame = (size: number) =>
  round([
    [-22, 6],
    [-14, 34],
    [-4, 26],
    [4, 62],
    [16, 30],
    [22, 8],
    [0, -4],
  ]).map(([x, y]): [number, number] => [x * size, y * size]);
