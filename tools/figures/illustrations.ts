/*
 * Describes pictures as data plus small functions that build their layers. A scene's `parts`
 * receives a pen and returns groups of layers, listed from back to front, so the position of a
 * group decides what it covers. Figures go through `placed` and `someone`, and in some scenes one
 * pose is drawn in two passes with an object between them. Hands and the things they touch are
 * tied by matching coordinates alone, so moving one means moving the other. Pictures without whole
 * figures spread `flat` and work in view box units.
 */
import { camera, codeCard, phone, shareBadge, sharedPhone } from './devices';
import { closeHand, handBehindPhone, handOnCamera } from './hands';
import { type Layer, NAVY } from './ink';
import { colors, type Person, skins } from './people';
import type { Hand, Pose } from './pose';
import { arrow, block, bubble, confetti, floorLine, medal, rays, sheetOnTable, trophy } from './props';
import { ACCENT, arms, folds, inOnePiece, legs, member, not, placed, rightArm, type Scene, someone } from './scene';
import { disc, type Field, far } from './shape';
import type { Vec } from './space';

const { white, orange, yellow, green } = colors;

/**
 * Starting pose that scenes spread and then override. The spread is shallow, so a foot given later
 * replaces the whole foot: a new `rightFoot` that should still be turned out has to repeat `out:
 * 14`.
 */
const standing: Pose = {
  hips: [0, 91, 0],
  rightHand: {},
  leftHand: {},
  rightFoot: { at: [8, 0, 12], out: 14 },
  leftFoot: { at: [6, 0, -12], out: 14 },
};
/** People seen from the hips up end on one line. */
const fromTheHips: Field = (_, y) => y - 243;
/**
 * Leaving out `line` gives the drawing's normal outline, while 0 draws none. The depth is 0 for
 * each of them, so it says nothing about their order among themselves.
 */
const thing = (name: string, fill: string, shape: Layer['shape'], line?: number): Layer => ({
  name,
  fill,
  shape,
  line,
  depth: 0,
});

/** Drawn in units of the view box from its middle. */
const flat = { scale: 1, origin: [200, 150] as [number, number], down: 0 };

/**
 * `end` is a field in picture coordinates that is negative where the drawing stays. `fromTheHips`
 * gives -43 at y 200 and 7 at y 250, so the second point is past the edge.
 */
export const scenes: Record<string, Scene> = {
  TeamSvg: {
    scale: 0.91,
    origin: [198, 242],
    // Hands are added after `placed` has moved the body, so their `at` stays in scene coordinates,
    // whereas `by` is an offset that goes with the figure. That is why one `raised` can serve both
    // people.
    parts: (pen) => {
      const raised: Hand = { by: [8, 37, 19], grip: 'fist', elbow: [0.2, -0.6, 1], fingers: [0, 1, 0] };
      // `s` mirrors the hand. With 1 the palm is [0.45, 0, -0.9], with -1 it is [-0.45, 0, 0.9],
      // exactly opposite, so the two palms face each other. Their places, [10, 172, -2] and [-7,
      // 169, 5], must stay close for the hands to meet.
      const five = (at: Vec, s: number): Hand => ({
        at,
        grip: 'open',
        fingers: [0.16 * s, 1, 0],
        palm: [0.45 * s, 0, -0.9 * s],
        elbow: [0, -1, 0.5],
      });
      const his: Pose = {
        ...standing,
        hips: [0, 88, 0],
        lean: 3,
        tilt: 4,
        rightFoot: { at: [10, 0, 13], out: 14 },
        leftFoot: { at: [-8, 0, -17], out: 20, heel: 10 },
      };
      // Her right foot is set with `by`, so it hangs from the body in mid-air; the left one has
      // `at` with height 0 and stays on the floor.
      const hers: Pose = {
        ...standing,
        hips: [0, 90, 0],
        lean: 6,
        tilt: -5,
        nod: -8,
        rightFoot: { by: [-30, -62, 6], point: 50 },
        leftFoot: { at: [6, 0, -5], heel: 18 },
      };
      return [
        [rays(pen, { at: [1, 177, 0] }, 14, [16, 28])],
        [floorLine(pen, -104, 104)],
        inOnePiece(
          someone(
            member('man', 'short', {
              face: 'calm',
              clothes: { top: { cut: 'long', color: ACCENT, collar: white }, shoes: ACCENT },
            }),
            { ...placed(his, 50, 128), rightHand: five([10, 172, -2], -1), leftHand: raised },
          ),
        ),
        inOnePiece(
          someone(
            member('woman', 'long', {
              face: 'cheer',
              clothes: {
                top: { cut: 'long', color: ACCENT, collar: orange },
                bottom: { cut: 'skirt', color: NAVY },
                shoes: NAVY,
              },
            }),
            { ...placed(hers, -48, 50), rightHand: raised, leftHand: five([-7, 169, 5], 1) },
          ),
          /^leftSleeve$/,
        ),
      ];
    },
  },

  TeamedUp: {
    scale: 1.85,
    origin: [198, 396],
    end: fromTheHips,
    parts: () => {
      const low: Hand = { by: [20, -32, 4], grip: 'fist', elbow: [-0.5, -0.6, 0.8] };
      const hidden: Hand = { by: [-12, -38, -4], elbow: [-1, 0, 0.3] };
      // The hands form a stack at z 32: heights 106, 110 and 114 rise by 4 in the order the people
      // are listed, so a later hand lies on the one before. Reordering the people means reordering
      // these heights.
      const onTheOthers = (x: number, y: number, fingers: Vec): Hand => ({
        at: [x, y, 32],
        grip: 'flat',
        fingers,
        palm: [0, -1, 0],
        elbow: [-0.3, -1, 0.5],
      });
      const bowing = { ...standing, lean: 5 };
      // `hips` after `placed` overrides the placed hips while the feet stay as they were: the
      // woman in the middle moves back to z -8. She is listed first because the other two stand in
      // front of her.
      return [
        inOnePiece(
          someone(member('woman', 'fringe'), {
            ...placed(standing, 0, 90),
            hips: [0, 94, -8],
            rightHand: onTheOthers(-4, 106, [0.4, 0, 1]),
            leftHand: hidden,
          }),
          /^leftSleeve$/,
        ),
        someone(member('man', 'short'), {
          ...placed(bowing, -44, 42),
          rightHand: low,
          leftHand: onTheOthers(-12, 110, [1, 0, 0.2]),
        }),
        someone(member('woman', 'long'), {
          ...placed(bowing, 44, 138),
          rightHand: onTheOthers(12, 114, [-1, 0, 0.2]),
          leftHand: low,
        }),
      ];
    },
  },

  ChallengeJoinedSvg: {
    scale: 0.92,
    origin: [200, 242],
    parts: (pen) => {
      const clothes: Person['clothes'] = {
        top: { cut: 'tank', color: ACCENT },
        bottom: { cut: 'shorts', color: NAVY },
        socks: ACCENT,
        shoes: white,
      };
      // Puts a fist 5 to one side of the trophy's middle line, 4 below its `at` point and 4 in
      // front of it. `s` is 1 for the woman on the left, giving x -5, and -1 for the man, giving x
      // 5.
      const onTheCup = (s: number): Hand => ({
        at: [-5 * s, 160, 4],
        grip: 'fist',
        fingers: [0.3 * s, 1, 0],
        palm: [0.4 * s, 0, 1],
        elbow: [0, -0.4, 1],
      });
      const his: Pose = {
        ...standing,
        hips: [0, 88, 0],
        tilt: -4,
        rightFoot: { at: [8, 0, 18], out: 22 },
        leftFoot: { at: [6, 0, -18], out: 22 },
      };
      const hers: Pose = {
        ...standing,
        hips: [0, 90, 0],
        tilt: 5,
        lean: 3,
        rightFoot: { by: [-26, -64, 12], point: 50 },
        leftFoot: { at: [6, 0, -6], heel: 14 },
      };
      // The medals have fixed scene coordinates and don't follow their wearers, so a change to
      // `placed` needs the same shift here. The man's hangs from two points at his neck, the
      // woman's from one point out to her side. Each comes after the trophy, and his comes before
      // her so that she can cover it.
      return [
        [
          confetti(pen, [
            [-92, 150],
            [-72, 180],
            [-40, 192],
            [42, 190],
            [76, 174],
            [98, 142],
            [-106, 112],
            [106, 104],
          ]),
        ],
        trophy(pen, { at: [0, 164, 0], size: 1.2 }),
        someone(member('man', 'short', { skin: skins.tan, clothes }), {
          ...placed(his, 42, 112),
          rightHand: onTheCup(-1),
          leftHand: { by: [16, -24, -9], elbow: [-0.2, -0.8, 1] },
        }),
        medal(pen, { at: [37, 108, 20] }, [
          [31, 133, 18],
          [46, 133, 18],
        ]),
        someone(member('woman', 'curls', { face: 'cheer', clothes }), {
          ...placed(hers, -42, 62),
          rightHand: { by: [10, 8, 40], grip: 'fist', elbow: [-0.3, -1, 0.4] },
          leftHand: onTheCup(1),
        }),
        medal(pen, { at: [-99, 118, 20] }, [[-88, 141, 12]]),
      ];
    },
  },

  Winner: {
    scale: 0.8,
    origin: [200, 243],
    // The last argument of `placed`, 30, repeats the height of the middle block; if they differ,
    // he floats or sinks in. That block spans -28 to 28 and overlaps its neighbours by 2, so it is
    // listed after them. His right hand is given in scene coordinates near the trophy and has to
    // be moved with it.
    parts: (pen) => [
      [floorLine(pen, -92, 92)],
      [block(pen, [-74, -26], 19, white), block(pen, [26, 74], 12, white), block(pen, [-28, 28], 30, white)],
      trophy(pen, { at: [-37, 200, 0], size: 1.05, degrees: -8 }),
      inOnePiece(
        someone(member('man', 'short', { face: 'calm', clothes: { shoes: ACCENT } }), {
          ...placed({ ...standing, hips: [0, 90, 0], tilt: 3 }, 0, 84, 30),
          rightHand: { at: [-34, 195, 4], grip: 'fist', fingers: [-0.1, 1, 0], palm: [0.3, 0, 1], elbow: [0, -0.3, 1] },
          leftHand: { by: [8, -45, 11], grip: 'fist', elbow: [-0.6, -0.2, 1] },
        }),
      ),
      medal(pen, { at: [0, 144, 20] }, [
        [-8, 168, 14],
        [8, 168, 14],
      ]),
    ],
  },

  Bonus: {
    scale: 1.8,
    origin: [198, 396],
    end: fromTheHips,
    parts: (pen) => {
      const woman = member('woman', 'long', { face: 'cheer' });
      // With `s` 1 the hand is at x 23 and its fingers point to -0.8, with -1 at x -23 and 0.8, so
      // both close inwards around the trophy in the middle.
      const onHandle = (s: number): Hand => ({
        at: [23 * s, 108, 22],
        grip: 'fist',
        fingers: [-0.8 * s, 0.6, 0.2],
        palm: [0, 0, -1],
        elbow: [0, -0.7, 1],
      });
      // Both passes below use this one pose, which keeps the arms attached to the body although
      // the trophy is drawn between them.
      const pose = { ...placed(standing, 0, 90), tip: 6, rightHand: onHandle(-1), leftHand: onHandle(1) };
      return [
        [rays(pen, { at: [0, 128, 0] }, 6, [50, 62], [-80, 80])],
        someone(woman, pose, not(arms)),
        trophy(pen, { at: [0, 84, 22], size: 1.5 }),
        someone(woman, pose, arms),
      ];
    },
  },

  RelaxSvg: {
    scale: 1.08,
    origin: [200, 246],
    down: 10,
    parts: (pen) => {
      const man = member('man', 'short', { face: 'calm', clothes: { top: { cut: 'tank', color: orange } } });
      const pose: Pose = {
        hips: [0, 44, 0],
        lean: -52,
        curl: 8,
        nod: 8,
        rightHand: { by: [-30, -36, 12], elbow: [-1, 0, 0.4] },
        leftHand: { on: 'head', by: [-16, 1, 4], grip: 'open', elbow: [0.1, 0.7, 1] },
        rightFoot: { by: [24, -38, 2], point: -20 },
        leftFoot: { by: [75, -30, 0], point: 20 },
      };
      // The name includes `s`, which keeps `cord1` and `cord-1` apart. The lower end at [96, 88]
      // lies inside the cloth, whose edges there are at about 85 and 89, so the hammock covers it.
      const cord = (s: number) =>
        thing(
          `cord${s}`,
          NAVY,
          pen.tube([
            [[96 * s, 88, 0], 1],
            [[116 * s, 152, 0], 1],
          ]),
          0,
        );
      // Two hanging curves that meet where the cords are tied.
      const edge = (lowest: number, bend: number) =>
        Array.from({ length: 41 }, (_, i): Vec => {
          // `x` runs from -1 to 1 in 41 steps. At both ends the height is 94 whatever `lowest` is,
          // so the two edges share their corners. For edge(47, 2) the middle is at 47, and x 0.5
          // gives 47 + 47 * 0.25 = 58.75.
          const x = i / 20 - 1;
          return [101 * x, lowest + (94 - lowest) * Math.abs(x) ** bend, 16];
        });
      // The second edge is reversed so that the points run once around the cloth; without that the
      // outline would cross itself.
      const cloth = pen.sheet([...edge(47, 2), ...edge(14, 2.3).reverse()]);
      // The cloth comes after the body and hides what lies in it, then the right arm is drawn on
      // top and hangs over the edge.
      return [
        [
          cord(1),
          cord(-1),
          thing(
            'pillow',
            white,
            pen.tube([
              [[-82, 88, 0], 8],
              [[-70, 76, 0], 12],
              [[-54, 60, 0], 11],
              [[-38, 52, 0], 8],
            ]),
          ),
        ],
        someone(man, pose, not(rightArm)),
        [thing('hammock', ACCENT, cloth)],
        someone(man, pose, rightArm),
      ];
    },
  },

  InfoSvg: {
    scale: 1.62,
    origin: [192, 331],
    down: 18,
    end: fromTheHips,
    parts: (pen) => {
      const woman = member('woman', 'long', { clothes: { top: { cut: 'long', color: yellow, collar: white } } });
      const guest = member('man', 'short', { clothes: { top: { cut: 'long', color: orange } } });
      // Feet 44 ahead of the hips and hips at 46 bring the knees up as on a seat. Both people
      // share this pose, turned towards each other by `placed`.
      const sitting: Pose = {
        ...standing,
        hips: [0, 46, 0],
        rightFoot: { at: [44, 0, 10] },
        leftFoot: { at: [44, 0, -10] },
      };
      // The wrist is 5 above the table top at 72, leaving room for the thickness of the hand.
      // Raise the table and this 77 together.
      const onTable = (x: number, z: number, fingers: Vec): Hand => ({
        at: [x, 77, z],
        grip: 'flat',
        fingers,
        palm: [0, -1, 0],
      });
      const hers = {
        ...placed(sitting, 34, 112),
        rightHand: onTable(14, 18, [1, 0, 0.3]),
        leftHand: onTable(42, 14, [-1, 0, 0.4]),
      };
      // The woman is drawn around the table: body first, then table and sheet, then her arms on
      // top. Her legs pass neither filter, since the table would be in front of them, and the
      // elbow folds are left out too. The guest comes last and so sits before the table.
      return [
        [...bubble(pen, [-46, -8], 172, -36), ...bubble(pen, [-2, 40], 160, 22)],
        someone(woman, hers, (layer) => !arms(layer) && !legs(layer)),
        [
          thing(
            'table',
            ACCENT,
            pen.sheet([
              [-66, 72, 58],
              [76, 72, 58],
              [76, 72, -8],
              [-66, 72, -8],
            ]),
          ),
          ...sheetOnTable(pen, [-22, 72, 38]),
        ],
        someone(woman, hers, (layer) => arms(layer) && !folds(layer)),
        someone(guest, {
          ...placed(sitting, -60, 20),
          rightHand: {
            by: [34, -8, 4],
            grip: 'open',
            fingers: [0.5, 0.9, 0.2],
            palm: [-0.4, 0.3, 0.9],
            elbow: [0, -1, 0.3],
          },
        }),
      ];
    },
  },

  GoalsSvg: {
    scale: 0.86,
    origin: [200, 243],
    parts: (pen) => {
      const raised: Hand = { by: [4, 40, 16], grip: 'fist', fingers: [0, 1, 0], elbow: [0.2, -0.4, 1] };
      const clothes: Partial<Person['clothes']> = {
        top: { cut: 'long', color: ACCENT, collar: white, tie: white },
        shoes: orange,
      };
      // The 32 given to `placed` must equal the height of the middle block he stands on. One
      // `raised` does for both arms because it is an offset from the body.
      return [
        [arrow(pen, -100, 168, orange), arrow(pen, 100, 120, yellow)],
        [block(pen, [-76, -28], 20, ACCENT), block(pen, [28, 76], 12, ACCENT), block(pen, [-30, 30], 32, ACCENT)],
        inOnePiece(
          someone(member('man', 'short', { face: 'cheer', clothes }), {
            ...placed({ ...standing, hips: [0, 90, 0] }, 0, 90, 32),
            rightHand: raised,
            leftHand: raised,
          }),
        ),
      ];
    },
  },

  TeamWorkSvg: {
    ...flat,
    // The circle has the same middle and radius as the disc below, so the sleeves stop at its rim:
    // x 290 on the middle line gives 0, x 300 gives 10 and is outside.
    end: (x, y) => far(x - 200, y - 150) - 90,
    parts: (pen) => {
      const reaching = (degrees: number, sleeve: string, skin: string, at: Vec) => {
        const { hand, sleeve: arm } = closeHand(pen, {
          at,
          degrees,
          sleeve,
          skin,
          thumb: 'up',
          grip: 'flat',
          size: 0.84,
        });
        return [...hand, ...arm];
      };
      // The angles -30, 90 and 210 are 120 degrees apart, which spaces the hands evenly around the
      // middle. A later hand overlaps the earlier ones.
      return [
        [thing('disc', ACCENT, disc({ x: 200, y: 150 }, 90))],
        reaching(-30, yellow, skins.tan, [-37, -20, 0]),
        reaching(210, orange, skins.light, [37, -20, 0]),
        reaching(90, green, skins.light, [3, 41, 0]),
      ];
    },
  },

  TeamCode: {
    ...flat,
    parts: (pen) => [phone(pen, { at: [42, 0, 0] }), codeCard(pen, { at: [-32, 4, 0] })],
  },

  PictureSvg: {
    ...flat,
    // Negative to the right of x 72, so the sleeve ends in a straight vertical edge there: x 100
    // gives -28, x 50 gives 22.
    end: (x) => 72 - x,
    parts: (pen) => {
      // Camera and hand take the same spot, so they move and resize together.
      const spot = { at: [44, -8, 0] as Vec, size: 0.84 };
      return [camera(pen, spot), handOnCamera(pen, spot, skins.light, orange)];
    },
  },

  ShareSvg: {
    ...flat,
    // A rectangle from x 75 to 325 and y 56 to 244, since the larger of the two distances decides.
    // It reaches 1 beyond the disc of radius 93 at top and bottom, so the disc stays whole.
    end: (x, y) => Math.max(Math.abs(x - 200) - 125, Math.abs(y - 150) - 94),
    parts: (pen) => {
      const left = { at: [-36, 6, 0] as Vec, degrees: 14, size: 0.92 };
      // Relies on the phone's body being the first layer returned. Its shape goes to
      // `handBehindPhone` along with `left`, so the hand is fitted to the phone wherever that is
      // put.
      const [body, ...face] = sharedPhone(pen, left, 'person');
      return [
        [thing('disc', ACCENT, disc({ x: 200, y: 150 }, 93))],
        [body, ...face],
        handBehindPhone(pen, left, body.shape, skins.light, yellow),
        sharedPhone(pen, { ...left, at: [38, -6, 0] }, 'picture'),
        Object.values(
          closeHand(pen, {
            at: [72, 60, 0],
            degrees: 135,
            thumb: 'up',
            skin: skins.tan,
            sleeve: orange,
            grip: 'point',
            size: 0.8,
          }),
        ).flat(),
        shareBadge(pen, { at: [68, -64, 0] }),
      ];
    },
  },

  TeamBuildingSvg: {
    ...flat,
    end: (x, y) => Math.max(Math.abs(x - 200) - 124, Math.abs(y - 150) - 94),
    parts: (pen) => {
      // The four arms are turned by 0, 90, 180 and 270 degrees. Opposite ones mirror each other
      // through the middle, such as [-30, 46] and [30, -46], so shift them in pairs.
      const arm = (at: Vec, degrees: number, sleeve: string, skin: string, cuff: string) =>
        closeHand(pen, { at, degrees, sleeve, skin, cuff, thumb: 'up', grip: 'around', size: 0.9, button: 36 });
      const all = [
        arm([-30, 46, 0], 180, ACCENT, skins.light, white),
        arm([-52, -24, 0], 90, yellow, skins.tan, NAVY),
        arm([30, -46, 0], 0, ACCENT, skins.light, white),
        arm([52, 24, 0], 270, orange, skins.brown, NAVY),
      ];
      // Goes part by part, not arm by arm: four sleeves, then four hands, then four cuffs. In a
      // ring of arms no single one can be on top, and this order keeps a sleeve from covering a
      // neighbour's hand.
      return (['sleeve', 'hand', 'cuff'] as const).flatMap((part) => all.map((layers) => layers[part]));
    },
  },
};
