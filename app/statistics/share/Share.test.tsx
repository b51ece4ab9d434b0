/*
 * Opens the share page for a new workout in a simulated browser and checks what it offers, what it
 * shows and where it leads. openPage builds just as much of the user, the competition and the
 * navigation as the page touches, and returns the list of places it was left for. That list keeps
 * filling after the return, so a test can wait for it.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { setLocale } from '../../core/translation';
import { CompetitionContext, type CompetitionContextValue } from '../../state/CompetitionContext';
import { Published } from '../../state/Published';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { createDefaultUser } from '../../state/user/defaultUser';
import { Share } from './Share';

// Stands in for loading a stored picture, so the page finds one without a backend.
jest.mock('../../ui/pictures/PictureLoader', () => ({
  PictureLoader: class {
    loadPicture = async () => 'blob:picture';
  },
}));

const color = { colorCode: '#2252da', colorCode2: '#0b1b4d' };

/** The page for the picture of a new workout, in a browser without a camera */
async function openPage(done: Partial<WorkoutRecord> = {}, details: object = {}) {
  await setLocale('en-US');
  const left: string[] = [];
  const user = {
    state: { user: createDefaultUser(0) },
    getColor: () => color,
    workoutData: () => [],
  } as unknown as UserContextValue;
  const competition = {
    specialMetricDetails: {},
    getSpecialMetricValue: () => 10,
    getSpecialMetricSymbolShort: () => 'points',
    showMissedCompetitions: async () => {},
  } as unknown as CompetitionContextValue;
  const legs = { name: 'Leg day', type: WorkoutTypes.BODYWEIGHT, km: 0, points: 10, reps: 5, time: 60_000 };
  // The fields of the case come last and win. hasPicture makes the page ask the mocked loader.
  const newWorkout = { ...legs, createdAt: 1, hasPicture: true, ...done };
  // The returnObject is what marks the workout as new for the page.
  const props = {
    route: { params: { returnObject: { workoutId: 'w', newWorkout, details } } },
    navigation: {
      isFocused: () => true,
      popToTop() {},
      navigate: (name: string) => void left.push(name),
      goBack: () => void left.push('back'),
    },
  } as unknown as ComponentProps<typeof Share>;
  render(
    <UserContext value={new Published(user)}>
      <CompetitionContext value={new Published(competition)}>
        <Share {...props} />
      </CompetitionContext>
    </UserContext>,
  );
  // As in the app, where nothing but the change itself makes React draw
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  return left;
}

test('a workout’s picture can be replaced by another one of the gallery, also without a camera', async () => {
  await openPage();
  // The button exists only once the picture has loaded, hence the wait. Pressing it removes the
  // picture, and the refused camera leaves the gallery as a choice.
  fireEvent.click(await screen.findByRole('button', { name: 'Change picture' }));
  await screen.findByRole('button', { name: 'Choose from gallery' });
});

test('a day of steps shares its steps, not its time and repetitions', async () => {
  await openPage({ name: 'STEPS', type: WorkoutTypes.STEPS, count: 8125, reps: 0, time: 0 });
  await screen.findByText('8125');
  // Asked after the count has appeared, as on a page not yet drawn the absence would prove
  // nothing.
  expect(screen.queryByText(/^(min|Reps)$/)).toBeNull();
});

// The details differ in whether they have tracks, which is how the page tells a run from a guided
// workout.
test.each([
  ['ends a guided workout, as its button does', { exercises: [] }, 'Teams'],
  ['leads to the summary of a run', { tracks: [] }, 'back'],
])('back %s', async (_what, details, to) => {
  const left = await openPage({}, details);
  fireEvent.popState(window);
  // Leaving is asynchronous. Comparing the whole list also makes sure that the page is left just
  // once.
  await waitFor(() => expect(left).toEqual([to]));
});
