import type { TeamMember } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { DateFormat } from '../../core/DateFormat';
import { translateStored } from '../../core/translation';
import type { CompetitionContextValue } from '../../state/CompetitionContext';
import { passesSportFilter } from '../../state/model/sportsFilters';
import type { TeamContextValue } from '../../state/TeamContext';
import type { RankingFilter } from './RankingFilter';

export type RankingMember = TeamMember & {
  Id: string;
  /** In the metric in force: points, or what a challenge counts */
  points: number;
  /** How many workouts */
  allNum: number;
  totalKm: number;
};

type TypeName = keyof typeof WorkoutTypes;
type TeamWorkouts = ReturnType<TeamContextValue['workouts']>;

const typeNames = new Map<number, TypeName>(
  (Object.keys(WorkoutTypes) as TypeName[]).map((name) => [WorkoutTypes[name], name]),
);

export const workoutTypeToName = (type: number): TypeName | '' => typeNames.get(type) ?? '';

/** In the member's language. The text of a sport has the name of its type, but for one. */
export const sportName = (type: number) =>
  translateStored(type === WorkoutTypes.MOVEMENTSNACK ? 'MOVEMENT_SNACKS' : workoutTypeToName(type));

/** A member who hasn't done anything yet */
export const mapToMemberData = (memberId: string, member: TeamMember): RankingMember => ({
  ...member,
  points: 0,
  allNum: 0,
  totalKm: 0,
  Id: memberId,
});

/** Adds the workouts of that time, both ends included, to the members who did them. Without `until` it has no end. */
export function calculateScores(
  members: Record<string, RankingMember>,
  workouts: TeamWorkouts,
  competition: Pick<CompetitionContextValue, 'getSpecialMetricValue'>,
  filter: Pick<RankingFilter, 'selectedSports' | 'sportsOption'>,
  since: number,
  until?: number,
): Record<string, RankingMember> {
  const sports = { option: filter.sportsOption, types: filter.selectedSports };
  const end = until || Number.POSITIVE_INFINITY;
  for (const workout of workouts) {
    const member = members[workout.userId];
    const doneAt = DateFormat.getCreatedAt(workout);
    if (!member || workout.exclude || workout.deleted || doneAt < since || doneAt > end) continue;
    if (!passesSportFilter(sports, workout)) continue;
    member.allNum += 1;
    member.points += competition.getSpecialMetricValue(workout);
    member.totalKm += workout.km || 0;
  }
  return members;
}
