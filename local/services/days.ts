/*
 * Makes up the steps and sports of two wearers, which the tracker services then put into their own
 * formats. `trackedDays` walks back from today and seeds a random generator anew for each day, so
 * a day depends on its date and wearer and not on how many days are asked for. Nothing is stored.
 * The clock matters for today only, whose steps grow and whose activity shows once it has ended.
 */
import { HOUR_MS } from '../../common/HOUR_MS';
import { createRandom } from '../demonstration/random';

export type Sport = 'run' | 'ride' | 'swim' | 'hike' | 'yoga' | 'strength';
type TrackedActivity = { sport: Sport; start: Date; minutes: number; km: number; climb: number };
type TrackedDay = { date: string; steps: number; activities: TrackedActivity[] };

/** Who can be connected at each of the trackers */
export const wearers = {
  morgan: { name: 'Morgan, who runs in the morning', sports: ['run', 'run', 'strength', 'yoga'] },
  robin: { name: 'Robin, who rides and hikes', sports: ['ride', 'ride', 'hike', 'swim'] },
} as const satisfies Record<string, { name: string; sports: readonly Sport[] }>;
export type Wearer = keyof typeof wearers;

const paces: Record<Sport, { minutes: [number, number]; kmPerHour: number; climbPerKm: number }> = {
  run: { minutes: [25, 70], kmPerHour: 10.2, climbPerKm: 7 },
  ride: { minutes: [30, 150], kmPerHour: 23, climbPerKm: 8 },
  swim: { minutes: [25, 50], kmPerHour: 2.2, climbPerKm: 0 },
  hike: { minutes: [90, 260], kmPerHour: 4.1, climbPerKm: 35 },
  yoga: { minutes: [20, 60], kmPerHour: 0, climbPerKm: 0 },
  strength: { minutes: [30, 55], kmPerHour: 0, climbPerKm: 0 },
};

/**
 * Padding keeps the dates equally long, so that comparing them as text gives their order:
 * "2024-03-09" comes before "2024-03-10".
 */
const twoDigits = (value: number) => `${value}`.padStart(2, '0');
/** As "yyyy-MM-dd", by the clock of this computer */
export const dateOf = (date: Date) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** The last days of a wearer, the newest first. A day looks the same whenever it is asked for; today isn't over yet. */
export function trackedDays(wearer: Wearer, count: number, now = new Date()): TrackedDay[] {
  return Array.from({ length: count }, (_, daysAgo) => {
    // A day number of zero or less rolls over into the month before, and this stays local midnight
    // even where the clocks change.
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo);
    // 14 March 2024 gives 20240314, plus 6 * 7919 for "morgan". Wearers with names of equal length
    // would share their seeds.
    const random = createRandom(Number(dateOf(day).replaceAll('-', '')) + wearer.length * 7919);
    const steps = random.whole(4200, 13_500);
    const sport = random.oneOf<Sport>(wearers[wearer].sports);
    const { minutes, kmPerHour, climbPerKm } = paces[sport];
    const length = random.whole(...minutes);
    // An hour's run is 10.2 km, varied to between 9.18 and 11.22. Yoga and strength come to 0 here
    // and in `climb`.
    const km = Math.round(((length * kmPerHour) / 60) * random.between(0.9, 1.1) * 100) / 100;
    const start = new Date(day.getTime() + random.whole(6 * 60, 17 * 60) * 60_000);
    const isOver = start.getTime() + length * 60_000 < now.getTime();
    const happened = random.happens(0.55) && isOver;
    const climb = Math.round(km * climbPerKm * random.between(0.6, 1.4));
    // At 11:00 half of the 22 hours are over, so 8000 steps show as 4000; from 22:00 on the full
    // number shows.
    const shareOfDay = daysAgo ? 1 : Math.min((now.getTime() - day.getTime()) / (22 * HOUR_MS), 1);
    return {
      date: dateOf(day),
      steps: Math.round(steps * shareOfDay),
      activities: happened ? [{ sport, start, minutes: length, km, climb }] : [],
    };
  });
}
