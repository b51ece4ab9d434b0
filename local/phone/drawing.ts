import type { Props, View } from './views';

/** Colours come as one number: opacity, red, green, blue. */
export function channelsOf(color: number) {
  const [blue, green, red, opacity] = [0, 8, 16, 24].map((bits) => (color >>> bits) & 255);
  return { red, green, blue, opacity: opacity / 255 };
}

export function cssColor(color: unknown) {
  if (typeof color !== 'number') return undefined;
  const { red, green, blue, opacity } = channelsOf(color);
  return `rgba(${red},${green},${blue},${opacity.toFixed(3)})`;
}

const SHAPES: Record<string, [element: string, properties: string[]]> = {
  RNSVGPath: ['path', ['d']],
  RNSVGCircle: ['circle', ['cx', 'cy', 'r']],
  RNSVGEllipse: ['ellipse', ['cx', 'cy', 'rx', 'ry']],
  RNSVGRect: ['rect', ['x', 'y', 'width', 'height', 'rx', 'ry']],
  RNSVGLine: ['line', ['x1', 'y1', 'x2', 'y2']],
  RNSVGGroup: ['g', []],
};

// biome-ignore lint/suspicious/noExplicitAny: a colour, alone or wrapped, or the name of a gradient
const colorOf = (brush: any) =>
  brush?.brushRef ? `url(#${brush.brushRef})` : (cssColor(brush?.payload ?? brush) ?? 'none');

/** Its stops come as one list, each colour after its place. */
function gradientOf({ name, gradient, x1, y1, x2, y2 }: Props) {
  const stops = gradient.map((place: number, i: number) =>
    i % 2 ? '' : `<stop offset="${place}" stop-color="${cssColor(gradient[i + 1])}"/>`,
  );
  const line = `x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"`;
  return `<linearGradient id="${name}" ${line}>${stops.join('')}</linearGradient>`;
}

function shapeOf({ family, props, children }: View): string {
  if (family.name === 'RNSVGLinearGradient') return gradientOf(props);
  const inner = children.map(shapeOf).join('');
  if (!SHAPES[family.name]) return inner;
  const [element, names] = SHAPES[family.name];
  const { fill, stroke, strokeWidth, strokeDasharray, strokeLinecap, opacity, matrix, propList = [] } = props;
  // Only what is named in the list was set: the rest comes from the group around it.
  const attributes = Object.entries({
    ...Object.fromEntries(names.map((name) => [name, props[name]])),
    fill: propList.includes('fill') ? colorOf(fill) : undefined,
    stroke: propList.includes('stroke') ? colorOf(stroke) : undefined,
    'stroke-width': propList.includes('strokeWidth') ? strokeWidth : undefined,
    'stroke-dasharray': strokeDasharray?.join(' '),
    'stroke-linecap': ['butt', 'round', 'square'][strokeLinecap],
    transform: matrix && `matrix(${matrix})`,
    opacity,
  }).filter(([, value]) => value != null);
  return `<${element} ${attributes.map(([name, value]) => `${name}="${value}"`).join(' ')}>${inner}</${element}>`;
}

/** A vector drawing, as the app gives it to the phone: back into what browsers read */
export function drawingOf({ props, children }: View) {
  const { minX = 0, minY = 0, vbWidth, vbHeight, align = 'xMidYMid', meetOrSlice } = props;
  const viewBox = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : '';
  const fit = `preserveAspectRatio="${align} ${meetOrSlice === 1 ? 'slice' : 'meet'}"`;
  return `<svg width="100%" height="100%" ${viewBox} ${fit}>${children.map(shapeOf).join('')}</svg>`;
}
