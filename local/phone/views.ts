/** A place on the display. `x` and `y` count from the view around it, `left` and `top` from the display's corner. */
export type Frame = { x: number; y: number; width: number; height: number; left: number; top: number };

// biome-ignore lint/suspicious/noExplicitAny: each view has properties of its own
export type Props = Record<string, any>;

/** A component of the app, as React keeps it */
type Fiber = { return?: Fiber; type?: Component & { type?: Component } };
type Component = { displayName?: string; name?: string; render?: Component };

/** What all versions of a view have in common */
export type Family = {
  tag: number;
  name: string;
  fiber?: Fiber;
  frame?: Frame;
  scrolled?: { x: number; y: number };
};

/** A native view, as React Native's renderer makes it */
export type View = { family: Family; props: Props; children: View[] };
/** With the views around it, the outermost first */
export type Placed = { view: View; parents: View[] };

export const isText = ({ family }: View) => family.name === 'RCTText';
export const isField = ({ family }: View) => family.name.includes('TextInput');
export const isDialog = ({ family }: View) => family.name.includes('ModalHostView');
export const isScroller = ({ family }: View) => family.name.includes('ScrollView');
/** On iOS, the wheel for reloading comes first. */
export const contentOf = (scroller: View) => scroller.children.at(-1)?.family.frame ?? scroller.family.frame;

/** Screen readers read every text, but only some can be pressed. */
export const isButton = (view: View) =>
  isText(view) ? view.props.isPressable === true : view.props.accessible === true;

/** Whether a view and all in it isn't drawn */
export const isHidden = (view: View) =>
  view.props.display === 'none' ||
  (view.family.name.startsWith('RNSScreen') && view.props.activityState === 0) ||
  (isDialog(view) && view.props.visible === false);

/** Views in the order in which they are painted */
export const inPaintingOrder = (views: View[]) =>
  [...views].sort((one, other) => (one.props.zIndex ?? 0) - (other.props.zIndex ?? 0));

/** All views that are drawn, each before those in it */
export const allIn = (views: View[], parents: View[] = []): Placed[] =>
  views.flatMap((view) => (isHidden(view) ? [] : [{ view, parents }, ...allIn(view.children, [...parents, view])]));

/** All views that a screen reader gets to. React Native hides them from each system in another way. */
export function heardIn(views: View[], system: 'android' | 'ios'): View[] {
  const inFront = views.filter(({ props }) => system === 'ios' && props.accessibilityViewIsModal);
  const isPassedOver = ({ props }: View) =>
    system === 'ios' ? props.accessibilityElementsHidden : props.importantForAccessibility === 'no-hide-descendants';
  const heard = (inFront.length > 0 ? inFront : views).filter((view) => !isHidden(view) && !isPassedOver(view));
  return heard.flatMap((view) => [view, ...heardIn(view.children, system)]);
}

export const textOf = ({ family, props, children }: View): string =>
  family.name === 'RCTRawText' ? props.text : children.map(textOf).join('');

const OF_LIBRARIES = /^(View|Text|Context|Pressable|Animated|ForwardRef|ScrollView|Image|Touchable|Tap|Gesture)/;

/** Names of the app's components around a view, the nearest first */
export function ownersOf({ fiber: innermost }: Family, count = 4) {
  const names: string[] = [];
  for (let fiber = innermost; fiber && names.length < count; fiber = fiber.return) {
    const component = fiber.type?.type ?? fiber.type;
    const name = [component, component?.render].map((one) => one?.displayName ?? one?.name).find(Boolean);
    if (name && !OF_LIBRARIES.test(name)) names.push(name);
  }
  return names.join(' < ');
}

// Where a finger arrives

const isWithin = ({ left, top, width, height }: Frame, x: number, y: number) =>
  x >= left && x <= left + width && y >= top && y <= top + height;

type Hit = { view: View; path: View[] };

function find(view: View, x: number, y: number, around: View[]): Hit | undefined {
  const { family, props, children } = view;
  if (isHidden(view) || !family.frame || props.pointerEvents === 'none') return undefined;
  const isHit = isWithin(family.frame, x, y);
  if (!isHit && (props.overflow === 'hidden' || isScroller(view))) return undefined;
  const path = [...around, view];
  if (props.pointerEvents !== 'box-only' && !isText(view)) {
    for (const child of inPaintingOrder(children).reverse()) {
      const found = find(child, x, y, path);
      if (found) return found;
    }
  }
  return isHit && props.pointerEvents !== 'box-none' ? { view, path } : undefined;
}

/** The view that gets a touch, and the ones around it */
export function viewAt(roots: View[], x: number, y: number) {
  const dialogs = allIn(roots).flatMap(({ view }) => (isDialog(view) ? [view] : []));
  for (const top of [...roots, ...dialogs].reverse()) {
    const found = find(top, x, y, []);
    if (found) return found;
  }
  return undefined;
}

const holds = (view: View, family: Family): boolean =>
  view.family === family || view.children.some((child) => holds(child, family));
export const centreOf = ({ left, top, width, height }: Frame) => [left + width / 2, top + height / 2] as const;

/** Where a finger reaches the middle of a view, or one around or in it; nothing where another one lies above. */
export function placeOf(roots: View[], { family }: View) {
  if (!family.frame) return undefined;
  const [x, y] = centreOf(family.frame);
  const hit = viewAt(roots, x, y);
  const isReached = hit && (hit.path.some((view) => view.family === family) || holds(hit.view, family));
  return isReached ? { x, y, view: hit.view } : undefined;
}
