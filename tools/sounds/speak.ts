/*
 * Makes the clips of the voice coach in German and English, and the module through which the app
 * loads them. For each text, pico2wave speaks into a temporary WAV file, the samples are trimmed
 * and brought to a common loudness, and ffmpeg turns them into an MP3. The work starts as soon as
 * this is run, one clip after the other. The index comes last, since it lists what then lies in
 * the folder.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

// Speaks the clips of the voice coach: node --import tsx tools/sounds/speak.ts
// It needs ffmpeg, and pico2wave of Debian's libttspico-utils (component non-free).

const FOLDER = resolve('app/assets/sounds/voiceCoach');
const SAMPLES_PER_SECOND = 16_000;
const WAV_HEADER_BYTES = 44;

/**
 * Pairs 29 words with 0 to 19, the tens up to 90, and 100, purely by position: the word at index
 * 20 belongs to 20, the one at index 21 to 30. A word left out would shift all that follow.
 */
const numbers = (inOrder: string) => {
  const spoken = inOrder.split(/\s+/);
  return Object.fromEntries([...Array(20).keys(), 20, 30, 40, 50, 60, 70, 80, 90, 100].map((n, i) => [n, spoken[i]]));
};

const words: Record<'de' | 'en', { voice: string; items: Record<string, string> }> = {
  de: {
    voice: 'de-DE',
    items: {
      workout_started: 'Training gestartet.',
      workout_paused: 'Training pausiert.',
      workout_continued: 'Training fortgesetzt.',
      workout_completed: 'Training beendet.',
      summary: 'Zusammenfassung.',
      distance: 'Distanz:',
      kilometers: 'Kilometer.',
      time: 'Zeit:',
      minutes: 'Minuten',
      seconds: 'Sekunden.',
      pace: 'Geschwindigkeit:',
      point: 'Komma',
      kilometers_per_hour: 'Kilometer pro Stunde.',
      repetitions: 'Wiederholungen.',
      and: 'und',
      ...numbers(
        `null ein zwei drei vier fünf sechs sieben acht neun zehn elf zwölf dreizehn vierzehn fünfzehn sechzehn siebzehn
        achtzehn neunzehn zwanzig dreißig vierzig fünfzig sechzig siebzig achtzig neunzig hundert`,
      ),
    },
  },
  en: {
    voice: 'en-US',
    items: {
      workout_started: 'Workout started.',
      workout_paused: 'Workout paused.',
      workout_continued: 'Workout continued.',
      workout_completed: 'Workout completed.',
      summary: 'Summary.',
      distance: 'Distance:',
      kilometers: 'kilometers.',
      time: 'Time:',
      minutes: 'minutes',
      seconds: 'seconds.',
      pace: 'Speed:',
      point: 'point',
      kilometers_per_hour: 'kilometers per hour.',
      repetitions: 'repetitions.',
      and: 'and',
      ...numbers(
        `zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen
        eighteen nineteen twenty thirty forty fifty sixty seventy eighty ninety hundred`,
      ),
    },
  },
};

/** Without the silence around it, and as loud as all others. */
function trimmedAndLevelled(samples: Int16Array) {
  const isHeard = (value: number) => Math.abs(value) > 300;
  // 320 samples, or 20 ms, stay on both sides, so that soft first and last sounds aren't cut off.
  // If sound begins at sample 100, the start would be -220, which slice would count from the end;
  // hence the 0 below.
  const margin = SAMPLES_PER_SECOND / 50;
  const start = Math.max(samples.findIndex(isHeard) - margin, 0);
  const spoken = samples.slice(start, samples.findLastIndex(isHeard) + margin);
  const loudness = Math.sqrt(spoken.reduce((sum, value) => sum + value ** 2, 0) / spoken.length);
  const loudest = spoken.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  // The smaller factor wins. At a loudness of 2000 and a peak of 10,000, it is 2.5 rather than
  // 3.2. With a peak of 16,000 it is 2, which keeps the peak at 32,000, below the 32,767 that 16
  // bits can hold.
  const gain = Math.min(5000 / loudness, 32_000 / loudest);
  return spoken.map((value) => Math.round(value * gain));
}

function speak(text: string, voice: string, file: string, scratch: string) {
  const wav = join(scratch, 'clip.wav');
  execFileSync('pico2wave', ['-l', voice, '-w', wav, text]);
  const bytes = readFileSync(wav).subarray(WAV_HEADER_BYTES);
  // The copy has a buffer of its own that starts at 0. The one behind `bytes` still includes the
  // header, and Int16Array would read that as sound.
  const samples = trimmedAndLevelled(new Int16Array(Uint8Array.from(bytes).buffer));
  const input = ['-f', 's16le', '-ar', String(SAMPLES_PER_SECOND), '-ac', '1', '-i', 'pipe:0'];
  const output = ['-b:a', '32k', '-map_metadata', '-1', '-write_xing', '0', '-id3v2_version', '0', file];
  // The raw samples go in through standard input, so ffmpeg can't know their format, and `input`
  // has to state it. Their buffer holds the trimmed clip alone, since slice and map each made a
  // new array. An existing file is overwritten.
  execFileSync('ffmpeg', ['-y', '-loglevel', 'error', ...input, ...output], { input: Buffer.from(samples.buffer) });
}

/** Bundlers only take files that the code names. */
function writeIndex() {
  // Taken from the folder rather than from `words`, so MP3 files that were there before are
  // listed, too.
  const clips = readdirSync(FOLDER).filter((name) => name.endsWith('.mp3'));
  const lines = clips.map((name) => `  '${name}': require('../../assets/sounds/voiceCoach/${name}'),`);
  const index = `// Written by tools/sounds/speak.ts\nexport const clips: Partial<Record<string, number>> = {\n${lines.join('\n')}\n};\n`;
  writeFileSync(resolve('app/activities/voiceCoach/clips.ts'), index);
}

const scratch = mkdtempSync(join(tmpdir(), 'speak-'));
for (const [language, { voice, items }] of Object.entries(words))
  for (const [item, text] of Object.entries(items))
    speak(text, voice, join(FOLDER, `${language}_qz_${item}.mp3`), scratch);
rmSync(scratch, { recursive: true });
writeIndex();
