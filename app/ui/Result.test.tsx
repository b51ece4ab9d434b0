import { render } from '@testing-library/react';
import { setLocale } from '../core/translation';
import { ResultPanel, type ResultProps } from './Result';

beforeAll(() => setLocale('en-US'));

const competition = (base?: 'km') => ({
  getSpecialMetricSymbolShort: () => 'points',
  specialMetricDetails: {
    specialMetricFactor: base ? { default: { base, factor: 1 }, goal: { base, factor: 1 } } : null,
    specialMetricSymbol: '' as const,
    specialMetricSymbolShort: '' as const,
  },
});

/** What stands on the tiles, unlabelled, from left to right */
function numbersOf(props: Partial<ResultProps>, base?: 'km') {
  const shares = { focusEndurance: 66.5, focusStrength: 33.5 };
  const { container } = render(<ResultPanel {...shares} points={0} {...props} competitionState={competition(base)} />);
  return container.textContent?.match(/[\d. ]*\d/g)?.map((number) => number.trim());
}

test.each<[string, Partial<ResultProps>, string[]]>([
  ['shares and points are rounded', { points: 12345.6 }, ['67', '12 346', '34']],
  ['the value of a metric stays as it is', { points: '12.34' }, ['67', '12.34', '34']],
  ['a distance may come as a text', { largeView: true, km: '12.5' }, ['67', '0', '34', '13', '0']],
  ['miles', { largeView: true, km: 10, distanceFormat: 'miles' }, ['67', '0', '34', '6', '0']],
  ['calories have a tile when there are any', { largeView: false, calories: 90 }, ['67', '0', '34', '0', '90', '0']],
])('%s', (_what, props, numbers) => {
  expect(numbersOf(props)).toEqual(numbers);
});

test('a challenge that counts kilometres shows them once', () => {
  expect(numbersOf({ largeView: true, points: '5.00', km: 5, reps: 8 }, 'km')).toEqual(['67', '5.00', '34', '8']);
});
