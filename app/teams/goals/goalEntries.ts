import type { TeamGoal } from '../../../common/records';
import { distanceSports } from '../../core/distanceSports';
import { SharedConstants } from '../../core/SharedConstants';
import type { TranslationKey } from '../../core/translation';
import type { GoalInput } from '../../state/TeamContextValue';
import { type EnduranceFamily, enduranceFamilies } from '../enduranceFamilies';
import { GOAL_CATEGORY_ID, type GoalCategoryId } from './GOAL_CATEGORY_ID';

const { METER_PER_MILE, REPS_POINTS } = SharedConstants;
const { GENERAL_GOAL, GENERAL_GOAL_SPECIAL, ENDURANCE_GOAL, STRENGTH_GOAL, SELECTED_SPORT_GOAL } = GOAL_CATEGORY_ID;

type PointsEntry = 'generalPointsV2' | 'endurancePoints' | 'strengtheningPoints';
type SportEntry = 'numOfReps' | EnduranceFamily['entry'];

/** What the captain has typed, as it is. Distances are in the captain's own unit. */
export type GoalEntries = Record<PointsEntry | SportEntry, string>;

export const noEntries: GoalEntries = {
  generalPointsV2: '',
  endurancePoints: '',
  strengtheningPoints: '',
  numOfReps: '',
  kmToRun: '',
  kmToBike: '',
  kmToSkate: '',
  kmToHike: '',
  kmToSwim: '',
  kmToRow: '',
};

const pointsOf: Record<GoalCategoryId, readonly PointsEntry[]> = {
  [GENERAL_GOAL]: ['generalPointsV2'],
  [GENERAL_GOAL_SPECIAL]: ['endurancePoints', 'strengtheningPoints'],
  [ENDURANCE_GOAL]: ['endurancePoints'],
  [STRENGTH_GOAL]: ['strengtheningPoints'],
  [SELECTED_SPORT_GOAL]: [],
};
const sportEntries: readonly SportEntry[] = ['numOfReps', ...enduranceFamilies.map(({ entry }) => entry)];

const fieldsOf = (category: GoalCategoryId): readonly (keyof GoalEntries)[] =>
  category === SELECTED_SPORT_GOAL ? sportEntries : pointsOf[category];

/** What the fields of a kind of goal show at first */
export const startEntries = (category: GoalCategoryId): Partial<GoalEntries> =>
  Object.fromEntries(fieldsOf(category).map((field) => [field, '0']));

/** How the captain's numbers relate to the stored ones */
export type GoalUnits = {
  isMiles: boolean;
  /** What a point is worth in a challenge's metric */
  metricFactor: number;
};

const kmPer = ({ isMiles }: GoalUnits) => (isMiles ? METER_PER_MILE / 1000 : 1);

/** The text as a number, for what is worked out from it while the captain types */
export const getInt = (text: string) => (/^\s*[+-]?(\d+\.?\d*|\.\d+)\s*$/.test(text) ? Number(text) : 0);

/** What is stored: the number that the text begins with, or NaN. */
const wholeNumber = (text: string) => Number.parseInt(text, 10);

/** The kind of a stored goal, and its targets as the captain would type them */
export function entriesOf(goal: TeamGoal, units: GoalUnits): { goalCategoryId: GoalCategoryId; entries: GoalEntries } {
  const { pointsV2, endurancePoints, strengtheningPoints, points, reps } = goal;
  const as = (goalCategoryId: GoalCategoryId, entries: Partial<GoalEntries>) => ({
    goalCategoryId,
    entries: { ...noEntries, ...entries },
  });
  // A number like 11.999999999999998 would lose a whole point when it is saved again.
  const general = (value = 0) =>
    as(GENERAL_GOAL, { generalPointsV2: String(+(value * units.metricFactor).toFixed(6)) });

  if (pointsV2) return general(pointsV2);
  if (endurancePoints && strengtheningPoints) {
    return as(GENERAL_GOAL_SPECIAL, {
      endurancePoints: String(endurancePoints),
      strengtheningPoints: String(strengtheningPoints),
    });
  }
  if (endurancePoints) return as(ENDURANCE_GOAL, { endurancePoints: String(endurancePoints) });
  if (strengtheningPoints) return as(STRENGTH_GOAL, { strengtheningPoints: String(strengtheningPoints) });
  if (!reps && enduranceFamilies.every(({ km }) => !goal[km])) return general(points);

  const distance = (km = 0) => String(units.isMiles ? Math.round(km / kmPer(units)) : km);
  const distances = enduranceFamilies.map(({ entry, km }) => [entry, distance(goal[km])]);
  return as(SELECTED_SPORT_GOAL, { numOfReps: String(reps || 0), ...Object.fromEntries(distances) });
}

const NO_TARGET = 'ERROR_INVALID_INPUT_VALUE_NOT_0';
const NO_NUMBER = 'ERROR_INVALID_INPUT_IS_EMPTY_STRING';

/** Why the entries make no goal, or undefined when they do. Of several reasons the last one is told. */
export function findMistake(category: GoalCategoryId, entries: GoalEntries): TranslationKey | undefined {
  if (category === SELECTED_SPORT_GOAL) {
    const targets = sportEntries.map((field) => wholeNumber(entries[field]));
    if (targets.every((target) => target === 0)) return NO_TARGET;
    return targets.every((target) => target >= 0) ? undefined : NO_NUMBER;
  }
  const wrong = pointsOf[category].map((field) => wholeNumber(entries[field])).filter((points) => !(points > 0));
  if (wrong.length === 0) return undefined;
  return Number.isNaN(wrong.at(-1)) ? NO_NUMBER : NO_TARGET;
}

/** What all entries are worth together */
function totalPoints(entries: GoalEntries, units: GoalUnits) {
  const points =
    getInt(entries.generalPointsV2) + getInt(entries.endurancePoints) + getInt(entries.strengtheningPoints);
  const distances = enduranceFamilies.map(
    ({ entry, sport }) => (1000 * getInt(entries[entry]) * kmPer(units)) / distanceSports[sport].metresPerPoint,
  );
  return Math.ceil(distances.reduce((sum, value) => sum + value, points + getInt(entries.numOfReps) * REPS_POINTS));
}

export type FamilySwitch = { id: number; enabled: boolean };

export const allFamilies: readonly FamilySwitch[] = enduranceFamilies.map(({ id }) => ({ id, enabled: true }));

/**
 * The targets of a goal whose entries have no mistake. Of the goal that is edited, the captain sees whole miles, say: what
 * they leave alone stays as it was stored.
 */
export function targetsOf(
  category: GoalCategoryId,
  entries: GoalEntries,
  families: readonly FamilySwitch[],
  units: GoalUnits,
  edited?: TeamGoal,
): GoalInput {
  const shown = edited && entriesOf(edited, units).entries;
  const target = (field: keyof GoalEntries, stored = 0, toStored = (typed: number) => typed) => {
    if (!fieldsOf(category).includes(field)) return 0;
    return shown?.[field] === entries[field] ? stored : toStored(wholeNumber(entries[field]));
  };
  const inKm = (typed: number) => typed * kmPer(units);
  const distances = enduranceFamilies.map(({ entry, km }) => [km, target(entry, edited?.[km], inKm)]);
  const switchedOff = families.filter(({ enabled }) => !enabled).map(({ id }) => id);
  return {
    generalPoints: totalPoints(entries, units),
    generalPointsV2: target(
      'generalPointsV2',
      edited?.pointsV2 || edited?.points,
      (typed) => typed / units.metricFactor,
    ),
    endurancePoints: target('endurancePoints', edited?.endurancePoints),
    strengtheningPoints: target('strengtheningPoints', edited?.strengtheningPoints),
    reps: target('numOfReps', edited?.reps),
    ...Object.fromEntries(distances),
    unacceptableEnduranceSports: entries.endurancePoints ? switchedOff : [],
  };
}
