import type { TeamGoal } from '../../../common/records';
import type { GoalInput } from '../TeamContextValue';

/** What is stored of the goal that the editor made, or null for none. */
export function toGoal({ generalPoints, generalPointsV2, ...input }: GoalInput): TeamGoal | null {
  if (input.startTime === undefined || input.endTime === undefined) return null;
  return {
    startTime: input.startTime,
    endTime: input.endTime,
    points: generalPoints,
    pointsV2: generalPointsV2,
    endurancePoints: input.endurancePoints,
    strengtheningPoints: input.strengtheningPoints,
    reps: input.reps,
    runningKm: input.runningKm,
    bikingKm: input.bikingKm,
    skatingKm: input.skatingKm,
    hikingKm: input.hikingKm,
    swimmingKm: input.swimmingKm,
    rowingKm: input.rowingKm,
    unacceptableEnduranceSports: input.unacceptableEnduranceSports,
  };
}
