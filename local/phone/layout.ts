/*
 * Turns the tree of views into a tree of Yoga nodes, lets Yoga calculate it, and reads the results
 * back into the views. `arrange` leads through these steps: `build` makes and styles the nodes,
 * `read` turns places relative to the parent into places on the display. Nodes live for one pass
 * only. What lasts is `family.frame`, and comparing it with the new result decides which views are
 * told about a change.
 */
import type { Node, Yoga } from 'yoga-layout/load';
import type { Texts } from './texts';
import { isDialog, isField, isText, type Props, type View } from './views';

export type Display = { width: number; height: number; top: number; bottom: number; fontScale: number };
type NativeEvent = { view: View; event: string; details: object };

/**
 * The empty name stands for all edges at once: `margin`, `padding`, `borderWidth` and `inset`.
 */
const EDGES = ['', 'Left', 'Right', 'Top', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical'];
const NUMBERS = ['flex', 'flexGrow', 'flexShrink', 'aspectRatio'];
const LENGTHS = ['flexBasis', 'width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight'];
/** Properties with a choice of words, and what the engine calls these */
const CHOICES = {
  flexDirection: 'FLEX_DIRECTION',
  justifyContent: 'JUSTIFY',
  alignItems: 'ALIGN',
  alignSelf: 'ALIGN',
  alignContent: 'ALIGN',
  flexWrap: 'WRAP',
  position: 'POSITION_TYPE',
  display: 'DISPLAY',
  overflow: 'OVERFLOW',
};
/** Sizes of the system's own views */
const NATIVE_SIZES = [
  { names: /ActivityIndicator|ProgressBar/, width: 20, height: 20 },
  { names: /Switch/, width: 51, height: 31 },
  { names: /Slider/, width: 100, height: 40 },
];

const capitalized = (name: string) => name[0].toUpperCase() + name.slice(1);
/**
 * Takes 12 and '50%', but not 'auto', '12px' or a missing value. Those never reach the engine as a
 * length, so its default holds.
 */
export const isLength = (value: unknown) =>
  Number.isFinite(value) || (typeof value === 'string' && /^-?[\d.]+%$/.test(value));

/**
 * Adds up the steps in one direction and passes over scaling or turning: translateY of 10 and then
 * -4 gives 6.
 */
const movementOf = ({ transform }: Props, direction: string): number =>
  Array.isArray(transform) ? transform.reduce((sum, step) => sum + (step[direction] || 0), 0) : 0;

type Built = { view: View; node: Node; inner: Built[] };

/** Gives every view its place, with the engine that phones use. */
export class Layout {
  private config;

  constructor(
    private yoga: Yoga,
    private display: Display,
    private texts: Texts,
  ) {
    this.config = yoga.Config.create();
    // Results are rounded to thirds of a point, so 10.4 becomes 10.33.
    this.config.setPointScaleFactor(3);
    // React Native asks for the engine's old faults: percentages don't count the padding, for one.
    this.config.setErrata(yoga.ERRATA_ALL);
  }

  /** Stores each view's `frame`, and returns the events that follow from it. */
  arrange(roots: View[]) {
    const { width, height } = this.display;
    const root = this.yoga.Node.create(this.config);
    const built = roots.map((view) => this.build(view));
    for (const [i, { node }] of built.entries()) root.insertChild(node, i);
    root.calculateLayout(width, height, this.yoga.DIRECTION_LTR);
    const events = built.flatMap((one) => this.read(one, 0, 0));
    // Frees the children's nodes as well, so this has to come after `read`. The nodes lie in the
    // engine's own memory, where no garbage collector finds them.
    root.freeRecursive();
    return events;
  }

  private build(view: View): Built {
    const { family, props } = view;
    const node = this.yoga.Node.create(this.config);
    const { width, height } = this.display;
    // A dialog fills the display whatever its own style says, and takes no room from its
    // neighbours.
    this.style(node, isDialog(view) ? { ...props, position: 'absolute', left: 0, top: 0, width, height } : props);
    const measure = this.measureOf(view);
    if (measure) {
      node.setMeasureFunc((width, mode) => {
        // Mode 0 means that the engine sets no limit. The width it passes then has no meaning, so
        // the text is measured as if on one endless line.
        const wanted = measure(mode ? width : Infinity);
        // Where the engine has already settled the width, it is kept: a text that needs 80 points
        // in a box of exactly 200 reports 200, with the height measured for 200.
        return mode === this.yoga.MEASURE_MODE_EXACTLY ? { ...wanted, width } : wanted;
      });
    }
    // Yoga allows no children in a node that measures itself. Views inside a text or a drawing
    // therefore get no node, and `read` stores no frame for them.
    const inner = measure || family.name.startsWith('RNSVG') ? [] : view.children.map((child) => this.build(child));
    for (const [i, child] of inner.entries()) node.insertChild(child.node, i);
    return { view, node, inner };
  }

  private style(node: Node, props: Props) {
    const setters = node as unknown as Record<string, (...values: unknown[]) => void>;
    const set = (name: string, ...values: unknown[]) => setters[`set${capitalized(name)}`].apply(node, values);
    const constants = this.yoga as unknown as Record<string, number>;
    for (const [name, kind] of Object.entries(CHOICES)) {
      // 'space-between' becomes `JUSTIFY_SPACE_BETWEEN`, and 'nowrap' becomes `WRAP_NO_WRAP`. A
      // missing or unknown word finds no constant and leaves the default.
      const word = props[name]?.toUpperCase().replace('-', '_').replace('NOWRAP', 'NO_WRAP');
      const choice = constants[`${kind}_${word}`];
      // `setPosition` is the setter for distances from the edges, which the loop over `EDGES`
      // uses.
      if (choice !== undefined) set(name === 'position' ? 'positionType' : name, choice);
    }
    for (const name of NUMBERS) if (props[name] != null) set(name, Number(props[name]));
    for (const name of LENGTHS) if (isLength(props[name])) set(name, props[name]);
    for (const name of EDGES) {
      // The order of the edges doesn't matter: in Yoga a single side wins over `Horizontal` or
      // `Vertical`, and these win over `ALL`.
      const edge = constants[`EDGE_${name.toUpperCase() || 'ALL'}`];
      const margin = props[`margin${name}`];
      // `isLength` turns 'auto' away, so it needs a call of its own.
      if (margin === 'auto') set('margin', edge, margin);
      const lengths = {
        margin,
        padding: props[`padding${name}`],
        border: props[`border${name}Width`],
        position: props[name.toLowerCase() || 'inset'],
      };
      for (const [kind, length] of Object.entries(lengths)) if (isLength(length)) set(kind, edge, length);
    }
    const gaps = { ALL: props.gap, ROW: props.rowGap, COLUMN: props.columnGap };
    for (const [gutter, gap] of Object.entries(gaps)) if (isLength(gap)) set('gap', constants[`GUTTER_${gutter}`], gap);
  }

  /** Views that know themselves how large they want to be */
  private measureOf(view: View) {
    if (isText(view)) return (limit: number) => this.texts.measure(view, limit);
    // Only a wish: a width or height in the field's style still wins.
    if (isField(view)) return () => ({ width: 120, height: this.texts.lineHeight(view.props) });
    const size = NATIVE_SIZES.find(({ names }) => names.test(view.family.name));
    return size && (() => ({ width: size.width, height: size.height }));
  }

  /** `left` and `top` are the corner of the view around it. */
  private read({ view, node, inner }: Built, left: number, top: number): NativeEvent[] {
    const { family, props } = view;
    // Has to be kept before the new frame replaces it, for both events below depend on it.
    const old = family.frame;
    const { left: x, top: y, width, height } = node.getComputedLayout();
    const [moveX, moveY] = ['translateX', 'translateY'].map((direction) => movementOf(props, direction));
    // Movements are added after the layout, so they shift a view and all within it, but never its
    // neighbours. With the parent at 20, an `x` of 8 and a `translateX` of 5, `left` is 33.
    const corner = isDialog(view) ? { left: 0, top: 0 } : { left: left + x + moveX, top: top + y + moveY };
    // `x` and `y` stay relative to the parent, while `left` and `top` count from the corner of the
    // display.
    family.frame = { x, y, width, height, ...corner };

    const layout = { x, y, width, height };
    // Compares only the place within the parent and the size. Scrolling or a moved parent thus
    // causes no `topLayout`, nor do differences up to 0.1.
    const hasChanged = !old || Object.entries(layout).some(([side, value]) => Math.abs(value - old[side as 'x']) > 0.1);
    const events: NativeEvent[] = [];
    if (props.onLayout && hasChanged) events.push({ view, event: 'topLayout', details: { layout } });
    // Told once, when the view gets its first frame.
    if (family.name.includes('SafeAreaProvider') && !old) events.push(this.tellInsets(view));
    const { x: scrolledX, y: scrolledY } = family.scrolled ?? { x: 0, y: 0 };
    // Children move against the scrolling: in a view at 100 that is scrolled by 40, a child with a
    // `y` of 50 stands at 110. A view's own events come before those of its children.
    return [...events, ...inner.flatMap((child) => this.read(child, corner.left - scrolledX, corner.top - scrolledY))];
  }

  private tellInsets(view: View) {
    const { width, height, top, bottom } = this.display;
    const details = { insets: { top, bottom, left: 0, right: 0 }, frame: { x: 0, y: 0, width, height } };
    return { view, event: 'topInsetsChange', details };
  }
}
