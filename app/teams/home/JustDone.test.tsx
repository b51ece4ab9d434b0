/*
 * Renders the card of a finished workout against hand-made user and competition state, then
 * replaces the stored workout and expects the card to follow. The workout passed as a prop stays
 * the same throughout, so the second number can only come from the user state.
 */
import { act, render, screen } from '@testing-library/react';
import type { WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';
import { setLocale } from '../../core/translation';
import { CompetitionContext, type CompetitionContextValue } from '../../state/CompetitionContext';
import { Published } from '../../state/Published';
import { UserContext, type UserContextValue } from '../../state/UserContext';
import { createDefaultUser } from '../../state/user/defaultUser';
import { JustDone } from './JustDone';

test('what somebody has just done brings as many points here as in the feed, also once its climb is corrected', async () => {
  await setLocale('en-US');
  // It has no `optimized` flag, which is what makes the card look for a newer copy in the user
  // state.
  const run = {
    type: WorkoutTypes.RUNNING,
    name: 'FREE_RUN',
    km: 5,
    points: 900,
    time: 1_800_000,
    createdAt: 1000,
  } as WorkoutRecord;
  // Holds just what the card's selector reads; a selector that reads more needs more here.
  const user = new Published({
    state: { user: createDefaultUser(0) },
    getDistanceFormat: () => 'kilometer',
    getColor: () => SharedConstants.COLOR[0],
    // Ignores the range it is asked for, so the card's own comparison of `type` does the matching.
    workoutData: () => [run],
  } as unknown as UserContextValue);
  const competition = { specialMetricDetails: {}, customWorkoutNames: [] };
  render(
    <UserContext value={user}>
      <CompetitionContext value={new Published(competition as unknown as CompetitionContextValue)}>
        <JustDone workout={run} isWaiting={false} />
      </CompetitionContext>
    </UserContext>,
  );
  // A function, so that each expectation reads the page afresh instead of a text kept from before
  // the change.
  const text = () => screen.getByRole('status').textContent;
  expect(text()).toContain('900');
  // A copy with the same `type` and `createdAt`, as the card would not recognise it otherwise.
  const corrected = [{ ...run, points: 850 }];
  // `act` lets React finish rendering the change before the next line reads the page.
  act(() => user.set({ workoutData: () => corrected }));
  expect(text()).toContain('850');
});
