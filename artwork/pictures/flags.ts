/*
 * Composes flags as pieces of SVG text on a field of 300 by 200. Plain ones are bands side by
 * side, laid out in percent; others put crosses, stars or emblems over such bands or over one full
 * rectangle, with later shapes covering earlier ones. `drawings` ties each piece to its file name,
 * and the last step wraps it in an `svg` element and gives it the common size.
 */
import type { Picture } from './make';

/**
 * The ratio is not quite the 3 to 2 of the drawings, which would make 100 high.
 * `preserveAspectRatio="none"` in `draw` stretches them by 2 percent in height, so no empty edge
 * remains.
 */
const WIDTH = 150;
const HEIGHT = 102;

/** Each drawn on 300 by 200, and shown small: emblems are reduced to what one recognises there. */
const draw = (body: string) => `<svg viewBox="0 0 300 200" preserveAspectRatio="none">${body}</svg>`;

/**
 * Shares are relative and need no fixed sum, but there must be one for each colour. Spain's [1, 2,
 * 1] has a whole of 4, so its bands start at 0, 25 and 75 percent and take 25, 50 and 25. An empty
 * list throws, as `reduce` has no starting value.
 */
const bands = (colors: string[], shares: number[], isUpright: boolean) => {
  const whole = shares.reduce((sum, share) => sum + share);
  let done = 0;
  return colors.map((color, i) => {
    const [from, size] = [(done / whole) * 100, (shares[i] / whole) * 100];
    // Only after `from` has been read, or each band would start where it should end.
    done += shares[i];
    const place = isUpright
      ? `x="${from}%" width="${size}%" height="100%"`
      : `y="${from}%" height="${size}%" width="100%"`;
    return `<rect ${place} fill="${color}"/>`;
  });
};
const stripes = (colors: string[], shares = colors.map(() => 1)) => bands(colors, shares, false).join('');
const columns = (colors: string[], shares = colors.map(() => 1)) => bands(colors, shares, true).join('');

/**
 * The inner cross lies over the wider one and leaves a rim of 11.5 on both sides. Without `inner`
 * both have the same colour and look like one cross.
 */
const nordicCross = (field: string, cross: string, inner = cross) => `
  <rect width="300" height="200" fill="${field}"/>
  <path d="M108 0V200M0 100H300" stroke="${cross}" stroke-width="46"/>
  <path d="M108 0V200M0 100H300" stroke="${inner}" stroke-width="23"/>`;

function star(x: number, y: number, radius: number, color: string, points = 5, depth = 0.38) {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    // A quarter turn back puts the first corner at the top, as y grows downwards. Five points make
    // ten corners, 36 degrees apart, in turn far and near: Vietnam's star begins at 150.0,42.0 and
    // goes on to 163.8,84.9.
    const angle = (Math.PI * i) / points - Math.PI / 2;
    const reach = i % 2 ? radius * depth : radius;
    return `${(x + reach * Math.cos(angle)).toFixed(1)},${(y + reach * Math.sin(angle)).toFixed(1)}`;
  });
  return `<polygon points="${corners.join(' ')}" fill="${color}"/>`;
}

const unionJack = `
  <rect width="300" height="200" fill="#012169"/>
  <path d="M0 0L300 200M300 0L0 200" stroke="#fff" stroke-width="40"/>
  <path d="M0 0L300 200M300 0L0 200" stroke="#c8102e" stroke-width="14"/>
  <path d="M150 0V200M0 100H300" stroke="#fff" stroke-width="66"/>
  <path d="M150 0V200M0 100H300" stroke="#c8102e" stroke-width="40"/>`;

/**
 * A stripe is 200 / 14, about 14.3 high, so the blue field of 114 covers eight. The crescent is
 * what a smaller blue circle, 11 further right, leaves of the yellow one; the star must come after
 * both.
 */
const malaysia = `
  ${stripes(Array.from({ length: 14 }, (_, i) => (i % 2 ? '#fff' : '#cc0001')))}
  <rect width="150" height="114" fill="#010066"/>
  <circle cx="62" cy="57" r="38" fill="#fc0"/><circle cx="73" cy="57" r="33" fill="#010066"/>
  ${star(94, 57, 33, '#fc0', 14, 0.55)}`;

const spain = `
  ${stripes(['#aa151b', '#f1bf00', '#aa151b'], [1, 2, 1])}
  <path d="M74 86h38v26c0 12-8 18-19 20-11-2-19-8-19-20z" fill="#aa151b"/>
  <path d="M78 80l-4-14 10 5 9-9 9 9 10-5-4 14z" fill="#c8952c"/>
  <path d="M62 74v60M124 74v60" stroke="#ddd" stroke-width="8"/>`;

const portugal = `
  ${columns(['#046a38', '#da291c'], [2, 3])}
  <circle cx="120" cy="100" r="40" fill="#ffe900"/>
  <path d="M96 74h48v32c0 16-11 24-24 27-13-3-24-11-24-27z" fill="#da291c"/>
  <path d="M106 84h28v22c0 9-6 14-14 16-8-2-14-7-14-16z" fill="#fff"/>
  <path d="M120 88v28M111 101h18" stroke="#003399" stroke-width="7"/>`;

/** Three bars; the broken ones have a gap in the middle. */
const trigram = (x: number, y: number, turn: number, broken: boolean[]) => `
  <g transform="translate(${x} ${y}) rotate(${turn})" stroke="#000" stroke-width="9">
    ${broken.map((isBroken, i) => `<path d="M-26 ${i * 14 - 14}h52"${isBroken ? ' stroke-dasharray="23 6"' : ''}/>`).join('')}
  </g>`;
/**
 * The diagonal of 300 by 200 rises by 33.7 degrees, and 56.3 is the rest to 90, so the bars stand
 * across the diagonals. A bar is 52 long: dashes of 23, a gap of 6 and 23 again put the gap in the
 * middle.
 */
const korea = `
  <rect width="300" height="200" fill="#fff"/>
  <g transform="rotate(33.7 150 100)">
    <circle cx="150" cy="100" r="50" fill="#0047a0"/>
    <path d="M100 100a50 50 0 0 1 100 0a25 25 0 0 0-50 0a25 25 0 0 1-50 0z" fill="#cd2e3a"/>
  </g>
  ${trigram(62, 42, -56.3, [false, false, false])}${trigram(238, 158, -56.3, [true, true, true])}
  ${trigram(238, 42, 56.3, [true, false, true])}${trigram(62, 158, 56.3, [false, true, false])}`;

const slovakia = `
  ${stripes(['#fff', '#0b4ea2', '#ee1c25'])}
  <path d="M50 46h84v58c0 30-20 44-42 54-22-10-42-24-42-54z" fill="#ee1c25" stroke="#fff" stroke-width="7"/>
  <path d="M92 58v66M76 74h32M70 92h44" stroke="#fff" stroke-width="9"/>
  <path d="M58 128q10-16 20-6q14-18 28 0q10-10 20 6q-14 18-34 26q-20-8-34-26z" fill="#0b4ea2"/>`;

const czechia = `${stripes(['#fff', '#d7141a'])}<path d="M0 0L150 100L0 200z" fill="#11457e"/>`;

/**
 * The keys are the names of the written files, and their endings choose PNG or JPEG in `make.ts`.
 * Sweden hides the outer cross in the colour of the field and widens the inner one by replacing
 * the text `width="23"`, so that number must match the one in `nordicCross`.
 */
const drawings: Record<string, string> = {
  'Malay_Flagge.png': malaysia,
  'Deutschland_Flagge.png': stripes(['#000', '#d00', '#ffce00']),
  'England_Flagge.png': unionJack,
  'Spanien_Flagge.png': spain,
  'Frankreich_Flagge.png': columns(['#002654', '#fff', '#ce1126']),
  'Netherlands_Flag.png': stripes(['#ae1c28', '#fff', '#21468b']),
  'Polish_flag.png': stripes(['#fff', '#dc143c']),
  'Portugal_Flagge.png': portugal,
  'Sweden_Flagge.png': nordicCross('#006aa7', '#006aa7', '#fecc02').replaceAll('width="23"', 'width="40"'),
  'Hungarian_Flag.png': stripes(['#ce2939', '#fff', '#477050']),
  'Finish_Flagge.png': nordicCross('#fff', '#003580'),
  'ItalianFlag.png': columns(['#009246', '#fff', '#ce2b37']),
  'Korean_Flag.png': korea,
  'Norway_Flag.png': nordicCross('#ba0c2f', '#fff', '#00205b'),
  'Slovakia_Flag.png': slovakia,
  'Romania_Flag.png': columns(['#002b7f', '#fcd116', '#ce1126']),
  'Vietnam_Flag.png': `<rect width="300" height="200" fill="#da251d"/>${star(150, 104, 62, '#ff0')}`,
  'Bulgaria_Flag.png': stripes(['#fff', '#00966e', '#d62612']),
  'Czech_Flag.jpg': czechia,
};

export const flags: Picture[] = Object.entries(drawings).map(([name, body]) => ({
  file: `flag/${name}`,
  width: WIDTH,
  height: HEIGHT,
  svg: draw(body),
}));
