import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import exercises from '../../app/content/exercises/exercises.json';
import { cleanExerciseNameForAudioPath } from '../../app/core/cleanExerciseNameForAudioPath';
import { called, type Language, type Place, phrases, sounds } from './words';

// Speaks the clips of the voice coach that are missing: node --import tsx artwork/sounds/speak.ts
// So a new exercise needs no more than its record. To hear a clip spoken anew, delete it first.
// It needs ffmpeg, and pico2wave of Debian's libttspico-utils (component non-free).

const FOLDER = resolve('app/assets/sounds/voiceCoach');
const VOICES: Record<Language, string> = { de: 'de-DE', en: 'en-US' };

/**
 * Nobody speaks word by word: what comes first sounds as if more will follow, and only the last word falls. So each clip is said
 * within a sentence, where the words around it are silent.
 */
const SENTENCES: Record<Language, Record<Place, [before: string, mark: string, after: string]>> = {
  de: {
    alone: ['', '.', ''],
    first: ['', ',', ' zwölf Wiederholungen.'],
    inside: ['Gut, ', ',', ' Wiederholungen.'],
    last: ['Gut, acht, ', '.', ''],
  },
  en: {
    alone: ['', '.', ''],
    first: ['', ',', ' twelve repetitions.'],
    inside: ['Good, ', ',', ' repetitions.'],
    last: ['Good, eight, ', '.', ''],
  },
};

const RATE = 16_000;
const RAW = ['-f', 'f32le', '-ar', `${RATE}`, '-ac', '1'];
/** Clear enough for a small loudspeaker: by itself the voice booms and is dull. */
const TONE = 'highpass=100,equalizer=f=270:t=q:w=0.8:g=-4,treble=g=7:f=1700,allpass=f=400,allpass=f=400';
const LOUDNESS = 0.24;

const isHeard = (value: number) => Math.abs(value) > 0.004;
/** F and H begin more softly than that. */
const SOFT = RATE / 50;
/** With less silence before the next clip, speech recognition took "thirty, seconds" for "thirty-eight seconds" more often. */
const REST = RATE / 16;
/** The English voice ends with a faint noise. */
const NOISE = RATE / 5;

function speak(text: string, language: Language, place: Place): Float32Array {
  const [before, mark, after] = SENTENCES[language][place];
  const at = (volume: number, words: string) => words && `<volume level="${volume}">${words}</volume>`;
  const sentence = at(0, before) + at(50, sounds(text, language) + mark) + at(0, after);
  const lively = `<speed level="112"><pitch level="104">${sentence}</pitch></speed>`;
  const wav = join(scratch, 'clip.wav');
  execFileSync('pico2wave', ['-l', VOICES[language], '-w', wav, lively]);
  const raw = execFileSync('ffmpeg', ['-loglevel', 'error', '-i', wav, '-af', TONE, ...RAW, 'pipe:1']);
  const samples = new Float32Array(Uint8Array.from(raw).buffer).subarray(0, -NOISE);
  const clip = samples.slice(Math.max(samples.findIndex(isHeard) - SOFT, 0), samples.findLastIndex(isHeard) + REST);
  if (clip.length > 5 * RATE) throw new Error(`"${text}" takes too long: can the voice read its sounds?`);
  return clip;
}

function write(samples: Float32Array, file: string) {
  const heard = samples.filter(isHeard);
  const gain = LOUDNESS / Math.sqrt(heard.reduce((sum, value) => sum + value ** 2, 0) / heard.length);
  // Bends the few highest peaks instead of cutting them off.
  const loud = samples.map((value) => 0.95 * Math.tanh(value * gain));
  const output = ['-b:a', '32k', '-map_metadata', '-1', '-id3v2_version', '0', file];
  const input = Buffer.from(loud.buffer);
  execFileSync('ffmpeg', ['-y', '-loglevel', 'error', ...RAW, '-i', 'pipe:0', ...output], { input });
}

/** Bundlers only take files that the code names. */
function writeIndex() {
  const clips = readdirSync(FOLDER).filter((name) => name.endsWith('.mp3'));
  const lines = clips.map((name) => `  '${name}': require('../../assets/sounds/voiceCoach/${name}'),`);
  const index = `// Written by artwork/sounds/speak.ts\nexport const clips: Partial<Record<string, number>> = {\n${lines.join('\n')}\n};\n`;
  writeFileSync(resolve('app/activities/voiceCoach/clips.ts'), index);
}

const scratch = mkdtempSync(join(tmpdir(), 'speak-'));
const movements = exercises.filter(({ type }) => type === 'REPS' || type === 'TIME');
for (const language of ['de', 'en'] as const) {
  const names = movements.map(({ name, nameI18n }) => {
    const written = (language === 'de' && nameI18n.de) || nameI18n.default;
    return [cleanExerciseNameForAudioPath(name), called(written)];
  });
  const { first, ...others } = phrases[language];
  const all = { ...others, first: { ...first, ...Object.fromEntries(names) } };
  for (const [place, items] of Object.entries(all) as [Place, Record<string, string>][]) {
    for (const [item, text] of Object.entries(items)) {
      const file = join(FOLDER, `${language}_qz_${item}.mp3`);
      if (!existsSync(file)) write(speak(text, language, place), file);
    }
  }
}
rmSync(scratch, { recursive: true });
writeIndex();
