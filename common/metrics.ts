/** What a challenge can count, and the fields with its sum in the challenge and in each team, and with its average */
export const UNITS = {
  seconds: { sum: 'totalSeconds', teamSum: 'totalSeconds', average: 'averageSeconds' },
  km: { sum: 'totalKm', teamSum: 'totalKm', average: 'averageKm' },
  points: { sum: 'totalPoints', teamSum: 'points', average: 'averagePoints' },
  custom: { sum: 'custom', teamSum: 'custom', average: 'averageCustom' },
} as const;
export type Unit = keyof typeof UNITS;
export const unitNames = Object.keys(UNITS) as Unit[];

type Kind = 'sum' | 'teamSum' | 'average';
type Fields = (typeof UNITS)[Unit];
/** Numbers in the fields of that kind */
export type InFields<Of extends Kind> = Record<Fields[Of], number>;

export const byUnit = (amountOf: (unit: Unit) => number) =>
  Object.fromEntries(unitNames.map((unit) => [unit, amountOf(unit)])) as Record<Unit, number>;

export const inFields = <Of extends Kind>(kind: Of, amountOf: (unit: Unit) => number) =>
  Object.fromEntries(unitNames.map((unit) => [UNITS[unit][kind], amountOf(unit)])) as InFields<Of>;

type Metric = {
  unit: Unit;
  /** What is shown of the challenge, and of a team */
  total: Fields['sum' | 'average'];
  teamTotal: Fields['teamSum' | 'average'];
  /** By what the teams are ranked */
  ranking: Fields['teamSum' | 'average'];
};

const metrics = new Map<string, Metric>(
  unitNames.flatMap((unit): [string, Metric][] => {
    const { sum, teamSum, average } = UNITS[unit];
    return [
      [unit, { unit, total: sum, teamTotal: teamSum, ranking: teamSum }],
      [average, { unit, total: average, teamTotal: average, ranking: average }],
      [average.replace('average', 'averageSum'), { unit, total: sum, teamTotal: teamSum, ranking: average }],
    ];
  }),
);

/** Metrics that this version doesn't know count seconds. */
export const metricOf = (metric: string) => metrics.get(metric) ?? (metrics.get('seconds') as Metric);
