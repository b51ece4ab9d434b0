/*
 * Sets up a backend, a browser and the app's code, and answers a `Phone` on which the start page
 * is showing. The demonstration's data is written before the app starts. The helpers are built in
 * the order in which they need each other: fonts, texts, layout, pictures. Stage and folder belong
 * to the `Phone` once it is returned, which gets `close` for clearing them away.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { getDatabase } from 'firebase-admin/database';
import { loadYoga } from 'yoga-layout/load';
import { uploadExerciseFilms } from '../../cloud/hosting/bucket';
import { setStage } from '../../e2e/stage';
import { bundleForPhone } from '../../tools/bundle';
import { fillWithDemonstration, mailOf, PASSWORD } from '../demonstration';
import type { System } from './App';
import { Bundle } from './Bundle';
import { Fonts } from './fonts';
import { Layout } from './layout';
import { Phone } from './Phone';
import { Pictures } from './pictures';
import { Texts } from './texts';

/** What the system's bars take, in points. Many Android phones have three buttons in the lower one. */
const BARS = { android: { top: 24, bottom: 48 }, ios: { top: 47, bottom: 34 } };

const defaults = { person: 'anna', language: 'en', width: 390, height: 844, fontScale: 1 };
export type Options = Partial<typeof defaults>;

/** "de-DE" for "de" */
function withRegion(locale: string) {
  // `maximize` adds the likeliest region, so 'en' becomes 'en-US'. A region that is given stays:
  // 'en-GB' remains 'en-GB'.
  const { language, region } = new Intl.Locale(locale).maximize();
  return `${language}-${region}`;
}

/** Opens the app on the phone of a person of the demonstration. A backend and a browser come and end with it. */
export async function startPhone(system: System, options: Options = {}) {
  // An option that is present but undefined would override its default, so callers have to leave
  // it out.
  const { person, language, fontScale, width, height } = { ...defaults, ...options };
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const screen = join(folder, 'screen.html');
  const [yoga, stage, code] = await Promise.all([loadYoga(), setStage({ webApp: '' }), bundleForPhone(system)]);
  const close = async () => {
    await stage.clear();
    rmSync(folder, { recursive: true });
  };
  // Until the phone is returned, nobody else can call `close`, so a failure in between has to do
  // it here.
  try {
    const address = `http://127.0.0.1:${stage.backend.port}`;
    await uploadExerciseFilms();
    await fillWithDemonstration(address);
    const locale = withRegion(language);
    await getDatabase().ref(`users/${person}/data/settings/language`).set(locale);

    // Only pages from files may read fonts from files.
    writeFileSync(screen, '');
    // Two pixels per point: a display of 390 × 844 gives pictures of 780 × 1688.
    const drawing = await stage.openPhone({ viewport: { width, height }, deviceScaleFactor: 2 });
    // Measuring needs a page of its own, because each picture navigates `drawing` anew and drops
    // what was loaded there.
    const measuring = await drawing.context().newPage();
    await measuring.goto(pathToFileURL(screen).href);

    const fonts = new Fonts(measuring);
    const texts = new Texts(fonts, fontScale);
    const display = { width, height, fontScale, ...BARS[system] };
    const layout = new Layout(yoga, display, texts);
    const pictures = new Pictures(drawing, screen, fonts, texts);
    const bundle = new Bundle(code, address);
    const account = { mail: mailOf(person), password: PASSWORD };
    const phone = new Phone({ system, display, locale, bundle, layout, fonts, texts, pictures, account, close });
    phone.start();
    // Callers can look for things on the display at once, without waiting for the app to start.
    await phone.waitFor(() => phone.find(phone.say('START_NOW')).length > 0, 'start page');
    return phone;
  } catch (error) {
    await close();
    throw error;
  }
}
