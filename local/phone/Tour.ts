import { mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { templates } from '../../cloud/hosting/templates';
import { WorkoutTypes } from '../../common/workoutTypes';
import type { System } from './App';
import { nameOf, reportFaults, screenInFront } from './faults';
import type { Phone } from './Phone';
import { type Options, startPhone } from './startPhone';
import { allIn, isButton, isScroller } from './views';

const NOW = Date.now();

/** Signs out. */
const WAY_OUT = 'Onboarding';
/** Leads on to the team home. */
const DETOUR = 'TeamsOverview';
/** Buttons that leave the next screens less to show. Before their names stands an icon. */
const NOT_PRESSED = ['DELETE', 'WORKOUT_EXCLUDE'];
/** There, the first button would change the language of all that follows. */
const ONLY_LOOKED_AT = ['Settings'];
/** Before somebody has signed in */
const AT_THE_START = {
  Onboarding: {},
  Login: {},
  RegistrationByEmail: { mail: 'new@pulsaro.example' },
};
/** The challenge that has most to show, in both of its languages: a quiz, a survey, galleries, a training tab */
const CHALLENGE = /^Winter( Miles|kilometer)$/;
/** On it, a dialog leads on. Elsewhere, pressing all buttons of a dialog would delete too much. */
const WITH_DIALOG = 'TeamsChat';
const [{ workout }] = templates();
const teamData = { Id: 'early-birds', name: 'Early Birds' };
const run = {
  name: 'FREE_RUN',
  type: WorkoutTypes.RUNNING,
  points: 50,
  reps: 0,
  km: 5,
  time: 1_800_000,
  createdAt: NOW,
};
const post = {
  Id: 'post',
  name: 'MESSAGE',
  message: 'Who comes along?',
  senderName: 'Ben',
  userId: 'ben',
  timestamp: NOW,
};
/** What follows when something was done, or is only offered to others */
const AFTERWARDS = {
  Share: { returnObject: { details: {}, newWorkout: run, workoutId: 'run' } },
  StartBodyweightTrainingCompetition: { workout },
  ShareOwnWorkout: { workout, userId: 'anna' },
  Urls: {
    title: 'Good to know',
    description: 'More about training',
    urls: [{ i18nName: { default: 'Tips' }, i18nUrl: { default: 'https://pulsaro.example' } }],
  },
  NewPost: { teamData },
  NewComment: { teamData, messageData: post },
  RegistrationProfile: { loginProvider: 'Mail' },
  TeamsJoin: {},
  CreateTeam: {},
  CompetitionSignUpTeam: { competitionId: 'winter-miles' },
  ShareCompetition: { shortIdentifier: 'WINTER' },
  TeamJoined: { teamname: 'Early Birds' },
  ChallengeJoined: { teamname: 'Early Birds', challenge: 'Winter Miles' },
  ChallengeBonusPopup: {
    bonus: { title: { default: 'Bonus' }, description: { default: 'You have earned 100 points.' } },
  },
  ResultViewLimitTraining: { limitType: 'DAY' },
  LoginModal: { reauthenticate: true },
  MailVerification: {},
};

/** Opens every screen that can be reached by pressing what others show. */
class Tour {
  /** Where nobody has been yet */
  readonly missing;
  private all;
  private visited = new Set<string>();
  /** Parameters of each route, as the app's own screens have given them */
  private known = new Map<string, object | undefined>();
  private open;

  /** Takes the pictures into `folder`. It ends early when those that are `wanted` have all been seen. */
  constructor(
    private phone: Phone,
    private folder: string,
    wanted: string[] = [],
  ) {
    this.open = phone.navigation.navigate;
    const { tree, TABS } = phone.module('app/navigation/tree.ts');
    this.all = Object.values<string[]>(tree).flat();
    this.missing = new Set(wanted.length ? wanted : this.all.filter((route) => route !== DETOUR));
    for (const tab of TABS) this.known.set(tree[tab][0], undefined);
  }

  async make() {
    await this.showAll(AT_THE_START);
    await this.phone.signIn();
    await this.phone.open('ChangeCompetition');
    await this.phone.tap(CHALLENGE);
    this.holdNavigation();
    // First what the challenge shows: other screens choose another one.
    await this.explore('CompetitionsTab');
    // Routes that are found on the way are added to the same map, so they follow.
    for (const route of this.known.keys()) await this.explore(route);
    await this.showAll(AFTERWARDS);
  }

  /** Learns what a screen would open, without leaving it. Some do that long after they were pressed. */
  private holdNavigation() {
    this.phone.navigation.navigate = (route: string, parameters?: object) => {
      // Buttons are pressed from below, and the newest entry of a list, which has most to show, stands above.
      if (this.all.includes(route) && !this.visited.has(route) && route !== WAY_OUT) this.known.set(route, parameters);
    };
  }

  private async showAll(parametersOf: Record<string, object>) {
    for (const [route, parameters] of Object.entries(parametersOf)) {
      if (this.missing.has(route)) await this.show(route, this.phone.make(parameters));
    }
  }

  private async explore(route: string) {
    if (this.missing.size === 0 || this.visited.has(route)) return;
    this.visited.add(route);
    await this.show(route, this.known.get(route));
    if (this.missing.size > 0 && !ONLY_LOOKED_AT.includes(route)) await this.pressEverything(route);
  }

  private async show(route: string, parameters?: object) {
    await this.go(route, parameters);
    if (this.phone.route !== route) this.phone.report('error', `${route} leads here.`);
    await this.look(route);
  }

  private async go(route: string, parameters = this.known.get(route)) {
    // What was pressed before may still lead elsewhere.
    for (let tries = 0; tries < 4 && this.phone.route !== route; tries++) {
      this.open(route, parameters);
      await this.phone.settle();
    }
  }

  private async look(route: string) {
    if (!this.missing.delete(route)) return;
    reportFaults(this.phone);
    await this.phone.takePicture(join(this.folder, `${route}.png`));
  }

  private async pressEverything(route: string) {
    await this.scrollThrough();
    await this.pressButtons(route);
    if (route === WITH_DIALOG) await this.pressButtons(route);
    await this.phone.closeDialogs();
  }

  private async pressButtons(route: string) {
    const notPressed = NOT_PRESSED.map((key) => this.phone.say(key));
    const buttons = allIn([screenInFront(this.phone)]).filter(
      ({ view }) => isButton(view) && !notPressed.includes(nameOf(view).replace(/^[\ue000-\uf8ff]/, '')),
    );
    // From below, for the first one often closes the screen.
    for (const { view } of buttons.reverse()) {
      const { left, top } = view.family.frame ?? {};
      if (left === undefined || top === undefined) continue;
      this.phone.touch({ x: left + 1, y: top + 1, view });
      if (this.phone.route !== route) await this.lookAside(route);
    }
    await this.phone.settle();
    await this.lookAside(route);
    await this.go(route);
  }

  /** Some buttons open the next screen themselves. */
  private async lookAside(route: string) {
    if (this.missing.has(this.phone.route)) {
      await this.phone.settle();
      await this.look(this.phone.route);
    }
    if (this.phone.route !== route) this.open(route, this.known.get(route));
  }

  /** Long lists only make what is near. */
  private async scrollThrough() {
    for (const { view } of allIn([screenInFront(this.phone)])) {
      if (isScroller(view)) this.phone.scroll(view, 0, Number.MAX_VALUE);
    }
    await this.phone.settle();
  }
}

/** Takes pictures of all screens, or of those that are `wanted`, and tells what is wrong with them. */
export async function drawScreens(system: System, options?: Options, wanted?: string[]) {
  const folder = resolve('dist', `${system}-pictures`);
  mkdirSync(folder, { recursive: true });
  const phone = await startPhone(system, options);
  const tour = new Tour(phone, folder, wanted);
  await tour.make().finally(() => phone.stop());
  return { faults: phone.faults, missing: [...tour.missing], folder };
}
