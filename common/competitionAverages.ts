import { inFields, UNITS, type Unit } from './metrics';
import type { CompetitionData, CompetitionDivisions, Division } from './records';

// What falls to each member of a whole challenge isn't stored, for it changes with everybody who joins anywhere.

const averagesOf = (members: number, sumOf: (unit: Unit) => unknown) =>
  inFields('average', (unit) => Number(sumOf(unit) ?? 0) / members);

export const withAverages = (data: CompetitionData): CompetitionData =>
  data.memberCount ? { ...data, ...averagesOf(data.memberCount, (unit) => data[UNITS[unit].sum]) } : data;

export const divisionsWithAverages = ({ list, subdivisions, ...more }: CompetitionDivisions): CompetitionDivisions => ({
  ...more,
  ...(list && { list: mapValues(list, divisionWithAverages) }),
  ...(subdivisions && {
    subdivisions: {
      ...subdivisions,
      list: mapValues(subdivisions.list ?? {}, (inner) => mapValues(inner, divisionWithAverages)),
    },
  }),
});

function divisionWithAverages(division: Division): Division {
  const { members, weekly = {} } = division;
  if (!members) return division;
  return {
    ...division,
    ...averagesOf(members, (unit) => division[unit]),
    weekly: mapValues(weekly, (week) => ({ ...week, ...averagesOf(members, (unit) => week[unit]) })),
  };
}

/** The database answers with a list where keys are numbers, and with holes where one is missing. */
const mapValues = <From, To>(map: Record<string, From>, change: (value: From) => To): Record<string, To> =>
  Object.fromEntries(
    Object.entries(map)
      .filter(([, value]) => value)
      .map(([key, value]) => [key, change(value)]),
  );
