import { channelsOf } from './drawing';
import type { Phone } from './Phone';
import {
  centreOf,
  contentOf,
  type Frame,
  inPaintingOrder,
  isButton,
  isHidden,
  isScroller,
  isText,
  ownersOf,
  placeOf,
  textOf,
  type View,
  viewAt,
} from './views';

type Edges = { left: number; top: number; right: number; bottom: number };
/** `clip` is the part of the display that the view can use, `shown` the part that it does. */
type Painted = { view: View; frame: Frame; parents: View[]; clip: Edges; shown: Edges };

const isIcon = (text: string) => /^[\ue000-\uf8ff]*$/.test(text);
const opacityOf = ({ props }: View) => channelsOf(props.backgroundColor ?? 0).opacity;
const isOpaque = (view: View) => opacityOf(view) > 0.95 || /ImageView/.test(view.family.name);

const edgesOf = ({ left, top, width, height }: Frame) => ({ left, top, right: left + width, bottom: top + height });
const overlap = (one: Edges, other: Edges) => ({
  left: Math.max(one.left, other.left),
  top: Math.max(one.top, other.top),
  right: Math.min(one.right, other.right),
  bottom: Math.min(one.bottom, other.bottom),
});
const holds = ({ left, top, right, bottom }: Edges, [x, y]: readonly [number, number]) =>
  x > left && x < right && y > top && y < bottom;

const isInside = (inner: Edges, outer: Edges) =>
  inner.left > outer.left - 3 &&
  inner.top > outer.top - 3 &&
  inner.right < outer.right + 3 &&
  inner.bottom < outer.bottom + 3;

const scrollsSideways = (view: View) =>
  isScroller(view) && (contentOf(view)?.width ?? 0) > (view.family.frame?.width ?? 0) + 1;

/** All views as they are painted, the last ones on top */
function painted(views: View[], clip: Edges, parents: View[] = []): Painted[] {
  return inPaintingOrder(views).flatMap((view) => {
    const { frame } = view.family;
    if (isHidden(view) || !frame || view.props.opacity === 0) return [];
    const shown = overlap(clip, edgesOf(frame));
    const inner = view.props.overflow === 'hidden' || isScroller(view) ? shown : clip;
    return [{ view, frame, parents, clip, shown }, ...painted(view.children, inner, [...parents, view])];
  });
}

/** The screen or dialog that is in front of all others */
export function screenInFront({ roots, parts }: Phone) {
  const { width, height } = parts.display;
  const path = viewAt(roots, width / 2, height / 2)?.path ?? [];
  return path.findLast(({ family }) => /RNSScreen$|ModalHostView/.test(family.name)) ?? roots[roots.length - 1];
}

export const nameOf = (view: View): string => textOf(view).trim() || view.props.accessibilityLabel || '';

/** Tells what people can't read or press on the present screen, though it is there. */
export function reportFaults(phone: Phone) {
  phone.arrange();
  const { display, texts } = phone.parts;
  const { width, height, top } = display;
  const all = painted(phone.roots, { left: 0, top: 0, right: width, bottom: height });
  const front = screenInFront(phone);
  const listening = phone.gestures.map(({ view }) => view);
  const add = (kind: string, view: View, fault: string) =>
    phone.report(kind, `“${nameOf(view).slice(0, 50)}” ${fault} (${ownersOf(view.family)})`);

  for (const item of all) {
    const { view, clip, frame, parents } = item;
    if (view.family.name.endsWith('Switch') && !nameOf(view)) add('nameless', view, 'is a switch without a name');
    // Whoever presses beside a field or a sheet presses something without a name.
    if (!(view === front || parents.includes(front)) || !nameOf(view)) continue;
    const isVisible = holds(clip, centreOf(frame));
    if (isText(view)) {
      const cover = isVisible && coverOf(item);
      if (cover) add('covered', view, `lies below ${ownersOf(cover.family, 2)}`);
      checkRoom(item);
    }
    if (isButton(view) && isVisible && !isReached(item)) add('covered', view, 'can’t be pressed');
  }
  checkClock();

  /** What is painted later over the middle of a text */
  function coverOf(item: Painted) {
    const later = all.slice(all.indexOf(item) + 1);
    return later.find(
      ({ view, parents, shown }) =>
        isOpaque(view) && holds(shown, centreOf(item.frame)) && !canBeSwipedAway([...parents, view], item),
    )?.view;
  }

  /** As the front of a row that hides its buttons: it listens to gestures of its own. */
  function canBeSwipedAway(path: View[], { parents }: Painted) {
    return path.some((view) => !parents.includes(view) && listening.includes(view.family.tag));
  }

  function isReached(item: Painted) {
    const hit = viewAt(phone.roots, ...centreOf(item.frame));
    return !hit || canBeSwipedAway(hit.path, item) || placeOf(phone.roots, item.view) !== undefined;
  }

  function checkRoom({ view, frame, parents, shown }: Painted) {
    const word = texts.longestWord(view);
    const isFitted = view.props.adjustsFontSizeToFit || isIcon(textOf(view));
    if (!isFitted && word > frame.width + 2) {
      add('squeezed', view, `has ${Math.round(frame.width)} points for a word of ${Math.round(word)}`);
    }
    const [line, letters] = [texts.lineHeight(view.props), texts.letterHeight(view.props)];
    if (/\p{L}/u.test(textOf(view)) && line < letters - 1) {
      add('cut', view, `has lines of ${line} points for letters of ${letters.toFixed(1)}`);
    }
    // What follows only counts for what is on this page, and not scrolled away.
    if (shown.right <= shown.left || shown.bottom <= shown.top) return;
    const edges = edgesOf(frame);
    if ((edges.left < -2 || edges.right > width + 2) && !parents.some(scrollsSideways)) {
      return add('outside', view, 'leaves the display');
    }
    const box = parents.findLast((parent) => isScroller(parent) || isButton(parent) || opacityOf(parent) > 0);
    const room = box && !isScroller(box) && box.family.frame;
    if (room && !isInside(edges, edgesOf(room))) add('outside', view, 'leaves its box');
  }

  /** The system's clock has to stand out from what the app draws behind it. */
  function checkClock() {
    const isSeen = (view: View) => isOpaque(view) || opacityOf(view) > 0.2;
    const behind = all.findLast(({ view, shown }) => isSeen(view) && holds(shown, [width / 2, top / 2]))?.view;
    const { style, isHidden: isClockHidden } = phone.statusBar;
    // Something may dim the screen, or be a picture.
    if (!behind?.props.backgroundColor || !isOpaque(behind) || isClockHidden || !style.includes('-')) return;
    const { red, green, blue } = channelsOf(behind.props.backgroundColor);
    const brightness = (0.3 * red + 0.59 * green + 0.11 * blue) / 255;
    const isLight = style === 'light-content';
    if (isLight ? brightness < 0.75 : brightness > 0.25) return;
    const text = isLight ? 'A light clock on a light ground' : 'A dark clock on a dark ground';
    phone.report('clock', `${text} (${ownersOf(behind.family)})`);
  }
}
