const WRITTEN_OUT: Record<string, string> = { ä: 'ae', ö: 'oe', ü: 'ue', ß: 'ss' };

/** From the name of an exercise to that of the file in which the voice coach says it */
export const cleanExerciseNameForAudioPath = (name: string): string =>
  name
    .toLowerCase()
    .replace(/[äöüß]/g, (letter) => WRITTEN_OUT[letter])
    .replace(/[ –-]/g, '_')
    .replace(/[/()]/g, '');
