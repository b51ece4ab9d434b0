/*
 * Lays down the order of exercises and pauses for generated workouts, by focus and level. Each
 * plan is written as a string of signs, which is turned into an array of slots when the module
 * loads; a slot's position is that of the step in the workout.
 */
import type { TrainingFocus } from '../../../common/records';

export type Area = 'upperBody' | 'core' | 'legs' | 'endurance';
export type Level = 'express' | 'easy' | 'hard' | 'extreme';
/**
 * Apart from the two pauses, a slot is also the name of the rating its exercise is judged by.
 */
type Slot = Area | 'pause30' | 'pause60';

const slots: Record<string, Slot> = {
  U: 'upperBody',
  C: 'core',
  L: 'legs',
  E: 'endurance',
  '-': 'pause30',
  '=': 'pause60',
};
/**
 * Signs must be parted by exactly one space and stand in the table above; anything else would
 * become undefined without a type error. "U C -" gives upperBody, core, pause30.
 */
const plan = (letters: string) => letters.split(' ').map((letter) => slots[letter]);

/** What each workout trains, one place after the other, by the member's focus and the level */
export const GeneratorPlans: Record<TrainingFocus, Record<Level, Slot[]>> = {
  fullBody: {
    express: plan('U C L - U E U C'),
    easy: plan('U C L U - E U C U - U E U C'),
    hard: plan('U C L U C L = U E U C U = U E U C'),
    extreme: plan('U C L U C L = U E U C U = U C L U C L = U E U C U = U E U C'),
  },
  core: {
    express: plan('C C U - U C U C'),
    easy: plan('C C U C - E C C U - C E U C'),
    hard: plan('C C U U C C = U E C C U = C E U C'),
    extreme: plan('C U C U C E = C E C C U = C C E U C C = U E C C U = C C U C'),
  },
  legs: {
    express: plan('L E L - L L E L'),
    easy: plan('L L E L - E L L E - L E L L'),
    hard: plan('L L E L E L = L E L L E = L E L L'),
    extreme: plan('L L E L L E = L E L L E = L L E E L E = L E L L E = L E L L'),
  },
  upperBody: {
    express: plan('U C U - U C U U'),
    easy: plan('U U C U - U C U U - U C U U'),
    hard: plan('U U C U C U = U U C U C = U C U U'),
    extreme: plan('U U U C C U = U U C U C = U U C C U U = U U C C U = U U U C'),
  },
};
