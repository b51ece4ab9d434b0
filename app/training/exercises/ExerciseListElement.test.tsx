/*
 * Renders a single row as the workout builder does and checks the count it shows, the areas it
 * names and the value it hands over for editing. The three cases differ in reps and time alone,
 * and the row is both first and last in its list.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { ExerciseKind } from '../../../common/workoutTypes';
import { setLocale } from '../../core/translation';
import { BuilderPage } from '../ownWorkouts/BuilderPage';
import { ExerciseListElement } from './ExerciseListElement';

beforeAll(() => setLocale('en-US'));

/**
 * Core and legs reach the rating of 3 that a row asks for, upperBody and endurance don't, hence
 * the "Core, Legs" below.
 */
const squats = {
  name: 'squats',
  nameI18n: { default: 'Squats' },
  type: ExerciseKind.REPS,
  points: 2,
  difficulty: 3,
  upperBody: 1,
  core: 3,
  legs: 4,
  endurance: 2,
};

test.each([
  ['twelve of them', { reps: 12, time: 0 }, 'Repetitions:   12', 12],
  ['half a minute', { reps: 0, time: 30 }, 'Seconds:   30', 30],
  ['no count', {}, '', 0],
])('in a workout, an exercise tells of %s, and that is what one edits', (_what, count, line, edited) => {
  const edit = jest.fn();
  const { container } = render(
    <ExerciseListElement
      exercise={{ item: { ...squats, ...count }, index: 0 }}
      viewpoint="OwnWorkoutBuilder"
      page={BuilderPage.OVERVIEW}
      navigation={{ navigate: jest.fn() }}
      isSwipeable
      lastInList
      moveExerciseInList={jest.fn()}
      editTimeOrRepsOfExercise={edit}
    />,
  );
  // Between the name and the count there may be signs but no letters or digits, so without a count
  // the areas must follow the name directly.
  expect(container.textContent).toMatch(new RegExp(`Squats[^\\w]*${line}Core, Legs`));
  expect(screen.getByLabelText('3/5')).toBeTruthy();
  // It is alone: there is nowhere to move it to.
  expect(screen.queryByLabelText(/Move/)).toBeNull();
  fireEvent.click(screen.getByRole('button', { name: 'edit' }));
  // For the case without a count, objectContaining gets an empty object and accepts any exercise;
  // the 0 is what is checked there.
  expect(edit).toHaveBeenCalledWith(BuilderPage.SET_REP_OR_TIME, edited, expect.objectContaining(count));
});
