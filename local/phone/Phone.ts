import { App } from './App';
import {
  contentOf,
  heardIn,
  isButton,
  isDialog,
  isField,
  isScroller,
  isText,
  type Placed,
  placeOf,
  textOf,
  type View,
} from './views';

/** How far a text is from the button that it belongs to */
function levelsToButton({ view, parents }: Placed) {
  const levels = [view, ...parents.toReversed()].findIndex(isButton);
  return levels < 0 ? Number.MAX_VALUE : levels;
}

const NAMES = ['accessibilityLabel', 'placeholder'];

/** The app as somebody holds it who looks, presses, types and swipes */
export class Phone extends App {
  /** Every text that is on the display */
  get texts() {
    this.arrange();
    const texts = this.views().filter(({ view }) => isText(view) && placeOf(this.roots, view));
    return texts.map(({ view }) => textOf(view));
  }

  /** A text of the app in the language that it has now, by its key */
  say(key: string): string {
    return this.module('app/core/translation.ts').translate(key);
  }

  get statusBar() {
    return this.native?.statusBar ?? { style: 'default', isHidden: false };
  }

  async signIn({ mail, password } = this.parts.account) {
    await this.open('Login');
    await this.type(this.say('EMAIL_ADDRESS'), mail);
    await this.tap(this.say('NEXT'));
    await this.type(this.say('PASSWORT'), password);
    await this.tap(this.say('LOGIN'));
    await this.waitFor(() => this.route === 'Teams', 'team home');
    await this.settle();
    // Some are asked whether they like the app.
    await this.closeDialogs();
  }

  /** Opens a route as the app itself does. */
  async open(route: string, parameters?: object) {
    this.navigation.navigate(route, this.make(parameters ?? null) ?? undefined);
    await this.settle();
  }

  /** Finds what is called so, be it a text, a label for screen readers or a placeholder. */
  find(name: string | RegExp) {
    const isMeant = (text: unknown) =>
      typeof text === 'string' && (name instanceof RegExp ? name.test(text) : text === name);
    this.arrange();
    return this.views().filter(
      ({ view }) => (isText(view) && isMeant(textOf(view))) || NAMES.some((label) => isMeant(view.props[label])),
    );
  }

  /** Looks again and again, as a person would, until there is something. */
  async waitFor<Found>(look: () => Found, name: string | RegExp) {
    for (let tries = 0; tries < 30; tries++) {
      const found = look();
      if (found) return found;
      await this.settle(1000);
    }
    const told = [`There is no “${name}” on ${this.route}, only: ${this.texts.join(' | ')}`, ...this.faults];
    throw new Error(told.join('\n'));
  }

  /** Scrolls to a button, and presses it. */
  async tap(name: string | RegExp) {
    this.touch(await this.waitFor(() => this.reach(name), name));
    await this.settle();
  }

  private reach(name: string | RegExp) {
    // A page may be called as its button is.
    const found = this.find(name).sort((one, other) => levelsToButton(one) - levelsToButton(other));
    return found.map(({ view }) => placeOf(this.roots, view)).find(Boolean) ?? this.bringUp(found);
  }

  private bringUp(found: Placed[]) {
    for (const { view, parents } of found) {
      const scroller = parents.findLast(isScroller);
      const [inner, outer] = [view.family.frame, scroller?.family.frame];
      if (!scroller || !inner || !outer) continue;
      const { x, y } = scroller.family.scrolled ?? { x: 0, y: 0 };
      this.scroll(scroller, x + inner.left - outer.left - 20, y + inner.top - outer.top - outer.height / 2);
      const place = placeOf(this.roots, view);
      if (place) return place;
    }
    return undefined;
  }

  scroll(scroller: View, x: number, y: number) {
    const { frame } = scroller.family;
    const content = contentOf(scroller);
    if (!frame || !content) return;
    const limit = (value: number, most: number) => Math.max(0, Math.min(value, most));
    const contentOffset = { x: limit(x, content.width - frame.width), y: limit(y, content.height - frame.height) };
    scroller.family.scrolled = contentOffset;
    const details = {
      contentOffset,
      contentSize: { width: content.width, height: content.height },
      layoutMeasurement: { width: frame.width, height: frame.height },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      zoomScale: 1,
    };
    for (const event of ['topScrollBeginDrag', 'topScroll', 'topScrollEndDrag']) this.fire(scroller, event, details);
    this.arrange(true);
  }

  touch({ x, y, view }: { x: number; y: number; view: View }) {
    const { left, top } = view.family.frame ?? { left: 0, top: 0 };
    const place = { pageX: x, pageY: y, locationX: x - left, locationY: y - top };
    const down = { identifier: 0, target: view.family.tag, ...place, timestamp: performance.now() };
    const up = { ...down, timestamp: down.timestamp + 80 };
    this.fire(view, 'topTouchStart', { ...down, touches: [down], changedTouches: [down], targetTouches: [down] }, true);
    this.fire(view, 'topTouchEnd', { ...up, touches: [], changedTouches: [up], targetTouches: [] }, true);
  }

  /** Every text that a screen reader gets to */
  get heard() {
    return heardIn(this.roots, this.parts.system).filter(isText).map(textOf);
  }

  /** What a screen reader has been asked to say */
  get said() {
    return this.reports.flatMap(({ text }) => /^says “(.*)”$/.exec(text)?.[1] ?? []);
  }

  /** What a screen reader offers for what is called so, and for what stands on it */
  async offers(name: string | RegExp) {
    const found = await this.waitFor(() => this.find(name).at(-1), name);
    const view = [...found.parents, found.view].findLast(({ props }) => props.accessibilityActions);
    const labels: string[] = view?.props.accessibilityActions.map(({ label }: { label: string }) => label) ?? [];
    const choose = async (label: string) => {
      if (view) this.fire(view, 'topAccessibilityAction', { actionName: label }, true);
      await this.settle();
    };
    return { labels, choose };
  }

  /** A double tap of whoever uses a screen reader, as soon as that calls the button enabled */
  async activate(name: string | RegExp) {
    const look = () => {
      const found = this.find(name).at(-1);
      const button = found && ([...found.parents, found.view].findLast(isButton) ?? found.view);
      return button?.props.accessibilityState?.disabled ? undefined : button;
    };
    const button = await this.waitFor(look, name);
    if (this.parts.system === 'android') this.fire(button, 'topClick', {}, true);
    else if (button.props.onAccessibilityTap) this.fire(button, 'topAccessibilityTap', {}, true);
    else await this.tap(name);
    await this.settle();
  }

  async type(name: string | RegExp, text: string) {
    const { view } = await this.waitFor(() => this.find(name).find((found) => isField(found.view)), name);
    const eventCount = 1 + (view.props.mostRecentEventCount ?? 0);
    this.fire(view, 'topFocus', {}, true);
    this.fire(view, 'topChange', { text, eventCount }, true);
    await this.settle(500);
    this.fire(view, 'topEndEditing', { text }, true);
    this.fire(view, 'topBlur', {}, true);
    await this.settle(500);
  }

  /** Tells the app that a keyboard covers the display from `screenY` down. There is nothing to see of it. */
  async openKeyboard(screenY: number) {
    const event = this.make({ duration: 0, easing: 'keyboard', endCoordinates: { screenX: 0, screenY } });
    for (const name of ['keyboardWillShow', 'keyboardDidShow']) this.native?.emit(name, event);
    await this.settle();
  }

  /** Whoever carries the phone has come here. */
  async walkTo(latitude: number, longitude: number) {
    const taskName = this.native?.tracking.task;
    if (!taskName) throw new Error('The app doesn’t follow the way.');
    const coords = { latitude, longitude, altitude: 30, accuracy: 5, altitudeAccuracy: 3, heading: 0, speed: 3 };
    const data = { locations: [{ timestamp: Date.now(), coords }] };
    const executionInfo = { taskName, eventId: `${Date.now()}`, appState: 'active' };
    this.native?.emit('TaskManager.executeTask', this.make({ data, error: null, executionInfo }));
    await this.settle(1000);
  }

  private get dialog() {
    return this.views().findLast(({ view }) => isDialog(view))?.view;
  }

  /** Android's back key. An iPhone has none: there, people swipe. */
  async back() {
    if (this.dialog) this.fire(this.dialog, 'topRequestClose', {}, true);
    else this.native?.emit('hardwareBackPress');
    await this.settle();
  }

  takePicture(path: string) {
    this.arrange();
    return this.parts.pictures.take(this.roots, path);
  }

  async closeDialogs() {
    for (let tries = 0; this.dialog && tries < 5; tries++) await this.back();
  }

  /** What listens to a finger that moves, the innermost last */
  get gestures() {
    const views = this.views().map(({ view }) => view.family.tag);
    const waiting = [...(this.native?.gestures.values() ?? [])].filter(({ view }) => views.includes(view));
    return waiting.sort((one, other) => views.indexOf(one.view) - views.indexOf(other.view));
  }

  /** Moves a finger over the display. Returns whether anything waited for it. */
  async swipe(x: number, y: number) {
    const { width } = this.parts.display;
    const gesture = this.gestures.findLast(
      ({ name, config: { enabled, hitSlop } }) =>
        name === 'PanGestureHandler' && enabled !== false && hitSlop?.right !== -width,
    );
    if (!gesture) return false;
    const [BEGAN, ACTIVE, END] = [2, 4, 5];
    const tell = (event: string, state: number, oldState: number, part: number) => {
      const movement = { translationX: x * part, translationY: y * part, velocityX: x * 3, velocityY: y * 3 };
      const finger = { handlerTag: gesture.tag, target: gesture.view, numberOfPointers: 1 };
      this.native?.emit(`onGestureHandler${event}`, { ...finger, ...movement, state, oldState });
    };
    tell('StateChange', BEGAN, 0, 0);
    tell('StateChange', ACTIVE, BEGAN, 0.1);
    tell('Event', ACTIVE, ACTIVE, 0.6);
    tell('StateChange', END, ACTIVE, 1);
    await this.settle();
    return true;
  }
}
