/*
 * Turns the bones of an arm or a leg into named, coloured layers. `drawArm` and `drawLeg` run
 * balls of varying radius along the joints, let the pen make tubes of them, and hand skin, cloth
 * and shoes to the drawing's `put`. Small additions to one base depth stack the layers of a limb,
 * and entries in the shared `seams` open the outline where two layers should flow together. Ball
 * radii are in body units, whereas seam reaches and the softness of joins are picture distances
 * and are multiplied by `pen.scale`.
 */
import { type Drawing, hemOf, ORDER } from './drawing';
import { NAVY } from './ink';
import { type Ball, type Pencil, ring } from './pencil';
import { ANKLE, type Arm, INSTEP, type Leg, type Side } from './pose';
import { cut, far, join, type Shape } from './shape';
import { across, add, cross, dot, mix, mul, sub, unit, type Vec } from './space';

export function drawArm(drawing: Drawing, side: Side) {
  const { person, bones, pen, seams, put } = drawing;
  const arm = bones.arms[side];
  const { shoulder, elbow, wrist } = arm;
  const { cut: length, color } = person.clothes.top;
  const k = pen.scale;
  // The middle of the forearm decides for the whole arm; a greater depth is nearer to the viewer.
  // It must be more than 6 ahead of the skull to go before the face. The 0.01 share then orders
  // arms within one class.
  const near = pen.see(mix(elbow, wrist, 0.5)).depth;
  const inFront = near > pen.see(mix(bones.neck, bones.waist, 0.4)).depth;
  const beforeFace = near > pen.see(bones.skull).depth + 6;
  const depth = (beforeFace ? ORDER.nearArm : inFront ? ORDER.arm : ORDER.farArm) + near * 0.01;

  const m = (person.body === 'man' ? 1.08 : 0.94) * (person.width ?? 1);
  // Two balls close to the elbow, at 0.92 and 0.08, keep the limb's width through the bend.
  const balls: Ball[] = [
    [shoulder, 5 * m],
    [mix(shoulder, elbow, 0.45), 4.5 * m],
    [mix(shoulder, elbow, 0.92), 3.6 * m],
    [mix(elbow, wrist, 0.08), 3.7 * m],
    [mix(elbow, wrist, 0.35), 3.9 * m],
    [wrist, 2.6 * m],
  ];
  // Skips what the sleeve hides. A tee starts at 0.45 of the upper arm, well under its hem at
  // 0.66, so no gap opens; a long sleeve leaves just the lower forearm.
  const bare = pen.tube(balls.slice({ tank: 0, tee: 1, long: 4 }[length]));
  const { hand, thumb, thumbNear, creases } = drawHand(pen, arm, side);
  put(`${side}Arm`, person.skin, join([bare, hand, ...(thumbNear ? [] : [thumb])], 1.2 * k), depth);
  // A thumb turned to the viewer gets a layer of its own, so its outline shows against the hand,
  // and the seam near the wrist lets it grow out of the arm. Otherwise it is merged into the arm.
  if (thumbNear) {
    put(`${side}Thumb`, person.skin, thumb, depth + 0.001);
    seams.push({ parts: [`${side}Arm`, `${side}Thumb`], at: pen.see(add(wrist, mul(arm.fingers, 2))), reach: 4 * k });
  }

  if (creases) put(`${side}Creases`, NAVY, creases, depth + 0.002, 0);

  if (length === 'tank') {
    // From the front a bare arm runs into the neck; from the side it lies before the shirt and has a line all around.
    const sideways = pen.facing(mul(bones.chest.right, side === 'right' ? 1 : -1));
    const above = add(mix(shoulder, bones.neck, 0.25), mul(bones.chest.up, 4));
    if (sideways < 0.4) seams.push({ parts: ['shoulders', `${side}Arm`], at: pen.see(above), reach: 5 * k });
    return;
  }
  const short = [
    [shoulder, 5.3 * m],
    [mix(shoulder, elbow, 0.35), 5.6 * m],
    [mix(shoulder, elbow, 0.8), 6 * m],
  ] as Ball[];
  // A long sleeve is the arm made 0.8 thicker. The short one reaches to 0.8 of the upper arm and
  // has its ring at 0.66; the ring's radius of 5.9 fits the tube there, between 5.6 and 6.
  const sleeve =
    length === 'long'
      ? pen.tube(balls.map(([p, r]) => [p, r + 0.8]))
      : pen.open(pen.tube(short), ring(mix(shoulder, elbow, 0.66), sub(elbow, shoulder), 5.9 * m));
  put(`${side}Sleeve`, color, sleeve, depth + 0.01);
  seams.push({ parts: ['top', `${side}Sleeve`], at: pen.see(shoulder), reach: 9 * k });
  if (length === 'long') drawFold(drawing, `${side}Elbow`, [shoulder, elbow, wrist], 4.4 * m, color, depth + 0.011);
}

function drawHand(pen: Pencil, { wrist, fingers, palm, grip }: Arm, side: Side) {
  // The cross product points to the thumb on a right hand and has to be flipped for a left one.
  const thumbWay = mul(cross(fingers, palm), side === 'right' ? 1 : -1);
  /** Along the fingers, towards the thumb, and out of the palm, with the radius there. */
  const at = (along: number, thumbwards: number, inwards: number, radius: number): Ball => [
    add(wrist, add(add(mul(fingers, along), mul(thumbWay, thumbwards)), mul(palm, inwards))),
    radius,
  ];
  // Both closed grips share one outline of three tubes, with the thumb bent across the palm.
  // `hold` adds three short lines between the fingers.
  if (grip === 'fist' || grip === 'hold')
    return {
      hand: join(
        [
          pen.tube([at(0, 0, 0, 2.6), at(4, 1.5, 0, 3.2), at(7.2, 1.9, 0, 3)]),
          pen.tube([at(0, 0, 0, 2.6), at(4, -1.3, 0, 3.2), at(6.8, -1.8, 0, 2.9)]),
          pen.tube([at(7.2, 1.9, 0, 3), at(6.8, -1.8, 0, 2.9)]),
        ],
        1.2 * pen.scale,
      ),
      thumb: pen.tube([at(1.5, 2.4, 1, 2), at(4.8, 3.8, 2.4, 1.9), at(6.6, 1.2, 3.6, 1.6)]),
      thumbNear: pen.facing(add(mul(thumbWay, 0.5), palm)) > 0.3,
      creases:
        grip === 'hold'
          ? join([2.1, 0, -2].map((aside) => pen.tube([at(5.6, aside * 0.9, 0, 0.12), at(9.6, aside, 0, 0.45)])))
          : undefined,
    };
  const spread = grip === 'open' ? 2.2 : 1;
  const stretch = grip === 'open' ? 1.2 : 1;
  const curl = { loose: 3, flat: 0, open: 0.6 }[grip];
  // `aside` is positive towards the thumb. For finger(3, 7.6) a flat hand ends 14.6 from the wrist
  // and 3 aside; an open one ends at 7 + 7.6 * 0.976 * 1.2, about 15.9, and 6.6 aside.
  const finger = (aside: number, long: number) =>
    pen.tube([
      at(7, aside, 0, 1.55),
      at(7 + long * 0.5, aside * (0.4 + 0.6 * spread), curl * 0.3, 1.5),
      at(7 + long * (1 - curl * 0.04) * stretch, aside * spread, curl, 1.25),
    ]);
  // Softness is 0.5 here against 1.2 for a fist, since a larger value would fill the gaps between
  // the fingers.
  return {
    hand: join(
      [
        pen.tube([at(0, 0, 0, 2.5), at(3, 1.2, 0, 2.6), at(7, 2, 0, 2.2)]),
        pen.tube([at(0, 0, 0, 2.5), at(3, -1.2, 0, 2.5), at(7, -2, 0, 2.1)]),
        pen.tube([at(7, 2, 0, 2.1), at(7, -2, 0, 2)]),
        finger(3, 7.6),
        finger(1, 8.8),
        finger(-1, 8.3),
        finger(-2.9, 6.4),
      ],
      0.5 * pen.scale,
    ),
    thumb: pen.tube([at(1, 1.4, 0.4, 2.1), at(4, 4.6, 1.2, 1.8), at(6.6, 6.6, 1.8, 1.6), at(9, 7.2, 2, 1.25)]),
    thumbNear: pen.facing(thumbWay) > 0.5,
    creases: undefined,
  };
}

export function drawLeg(drawing: Drawing, side: Side, shirt: Shape) {
  const { person, bones, pen, seams, put } = drawing;
  const leg = bones.legs[side];
  const { hip, knee, ankle, front, out } = leg;
  const { bottom, shoes, socks } = person.clothes;
  const k = pen.scale;
  const m = person.width ?? 1;
  const near = pen.see(mix(knee, ankle, 0.3)).depth > pen.see(bones.hips).depth;
  // Under a skirt the near leg goes 0.07 below the trunk, enough that the additions of up to 0.03
  // for sole and shoe still leave it beneath.
  const order = !near ? ORDER.farLeg : bottom.cut === 'skirt' ? ORDER.trunk - 0.07 : ORDER.nearLeg;
  const depth = order + pen.see(knee).depth * 0.0001;
  const hidden = near ? underShirt(drawing, leg, shirt) : (shape: Shape) => shape;

  // A ball at `share` of the way between two joints, pushed towards the front of the leg. A
  // negative `forward`, as in the calf's -1.3, pushes it back.
  const on = (joints: [Vec, Vec], share: number, forward: number, radius: number): Ball => [
    add(mix(...joints, share), mul(front, forward)),
    radius * m,
  ];
  const [thigh, shin]: [Vec, Vec][] = [
    [hip, knee],
    [knee, ankle],
  ];
  const balls = [
    on(thigh, 0, 0, 8.3),
    on(thigh, 0.45, 0.8, 7),
    on(thigh, 0.93, 0, 4.9),
    on(shin, 0.07, 0, 4.7),
    on(shin, 0.32, -1.3, 4.9),
    on(shin, 0.7, -0.3, 3.5),
    on(shin, 1, 0, 2.8),
  ];
  // Index of the first ball that shows as skin: 0 is the whole leg, 4 starts at the calf. With 4
  // and shoes there is no skin to see, so the layer is skipped; without shoes the foot is joined
  // to it.
  const bareFrom = { skirt: 0, shorts: 1, leggings: 4, trousers: 4 }[bottom.cut];
  const bare = pen.tube(balls.slice(bareFrom));
  if (bareFrom < 4 || !shoes)
    put(`${side}Leg`, person.skin, hidden(shoes ? bare : join([bare, drawFoot(pen, leg)], k)), depth);

  if (bottom.cut !== 'skirt') {
    // Added to the seven leg radii in order and not scaled by `m`. At the ankle, with `m` 1,
    // trousers measure 2.8 + 2 = 4.8 and leggings 3.
    const wider = bottom.cut === 'leggings' ? [0.3, 0.3, 0.3, 0.3, 0.3, 0.3, 0.2] : [0.4, 0.8, 1.4, 1.6, 1.2, 1.7, 2];
    const short = pen.tube([on(thigh, 0, 0, 8.6), on(thigh, 0.3, 0.4, 8.3), on(thigh, 0.8, 0, 8.2)]);
    const cloth =
      bottom.cut === 'shorts'
        ? pen.open(short, ring(mix(hip, knee, 0.62), sub(knee, hip), 8.2 * m))
        : pen.tube(balls.map(([p, r], i) => [p, r + wider[i]]));
    put(`${side}Cover`, bottom.color, hidden(cloth), depth + 0.01);
    seams.push({ parts: ['bottom', `${side}Cover`], at: pen.see(hip), reach: 11 * k });
    if (bottom.cut !== 'shorts')
      drawFold(drawing, `${side}Knee`, [hip, knee, ankle], 5.4 * m, bottom.color, depth + 0.011);
  }
  // The stripe is on the outer side, so it is left out unless that side faces the viewer.
  if (bottom.stripe && pen.facing(out) > 0.25) {
    const mark = (joints: [Vec, Vec], share: number, radius: number): Ball => [
      add(mix(...joints, share), mul(out, radius * m)),
      0.75,
    ];
    // Ends at 0.62 of the thigh, where the shorts have their ring; change both together.
    const short = [mark(thigh, 0.15, 8), mark(thigh, 0.35, 8), mark(thigh, 0.62, 8)];
    const long = [
      mark(thigh, 0.15, 8),
      mark(thigh, 0.5, 7),
      mark(thigh, 0.93, 5),
      mark(shin, 0.07, 5),
      mark(shin, 0.35, 5),
      mark(shin, 0.8, 3.6),
    ];
    put(`${side}Stripe`, bottom.stripe, hidden(pen.tube(bottom.cut === 'shorts' ? short : long)), depth + 0.012, 0);
  }
  if (socks) put(`${side}Sock`, socks, pen.tube([on(shin, 0.68, 0, 4.2), [ankle, 3.6]]), depth + 0.015);
  if (shoes) {
    const { sole, upper } = drawShoe(pen, leg);
    put(`${side}Sole`, '#fff', sole, depth + 0.02);
    put(`${side}Shoe`, shoes, upper, depth + 0.03);
  }
}

/** The near leg lies in front of the shirt, except around the hip: there the shirt hangs over it, until the knee comes up. */
function underShirt({ bones, pen }: Drawing, { hip, knee }: Leg, shirt: Shape) {
  const { up } = bones.pelvis;
  // With the pelvis tipped towards the viewer, its up direction shrinks in the picture. Below 0.3
  // it is too short to tell above from below, and the leg stays uncut.
  const [ux, uy] = pen.way(up);
  const slant = Math.hypot(ux, uy);
  const hem = pen.see(add(hemOf(bones).at, mul(across(pen.viewer, up), 8.5)));
  const joint = pen.see(hip);
  const raised = dot(unit(sub(knee, hip)), up);
  // `raised` is -1 for a leg hanging down and 0 for a level thigh. The radius stays 16 up to
  // level, is 8 at 0.25 and 0 from 0.5 on, when nothing is cut.
  const around = 16 * pen.scale * Math.min(1, Math.max(0, 1 - raised * 2));
  return (shape: Shape): Shape =>
    slant < 0.3
      ? shape
      : cut(
          shape,
          (x, y) => {
            // The smallest of three values is positive where all of them are, so the leg is
            // removed just where a point is above the hem, near the hip joint and within the shirt
            // or 1.5 of it.
            const aboveHem = ((x - hem.x) * ux + (y - hem.y) * uy) / slant;
            return Math.min(aboveHem, around - far(x - joint.x, y - joint.y), 1.5 * pen.scale - shirt.distance(x, y));
          },
          pen.scale,
        );
}

/** A fold in the cloth on the inner side of a sharply bent elbow or knee. */
function drawFold(
  { pen, put }: Drawing,
  name: string,
  [a, joint, b]: [Vec, Vec, Vec],
  radius: number,
  color: string,
  depth: number,
) {
  // The dot product is -1 for a straight limb and 0 for a right angle; above -0.35 the angle is
  // under about 110 degrees. The bend must also be seen from the side, and navy cloth would hide a
  // navy fold.
  const [up, down] = [unit(sub(a, joint)), unit(sub(b, joint))];
  const flat = Math.abs(pen.facing(unit(cross(up, down)))) > 0.75;
  if (color === NAVY || dot(up, down) < -0.35 || !flat) return;
  const inner = unit(add(up, down));
  // The fold starts in the corner between the two halves of the limb.
  const corner = Math.min(2.2, 1 / Math.sqrt((1 - dot(up, down)) / 2));
  // `back` leads from the corner towards the joint. At a right angle `corner` is about 1.41, so
  // with radius 4.4 the fold runs from 6.2 to 1.4 away from the joint, getting thinner.
  const at = (back: number, r: number): Ball => [add(joint, mul(inner, radius * (corner - back))), r];
  put(name, NAVY, pen.tube([at(0, 0.9), at(0.5, 0.6), at(1.1, 0.15)]), depth, 0);
}

/** A point of the foot: forward from the ankle, up from the sole, away from the other foot. */
const footPoint = ({ ankle, sole, top, out }: Leg, forward: number, up: number, aside: number) =>
  add(add(ankle, mul(sole, forward)), add(mul(top, up - ANKLE), mul(out, aside)));

function drawFoot(pen: Pencil, leg: Leg): Shape {
  const at = (forward: number, up: number, aside: number, r: number): Ball => [footPoint(leg, forward, up, aside), r];
  // Lifting the ball by its own radius rests its underside on the ground, also when the toes are
  // bent.
  const toe = (forward: number, aside: number, r: number): Ball => [
    add(footPoint(leg, INSTEP, 0, aside), add(mul(leg.toes, forward), mul(across(leg.top, leg.toes), r))),
    r,
  ];
  const [ankle, heel] = [at(0, ANKLE, 0, 2.9), at(-2.6, 2.9, 0, 2.9)];
  const [inner, outer] = [at(INSTEP, 2.2, -1.4, 2.2), at(INSTEP, 2, 1.6, 1.9)];
  const [big, small] = [toe(5, -1.8, 1.6), toe(3.4, 1.6, 1.3)];
  return join(
    [
      pen.tube([ankle, heel]),
      pen.tube([ankle, at(6, 4.2, 0, 2.6), inner]),
      pen.tube([heel, at(6, 2.4, 0.6, 2.2), outer]),
      pen.tube([inner, big]),
      pen.tube([outer, small]),
      pen.tube([big, small]),
    ],
    pen.scale,
  );
}

function drawShoe(pen: Pencil, leg: Leg) {
  const { ankle, sole, toes, top, out } = leg;
  const toesTop = across(top, toes);
  // Halfway between the directions of foot and toes, so the shoe keeps its height where it bends.
  const ballTop = unit(add(top, toesTop));
  const heel = footPoint(leg, -4, 0, 0);
  const ball = footPoint(leg, INSTEP, 0, 0);
  const tip = add(ball, mul(toes, 7));
  const rung = (at: Vec, way: Vec, up: number, aside: number, r: number): [Ball, Ball] => {
    const middle = add(at, mul(way, up));
    return [
      [add(middle, mul(out, aside)), r],
      [add(middle, mul(out, -aside)), r],
    ];
  };
  const collar: Ball = [add(ankle, mul(top, 1.6)), 3.6];
  // Heights are chosen so that the parts meet: at the heel the sole reaches from 0 to 4 and the
  // upper starts at 7 - 3.2 = 3.8. The upper is put above the sole and covers the overlap.
  return {
    sole: pen.ladder([
      rung(heel, top, 2, 1.9, 2),
      rung(ball, ballTop, 1.9, 2.6, 1.9),
      rung(tip, toesTop, 2.1, 1.6, 1.9),
    ]),
    upper: join(
      [
        pen.ladder([
          rung(heel, top, 7, 0.6, 3.2),
          rung(ball, ballTop, 6.2, 1.2, 2.5),
          rung(tip, toesTop, 5.4, 0.8, 1.9),
        ]),
        pen.tube([collar, [add(heel, mul(top, 7)), 3.4]]),
        pen.tube([collar, [add(add(ankle, mul(sole, 7.5)), mul(top, -2.2)), 3], [add(ball, mul(ballTop, 6.2)), 2.5]]),
      ],
      1.5 * pen.scale,
    ),
  };
}
