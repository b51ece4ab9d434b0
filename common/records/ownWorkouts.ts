import type { I18nText } from './basics';

/** ownWorkouts/<id> */
export type OwnWorkoutTemplate = {
  exercises: ExerciseStep[];
  warmup?: ExerciseStep[];
  cooldown?: ExerciseStep[];
  averages: ExerciseAverages;
  reps: number;
  points: number;
  /** Seconds, with a fraction */
  duration: number;
  id: string;
  /** uid */
  creator: string;
  /** uids of all who have it in their list */
  users?: string[];
  creatorName: string;
  isCreator: boolean;
  name: string;
  teams?: string[];
};

/** Mean ratings from 1 to 5; all 0 without an exercise. */
export type ExerciseAverages = { difficulty: number; upperBody: number; core: number; endurance: number; legs: number };

/** An exercise as a stored workout holds it: its entry in the catalogue, and how much of it. */
export type ExerciseStep = ExerciseAverages & {
  id: string | number;
  name: string;
  nameI18n?: I18nText;
  /** One of `ExerciseKind` */
  type: number;
  reps?: number;
  /** Seconds */
  time?: number;
  /** For each repetition, or each second of a timed exercise */
  points: number;
  repsPerSecond?: number;
  video?: string;
  videoText?: { time: number; text: string }[];
  sides?: 1;
  asym?: 1;
  targetGroups?: number[];
  muscleGroups?: number[];
  probability?: { m: number; f: number };
};

/** A bodyweight workout to do. */
export type WorkoutPlan = Partial<Omit<OwnWorkoutTemplate, 'name' | 'exercises' | 'points' | 'reps'>> &
  Pick<OwnWorkoutTemplate, 'name' | 'exercises' | 'points' | 'reps'>;
