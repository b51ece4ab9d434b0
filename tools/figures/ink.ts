import { cut, type Field, far, join, joinBoxes, type Point, type Shape } from './shape';
import { contours, curvePath, stepPath, withoutSpecks } from './trace';

export const NAVY = '#093f68';

/** One coloured area of a drawing. */
export interface Layer {
  name: string;
  fill: string;
  shape: Shape;
  depth: number;
  /** Width of its outline as a share of the drawing's line; 0 draws none. */
  line?: number;
}

/** Where two layers flow into one another: the line between them thins out and ends before it comes within `reach`. */
export interface Seam {
  parts: [string, string];
  at: Point;
  reach: number;
}

/** A shape of the finished picture: plain path data and one flat colour. */
export interface Ink {
  fill: string;
  path: string;
}

interface Choice {
  /** Layers that are drawn; seams run into the others all the same. */
  only?: (layer: string) => boolean;
  /** Layers whose colour becomes a single shape, such as a shirt with its sleeves. */
  whole?: (layer: string) => boolean;
}

/** Inks layers from back to front: each gets a navy shape a little larger than itself, then its own colour on top. */
export function ink(layers: Layer[], seams: Seam[], line: number, curves = false, { only, whole }: Choice = {}): Ink[] {
  const step = curves ? 0.35 : Math.max(0.5, line / 4);
  const trace = (shape: Shape, margin: number, fine: boolean) => {
    const lines = withoutSpecks(contours(shape, fine ? step * 0.4 : step, margin), 4 * line * line);
    return curves ? curvePath(lines) : stepPath(lines);
  };
  // Navy clothes need no line of their own, only as much as keeps them as wide as the others.
  const widthOf = (layer: Layer) => (layer.line ?? 1) * line * (layer.fill === NAVY ? 0.5 : 1);
  const pieces = layers.flatMap((layer, i) => (whole?.(layer.name) ? [i] : []));
  const shapes = layers.flatMap((layer, i): Ink[] => {
    if (only && !only(layer.name)) return [];
    const width = widthOf(layer);
    const shape = pieces.at(-1) === i ? wholeOf(pieces) : layer.shape;
    const inside = pieces.slice(0, -1).includes(i) ? [] : [{ fill: layer.fill, path: trace(shape, 0, width === 0) }];
    if (width === 0) return inside;
    const around = { fill: NAVY, path: trace(outline(layers, i, seams, width, line), width, false) };
    return layer.fill === NAVY ? [around] : [around, ...inside];
  });
  // Neighbours of one colour become one shape.
  return shapes.reduce<Ink[]>((all, next) => {
    const last = all.at(-1);
    if (last?.fill === next.fill) last.path += next.path;
    else if (next.path) all.push({ ...next });
    return all;
  }, []);

  /** What can be seen of some layers once the last of them is drawn. */
  function wholeOf(parts: number[]): Shape {
    const last = parts[parts.length - 1];
    const seen = parts.map((i) => {
      if (i === last) return layers[i].shape;
      const later = layers.slice(i + 1, last + 1).map((layer, n) => {
        const width = widthOf(layer);
        return width === 0 ? layer.shape : outline(layers, i + 1 + n, seams, width, line);
      });
      const above = join(later);
      return cut(layers[i].shape, (x, y) => -above.distance(x, y));
    });
    return join(seen);
  }
}

function outline(layers: Layer[], i: number, seams: Seam[], width: number, line: number): Shape {
  const { name, shape } = layers[i];
  // Of two layers that share a seam, the first one draws the line around both, the second leaves its line open.
  const open: Seam[] = [];
  const shared: [Seam, Shape][] = [];
  for (const seam of seams.filter((s) => s.parts.includes(name))) {
    const other = layers.findIndex((l) => l.name !== name && seam.parts.includes(l.name));
    if (other >= 0 && other < i) open.push(seam);
    if (other > i) shared.push([seam, layers[other].shape]);
  }
  const distance: Field = (x, y) => {
    let own = width;
    for (const { at, reach } of open) own = Math.min(own, width * (far(x - at.x, y - at.y) / reach - 1) * 2.5);
    let d = shape.distance(x, y) - Math.max(own, -line);
    for (const [{ at, reach }, other] of shared)
      d = Math.min(d, Math.max(other.distance(x, y) - width, far(x - at.x, y - at.y) - reach * 1.5));
    return d;
  };
  return { distance, box: joinBoxes([shape.box, ...shared.map(([, s]) => s.box)]) };
}
