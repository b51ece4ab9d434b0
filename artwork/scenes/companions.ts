/** Photos of the demonstration: whom its members trained with; 600 or 1200 by 800 */
import { disc, flat, lined, moved, type Point, spots, strip, stroke } from '../dishes/tableware';
import { NAVY } from '../figures/ink';
import { pencil } from '../figures/pencil';
import { buildOf, cast, colors, type Person, skins } from '../figures/people';
import { feet, hands, type Pose, skeleton } from '../figures/pose';
import { place as vector } from '../figures/space';
import { all, blurred, fade, ownHand, taken } from './photo';
import { fir, glow, ground, inked, onShirt, shade, someone } from './scenery';
import { plate, SILVER } from './things';

/**
 * The scenes copy these people with a spread and change the copy, so one person can appear in
 * several scenes, or twice in one, with other clothes, hair or skin.
 */
const { mia, ben, noor, theo, lena, amara } = cast;
const { white, orange, yellow, blue, green } = colors;

/** Between fields in the first sun, with friends ahead */
const saddle = () => {
  // Line and person are both drawn around the point 0, 0 and joined before `moved` takes them, so
  // `at` and `size` apply to them as one. The line comes first and lies behind the person.
  const rider = (person: Person, at: Point, size: number) => {
    const pose: Pose = {
      hips: [-20, 100, 0],
      lean: 40,
      nod: -20,
      ...hands({ by: [40, -10, 2], grip: 'fist' }),
      rightFoot: { at: [12, 46, 9], heel: 4 },
      leftFoot: { at: [-3, 13, -9], heel: 12 },
    };
    return moved(
      stroke('M0 -8V-110', '#2b3340', 9) + someone(person, pose, { view: -90, down: 5, scale: 1.7, at: [0, 0] }),
      at,
      0,
      size,
    );
  };
  // The foot of the trunk is at 0, 0, so `at` is the place where the tree stands. Nearness comes
  // from `size` alone.
  const tree = ([x, y]: Point, size: number) =>
    moved(
      flat('M-3 0V-30H3V0z', '#5a5240') +
        flat('M0 -150C22 -120 26 -60 18 -24Q0 -14 -18 -24C-26 -60 -22 -120 0 -150z', '#4f8a57'),
      [x, y],
      0,
      size,
    );
  // One formula serves both hands: side -1 gives x = 72 and -85 degrees, side 1 gives x = 328 and
  // -95 degrees. The thumb has to change with the side as well.
  const held = (side: -1 | 1) =>
    ownHand({
      at: [200 + 128 * side, 470],
      degrees: -90 - 5 * side,
      thumb: side === 1 ? 'up' : 'down',
      skin: skins.tan,
      sleeve: blue,
      cuff: white,
      grip: 'around',
      size: 0.92,
    });
  // Painted from far to near: sky, hills, fields, road, trees, riders, and then the handlebar with
  // the hands over them. Depth comes from size: the rider at y = 316 has 0.36, the one higher up
  // at 288 only 0.26, and the dashes on the road grow from 8 to 34. Each list of tree sizes needs
  // one entry for each pair of coordinates. The warm light comes last, so it tints everything.
  return (
    fade('sky', 'M-20 -20H420V240H-20z', ['#79b7de', '#bfdde6', '#ffe3b5']) +
    glow([286, 196], 70, '#fff3cf', 0.4) +
    flat(disc(21, [286, 196]), '#fffbe8') +
    ground([-20, 206, 50, 188, 130, 204, 230, 190, 320, 206, 420, 192], '#9db9ad') +
    ground([-20, 222, 70, 212, 170, 222, 270, 214, 420, 222], '#7fae7c') +
    flat('M-20 226H200L-20 340z', '#f0c342') +
    flat('M210 226H420V560H300z', '#8dbb58') +
    flat('M-20 560V330L200 226L48 560z', '#8dbb58') +
    flat('M197 225H213L352 560H48z', '#8f97a3') +
    stroke('M197 225L48 560M213 225L352 560', '#e9edf0', 5) +
    stroke('M205 232V240M205 250V264M204 280V304M203 326V360', '#f6f8f9', 4) +
    spots([182, 232, 160, 246, 122, 270, 52, 314], (at, i) => tree(at, [0.24, 0.42, 0.72, 1.25][i])) +
    spots([230, 234, 256, 252, 306, 284], (at, i) => tree(at, [0.26, 0.48, 0.9][i])) +
    rider({ ...noor, clothes: { ...noor.clothes, top: { cut: 'tee', color: orange } } }, [188, 316], 0.36) +
    rider({ ...theo, clothes: { ...theo.clothes, top: { cut: 'tee', color: white } } }, [232, 288], 0.26) +
    flat('M60 560L150 470H260L350 560z', '#3b4657', 0.25) +
    strip('M201 372V470', '#2b3340', 15) +
    lined('M186 440H216L224 560H178z', orange) +
    strip('M34 448C70 436 120 440 160 440H242C282 440 332 436 368 448', '#3a4350', 12) +
    lined(plate(46, 66, 9, [201, 446]), '#2b3340') +
    flat(plate(36, 50, 4, [201, 444]), '#bfe3d0') +
    stroke('M190 462C196 446 208 452 206 436S196 430 212 424', orange, 4) +
    lined(disc(12, [142, 430]), yellow) +
    [held(-1), held(1)].map((hand) => inked([...hand.sleeve, ...hand.hand, ...hand.cuff])).join('') +
    fade('light', all, ['#ffd98a55', '#ffd98a00', '#1b2b4d33'], 'x1="1" x2="0" y2="1"')
  );
};

/** The team from the office, on the town's longest stairs */
const stairs = () => {
  // The steps lie 72 apart but are 80 high, so each covers the lower edge of the one before, and
  // no gap can show. They must therefore be drawn from the top down. Both lists have four shades,
  // one for each step.
  const step = (y: number, i: number) =>
    flat(`M-20 ${y}H620V${y + 80}H-20z`, ['#cbbdb4', '#bfb0a8', '#b1a29b', '#a3938e'][i]) +
    flat(`M-20 ${y}H620V${y + 24}H-20z`, ['#e9dfd6', '#dfd3c9', '#d3c5bb', '#c6b7ae'][i]) +
    stroke(`M-20 ${y + 25}H620`, '#f6efe8', 3.4);
  // `clothes` stands after `more` and is built from the person's own, so `more` can change face,
  // hair or build but not the shirt of the team. What else the person wears stays.
  const kit = (person: Person, more: Partial<Person> = {}): Person => ({
    ...person,
    ...more,
    clothes: { ...person.clothes, top: { cut: 'tee', color: blue, collar: white } },
  });
  const knees: Pick<Pose, 'rightHand' | 'leftHand'> = {
    rightHand: { on: 'rightKnee', by: [-2, 8, 1], elbow: [-0.3, 0, 1] },
    leftHand: { on: 'leftKnee', by: [-2, 8, 1], elbow: [-0.3, 0, 1] },
  };
  // `more` comes last and replaces whole entries: with `rightHand: up` nothing of the hand on the
  // knee is left, while the left hand still rests there.
  const sits = (more: Partial<Pose>): Pose => ({
    hips: [0, 70, 0],
    lean: 8,
    ...feet({ by: [42, -42, 7], point: 0, knee: [1, 0, 0.4] }),
    ...knees,
    ...more,
  });
  // `as const` keeps the words and the lists of three as exact types; otherwise they would widen
  // to `string` and `number[]` and no longer fit a `Pose`.
  const up = { by: [6, 36, 20], grip: 'fist', fingers: [0, 1, 0], elbow: [0.2, -0.4, 1] } as const;
  const wave = { by: [6, 30, 24], grip: 'open', fingers: [0, 1, 0.3], palm: [1, 0, 0], elbow: [0, -0.6, 1] } as const;
  const around = { by: [-8, 0, 40], grip: 'loose', elbow: [-0.6, -0.2, 0.6] } as const;
  const at = (x: number, y: number) => ({ view: 90, down: 6, scale: 1.54, at: [x, y] as Point });
  // The back row at y = 306 is finished before the front row at 386, so those in front cover the
  // legs behind them. The second set of shadows belongs between the rows, as it has to fall on the
  // people at the back too. ben sits in both rows, the second time with other skin, hair and
  // width.
  return (
    fade('sky', 'M-20 -20H620V160H-20z', ['#f2a987', '#ffd9a8']) +
    blurred(
      'town',
      flat('M10 10H120V170H10zM440 0H530V170H440zM556 50H640V170H556z', '#c08f94') +
        flat('M150 50H240V170H150zM330 30H420V170H330z', '#d3a59f') +
        stroke(
          'M28 36H102M28 66H102M28 96H102M456 30H514M456 60H514M456 90H514M168 80H222M348 60H402M348 90H402',
          '#ffe3b3',
          8,
        ),
      1.6,
    ) +
    [142, 214, 286, 358].map(step).join('') +
    strip('M40 420V90M40 90L-20 52M560 420V90M560 90L620 52', SILVER, 7) +
    spots([196, 226, 300, 226, 404, 226, 196, 298, 300, 298, 404, 298], (at) => shade(at, 48, '#5a454f', 0.3)) +
    someone(kit(ben, { face: 'cheer' }), sits({ rightHand: up, leftHand: around }), at(196, 306)) +
    someone(kit(amara, { face: 'cheer' }), sits({ leftHand: wave, rightHand: around }), at(404, 306)) +
    someone(kit(lena, { hair: { cut: 'bun', color: '#dfeaef' } }), sits({}), at(300, 306)) +
    spots([122, 300, 246, 300, 362, 300, 478, 300, 122, 376, 246, 376, 362, 376, 478, 376], (at) =>
      shade(at, 50, '#5a454f', 0.3),
    ) +
    someone(kit(theo), sits({ look: -12 }), at(122, 386)) +
    someone(
      kit(noor, { face: 'cheer', hair: { cut: 'long', color: NAVY } }),
      sits({ tip: 6, rightHand: up }),
      at(246, 386),
    ) +
    someone(kit(ben, { skin: skins.light, hair: { cut: 'buzz', color: yellow }, width: 1.2 }), sits({}), at(362, 386)) +
    someone(
      kit(mia, { skin: skins.tan, hair: { cut: 'fringe', color: '#4a3a3a' } }),
      sits({ look: 10, leftHand: wave }),
      at(478, 386),
    ) +
    fade('evening', all, ['#ff9d5c33', '#ff9d5c11', '#3a245555'])
  );
};

/** Two friends, and the light of the headlamp that took the picture */
const night = () => {
  // Unlike `kit` above, this takes over nothing of the person's own clothes: top, trousers and
  // shoes are all given here.
  const jacket = (person: Person, color: string): Person => ({
    ...person,
    clothes: { top: { cut: 'long', color }, bottom: { cut: 'trousers', color: '#3a4a6b' }, shoes: white },
  });
  const runs: Pose = {
    hips: [0, 94, 0],
    lean: 10,
    rightHand: { by: [-14, -28, 8], grip: 'fist', elbow: [-1, -0.2, 0.5] },
    leftHand: { by: [24, -14, 2], grip: 'fist', elbow: [-0.4, -1, 0.5] },
    rightFoot: { by: [26, -66, 2], point: 10 },
    leftFoot: { by: [-40, -54, 2], point: 60 },
  };
  // The same stride with left and right exchanged, so the two friends are not in step. A change to
  // `runs` carries over to both.
  const other: Pose = {
    ...runs,
    rightHand: runs.leftHand,
    leftHand: runs.rightHand,
    rightFoot: runs.leftFoot,
    leftFoot: runs.rightFoot,
  };
  const from = (x: number, y: number, scale: number) => ({ view: -90, down: 6, scale, at: [x, y] as Point });
  // Its place is in coordinates of the picture, not of the body, so it must follow by hand when a
  // runner moves. Both vests sit about 118 times the runner's scale above the runner's own point:
  // 404 - 1.2 * 118.3 gives 262, and 432 - 1.42 * 118.3 gives 264.
  const vest = ([x, y]: Point, k: number) =>
    moved(stroke('M-15 -60V60M15 -60V60M-60 16H60', '#f6ffd0', 7), [x, y], 0, k);
  const [hers, his] = [jacket(lena, green), { ...jacket(theo, orange), hair: { cut: 'buzz', color: blue } } as Person];
  // Kept in variables because `someone` and `onShirt` must get the same place, or the vest would
  // part from the runner.
  const [herPlace, hisPlace] = [from(252, 404, 1.2), from(146, 432, 1.42)];
  // The beam and the long shadows lie on the ground below the runners, and each vest follows its
  // runner at once, before the next person is painted. The flakes come after all of them, with
  // radii of 3, 4.7 and 6.4 in turn, so some seem to fall close to the camera.
  return (
    flat(all, '#141f3d') +
    spots([36, 40, 120, 24, 210, 54, 300, 30, 370, 66, 84, 92, 330, 110], (at, i) =>
      flat(disc(1.6 + (i % 2), at), white, 0.8),
    ) +
    spots([-6, 330, 46, 318, 92, 300, 318, 300, 360, 318, 410, 334], (at, i) =>
      fir(at, [2.3, 1.7, 1.1, 1.2, 1.8, 2.4][i], i % 2 ? '#1d2c52' : '#192647'),
    ) +
    ground([-20, 312, 100, 300, 200, 296, 300, 300, 420, 312], '#2c3d69') +
    fade('beam', 'M168 296H232L420 560H-20z', ['#5f78b0', '#e9f0fb']) +
    fade('halo', 'M-20 110H420V560H-20z', ['#fff6d000', '#fff6d022', '#fff6d000']) +
    flat('M128 424L192 300H199L166 428zM236 402L201 300H208L272 404z', '#22305a', 0.45) +
    someone(hers, other, herPlace) +
    onShirt(hers, other, herPlace, vest([251, 262], 0.9)) +
    someone(his, runs, hisPlace) +
    onShirt(his, runs, hisPlace, vest([145, 264], 1.1), 'his') +
    spots(
      [
        30, 200, 70, 260, 110, 160, 190, 130, 226, 190, 300, 150, 350, 230, 380, 170, 60, 380, 330, 390, 200, 350, 280,
        470, 120, 500, 40, 470, 370, 480,
      ],
      (at, i) => flat(disc(3 + (i % 3) * 1.7, at), white, 0.85),
    ) +
    blurred(
      'near',
      spots([84, 120, 340, 300, 20, 420], (at) => flat(disc(11, at), white, 0.5)),
      4,
    )
  );
};

/** Three wet people who have finished */
const rain = () => {
  // `at` is the scale here, not a place. Beard and glasses are measured in units of the skull, so
  // one unit comes to 1.22 * 4.5, about 5.5 in the picture.
  const [skull, at] = [1.22, 4.5];
  const pose = (more: Partial<Pose>): Pose => ({
    hips: [0, 92, 0],
    ...hands({ by: [-6, -44, 8] }),
    ...feet({ by: [0, -82, 4] }),
    ...more,
  });
  // `y` is a height 162 units above the point where the person stands. For `stand(112, 196)` that
  // point is at 196 + 729 = 925, far below the picture, so only the upper part of the body is
  // seen.
  const stand = (x: number, y: number) => ({ view: 90, down: 4, scale: at, at: [x, y + 162 * at] as Point });
  const marks = (
    person: Person,
    its: Pose,
    place: ReturnType<typeof stand>,
    draw: (see: (f: number, u: number, r: number) => string) => string,
  ) => {
    // Taken from the same pose and build as the person, so that the marks follow when the head
    // tips or turns.
    const { skull: middle, head } = skeleton(its, buildOf(person));
    // `view`, `down` and `scale` repeat those of `stand`, and the origin is its point. If they
    // differed, the marks would slide off the face.
    const pen = pencil({ view: 90, down: 4, scale: at, origin: { x: place.at[0], y: place.at[1] } });
    return draw((f, u, r) => {
      const { x, y } = pen.see(vector(middle, head, [f * skull, u * skull, r * skull]));
      // Text that fits straight into a path; whoever needs the numbers has to split it again, as
      // the glasses do.
      return `${x.toFixed(1)} ${y.toFixed(1)}`;
    });
  };
  // `more` may replace the cheerful face, but not the clothes, which are set after it.
  const wearing = (person: Person, color: string, more: Partial<Person> = {}): Person => ({
    ...person,
    face: 'cheer',
    ...more,
    clothes: { top: { cut: 'long', color, collar: color }, bottom: { cut: 'trousers', color: NAVY } },
  });
  const [old, friend, taker] = [
    wearing(ben, green, { skin: skins.light, hair: { cut: 'short', color: '#dfeaef' } }),
    wearing(amara, orange),
    wearing(lena, blue, { hair: { cut: 'fringe', color: '#8c5a4b' } }),
  ];
  // `poses` and `places` belong together by index: 0 is the old man with the beard, 1 the friend,
  // 2 the one with the glasses. Person and marks must be drawn with the same index.
  const poses = [pose({ tip: 8, look: 6 }), pose({ tip: -8, look: -6 }), pose({ tip: -4 })];
  const places = [stand(112, 196), stand(300, 214), stand(200, 330)];
  // The outline runs down one cheek, around the chin at -14.4 and up the other cheek, then back
  // along a higher inner edge, so a band remains instead of a full shape.
  const beard = marks(old, poses[0], places[0], (see) =>
    lined(
      `M${see(3, -2, 8.6)}C${see(4, -7, 9)} ${see(5, -14, 6)} ${see(6, -14.4, 0)}C${see(5, -14, -6)} ${see(4, -7, -9)} ${see(3, -2, -8.6)}C${see(5, -5, -6.6)} ${see(7, -4.6, -5)} ${see(8, -4.7, 0)}C${see(7, -4.6, 5)} ${see(5, -5, 6.6)} ${see(3, -2, 8.6)}z`,
      '#dfeaef',
    ),
  );
  const glasses = marks(taker, poses[2], places[2], (see) => {
    // The lenses are 8.8 units apart, about 48 in the picture. With a radius of 16 each, some 16
    // stay free between them, which the bridge from 1.3 to -1.3 fills together with the width of
    // the strokes.
    const ring = (side: number) => {
      const [x, y] = see(8, -0.4, 4.4 * side)
        .split(' ')
        .map(Number);
      return flat(disc(16, [x, y]), '#ffffff', 0.35) + stroke(disc(16, [x, y]), '#33414d', 4.4);
    };
    return ring(1) + ring(-1) + stroke(`M${see(8, 0.4, 1.3)}L${see(8, 0.4, -1.3)}`, '#33414d', 4.4);
  });
  // Multiples of 0.618, without their whole part, scatter the drops across the width and yet give
  // the same picture on every run. The second drop lands at x = 264 and the third at 89, while y
  // grows by 9 each time, from -10 to 521.
  const drops = Array.from({ length: 60 }, (_, i): Point => [((i * 0.618) % 1) * 460 - 20, i * 9 - 10]);
  // The beard lies over the finished face and would hide the mouth, so the man is drawn once more
  // with a test that accepts only mouth and teeth. The other two follow and may overlap him; the
  // glasses need their wearer below them. The blue arm towards the camera covers all three, and
  // rain, blurred drops and the grey tint lie over everything.
  return (
    fade('sky', all, ['#a9bcc6', '#7f9aa6', '#5f7f86']) +
    blurred(
      'park',
      spots([10, 190, 90, 160, 200, 130, 310, 150, 400, 190], (at, i) =>
        flat(disc(62, at), i % 2 ? '#5f8578' : '#4f7569'),
      ) +
        flat('M120 60H136V300H120zM290 60H306V300H290zM112 50H314V96H112z', '#d9634a') +
        spots([150, 73, 180, 73, 210, 73, 240, 73, 270, 73], (at) => flat(disc(7, at), '#f6ece4')),
      4,
    ) +
    someone(old, poses[0], places[0]) +
    beard +
    someone(old, poses[0], places[0], (name) => /^(mouth|teeth)$/.test(name)) +
    someone(friend, poses[1], places[1]) +
    someone(taker, poses[2], places[2]) +
    glasses +
    lined('M246 446C258 416 296 414 330 436C372 462 410 496 440 526V600H322C316 544 292 492 246 470z', blue) +
    stroke('M300 462Q322 470 330 490', NAVY, 3) +
    stroke(drops.map(([x, y], i) => `M${x.toFixed(0)} ${y}l-6 ${18 + (i % 3) * 7}`).join(''), '#e6f1f588', 2.6) +
    blurred(
      'lens',
      spots([60, 460, 348, 96, 30, 60], (at) => flat(disc(15, at), white, 0.35)),
      2.4,
    ) +
    fade('grey', all, ['#20384400', '#20384444'])
  );
};

/**
 * The drawings are handed over as functions, not called here. Upright scenes fill a width of about
 * 400 and the broad one 600; their backgrounds reach some 20 beyond the edges, so none shows a
 * bare rim.
 */
export const companions = taken({
  'from-the-saddle': { format: 'upright', line: '#22405a', drawing: saddle },
  'top-of-the-stairs': { format: 'broad', line: '#3d2a47', drawing: stairs },
  'night-run': { format: 'upright', line: '#101a36', drawing: night },
  'three-in-the-rain': { format: 'upright', line: '#2b3f4a', drawing: rain },
});
