import { readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { AndroidConfig } from 'expo/config-plugins';
import { generateProjects } from '../tools/native/generate';
import { linkResources } from '../tools/native/linkResources';
import { findLinker } from '../tools/programs';

const linker = findLinker();

const all = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found).sort();

describe.each([
  ['pulsaro', 'Pulsaro'],
  ['halvero', 'Halvero Brightside'],
])('the native projects of %s', (edition, name) => {
  let folder: string;
  beforeAll(async () => {
    folder = await generateProjects(edition);
  });
  afterAll(() => rmSync(folder, { recursive: true, force: true }));

  (linker ? test : test.skip)('have every picture, colour and style that they name', () => {
    expect(linker && linkResources(join(folder, 'android'), `example.${edition}`, linker)).toEqual([]);
  });

  test('ask Android for what the app needs, and nothing else', () => {
    const manifest = readFileSync(join(folder, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
    const wanted = manifest.replace(/<uses-permission[^>]*tools:node="remove"[^>]*>/g, '');
    expect(all(wanted, /<uses-permission android:name="android\.permission\.([^"]+)"/g)).toEqual([
      // Recordings of the way, which go on while the display is off
      'ACCESS_BACKGROUND_LOCATION',
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'CAMERA',
      'FOREGROUND_SERVICE',
      'FOREGROUND_SERVICE_LOCATION',
      'FOREGROUND_SERVICE_MEDIA_PLAYBACK',
      'INTERNET',
      'MODIFY_AUDIO_SETTINGS',
      'POST_NOTIFICATIONS',
      // Positions come as jobs that outlive a restart.
      'RECEIVE_BOOT_COMPLETED',
      'health.READ_DISTANCE',
      'health.READ_EXERCISE',
      'health.READ_STEPS',
    ]);
  });

  test.each([
    ['Android 13', 'androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE'],
    ['later ones', 'android.intent.action.VIEW_PERMISSION_USAGE'],
  ])('open the privacy policy where Health Connect links to it, on %s', async (_version, link) => {
    const main = join(folder, 'android/app/src/main');
    const manifest = await AndroidConfig.Manifest.readAndroidManifestAsync(join(main, 'AndroidManifest.xml'));
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest);
    const opened = [...(app.activity ?? []), ...(app['activity-alias'] ?? [])]
      .filter((one) => one['intent-filter']?.some(({ action }) => action?.some(({ $ }) => $['android:name'] === link)))
      .map(({ $ }) => $?.['android:targetActivity'] ?? $?.['android:name']);
    expect(opened).toEqual(['.PrivacyPolicy']);
    const source = readFileSync(join(main, `java/example/${edition}/PrivacyPolicy.java`), 'utf8');
    expect(source).toContain('"https://website.example/" + language + "/datenschutz"');
  });

  const findSources = () => {
    const project = readdirSync(join(folder, 'ios')).find((file) => file.endsWith('.xcodeproj')) ?? '';
    return { project, sources: join(folder, 'ios', project.replace('.xcodeproj', '')) };
  };

  test('start on iPhones when they are built with Xcode 27, which wants a scene', () => {
    const { sources } = findSources();
    expect(readFileSync(join(sources, 'Info.plist'), 'utf8')).toContain('<string>EXExpoAppSceneDelegate</string>');
    // The scene opens the window, with what this makes. Without it, it ends the app.
    const delegate = readFileSync(join(sources, 'AppDelegate.swift'), 'utf8');
    expect(delegate).toContain('class AppDelegate: ExpoAppDelegate, ExpoReactNativeFactoryProvider {');
    expect(delegate).not.toContain('UIWindow(');
  });

  test('go on with a run on iPhones when the app is started without a scene', () => {
    const delegate = readFileSync(join(findSources().sources, 'AppDelegate.swift'), 'utf8');
    const [start] = all(delegate, /(?<=\.connectedScenes\.isEmpty.*)startReactNative\(withModuleName: "([^"]+)"/gs);
    // `main` would be a second copy of the whole app.
    expect(start).toBe('background');
    // Firebase has to be ready before its JavaScript is.
    expect(delegate.indexOf('FirebaseApp.configure()')).toBeLessThan(delegate.indexOf('startReactNative'));
    // The app only starts so for a run: expo-task-manager keeps that under the name of this class.
    const [keeper] = all(delegate, /UserDefaults\.standard\.dictionary\(forKey: "(\w+)"\)/g);
    const source = readFileSync(`node_modules/expo-task-manager/ios/EXTaskManager/${keeper}.m`, 'utf8');
    expect(source).toContain('[userDefaults dictionaryForKey:NSStringFromClass([self class])]');
  });

  test('let iPhones record the way, play sounds and get push messages while the app is in the background', () => {
    const { project, sources } = findSources();
    const info = readFileSync(join(sources, 'Info.plist'), 'utf8');
    const [modes = ''] = all(info, /<key>UIBackgroundModes<\/key>\s*<array>(.*?)<\/array>/gs);
    expect(all(modes, /<string>(.*)<\/string>/g)).toEqual(['audio', 'location', 'remote-notification']);
    const rights = readFileSync(join(sources, `${project.replace('.xcodeproj', '')}.entitlements`), 'utf8');
    expect(rights).toContain('<key>aps-environment</key>');
  });

  test('tell people on iPhones what the app asks for', () => {
    const { project, sources } = findSources();
    const info = readFileSync(join(sources, 'Info.plist'), 'utf8');
    const texts = all(info, /<key>NS\w+UsageDescription<\/key>\s*<string>(.*)<\/string>/g);
    expect(texts.length).toBeGreaterThan(0);
    expect(texts.filter((text) => !text.startsWith(`${name} `))).toEqual([]);

    const inGerman = readFileSync(join(sources, 'Supporting/de.lproj/InfoPlist.strings'), 'utf8');
    const neverAsked = texts.filter((text) => text.includes('never asks'));
    expect(all(inGerman, /^NS\w+UsageDescription = "(.*)";$/gm)).toHaveLength(texts.length - neverAsked.length);
    expect(inGerman).toContain(`${name} zeigt Deine Fotos`);
    expect(readFileSync(join(folder, 'ios', project, 'project.pbxproj'), 'utf8')).toContain(
      'de.lproj/InfoPlist.strings',
    );
  });
});
