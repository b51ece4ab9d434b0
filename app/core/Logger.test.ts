/*
 * Checks what Logger passes on to analytics and crash reports, with their methods mocked.
 */
import { analytics } from '../platform/analytics';
import { crashReports } from '../platform/crashReports';
import { Logger } from './Logger';

test('an event is logged whole, and cut where only short names are taken', () => {
  jest.useFakeTimers();
  const event = jest.spyOn(analytics, 'event').mockImplementation();
  const breadcrumb = jest.spyOn(crashReports, 'breadcrumb').mockImplementation();
  Logger.logEvent('error_teams_overview_loading_team_workouts');
  // Logging waits for a timer, so nothing has arrived until the fake timers run.
  expect(event).not.toHaveBeenCalled();
  jest.runAllTimers();
  expect(event).toHaveBeenCalledWith('error_teams_overview_loading_team_workouts', {});
  // Breadcrumbs keep the first 25 characters of a name, which ends this one within “loading”.
  expect(breadcrumb).toHaveBeenCalledWith('error_teams_overview_load', {});
});

test.each([
  [new RangeError('too long'), new RangeError('too long')],
  [{ code: 'functions/internal', message: 'INTERNAL' }, new Error('INTERNAL')],
  ['offline', new Error('offline')],
])('whatever is thrown is reported as an error', (thrown, reported) => {
  // Without a key for crash reports, logError also warns on the console.
  jest.spyOn(console, 'warn').mockImplementation();
  const report = jest.spyOn(crashReports, 'report').mockImplementation();
  Logger.logError(thrown);
  expect(report).toHaveBeenLastCalledWith(reported);
});
