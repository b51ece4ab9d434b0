/*
 * Checks that an Android project's resources fit together by compiling and linking them with
 * aapt2, without a full build. The app's stylesheet and manifest are first stripped of what the
 * older system resources lack, the stylesheet in place and the manifest as a copy. Then the app's
 * resources, a made-up set for Google's libraries and those found in `node_modules` are compiled
 * one by one and linked. Complaints from every run gather in one set, which is the result; the
 * linked package itself is thrown away.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * `aapt2` is the program to run, `system` the archive of Android's own resources to link against.
 */
type Linker = { aapt2: string; system: string };

/** Debian has the resources of Android 10, which doesn't know these yet. */
const TOO_NEW = [
  /\sandroid:(dataExtractionRules|enableOnBackInvokedCallback)="[^"]*"/g,
  /\|assetsPaths/g,
  /<queries>.*?<\/queries>/gs,
  /<property [^>]*>/g,
  /<item name="android:windowSplashScreenBehavior">.*?<\/item>/g,
];

/** What comes from Google's libraries, which only a real build fetches */
const STYLES = [
  'SplashScreen',
  'AppCompat.DayNight.NoActionBar',
  'AppCompat.Light.NoActionBar',
  'AppCompat.DayNight.Dialog',
];
/**
 * Linking needs these names and their formats to exist; the values are never drawn.
 */
const FROM_GOOGLE = `<resources>
  ${STYLES.map((name) => `<style name="Theme.${name}" parent="android:Theme.Material"/>`).join('')}
  <attr name="colorPrimary" format="color"/>
  <attr name="windowSplashScreenBackground" format="color"/>
  <attr name="windowSplashScreenAnimatedIcon" format="reference"/>
  <attr name="postSplashScreenTheme" format="reference"/>
  <attr name="surface_type" format="string"/>
  <attr name="use_controller" format="boolean"/>
  ${['bottom', 'horizontal', 'top'].map((side) => `<dimen name="abc_edit_text_inset_${side}_material">1dp</dimen>`).join('')}
  ${['default', 'activated'].map((state) => `<drawable name="abc_textfield_${state}_mtrl_alpha">#000</drawable>`).join('')}
</resources>`;

/** Resources of the app's libraries, which their packages bring along */
function libraryFolders() {
  const packages = readdirSync('node_modules').flatMap((name) =>
    name.startsWith('@') ? readdirSync(join('node_modules', name)).map((inner) => join(name, inner)) : [name],
  );
  return packages.map((name) => join('node_modules', name, 'android/src/main/res')).filter(existsSync);
}

/** Puts an Android project's resources together. Returns the errors: what its manifest or a style names has to exist. */
export function linkResources(project: string, packageName: string, { aapt2, system }: Linker) {
  const main = join(project, 'app/src/main');
  const folder = mkdtempSync(join(project, 'linked-'));
  const manifest = join(folder, 'AndroidManifest.xml');
  const google = join(folder, 'google');
  const adapt = (from: string, to = from) => {
    const text = TOO_NEW.reduce((rest, part) => rest.replace(part, ''), readFileSync(from, 'utf8'));
    writeFileSync(to, text.replace('<manifest ', `<manifest package="${packageName}" `));
  };
  // Has to come before compiling, which reads this same file from `res`.
  adapt(join(main, 'res/values/styles.xml'));
  adapt(join(main, 'AndroidManifest.xml'), manifest);
  mkdirSync(join(google, 'values'), { recursive: true });
  writeFileSync(join(google, 'values/google.xml'), FROM_GOOGLE);

  const errors = new Set<string>();
  const run = (...args: string[]) => {
    const { stderr, stdout } = spawnSync(aapt2, args, { encoding: 'utf8' });
    // Lines with "error: failed" are left out, and the set keeps a repeated message once.
    for (const line of `${stderr}${stdout}`.split('\n')) if (/error: (?!failed)/.test(line)) errors.add(line);
  };
  // Numbered archives, because most of these folders share the name `res`.
  const compiled = [join(main, 'res'), google, ...libraryFolders()].map((resources, i) => {
    const archive = join(folder, `${i}.zip`);
    run('compile', '--dir', resources, '-o', archive);
    return archive;
  });
  const versions = ['--min-sdk-version', '26', '--target-sdk-version', '29'];
  const overlays = compiled.flatMap((archive) => ['-R', archive]);
  const output = ['-o', join(folder, 'app.apk')];
  // Every archive goes in as an overlay, so new names are only accepted with `--auto-add-overlay`.
  run('link', '-I', system, '--manifest', manifest, '--auto-add-overlay', ...versions, ...output, ...overlays);
  rmSync(folder, { recursive: true });
  return [...errors];
}
