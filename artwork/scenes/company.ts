/** The tiles of the company's health portal, 512 by 512. Each of its sections has a colour. */
import { strewn } from '../dishes/food';
import { bowl, disc, flat, lined, moved, type Point, shuffle, strip, stroke } from '../dishes/tableware';
import { exercises } from '../figures/exercises';
import { cushion } from '../figures/gear';
import { closeHand } from '../figures/hands';
import { NAVY } from '../figures/ink';
import { pencil } from '../figures/pencil';
import { buildOf, cast, type Person, skins } from '../figures/people';
import { hands, type Pose, skeleton } from '../figures/pose';
import { arms, not } from '../figures/scene';
import { calm, facing, PLACES, running, sitting, type Tile, tilePicture } from '../figures/tiles';
import { cloud, inked, longHaired, onShirt, type Picture, picture, type Stand, shade, sky, someone } from './scenery';
import {
  apple,
  BOLT,
  blue,
  bubble,
  COAL,
  checkups,
  conflicts,
  dumbbell,
  electricbriefing,
  electricity,
  FLAME,
  fire,
  firstaid,
  glasses,
  heart,
  helmet,
  laptop,
  lily,
  manual,
  orange,
  plate,
  playSign,
  progress,
  quizzes,
  RED,
  rescue,
  STEEL,
  volleyball,
  watches,
  white,
  within,
  yellow,
} from './things';

const { mia, ben, noor, theo, lena, amara } = cast;
/**
 * Height of the floor line in drawing units, where y grows downwards and the backdrop spans 0 to
 * 400. The back edge of the floor lies higher, at 232 by the sides and 222 in the middle, so
 * things at 256 stand on the floor and not on its rim.
 */
const FLOOR = 256;

type Place = keyof typeof PLACES;
/**
 * Joins the layers from back to front: sky, pale disc, floor, shadow, then the drawing. A shadow
 * of 0 leaves that layer out, as the close-ups and the things that do not rest on the floor need.
 * The four colours of a place are taken by position, so their order in PLACES counts.
 */
const scene = (place: Place, drawing: string, shadow = 110) => {
  const [back, light, floor, dark] = PLACES[place];
  return [
    sky(back),
    flat(disc(132, [200, 150]), light),
    flat('M0 232Q200 212 400 232V400H0z', floor),
    shadow ? shade([200, FLOOR + 1], shadow, dark) : '',
    drawing,
  ].join('');
};
/**
 * Expects a thing drawn upwards from its own origin, with negative y, and puts that origin on the
 * floor line. At size 1.08 a point at y -108 lands at 256 - 117 = 139. Size comes before x, so
 * moving a thing sideways means giving its size too.
 */
const standing = (thing: string, size = 1, x = 200) => moved(thing, [x, FLOOR], 0, size);
/**
 * Replaces the whole outfit, trousers and shoes included, not just the shirt. It returns a copy,
 * so the shared cast member stays as it was for the other tiles.
 */
const top = (person: Person, color: string): Person => ({
  ...person,
  clothes: { top: { cut: 'long', color }, bottom: { cut: 'trousers', color: NAVY, stripe: white }, shoes: white },
});

/** Where in the picture somebody's head is */
function headOf(person: Person, pose: Pose, { view = 90, down = 7, scale, at: [x, y] }: Stand): Point {
  // Projects the skull of the posed skeleton with the view, scale and origin of the stand, which
  // gives picture coordinates. The defaults for view and down have to agree with those the figure
  // is drawn with, or a helmet would sit beside the head.
  const seen = pencil({ view, down, scale, origin: { x, y } }).see(skeleton(pose, buildOf(person)).skull);
  return [seen.x, seen.y];
}
const helmeted = (person: Person, pose: Pose, stand: Stand, color: string) => {
  const [x, y] = headOf(person, pose, stand);
  // The helmet is added after the figure so that it covers the hair. Its lift and size follow the
  // scale of the stand: at 2.3 it rises by 1.38 and is drawn at 0.66, at 0.96 by 0.58 and at 0.27.
  return someone(person, pose, stand) + moved(helmet(color), [x, y - stand.scale * 0.6], 0, stand.scale * 0.285);
};

/**
 * Hips at 53 with both feet on the ground in front. What is passed in comes last and replaces an
 * entry as a whole: a new rightHand keeps nothing of the default one on the knee.
 */
const seated = (more: Partial<Pose>): Pose => ({
  hips: [0, 53, 0],
  rightFoot: { at: [40, 0, 9] },
  leftFoot: { at: [44, 0, -9] },
  ...hands({ on: 'rightKnee', by: [-8, 6, 0] }),
  ...more,
});

/** A course that one takes at a screen, and how far one has come */
const course = (place: Place, color: string, topic: string, share: number) =>
  scene(place, standing(laptop(color, topic + progress(share)), 1.16), 150);

/** Somebody who speaks on a screen, beside what it is about */
const webinar = (place: Place, color: string, speaker: Person, topic: string) => {
  const pose = facing({ rightHand: { by: [26, -8, 14], grip: 'open', elbow: [-0.2, -1, 0.6] } });
  // Drawn about its own origin so that standing can place it. The dark plate and the picture area
  // share a centre, and 254 by 176 against 232 by 154 leaves a rim of 11 all round. The speaker's
  // feet are at y 142, far below the lower edge of the picture area at -31, so just the upper body
  // shows. The colour also overshoots that area, and within has to trim both.
  const screen =
    lined('M-30 -22H30L44 2H-44z', '#8fa3b3') +
    lined(plate(254, 176, 12, [0, -108]), COAL) +
    within(
      'screen',
      plate(232, 154, 4, [0, -108]),
      flat('M-130 -200H130V0H-130z', color) +
        flat(disc(64, [-46, -104]), white, 0.3) +
        someone(speaker, pose, { view: 74, scale: 1.84, at: [-52, 142] }) +
        moved(topic, [64, -62], 0, 0.86),
    ) +
    flat(disc(7, [98, -172]), RED);
  // The size applies to everything inside the screen as well, so the speaker's scale of 1.84 ends
  // up at about 1.99.
  return scene(place, standing(screen, 1.08), 90);
};

/**
 * Faces right, with its origin on the floor between the feet. The seat at y -74 fits the seated
 * pose at scale 1.62: hips at 53 come to about 86 above the floor, just over the thick strip of
 * the seat. Changing either scale or seat separates them.
 */
const chair = (color: string) =>
  strip('M-34 -150Q-42 -110 -34 -76', color, 13) +
  strip('M-32 -74H24', color, 13) +
  strip('M-4 -66V-22M-34 -6L-4 -22L26 -6', STEEL, 6) +
  flat(`${disc(6, [-34, -3])}${disc(6, [26, -3])}`, NAVY);

const tile = (place: Place, person: Person, pose: Pose, view: number): Tile => ({
  place,
  view,
  // One person needs nothing from the pen that a tile offers here. A tile with gear, such as
  // meditation below, writes its own parts to draw the gear with that pen.
  parts: () => [{ person, pose }],
});

/**
 * Each key becomes the file name of a tile. The values are functions, so a tile is drawn when the
 * list at the end of this module is built.
 */
const health: Record<string, () => string> = {
  ergonomics: () => {
    const place = { view: 0, scale: 1.62, at: [150, FLOOR] as Point };
    // The hands are placed to meet the keyboard: 45 and 79 at scale 1.62 give about x 223 and y
    // 128, and the keyboard covers x 214 to 246 and y 124 to 131. Moving the desk, the scale or
    // the origin means working these out again.
    const pose = seated({
      rightHand: { at: [45, 79, 12], grip: 'flat', elbow: [-0.4, -1, 0.2] },
      leftHand: { at: [48, 79, -12], grip: 'flat', elbow: [-0.4, -1, 0.2] },
    });
    // Chair and desk come before the figure, so that the hands lie over the keyboard. The last
    // stroke is a row of six dots, each a line just 0.1 long that shows through its width of 5.
    return scene(
      'lake',
      moved(chair(orange), [150, FLOOR]) +
        strip('M318 142V252M296 254H342', STEEL, 7) +
        lined('M206 132H352V144H206z', '#c98343') +
        lined('M214 124H246V131H214z', STEEL) +
        strip('M312 130V96', STEEL, 7) +
        moved(lined(plate(15, 82, 6, [0, 0]), '#33414d'), [300, 88], -4) +
        someone(noor, pose, place) +
        stroke('M204 62h.1m15 0h.1m15 0h.1m15 0h.1m15 0h.1m15 0h.1', white, 5),
      124,
    );
  },
  videos: () => {
    const place = { view: 80, scale: 1.52, at: [-8, 120] as Point };
    const pose = facing({ bend: 20, tip: 6, ...hands({ by: [2, 46, -8], grip: 'flat', elbow: [0, 0, 1] }) });
    // As in the webinars, the figure's origin at y 120 lies below the visible area, which ends at
    // -31, and within trims what hangs over.
    const screen =
      lined('M-30 -22H30L44 2H-44z', '#8fa3b3') +
      lined(plate(254, 176, 12, [0, -108]), COAL) +
      within(
        'screen',
        plate(232, 154, 4, [0, -108]),
        flat('M-130 -200H130V0H-130z', '#f8d3bb') + flat(disc(70, [0, -100]), white, 0.4) + someone(amara, pose, place),
      );
    // The play sign is placed in picture coordinates after the screen, so it lies on top and the
    // screen's size of 1.08 does not affect it.
    return scene('lake', standing(screen, 1.08) + moved(playSign(30), [318, 208]), 90);
  },
  quizzes: () => scene('lake', standing(quizzes, 1.04, 192)),
  contact: () => {
    // At scale 2.3 and with the origin at y 440, below the picture's lower edge at 400, the figure
    // is cut off at the legs. So the scene takes no shadow.
    const place = { view: 78, scale: 2.3, at: [158, 440] as Point };
    const pose = facing({
      rightHand: { by: [8, -34, 16], elbow: [-0.6, -0.2, 1] },
      leftHand: { by: [26, -6, 12], grip: 'open', elbow: [-0.2, -1, 0.6] },
    });
    // The same figure is drawn twice: first without arms, then, after the coat and what hangs
    // round the neck, the arms alone. Otherwise the coat would hide the arms. Person, pose and
    // place have to be the same in both calls. The coat is in picture coordinates and does not
    // follow a changed pose.
    return scene(
      'lake',
      someone(top(mia, white), pose, place, not(arms)) +
        lined('M125 208C118 256 114 300 112 338H202C201 300 199 256 192 208z', white) +
        flat('M127 200H190V216H127z', white) +
        lined('M145 133Q159 142 173 133L159 192z', blue) +
        stroke('M159 192V336M136 262H146M170 262H182', NAVY, 3) +
        strip('M139 133C131 166 138 192 150 204M179 133C188 168 180 194 150 204M150 204V226', '#33414d', 3) +
        lined(disc(8, [150, 232]), STEEL) +
        someone(top(mia, white), pose, place, arms) +
        moved(bubble(104, 84, white, -1, moved(heart, [0, 27], 0, 0.96)), [306, 78]),
      0,
    );
  },
  checkups: () => scene('lake', standing(checkups, 1.04, 214)),
  addiction: () => {
    // With view 0, down 0 and scale 1 the hands can be placed as plain offsets from the point 200,
    // 134.
    const pen = pencil({ view: 0, down: 0, scale: 1, origin: { x: 200, y: 134 } });
    const arm = (
      degrees: number,
      at: [number, number, number],
      skin: string,
      sleeve: string,
      grip: 'flat' | 'around',
    ) => closeHand(pen, { at, degrees, skin, sleeve, cuff: white, thumb: 'up', grip, size: 1.2 });
    // The two arms reach in from opposite corners: 146 and -34 degrees differ by 180, and the
    // positions are mirrored through the centre. Change one and the other has to follow.
    const helping = arm(146, [33, 22, 0], skins.tan, orange, 'around');
    const held = arm(-34, [-33, -22, 0], skins.light, blue, 'flat');
    // The order is the overlap: the whole held arm comes first, so that the helping hand closes
    // over it. Within each arm the cuff comes last and covers the seam between sleeve and hand.
    const layers = [...held.sleeve, ...held.hand, ...held.cuff, ...helping.sleeve, ...helping.hand, ...helping.cuff];
    return scene('lake', inked(layers), 0);
  },
  conflicts: () => scene('lake', standing(conflicts, 1.12), 0),
};

const safety: Record<string, () => string> = {
  webtrainings: () => course('sun', '#9cc9dd', moved(helmet(yellow), [0, 28], 0, 0.94), 0.6),
  courses: () => {
    const place = { view: 60, scale: 1.32, at: [112, FLOOR] as Point };
    const pose = facing({
      leftHand: { by: [22, 8, 34], grip: 'open', elbow: [0, -1, 0.4] },
      rightHand: { on: 'hips', by: [3, 9, 14], grip: 'fist', elbow: [-0.6, 0, 1] },
    });
    // Plate and mark are both drawn about 0, 0 and then moved together, so a mark needs no
    // knowledge of its place on the board. Centres 74 apart across and 66 down leave gaps of 20
    // and 12 between plates of 54.
    const sign = (at: Point, color: string, mark: string) => moved(lined(plate(54, 54, 8, [0, 0]), color) + mark, at);
    // Marks that are drawn upwards from a base are shrunk and pushed down to the middle of their
    // sign. The white helmet spans y -74 to -2; at 0.34 and moved by 14 it spans about -11 to 13.
    return scene(
      'sun',
      strip('M206 60L186 254M322 60L342 254M264 60V240', STEEL, 6) +
        lined(plate(170, 158, 8, [264, 118]), white) +
        sign([226, 84], '#2f9a57', flat('M-6 -19H6V-6H19V6H6V19H-6V6H-19V-6H-6z', white)) +
        sign([300, 84], RED, moved(flat(FLAME, white), [0, 19], 0, 0.3)) +
        sign(
          [226, 150],
          blue,
          moved(flat('M-52 -14C-52 -58 -26 -74 0 -74S52 -58 52 -14H62V-2H-62V-14z', white), [0, 14], 0, 0.34),
        ) +
        sign([300, 150], yellow, moved(flat(BOLT, NAVY), [0, 19], 0, 0.46)) +
        someone(top(longHaired(lena), orange), pose, place),
      140,
    );
  },
  firstaid: () => scene('sun', standing(firstaid, 1.06), 138),
  fire: () => scene('sun', standing(fire, 1.06, 192)),
  officers: () => {
    const place = { view: 82, scale: 2.3, at: [200, 448] as Point };
    const pose = facing({
      rightHand: { on: 'hips', by: [3, 9, 14], grip: 'fist', elbow: [-0.6, 0, 1] },
      leftHand: { by: [20, 2, 16], grip: 'fist', fingers: [0.2, 0.2, 1], palm: [-0.3, 0, 1], elbow: [0, -1, 0.6] },
    });
    // Skin and hair are changed on a copy of ben before top dresses him; top touches nothing but
    // the clothes, so both survive.
    const officer = top({ ...ben, skin: skins.brown, hair: { cut: 'buzz', color: NAVY } }, orange);
    const stripes = stroke('M176 100V400M224 100V400M100 214H300', '#fff3a8', 11);
    // The stripes are lines in picture coordinates that run well past the body. onShirt gets the
    // same officer, pose and place as the figure, so that they fall on the shirt just drawn.
    return scene('sun', helmeted(officer, pose, place, white) + onShirt(officer, pose, place, stripes), 0);
  },
  // Placed with moved because its origin belongs at y 240, above the floor line that standing
  // would use.
  rescue: () => scene('sun', moved(rescue, [196, 240], 0, 0.96), 0),
  electricbriefing: () => scene('sun', standing(electricbriefing, 1.06)),
  electricity: () => scene('sun', moved(electricity, [178, 250], 0, 1.1), 0),
  heights: () => {
    const place = { view: 80, scale: 0.96, at: [200, 190] as Point };
    const pose = facing({
      rightHand: { by: [10, 36, 20], grip: 'open', elbow: [0, -0.5, 1] },
      leftHand: { by: [4, -32, 26], grip: 'fist', elbow: [-0.3, 0, 1] },
    });
    // The order gives the depth: poles and rails behind the figure, the plank in front of it. The
    // feet are at y 190 and the plank begins at 192, so it covers the lower edge of the shoes. The
    // poles run on to 420, past the edge of the picture.
    return scene(
      'sun',
      cloud([70, 128], 1, white) +
        cloud([346, 84], 0.8, white) +
        strip('M122 204L278 300L122 396M278 204L122 300L278 396', STEEL, 5) +
        strip('M122 130V420M278 130V420', '#8fa3b3', 8) +
        strip('M122 142H278M122 168H278', '#8fa3b3', 5) +
        helmeted(top(ben, orange), pose, place, yellow) +
        lined('M100 192H300V208H100z', '#c98343') +
        cloud([312, 262], 0.9, white),
      0,
    );
  },
};

const balance: Record<string, () => string> = {
  parents: () => {
    const child: Person = {
      ...amara,
      width: 1.1,
      skin: skins.tan,
      face: 'cheer',
      clothes: {
        top: { cut: 'tee', color: yellow },
        bottom: { cut: 'shorts', color: blue },
        socks: white,
        shoes: orange,
      },
    };
    // Parent and child hold hands, though each has a scale of its own. The parent's hand is at 93
    // × 1.34 = 125 above the floor, the child's at 143 × 0.86 = 123, and sideways they meet near x
    // 204 to 208. A change to one scale, position or hand needs a matching change to the other.
    return scene(
      'dusk',
      someone(
        top(ben, orange),
        facing({ tip: -6, look: -10, leftHand: { at: [6, 93, -33], elbow: [-0.3, -0.4, 1] } }),
        { view: 84, scale: 1.34, at: [160, FLOOR] },
      ) +
        someone(
          child,
          facing({
            tip: 6,
            rightHand: { at: [4, 143, 40], elbow: [0, -0.6, 1] },
            leftHand: { by: [4, 38, 20], grip: 'open', elbow: [0, -0.4, 1] },
          }),
          { view: 90, scale: 0.86, at: [242, FLOOR] },
        ),
    );
  },
  seniors: () => {
    const old: Person = { ...top(lena, blue), hair: { cut: 'bun', color: '#dfeaef' } };
    // The stick comes before the one who holds it, so that the fist closes over it. Her right
    // hand, 26 to the side and 84 up at scale 1.24, comes to about x 128 and y 152, the top of the
    // stick. The two inner hands likewise meet near x 200.
    return scene(
      'dusk',
      someone(
        top(theo, yellow),
        facing({ look: 10, tip: 4, rightHand: { at: [10, 96, 34], elbow: [-0.3, -0.4, 1] } }),
        { view: 90, scale: 1.36, at: [246, FLOOR] },
      ) +
        strip('M126 152V254', '#8c5a4b', 5) +
        someone(
          old,
          facing({
            hips: [0, 88, 0],
            lean: 8,
            nod: 4,
            look: -12,
            leftHand: { at: [16, 98, -30], elbow: [-0.3, -0.6, 1] },
            rightHand: { at: [18, 84, 26], grip: 'fist', elbow: [-0.6, -0.2, 1] },
          }),
          { view: 84, scale: 1.24, at: [160, FLOOR] },
        ),
      120,
    );
  },
  coaching: () => {
    // Has no position yet: each of the two adds the same one, and the mirroring below moves the
    // second across.
    const place = { view: 0, scale: 1.34 };
    const listening = seated({ lean: 4, ...hands({ on: 'rightKnee', by: [-6, 6, 0] }) });
    const telling = seated({
      lean: 6,
      rightHand: { by: [30, -18, 6], grip: 'open', elbow: [-0.4, -1, 0.3] },
      leftHand: { by: [24, -26, 2], grip: 'open', elbow: [-0.4, -1, 0.3] },
    });
    const armchair = (color: string) =>
      lined('M-52 -108Q-52 -122 -40 -122H-30Q-18 -122 -18 -108V-70H30Q38 -70 38 -60V-16H-52z', color) +
      stroke('M-40 -14V-2M28 -14V-2', NAVY, 8);
    // The right half is the left one mirrored about x 200: the armchair at 92 goes to 308, and the
    // figure at 88 to 400 - 88 = 312. Both can thus be posed facing right, but in the mirrored one
    // the left and right hand swap sides.
    return scene(
      'dusk',
      moved(armchair('#4783a3'), [92, FLOOR]) +
        `<g transform="translate(308 ${FLOOR}) scale(-1 1)">${armchair('#4783a3')}</g>` +
        someone(top(noor, yellow), telling, { ...place, at: [88, FLOOR] }) +
        `<g transform="translate(400 0) scale(-1 1)">${someone(top(ben, orange), listening, { ...place, at: [88, FLOOR] })}</g>` +
        moved(bubble(92, 62, white, -1, moved(heart, [0, 20], 0, 0.7)), [200, 58]),
      156,
    );
  },
  meditation: () =>
    tilePicture({
      place: 'dusk',
      view: 90,
      // The cushion comes before the person who sits on it, and is drawn with the tile's own pen
      // so that both share one view.
      parts: (pen) => [
        [cushion(pen, yellow)],
        {
          person: calm(mia),
          pose: sitting(hands({ by: [16, -30, -8], grip: 'open', elbow: [-0.2, -0.4, 1] })),
        },
      ],
    }),
  balancecourses: () => course('dusk', '#9cc9dd', moved(lily, [0, 24], 0, 0.74), 0.4),
  balancewebinars: () => webinar('dusk', '#bcdceb', top(longHaired(noor), orange), moved(lily, [4, 0], 0, 0.62)),
};

const activity: Record<string, () => string> = {
  activitycourses: () => course('gym', '#bcdceb', moved(dumbbell, [0, 10], -16, 1.16), 0.5),
  teamsport: () => {
    const place = { view: 24, scale: 1.12, at: [150, FLOOR] as Point };
    // A jump: the feet are given as offsets from the hips instead of on the ground at height 0 as
    // in seated. The left hand at 172 × 1.12 = 193 above the floor reaches about y 63, just under
    // the ball at 42.
    const pose: Pose = {
      hips: [0, 92, 0],
      lean: 4,
      nod: -14,
      rightHand: { by: [-22, -20, 12], grip: 'open', elbow: [-1, 0, 0.6] },
      leftHand: { at: [28, 172, -12], grip: 'open', fingers: [0.3, 1, 0], elbow: [0, -0.6, 0.6] },
      rightFoot: { by: [-34, -52, 4], point: 50 },
      leftFoot: { by: [-6, -62, 4], point: 50 },
    };
    return scene(
      'gym',
      strip('M330 60V254', STEEL, 8) +
        stroke('M330 74H420M330 96H420M330 118H420M330 140H420M352 74V140M374 74V140M396 74V140', white, 3.4) +
        someone(ben, pose, place) +
        moved(volleyball, [206, 42], 0, 0.86),
      64,
    );
  },
  // Takes the first pose and the view from the exercise itself, so the tile follows changes made
  // there. It depends on the key 'push ups' and on there being at least one pose.
  bodyweight: () => tilePicture(tile('gym', theo, exercises['push ups'].poses[0], exercises['push ups'].view)),
  yoga: () =>
    tilePicture(
      tile(
        'gym',
        calm(lena),
        {
          hips: [0, 54, 0],
          lean: -4,
          ...hands({ by: [2, 49, 4], grip: 'flat', elbow: [0, 0, 1] }),
          rightFoot: { at: [-56, 0, 8], heel: 62 },
          leftFoot: { at: [46, 0, -8] },
        },
        18,
      ),
    ),
  endurance: () => tilePicture(tile('gym', amara, running, 14)),
  watches: () => scene('gym', standing(watches, 1.04, 172), 130),
  manual: () => scene('gym', standing(manual, 1.1, 208)),
};

const nutrition: Record<string, () => string> = {
  nutritioncourses: () => course('meadow', '#fff0cf', moved(apple, [0, 30], 0, 0.88), 0.3),
  nutritionwebinars: () => webinar('meadow', '#fff0cf', top(theo, blue), apple),
  recipes: () => {
    // Called for its effect alone, so it has to stay ahead of the strewn calls. Their order
    // matters too: later ingredients lie on top of earlier ones.
    shuffle(4);
    const salad =
      bowl(white, '#dcf2d0') +
      strewn('arugula', 9, { within: 112 }, 1.3) +
      strewn('cherryTomato', 7, { within: 100 }, 1.2) +
      strewn('carrotStrip', 14, { within: 100 }, 1.1) +
      strewn('edamame', 10, { within: 104 }, 1.1);
    return scene('meadow', moved(salad, [200, 142], 0, 0.74), 0);
  },
  // Four things share one wide shadow, and all stand on the same line because standing fixes their
  // y.
  drinks: () =>
    scene(
      'meadow',
      standing(glasses.small, 0.84, 66) +
        standing(glasses.medium, 0.84, 144) +
        standing(glasses.large, 0.84, 236) +
        standing(glasses.bottle, 0.92, 334),
      170,
    ),
  smallglass: () => scene('meadow', standing(glasses.small), 64),
  mediumglass: () => scene('meadow', standing(glasses.medium), 70),
  largeglass: () => scene('meadow', standing(glasses.large), 78),
  bottle: () => scene('meadow', standing(glasses.bottle, 0.98), 78),
};

/**
 * A key found in two of the records would silently keep just the later drawing, so names must be
 * unique across all five. Drawing happens here, when the module is loaded. Tiles from tilePicture
 * may arrive as a whole svg, the others as bare shapes: the pattern removes an outer opening and
 * closing tag, needs its g flag to catch both, and leaves bare shapes alone.
 */
export const company: Picture[] = Object.entries({ ...health, ...safety, ...balance, ...activity, ...nutrition }).map(
  ([name, draw]) =>
    picture(`portal/tiles/${name}.png`, { width: 512, height: 512 }, draw().replace(/^<svg[^>]*>|<\/svg>$/g, '')),
);
