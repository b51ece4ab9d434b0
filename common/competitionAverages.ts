import type { CompetitionData, CompetitionDivisions, CompetitionUserValues, Division } from './records';

// What falls to each member of a whole challenge isn't stored, for it changes with everybody who joins anywhere.

const averagesOf = ({ seconds = 0, km = 0, points = 0, custom = 0 }: CompetitionUserValues, members: number) => ({
  averageSeconds: seconds / members,
  averageKm: km / members,
  averagePoints: points / members,
  averageCustom: custom / members,
});

export function withAverages(data: CompetitionData): CompetitionData {
  const { memberCount, totalSeconds: seconds, totalKm: km, totalPoints: points, custom } = data;
  return memberCount ? { ...data, ...averagesOf({ seconds, km, points, custom }, memberCount) } : data;
}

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
    ...averagesOf(division as CompetitionUserValues, members),
    weekly: mapValues(weekly, (week) => ({ ...week, ...averagesOf(week, members) })),
  };
}

/** The database answers with a list where keys are numbers, and with holes where one is missing. */
const mapValues = <From, To>(map: Record<string, From>, change: (value: From) => To): Record<string, To> =>
  Object.fromEntries(
    Object.entries(map)
      .filter(([, value]) => value)
      .map(([key, value]) => [key, change(value)]),
  );
