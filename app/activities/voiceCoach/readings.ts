/** English word order, or German for any other */
export type SpokenLanguage = 'de' | 'en';

// What the coach says, as names of clips

/** Whole numbers; those of 1000 and more are read as hundreds, such as "twelve hundred and thirty-four". */
export function numberReading(value: number, language: SpokenLanguage): string[] {
  const whole = Math.floor(value);
  const hundreds = Math.floor(whole / 100);
  const rest = whole % 100;
  const tens = rest >= 20 ? [String(rest - (rest % 10))] : [];
  const last = rest < 20 ? rest : rest % 10;
  const ones = last || !whole ? [String(last)] : [];
  const and = (isSaid: unknown) => (isSaid ? ['and'] : []);

  if (language === 'en') {
    return [...(hundreds ? [String(hundreds), '100', ...and(rest)] : []), ...tens, ...ones];
  }
  return [...(hundreds ? [String(hundreds), '100'] : []), ...ones, ...and(tens.length && ones.length), ...tens];
}

export const distanceReading = (metres: number, language: SpokenLanguage) => [
  'distance',
  ...numberReading(metres / 1000, language),
  'kilometers',
];

export const timeReading = (seconds: number, language: SpokenLanguage) => [
  'time',
  ...numberReading(seconds / 60, language),
  'minutes',
  ...numberReading(seconds % 60, language),
  'seconds',
];

export const paceReading = (kmPerHour: number, language: SpokenLanguage) => [
  'pace',
  ...numberReading(kmPerHour, language),
  'point',
  ...numberReading((kmPerHour * 10) % 10, language),
  'kilometers_per_hour',
];
