/*
 * Tests the form's state and its saving without the screen: the wrapped component draws nothing
 * and only puts its newest props into `form`, through which the tests type, choose and save. Each
 * test begins with `enterRun`, which renders a new form over stubbed contexts. What was stored
 * ends up in `saved`, and the screens navigated to in `left`.
 */
import { render } from '@testing-library/react';
import { addDays } from 'date-fns';
import type { WorkoutRecord } from '../../../common/records';
import { setLocale } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { CompetitionContext, type CompetitionContextValue } from '../../state/CompetitionContext';
import { buildDoneOwnWorkout, type WorkoutCandidate } from '../../state/model/workoutCandidates';
import type { BuiltWorkout, WorkoutIdentity } from '../../state/model/workouts';
import { Published } from '../../state/Published';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { createDefaultUser } from '../../state/user/defaultUser';
import { type AddNotTrackedTrainingProps, withAddNotTrackedTrainingHoc } from './withAddNotTrackedTrainingHoc';

/**
 * Replaced on each draw, so read it anew after a change; props kept from before show the old
 * state.
 */
let form: AddNotTrackedTrainingProps;
const Form = withAddNotTrackedTrainingHoc((props) => {
  form = props;
  return null;
});

/** A form with a run in it, on a phone that may be full */
async function enterRun() {
  const saved: WorkoutRecord[] = [];
  const left: string[] = [];
  // The stub reads `isFull` at each save, so a test can fill or empty the phone later.
  const phone = { isFull: false, saved, left };
  const user = {
    state: { user: createDefaultUser(0), workouts: {} },
    getCurrentUser: () => createDefaultUser(0),
    workoutData: () => saved,
    loadWorkoutData: async () => {},
    newWorkoutId: () => 'run',
    buildDoneOwnWorkout: (candidate: WorkoutCandidate, scoreAdaption: number, { workoutId = '' }: WorkoutIdentity) =>
      buildDoneOwnWorkout(candidate, { now: 0, workoutId, scoreAdaption }),
    async saveBuiltWorkout({ newWorkout, workoutId }: BuiltWorkout, isUpdate?: boolean) {
      // Stores first and fails afterwards, like a save that breaks off halfway. A second try has
      // to come as an update, or the workout would be there twice.
      if (!isUpdate) saved.push({ ...newWorkout, Id: workoutId });
      if (phone.isFull) throw new Error('Full');
    },
  } as unknown as UserContextValue;
  const competition = { showMissedCompetitions: async () => {} } as unknown as CompetitionContextValue;
  const props = {
    navigation: { state: { params: {} }, popToTop() {}, navigate: (name: string) => void left.push(name) },
  } as unknown as ScreenProps<'AddNotTrackedTraining'>;
  await setLocale('en-US');
  render(
    <UserContext value={new Published(user)}>
      <CompetitionContext value={new Published(competition)}>
        <Form {...props} />
      </CompetitionContext>
    </UserContext>,
  );
  // As in the app, where nothing but the change itself makes React draw.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  form.hocSetDistance('5');
  form.hocSetDuration('30');
  // Nothing is open to hide; waiting for this change lets the two setters above, which aren't
  // awaited, take effect as well.
  await form.hocHidePopUp();
  return phone;
}

test('two quick presses save one workout', async () => {
  const phone = await enterRun();
  // Both calls start before either has finished, so the second has to be turned away while the
  // first is still running.
  expect(await Promise.all([form.hocSaveDoneWorkout(), form.hocSaveDoneWorkout()])).toEqual([true, false]);
  expect(phone.saved).toHaveLength(1);
  expect(phone.left).toEqual(['Teams']);
});

test('a sport of today is saved for today, also when steps were chosen before', async () => {
  const phone = await enterRun();
  const now = form.hocState.date;
  await form.hocSetWorkoutNameAndType('STEPS');
  // Steps can't be entered for today, so choosing them moves the date; going back to a sport must
  // bring the first one back.
  expect(form.hocState.date).not.toEqual(now);
  await form.hocSetWorkoutNameAndType('FREE_RUN');
  await form.hocSaveDoneWorkout();
  expect(phone.saved.map(({ createdAt }) => new Date(createdAt))).toEqual([now]);
});

test.each([
  ['the day of saving, if nobody has chosen another one', false],
  ['the day that was chosen', true],
])('what is entered in a form that was open overnight belongs to %s', async (_day, isChosen) => {
  const phone = await enterRun();
  const { date } = form.hocState;
  // Picks the very date already shown: the choice counts, not a difference in value.
  if (isChosen) await form.hocHandleDatetimePicked(date);
  const tomorrow = addDays(Date.now(), 1).getTime();
  // Only the clock jumps ahead. The listed functions stay real, because drawing and awaiting would
  // otherwise stand still.
  jest.useFakeTimers({ now: tomorrow, doNotFake: ['setTimeout', 'setImmediate', 'queueMicrotask', 'nextTick'] });
  await form.hocSaveDoneWorkout();
  jest.useRealTimers();
  expect(phone.saved.map(({ createdAt }) => createdAt)).toEqual([isChosen ? date.getTime() : expect.any(Number)]);
  // A chosen day stays before `tomorrow`; an untouched date has moved on to the time of saving.
  expect(phone.saved[0].createdAt >= tomorrow).toBe(!isChosen);
});

test('what failed can be tried again, and counts once however far the first try came', async () => {
  const phone = await enterRun();
  phone.isFull = true;
  jest.spyOn(console, 'warn').mockImplementation();
  expect(await form.hocSaveDoneWorkout()).toBe(false);
  expect(form.hocState).toMatchObject({ showPopUp: true, distance: '5', duration: '30' });
  expect(phone.left).toEqual([]);
  phone.isFull = false;
  expect(await form.hocSaveDoneWorkout()).toBe(true);
  // The failed try had already stored the workout, so the second must not add another.
  expect(phone.saved).toHaveLength(1);
});
