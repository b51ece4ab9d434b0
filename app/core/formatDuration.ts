/*
 * Writes durations either in words, by picking the date-fns locale for a language tag, or as
 * digits, by splitting milliseconds into hours, minutes and seconds.
 */
import type { Duration, Locale } from 'date-fns';
import { type FormatDurationOptions, formatDuration as inWords } from 'date-fns/formatDuration';
import { de } from 'date-fns/locale/de';
import { enUS } from 'date-fns/locale/en-US';
import { es } from 'date-fns/locale/es';
import { fr } from 'date-fns/locale/fr';
import type { WorkoutDuration } from '../../common/records';
import { Logger } from './Logger';
import { formatNumber } from './translation';
import { twoDigits } from './twoDigits';

const languages: Record<string, Locale | undefined> = { de, en: enUS, es, fr };

type Options = Omit<FormatDurationOptions, 'locale'> & { locale?: string };

/** "48 hours" in German, Spanish and French; in English for all other languages */
export function formatDuration(duration: Duration, { locale = '', ...options }: Options = {}): string {
  // Whatever follows language and region lands in `more` and leads to English, so "de-DE" is
  // German but "de-DE-1996" isn't.
  const [language, , ...more] = locale.split('-');
  return inWords(duration, { ...options, locale: (more.length === 0 && languages[language]) || enUS });
}

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/**
 * "01:02:03", or "02:03" below an hour. From "minutes" an hour counts as 60 of them, to "minutes" leaves the seconds
 * away.
 */
export function formatDurationAsHrsToSecs(
  duration: WorkoutDuration,
  from: 'hours' | 'minutes' = 'hours',
  to: 'seconds' | 'minutes' = 'seconds',
  dropZeroHours = true,
): string {
  let ms = new Date(duration).getTime();
  // Negated rather than `ms < 0`, because NaN fails every comparison and would slip through.
  if (!(ms >= 0)) {
    Logger.logError(new RangeError('invalid duration, is it negative?'));
    ms = 0;
  }
  const hours = from === 'hours' ? Math.floor(ms / HOUR) : 0;
  // From "minutes", `hours` is 0 and nothing is taken off: 1:02:03 gives 62 minutes.
  const minutes = Math.floor((ms - hours * HOUR) / MINUTE);
  const seconds = Math.floor((ms % MINUTE) / SECOND);

  // Minutes that stand alone get no leading zero: "5", but "1 500" for 25 hours counted from
  // "minutes".
  if (hours === 0 && dropZeroHours && to === 'minutes') return formatNumber(minutes);
  // Grouping begins above 1000: "1000:00:00", then "1 001:00:00".
  const shownHours = hours > 1000 ? formatNumber(hours) : twoDigits(hours);
  return [
    ...(hours === 0 && dropZeroHours ? [] : [shownHours]),
    twoDigits(minutes),
    ...(to === 'minutes' ? [] : [twoDigits(seconds)]),
  ].join(':');
}
