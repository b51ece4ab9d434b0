import { DAY_MS } from '../../common/DAY_MS';
import { isoWeek } from '../../common/weeks';
import { getCreatedAt } from './getCreatedAt';
import { translate } from './translation';
import { twoDigits } from './twoDigits';

/** Days and times of day as the device's clock shows them */
export const DateFormat = {
  /** "tillEndOfDay" gives the last second of the day for a machine; any other format is a locale. */
  formatDate(time: number, format: string): string {
    const date = new Date(time);
    const year = date.getFullYear();
    const month = twoDigits(date.getMonth() + 1);
    const day = twoDigits(date.getDate());
    if (format === 'tillEndOfDay') return `${year}-${month}-${day}T23:59:59`;
    return format === 'en-US' ? `${month}-${day}-${year}` : `${day}.${month}.${year}`;
  },

  formatTime(time: number): string {
    const date = new Date(time);
    return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
  },

  getCreatedAt,

  /** "today, 09:15" */
  formatDateTimeForDisplay(time: number, format: string, dateOnly = false): string {
    const day = nameOfDay(time) ?? DateFormat.formatDate(time, format);
    return dateOnly ? day : `${day}, ${DateFormat.formatTime(time)}`;
  },

  /** Of the day that it is in the device's time zone */
  ISO8601_week_no: (date: Date) => isoWeek(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate())),
};

function nameOfDay(time: number): string | undefined {
  const date = new Date(time);
  const now = new Date();
  if (date.getFullYear() !== now.getFullYear()) return undefined;

  const monthsAgo = now.getMonth() - date.getMonth();
  const daysAgo = now.getDate() - date.getDate();
  if (monthsAgo === 0 && daysAgo === 0) return translate('TODAY_LOWERCASE');

  const lastDayOfLastMonth = monthsAgo === 1 && now.getDate() === 1 && now.getTime() - time < DAY_MS;
  const isYesterday = (monthsAgo === 0 && daysAgo === 1) || lastDayOfLastMonth;
  return isYesterday ? translate('YESTERDAY_LOWERCASE') : undefined;
}
