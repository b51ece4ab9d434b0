/*
 * Decides how many points a meditation earns. A caller first picks a version with `longVersion` or
 * `shortVersion`, then passes it to `judgeMeditation` with the times from the player.
 */
import type { MindfulnessSession } from '../content/mindfulness/mindfulnessCourses';
import { currentLanguage } from '../core/translation';
import type { Played } from './Practice';
import { numberFor } from './prepMindfulnessExerciseForRender';

/** Of a recording in two lengths, the one that plays */
export type ChosenVersion = { duration: number; source: string | number; pointsPerMinute?: number };

const LEAST = 60;
const MOST_OF_IT = 0.8;
const LONGEST_LOOP = 90 * 60;

const inLanguage = (path: Partial<MindfulnessSession['videoPath']>) =>
  path[currentLanguage() as 'de'] ?? path.default ?? '';

export const longVersion = ({ duration, videoPath, pointsPerMinute }: MindfulnessSession): ChosenVersion => ({
  duration: numberFor(duration),
  source: inLanguage(videoPath),
  pointsPerMinute,
});
export const shortVersion = (session: MindfulnessSession): ChosenVersion => ({
  duration: session.duration_short ?? 0,
  source: inLanguage(session.videoPath_short ?? {}),
  pointsPerMinute: session.pointsPerMinute_short,
});

/** The points for what was heard; nothing when it was too little to count */
export function judgeMeditation(
  { playingType, audioType, points }: MindfulnessSession,
  { duration, pointsPerMinute }: ChosenVersion,
  { playedTime, activeTime }: Pick<Played, 'playedTime' | 'activeTime'>,
): number | undefined {
  // A recording of 300 seconds that has to be heard in full needs 240 in this one sitting.
  if (playingType === 'full' && playedTime < MOST_OF_IT * duration) return undefined;
  const isLoop = audioType === 'loop';
  // An endless sound is judged by its active time, as its player may have been opened several
  // times.
  if ((isLoop ? activeTime : playedTime) < LEAST) return undefined;
  if (pointsPerMinute === undefined) return numberFor(points);
  // Two hours of a loop at 6 points a minute count as 5400 seconds, which makes 540 points.
  const counted = isLoop ? Math.min(activeTime, LONGEST_LOOP) : playedTime;
  return Math.round((counted * pointsPerMinute) / 60);
}
