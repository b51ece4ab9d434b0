import { drawPerson } from './figure';
import { type Ink, ink, type Layer, NAVY } from './ink';
import { type Pencil, pencil } from './pencil';
import { colors, type Person, skins } from './people';
import type { Foot, Hand, Pose } from './pose';
import { cut, type Field } from './shape';
import { add, turn, type Vec } from './space';

/** Stands in for the colour that the caller of the drawing passes. */
export const ACCENT = 'accent';
const LINE = 1.7;

export interface Scene {
  /** Units of the view box, 400 by 300, per centimetre, and where the room's origin lies in it. */
  scale: number;
  origin: [x: number, y: number];
  /** How far one looks down, in degrees; 5 unless given. */
  down?: number;
  /** Positive where the picture ends. */
  end?: Field;
  /** Everything in the picture, from back to front. */
  parts: (pen: Pencil) => (Layer[] | Someone)[];
}

export interface Someone {
  person: Person;
  pose: Pose;
  only?: (layer: string) => boolean;
  whole?: (layer: string) => boolean;
}

/** Someone in a scene. With `only`, just some layers, so that a thing can come between the body and a hand. */
export const someone = (person: Person, pose: Pose, only?: Someone['only']): Someone => ({ person, pose, only });
/** Someone whose shirt is one shape with its sleeves, or with one of them. */
export const inOnePiece = (who: Someone, sleeves = /^(right|left)Sleeve$/): Someone => ({
  ...who,
  whole: (layer) => layer === 'top' || sleeves.test(layer),
});
export const arms = (layer: string) => /(Arm|Thumb|Sleeve|Elbow)$/.test(layer);
export const folds = (layer: string) => /(Elbow|Knee)$/.test(layer);
export const legs = (layer: string) => /^(bottom|skirt)$|(Leg|Cover|Knee|Stripe|Sock|Sole|Shoe)$/.test(layer);
export const rightArm = (layer: string) => layer.startsWith('right') && arms(layer);
export const not = (pick: (layer: string) => boolean) => (layer: string) => !pick(layer);

export function illustration({ scale, origin: [x, y], down = 5, end, parts }: Scene): Ink[] {
  const camera = { view: 0, down, scale, origin: { x, y } };
  const ended = (layer: Layer): Layer => (end ? { ...layer, shape: cut(layer.shape, end) } : layer);
  return parts(pencil(camera)).flatMap((part) => {
    if (Array.isArray(part)) return ink(part.map(ended), [], LINE, true);
    const { layers, seams } = drawPerson(part.person, part.pose, camera);
    return ink(layers.map(ended), seams, LINE, true, part);
  });
}

type Change = Partial<Omit<Person, 'clothes'>> & { clothes?: Partial<Person['clothes']> };

/** Most people of the scenes: brown hair, light skin, long sleeves in the caller's colour, navy trousers. */
export const member = (
  body: Person['body'],
  cut: Person['hair']['cut'],
  { clothes, ...change }: Change = {},
): Person => ({
  body,
  skin: skins.light,
  hair: { cut, color: colors.hair },
  ...change,
  clothes: { top: { cut: 'long', color: ACCENT }, bottom: { cut: 'trousers', color: NAVY }, ...clothes },
});

/** A pose of someone at the origin who looks along x, taken to `x` and turned to their right; at 90 they face us. */
export function placed(pose: Pose, x: number, degrees: number, up = 0): Pose {
  const turned = (v: Vec) => turn(v, [0, 1, 0], -degrees);
  const moved = (v: Vec) => add(turned(v), [x, up, 0]);
  const way = (v?: Vec) => v && turned(v);
  const at = (v?: Vec) => v && moved(v);
  const hand = (h: Hand): Hand => ({ ...h, at: at(h.at), fingers: way(h.fingers), palm: way(h.palm) });
  const foot = (f: Foot): Foot => ({ ...f, at: at(f.at), toes: way(f.toes) });
  return {
    ...pose,
    hips: moved(pose.hips),
    turn: (pose.turn ?? 0) + degrees,
    rightHand: hand(pose.rightHand),
    leftHand: hand(pose.leftHand),
    rightFoot: foot(pose.rightFoot),
    leftFoot: foot(pose.leftFoot),
  };
}
