import { clips } from './clips';
import { numberReading } from './readings';
import { VoiceCoach } from './VoiceCoach';

test.each([
  [0, '0', '0'],
  [15, '15', '15'],
  [40, '40', '40'],
  [42, '40 2', '2 and 40'],
  [100, '1 100', '1 100'],
  [101, '1 100 and 1', '1 100 1'],
  [105, '1 100 and 5', '1 100 5'],
  [120, '1 100 and 20', '1 100 20'],
  [342, '3 100 and 40 2', '3 100 2 and 40'],
  [1234, '12 100 and 30 4', '12 100 4 and 30'],
])('%d is read as %s in English and %s in German', (value, english, german) => {
  expect(numberReading(value, 'en').join(' ')).toBe(english);
  expect(numberReading(value, 'de').join(' ')).toBe(german);
});

/** Plays what there is; the names of exercises are still to be spoken. */
function listen(language: 'de' | 'en', exercises: string[] = []) {
  const heard: string[] = [];
  const coach = new VoiceCoach(language, async (file) => {
    const item = file.slice('en_qz_'.length, -'.mp3'.length);
    if (!clips[file] && !exercises.includes(item)) throw new Error(`no ${file}`);
    heard.push(item);
  });
  return { coach, heard };
}

test.each<[string, 'de' | 'en', (coach: VoiceCoach) => Promise<void>, string]>([
  [
    'a summary',
    'en',
    (coach) => coach.playSummary(5234, 1930),
    'summary distance 5 kilometers time 30 2 minutes 10 seconds',
  ],
  [
    'a summary in German',
    'de',
    (coach) => coach.playSummary(999, 1930),
    'summary distance 0 kilometers time 2 and 30 minutes 10 seconds',
  ],
  [
    'a kilometre',
    'en',
    (coach) => coach.playRunningInfo(1000, 299, 10.56),
    'distance 1 kilometers time 4 minutes 50 9 seconds pace 10 point 5 kilometers_per_hour',
  ],
  ['repetitions', 'en', (coach) => coach.playExerciseToDo({ name: 'push ups', reps: 12 }), 'push_ups 12 repetitions'],
  ['a pause', 'en', (coach) => coach.playExerciseToDo({ name: 'Pause', reps: 0, time: 30 }), 'pause 30 seconds'],
  [
    'an exercise without a measure',
    'en',
    (coach) => coach.playExerciseToDo({ name: 'push ups' }),
    'push_ups 0 seconds',
  ],
])('%s', async (_what, language, speak, items) => {
  const { coach, heard } = listen(language, ['push_ups', 'pause']);
  await speak(coach);
  expect(heard.join(' ')).toBe(items);
});

test('what is asked for while it speaks is dropped, and a failure does not silence it for good', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { coach, heard } = listen('en');
  const summary = coach.playSummary(1000, 60);
  await coach.playWorkoutPaused();
  await summary;
  expect(heard).not.toContain('workout_paused');

  await expect(coach.playSummary(2_500_000, 60)).rejects.toThrow('no en_qz_25.mp3');
  await coach.playExerciseToDo({ name: 'something that nobody has spoken', reps: 1 });
  await coach.playWorkoutContinued();
  expect(heard.at(-1)).toBe('workout_continued');
});
