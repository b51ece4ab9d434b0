import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ApplicationStore } from '../state/ApplicationStore';
import { NavigationService } from './NavigationService';
import { Navigators } from './Navigators';
import type { ScreenProps } from './routes';
import { ScreenPropertiesContext } from './screenProperties';
import type { ScreenName } from './tree';

const opened: string[] = [];

jest.mock('./useTabColor', () => ({ useTabColor: () => 'teal' }));
jest.mock('../ui/Ionicon', () => ({ Ionicon: () => null }));
jest.mock('./screens', () => {
  const { useEffect } = jest.requireActual('react');
  const { KeptForm } = jest.requireActual('../ui/LeaveQuestion');
  const color = { colorCode: 'teal', colorCode2: 'navy' };
  function Page({ route, navigation }: ScreenProps<ScreenName>) {
    if (route.name === 'Urls') throw new Error('These addresses are broken');
    useEffect(() => {
      opened.push(route.name);
    }, [route.name]);
    return (
      <>
        <button type="button" onClick={navigation.goBack}>
          {`${route.name} ${JSON.stringify(route.params ?? {})}`}
        </button>
        <KeptForm color={color} hasContent={route.name === 'OwnWorkoutBuilder'} />
      </>
    );
  }
  return { screens: new Proxy({}, { get: () => Page }) };
});

const openRoute = (name: string, params?: object) => act(async () => NavigationService.navigate(name, params));
const route = () => NavigationService.getActiveRouteName();
const hasTabBar = () => screen.queryAllByRole('tab').length > 0;

beforeEach(async () => {
  await act(async () => {
    render(
      <ScreenPropertiesContext value={{ store: {} as ApplicationStore }}>
        <NavigationContainer ref={NavigationService.setNavigator}>
          <Navigators />
        </NavigationContainer>
      </ScreenPropertiesContext>,
    );
  });
  opened.length = 0;
});

test('every tab begins with its first screen without being chosen, and afresh after a visit to the settings', async () => {
  const haveOpened = (...names: string[]) => waitFor(() => expect(opened).toEqual(names));
  const others = ['CompetitionsTab', 'StartTraining', 'Achievements'];
  // However long the first one takes, the others wait for it.
  jest.useFakeTimers();
  await openRoute('Teams');
  expect(opened).toEqual(['Teams']);
  await haveOpened('Teams', ...others, 'More');
  jest.useRealTimers();
  opened.length = 0;
  await openRoute('Settings');
  await openRoute('More');
  await haveOpened('Settings', 'Teams', 'More', ...others);
  expect(route()).toBe('More');
});

test.each([
  ['TeamStack', 'Teams', true],
  ['TeamStack', 'CreateGoal', false],
  ['TeamStack', 'TeamsChat', true],
  ['CompetitionsStack', 'CompetitionSignUp', false],
  ['CompetitionsStack', 'ChangeCompetition', true],
  ['TrainingStack', 'Running', false],
  ['StatisticStack', 'DoneRunningWorkout', true],
  ['StatisticStack', 'ShareStatistics', false],
  ['MoreStack', 'Exercises', true],
  ['MoreStack', 'OwnWorkouts', false],
])('in the %s, %s has the tab bar: %s', async (tab, name, isShown) => {
  await openRoute(tab);
  await openRoute(name);
  expect(route()).toBe(name);
  expect(hasTabBar()).toBe(isShown);
});

test('a route that stands in several tabs opens in the present one, and back leads to its first screen', async () => {
  await openRoute('More');
  await openRoute('OwnWorkouts');
  await act(async () => NavigationService.navigateBack());
  expect(route()).toBe('More');
});

test('whoever leaves a form with content is asked first, and stays or leaves as they wanted', async () => {
  await openRoute('More');
  await openRoute('OwnWorkoutBuilder');
  const press = (name: RegExp) => act(async () => fireEvent.click(screen.getByRole('button', { name })));
  for (const back of [() => press(/^OwnWorkoutBuilder/), () => act(async () => NavigationService.navigateBack())]) {
    await back();
    expect(route()).toBe('OwnWorkoutBuilder');
    await press(/Stay/i);
  }
  await press(/^OwnWorkoutBuilder/);
  await press(/Leave/i);
  expect(route()).toBe('More');
});

test('opening a route closes the modal screens above it', async () => {
  await openRoute('Teams');
  await openRoute('NewPost');
  await openRoute('WebView', { href: 'https://pulsaro.example' });
  expect(route()).toBe('WebView');
  await openRoute('Teams', { reloadUser: true });
  expect(route()).toBe('Teams');
  expect(screen.queryByText(/WebView|NewPost/)).toBeNull();
  expect(screen.getByText('Teams {"reloadUser":true}')).toBeTruthy();
});

test('keys don’t get from a sheet or a modal screen to what lies below, and get there again afterwards', async () => {
  const canBeReached = (page: string) => {
    let element: (Element & { inert?: boolean }) | null = screen.getByText(new RegExp(`^${page} `));
    while (element && !element.inert) element = element.parentElement;
    return element === null;
  };
  await openRoute('TeamsChat');
  for (const above of ['NewPost', 'WebView']) {
    await openRoute(above);
    expect([canBeReached('TeamsChat'), canBeReached(above)]).toEqual([false, true]);
    await act(async () => NavigationService.navigateBack());
    expect(canBeReached('TeamsChat')).toBe(true);
  }
});

test('nobody is asked anything in the middle of a run, nor before they are welcomed', async () => {
  const steps: string[] = [];
  const step = async (name: string) => {
    await openRoute(name);
    steps.push(name);
  };
  await step('Running');
  const asked = NavigationService.whenFree().then(() => steps.push('asked'));
  for (const name of ['Exercise', 'Share', 'TeamJoined', 'Teams']) await step(name);
  await asked;
  expect(steps).toEqual(['Running', 'Exercise', 'Share', 'TeamJoined', 'asked', 'Teams']);
});

test('the start screen starts again after a logout, also when it is still open below', async () => {
  await openRoute('MailVerification');
  await openRoute('Onboarding', { logout: true });
  await openRoute('Login');
  await openRoute('Onboarding', { logout: true });
  expect(opened).toEqual(['MailVerification', 'Onboarding', 'Login', 'Onboarding']);
});

test('a screen beside the tabs has a way back too', async () => {
  await openRoute('ConfigureCompetitionTeam', { competitionId: 'c' });
  await act(async () => screen.getByText(/^ConfigureCompetitionTeam/).click());
  expect(route()).toBe('Teams');
});

test('a screen that fails to draw itself leaves the rest of the app alone, and a way back', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  await openRoute('StartTraining');
  await openRoute('Urls');
  await act(async () => screen.getByRole('button', { name: 'BACK' }).click());
  expect(route()).toBe('StartTraining');
  expect(screen.getByText('StartTraining {}')).toBeTruthy();
});
