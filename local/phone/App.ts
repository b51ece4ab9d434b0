import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import vm from 'node:vm';
import { version as nitroVersion } from 'react-native-nitro-modules/package.json';
import config from '../../app.config';
import firebase from '../../firebase.json';
import type { Bundle } from './Bundle';
import type { Fonts } from './fonts';
import { createHost } from './host';
import type { Display, Layout } from './layout';
import type { Pictures } from './pictures';
import { refusedProps } from './refusedProps';
import type { Texts } from './texts';
import { allIn, type Family, ownersOf, type Props, type View } from './views';

const TURN_MS = 50;
/** A little longer than React waits before it puts a screen in the place of its placeholder */
const QUIET_TURNS = 350 / TURN_MS;

export type System = 'android' | 'ios';
type Parts = {
  system: System;
  display: Display;
  locale: string;
  bundle: Bundle;
  layout: Layout;
  fonts: Fonts;
  texts: Texts;
  pictures: Pictures;
  /** Whose phone it is */
  account: { mail: string; password: string };
  /** Ends what was started for it. */
  close: () => Promise<void>;
};

/** What went wrong on a screen. A note tells what the app has asked the system for. */
type Report = { route: string; kind: string; text: string };

/** What the native side in `system/` shows of itself */
type Native = {
  emit(event: string, ...details: unknown[]): void;
  renderer: { roots: Map<number, View[]>; fire(view: View, type: string, event: string): void };
  statusBar: { style: string; isHidden: boolean };
  gestures: Map<number, { name: string; tag: number; view: number; config: Props }>;
  /** Positions go to this task of the app. */
  tracking: { task?: string };
};

/** The app's own code, running with React Native's renderer in a realm of its own */
export class App {
  readonly reports: Report[] = [];
  /** The button that is pressed where the system asks something. Without it, that is the one that cancels. */
  answer?: string;
  protected native?: Native;
  private realm = vm.createContext({});
  /** Priority of the event that the app is being told */
  private priority = 16;
  private isArranged = true;
  private host = createHost((text) => this.report('note', text));

  constructor(readonly parts: Parts) {}

  start() {
    const { system, bundle, fonts, display, locale } = this.parts;
    Object.assign(this.host, {
      os: system,
      display,
      locale,
      config,
      firebaseSettings: JSON.stringify(firebase['react-native']),
      nitroVersion,
      colorScheme: 'light',
      bundleFolder: bundle.folder,
      loadFont: (name: string, address: string) => fonts.load(name, address),
      log: (text: string, level: number) => level >= 2 && this.reportOnce(level === 2 ? 'warning' : 'error', text),
      fail: this.fail,
      answer: this.answerQuestion,
      eventPriority: () => this.priority,
      viewWithTag: (tag: number) => this.views().find(({ view }) => view.family.tag === tag)?.view,
      onProps: this.checkProps,
      onCommit: () => {
        this.isArranged = false;
      },
    });
    process.on('unhandledRejection', this.fail);
    const calls = this.install('globals');
    const renderer = this.install('renderer', calls);
    const modules = this.install('nativeModules', calls, renderer);
    this.native = { emit: calls.emit, renderer, ...modules, ...this.install('expoModules', calls) };
    vm.runInContext(bundle.code, this.realm, { filename: 'main.js' });
    // Its own list of warnings would lie over the app.
    this.module('node_modules/react-native/Libraries/LogBox/LogBox.js').default.ignoreAllLogs(true);
    calls.call('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {}, fabric: true });
  }

  private install(name: string, ...needed: unknown[]) {
    const filename = join(__dirname, 'system', `${name}.js`);
    return vm.runInContext(readFileSync(filename, 'utf8'), this.realm, { filename })(this.host, ...needed);
  }

  stop() {
    process.off('unhandledRejection', this.fail);
    this.host.closeSockets();
    return this.parts.close();
  }

  /** One of the app's modules, by its path in the repository */
  module(path: string) {
    return this.realm.__r(this.parts.bundle.idOf(path));
  }

  /** The same value, made of the app's own objects */
  make(value: unknown) {
    return vm.runInContext('JSON.parse', this.realm)(JSON.stringify(value));
  }

  get navigation() {
    return this.module('app/navigation/NavigationService.ts').NavigationService;
  }
  /** React Native may speak before the first one is there. */
  get route(): string {
    return (this.native && this.navigation.getActiveRouteName()) ?? 'Start';
  }
  get roots() {
    return [...(this.native?.renderer.roots.values() ?? [])].flat();
  }
  views() {
    return allIn(this.roots);
  }

  report(kind: string, text: string) {
    this.reports.push({ route: this.route, kind, text });
  }
  /** What React Native says is told once, wherever it comes up first. */
  private reportOnce(kind: string, message: string) {
    // It begins with what is wrong, and goes on with advice.
    const text = message.replace(/\s+/g, ' ').slice(0, 300);
    if (!this.reports.some((old) => old.text === text)) this.report(kind, text);
  }
  get faults() {
    const faults = this.reports.filter(({ kind }) => kind !== 'note');
    return faults.map(({ route, kind, text }) => `${route}  ${kind}: ${text}`);
  }

  private fail = (error?: Partial<Error>) => {
    // Those were logged already.
    if (error?.name === 'console.error' || error?.message?.startsWith('console.error')) return;
    this.report('crash', this.parts.bundle.explain(error?.stack ?? `${error}`));
  };

  private answerQuestion = (question: string, buttons: Record<string, string>) => {
    this.report('note', `asks “${question}”`);
    const given = Object.entries(buttons).filter(([, text]) => text != null);
    return (given.find(([, text]) => text === this.answer) ?? given[0])?.[0] ?? 0;
  };

  private checkProps = (family: Family, props: Props | null) => {
    for (const refused of refusedProps(family.name, props ?? {}))
      this.reportOnce('refused', `${refused} (${ownersOf(family)})`);
  };

  /** What the native side tells a view. Presses and keys come before all else. */
  fire(view: View, event: string, details: object = {}, isInput = false) {
    this.priority = isInput ? 1 : 16;
    this.native?.renderer.fire(view, event, JSON.stringify({ target: view.family.tag, ...details }));
    this.priority = 16;
  }

  /** Gives every view its place, and tells those that want to know theirs. */
  arrange(hasMoved = false) {
    if (this.isArranged && !hasMoved) return;
    this.isArranged = true;
    for (const { view, event, details } of this.parts.layout.arrange(this.roots)) this.fire(view, event, details);
  }

  /** Waits until the screen has stopped changing. On a busy computer, time also passes while nothing can change. */
  async settle(atMost = 8000) {
    for (let turn = 0, quiet = 0; quiet < QUIET_TURNS && turn < atMost / TURN_MS; turn++) {
      await pause(TURN_MS);
      quiet = this.isArranged && !this.host.isLoading() ? quiet + 1 : 0;
      this.arrange();
    }
  }
}
