/**
 * Films steps of yoga classes: `node --import tsx artwork/media/yoga.ts STEP …`. With `speak` before the names,
 * keeps their pictures and only speaks anew. Without names, it only writes down of which steps the classes consist.
 */
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Camera } from '../figures/pencil';
import { buildOf, cast, colors, type Person } from '../figures/people';
import type { Pose } from '../figures/pose';
import { BREATH, list, secondsOf } from './classes';
import { film } from './film';
import { between } from './motion';
import { groups, type PoseName } from './poses';
import { bytesOf, CLEAR, type Language, RATE, track } from './speech';
import { aim, draw, type Stage } from './stage';
import { type Step, type StepName, steps } from './steps';
import { room, say } from './voice';

const FOLDER = join('media', 'yoga');
const PER_SECOND = 15;
const LANGUAGES: Language[] = ['de', 'en'];
/** Barefoot, and in trousers whose outline keeps crossed legs apart. */
const teacher: Person = {
  ...cast.mia,
  clothes: { top: cast.mia.clothes.top, bottom: { cut: 'leggings', color: colors.blue } },
};

const stageOf = (view: number): Stage => ({ for: 'stretch', view, mat: [-92, 92], middle: 640, width: 1060 });
/** Whoever rests on the back closes the eyes. */
const resting: Person = { ...teacher, face: 'calm' };
/** How each pose stands in the room, and the camera of its group. */
const seen = Object.fromEntries(
  Object.values(groups).flatMap(({ view, poses }) => {
    const camera = aim(stageOf(view), teacher, Object.values(poses));
    return Object.entries<Pose>(poses).map(([name, pose]) => [name, { pose, camera }]);
  }),
) as Record<PoseName, { pose: Pose; camera: Camera }>;
const ease = (t: number) => t * t * (3 - 2 * t);

/** The camera goes along with a move. */
function travelled(a: Camera, b: Camera, t: number): Camera {
  const blend = (x: number, y: number) => x * (1 - t) + y * t;
  const origin = { x: blend(a.origin.x, b.origin.x), y: blend(a.origin.y, b.origin.y) };
  return { view: blend(a.view, b.view), down: a.down, scale: blend(a.scale, b.scale), origin };
}

/** A ball that rises and sinks with the breath costs next to nothing, unlike a body that breathes. */
const withBall = (drawing: string, air: number) =>
  drawing.replace('</svg>', `<circle cx="1196" cy="${(570 - 420 * air).toFixed(1)}" r="24" fill="#a99fdc"/></svg>`);

const drawn = new Map<string, string>();
/** Someone on the way from one pose to another. The way back looks the same, so it is only drawn once. */
function pictureOf(from: PoseName, to: PoseName, t: number): string {
  if (from > to) return pictureOf(to, from, 1 - t);
  const name = `${from} ${to} ${t.toFixed(4)}`;
  const drawing = drawn.get(name);
  if (drawing) return drawing;
  const [a, b] = [seen[from], seen[to]];
  const camera = travelled(a.camera, b.camera, t);
  const person = from === 'lie' && to === 'lie' ? resting : teacher;
  drawn.set(name, draw(stageOf(camera.view), person, between(a.pose, b.pose, t, buildOf(teacher), true), camera));
  return pictureOf(from, to, t);
}

function* picturesOf({ from, keys }: Step) {
  let last: PoseName = from;
  /** How full the lungs are, from 0 to 1 */
  let lungs = 0;
  for (const { to, move = 0, air, breaths = 0 } of keys) {
    const after = air === 'in' ? 1 : 0;
    for (let i = 0; i < move * PER_SECOND; i++) {
      const t = ease(i / (move * PER_SECOND));
      yield withBall(pictureOf(last, to, t), lungs * (1 - t) + after * t);
    }
    if (move > 0) lungs = after;
    for (let i = 0; i < breaths * BREATH * PER_SECOND; i++) {
      const turned = (1 - Math.cos((2 * Math.PI * i) / (BREATH * PER_SECOND))) / 2;
      yield withBall(pictureOf(to, to, 0), lungs === 1 ? 1 - turned : turned);
    }
    last = to;
  }
}

/** What is said during a step. Complains about words that are still being spoken when the next ones begin. */
function words(name: string, step: Step, language: Language) {
  let at = 0;
  const said = step.keys.flatMap(({ move = 0, breaths = 0, say: lines }) => {
    const start = at;
    at += move + breaths * BREATH;
    if (!lines) return [];
    const line = lines[LANGUAGES.indexOf(language)];
    const samples = say(line, language);
    const late = start + 0.3 + samples.length / RATE - at;
    if (late > 0) console.log(`${name}, ${language}: ${late.toFixed(1)} s too long: ${line}`);
    return [{ at: start + 0.3, samples }];
  });
  return room(track(secondsOf(step), said));
}

/**
 * Films a step and speaks it. Pictures and speech become fragments of their own: a segment is the one followed by the
 * other, so that a further language only adds its speech.
 */
async function filmStep(folder: string, name: StepName, filmed: boolean) {
  const step: Step = steps[name];
  const scratch = join(folder, `${name}.mp4`);
  if (filmed)
    writeFileSync(scratch, Buffer.concat([`start.mp4`, `${name}.m4s`].map((f) => readFileSync(join(folder, f)))));
  else await film(picturesOf(step), PER_SECOND, 34, scratch);
  for (const language of LANGUAGES) {
    const sound = ['-f', 'f32le', '-ar', `${RATE}`, '-ac', '1', '-i', '-'];
    const codecs = ['-c:v', 'copy', '-c:a', 'aac', ...CLEAR, '-map_metadata', '-1', '-fflags', '+bitexact'];
    const flags = 'empty_moov+default_base_moof+separate_moof+frag_custom';
    const args = ['-loglevel', 'error', '-i', scratch, ...sound, ...codecs, '-movflags', flags, '-f', 'mp4', '-'];
    const input = bytesOf(words(name, step, language));
    const file = spawnSync('ffmpeg', args, { input, stdio: ['pipe', 'pipe', 'inherit'], maxBuffer: 1e9 }).stdout;
    const pictures = file.indexOf('moof') - 4;
    const speech = file.indexOf('moof', pictures + 8) - 4;
    const end = file.indexOf('mfra') - 4;
    writeFileSync(join(folder, `${name}.${language}.m4s`), file.subarray(speech, end));
    if (filmed) continue;
    // All steps are coded alike, so one head serves them all.
    writeFileSync(join(folder, 'start.mp4'), file.subarray(0, pictures));
    writeFileSync(join(folder, `${name}.m4s`), file.subarray(pictures, speech));
  }
  rmSync(scratch);
}

async function make(names: StepName[], filmed: boolean) {
  for (const name of names) await filmStep(join(FOLDER, 'steps'), name, filmed);
  writeFileSync(join(FOLDER, 'classes.json'), `${JSON.stringify(list, null, 2)}\n`);
}

const names = process.argv.slice(2);
make(names.filter((name) => name !== 'speak') as StepName[], names[0] === 'speak');
