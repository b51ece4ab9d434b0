import { WorkoutCalculator } from '../../app/state/model/WorkoutCalculator';
import type { ExerciseStep, OwnWorkoutLink, OwnWorkoutTemplate } from '../../common/records';
import { TEMPLATE_OWNERS } from '../../common/templateOwners';
import { ExerciseKind } from '../../common/workoutTypes';

type Author = { Id: string; name: string };
type Amount = { reps: number } | { seconds: number };
type Plan = { name: string; steps: (Amount & { exercise: keyof typeof exercises })[]; rounds?: number; rest?: number };

/** id in the workout builder, name, names shown, kind, points, ratings (difficulty, upper body, core, legs, endurance) */
const exercise = (
  id: number,
  name: string,
  [english, german]: [string, string],
  type: number,
  points: number,
  [difficulty, upperBody, core, legs, endurance]: number[],
  repsPerSecond?: number,
): ExerciseStep => ({
  id,
  name,
  nameI18n: { default: english, de: german },
  type,
  points,
  difficulty,
  upperBody,
  core,
  legs,
  endurance,
  ...(repsPerSecond && { repsPerSecond }),
});

const { REPS, TIME, PAUSE } = ExerciseKind;
const exercises = {
  pushUps: exercise(1, 'push ups', ['Push-Ups', 'Liegestützen'], REPS, 3, [3, 4, 3, 1, 2], 0.6),
  sitUps: exercise(2, 'crunches', ['Sit-Ups', 'Sit-Ups'], REPS, 2, [2, 1, 4, 1, 2], 0.6),
  highPlank: exercise(4, 'planking high', ['Planking high', 'Planking hoch'], TIME, 1, [3, 3, 4, 1, 1]),
  plank: exercise(5, 'planking', ['Planking', 'Planking'], TIME, 1, [3, 2, 5, 1, 1]),
  climbers: exercise(6, 'mountain climbers', ['Mountain Climbers', 'Bergsteiger'], REPS, 3, [3, 3, 4, 2, 2], 2.4),
  lunges: exercise(7, 'lunges', ['Lunges', 'Ausfallschritte'], REPS, 2, [2, 1, 2, 4, 2], 0.5),
  burpees: exercise(9, 'burpees', ['Half Burpees', 'Halbe Burpees'], REPS, 4, [4, 4, 3, 4, 4], 0.35),
  cycling: exercise(11, 'cycling crunches', ['Cycling Crunches', 'Fahrrad-Crunches'], REPS, 2, [3, 1, 4, 2, 2], 1.1),
  jacks: exercise(12, 'jumping jacks', ['Jumping Jacks', 'Hampelmänner'], REPS, 1, [1, 2, 1, 3, 4], 1.3),
  highKnees: exercise(14, 'high knees', ['High Knees', 'Kniehebelauf'], REPS, 1, [2, 1, 2, 3, 5], 3.1),
  ankleTaps: exercise(16, 'ankle taps', ['Ankle Taps', 'Fersentipper'], REPS, 1, [1, 1, 4, 1, 1], 1.4),
  butterfly: exercise(28, 'butterfly kicks', ['Butterfly Kicks', 'Beinschere'], REPS, 1, [3, 1, 4, 2, 2], 1.8),
  squats: exercise(118, 'squats', ['Squats', 'Kniebeugen'], REPS, 2, [2, 1, 2, 4, 2], 0.6),
  bridge: exercise(122, 'Brücke', ['Bridge', 'Brücke'], TIME, 2, [4, 3, 3, 3, 1]),
  tiger: exercise(131, 'Tiger', ['Tiger', 'Tiger'], REPS, 2, [2, 3, 3, 2, 2], 0.8),
  frog: exercise(133, 'Froschsprünge', ['Frog jumps', 'Froschsprünge'], REPS, 2, [2, 1, 2, 4, 3], 0.7),
  tree: exercise(138, 'Yogabaum', ['Tree pose', 'Yogabaum'], TIME, 1, [1, 1, 2, 3, 1]),
  jumpingJack: exercise(145, 'Hampelmann', ['Jumping jack', 'Hampelmann'], REPS, 1, [1, 2, 1, 3, 3], 1.2),
  crab: exercise(157, 'Krebsgang', ['Crab walk', 'Krebsgang'], TIME, 2, [3, 4, 3, 2, 2]),
} satisfies Record<string, ExerciseStep>;
const pause = exercise(-1, 'Pause', ['Pause', 'Pause'], PAUSE, 0, [0, 0, 0, 0, 0]);

const times = (exercise: keyof typeof exercises, reps: number) => ({ exercise, reps });
const hold = (exercise: keyof typeof exercises, seconds: number) => ({ exercise, seconds });

const offered: Record<string, { name: string; plans: Plan[] }> = {
  [TEMPLATE_OWNERS.predefined]: {
    name: 'Pulsaro',
    plans: [
      { name: 'Wake up', steps: [times('jacks', 30), times('squats', 12), hold('highPlank', 20)], rounds: 2 },
      {
        name: 'Strong core',
        steps: [hold('plank', 40), times('cycling', 24), times('ankleTaps', 30), times('butterfly', 30)],
        rounds: 3,
        rest: 30,
      },
      {
        name: 'Legs on fire',
        steps: [times('squats', 20), times('lunges', 20), times('highKnees', 60)],
        rounds: 3,
        rest: 45,
      },
      {
        name: 'Full body in 15',
        steps: [times('pushUps', 10), times('squats', 15), times('climbers', 30), times('sitUps', 15)],
        rounds: 4,
        rest: 30,
      },
      {
        name: 'Quiet enough for the neighbours',
        steps: [times('lunges', 16), hold('plank', 30), times('sitUps', 15)],
        rounds: 3,
      },
    ],
  },
  [TEMPLATE_OWNERS.challenge]: {
    name: 'Pulsaro',
    plans: [
      { name: '100 squats', steps: [times('squats', 25)], rounds: 4, rest: 30 },
      {
        name: 'Burpee ladder',
        steps: [times('burpees', 5), times('burpees', 8), times('burpees', 11)],
        rounds: 2,
        rest: 60,
      },
      { name: 'Five-minute plank', steps: [hold('plank', 60), hold('highPlank', 40)], rounds: 3, rest: 15 },
    ],
  },
  [TEMPLATE_OWNERS.child]: {
    name: 'Pulsaro',
    plans: [
      {
        name: 'Through the jungle',
        steps: [times('tiger', 10), times('frog', 8), hold('crab', 20)],
        rounds: 2,
        rest: 30,
      },
      { name: 'Tree and bridge', steps: [hold('tree', 20), hold('bridge', 15), times('jumpingJack', 15)], rounds: 2 },
    ],
  },
  [TEMPLATE_OWNERS.movementSnacks]: {
    name: 'Pulsaro',
    plans: [
      { name: 'Up from the chair', steps: [times('squats', 10), times('jacks', 20)] },
      { name: 'Before the next call', steps: [times('lunges', 10), times('highKnees', 40)] },
      { name: 'Stairs for the core', steps: [hold('highPlank', 20), times('climbers', 20)] },
    ],
  },
};

/** What members built themselves; the first is shared with the team. */
const built: Record<string, Plan[]> = {
  anna: [
    {
      name: 'Lunch break core',
      steps: [hold('plank', 45), times('cycling', 30), times('sitUps', 20)],
      rounds: 3,
      rest: 20,
    },
    { name: 'After the run', steps: [times('lunges', 12), hold('highPlank', 30)], rounds: 2 },
  ],
  ben: [
    {
      name: 'Garage hour',
      steps: [times('pushUps', 15), times('burpees', 8), times('squats', 25)],
      rounds: 5,
      rest: 60,
    },
  ],
};

function build(author: Author, id: string, { name, steps, rounds = 1, rest }: Plan): OwnWorkoutTemplate {
  const round = steps.map(
    ({ exercise, ...amount }): ExerciseStep => ({
      ...exercises[exercise],
      ...('reps' in amount ? { reps: amount.reps } : { time: amount.seconds }),
    }),
  );
  const all = Array.from({ length: rounds }, (_, i) => [...(i && rest ? [{ ...pause, time: rest }] : []), ...round]);
  return new WorkoutCalculator().calculateWorkout(author, all.flat(), [], [], { id }, name);
}

const toId = (owner: string, name: string) => `${owner}-${name.toLowerCase().replace(/[^a-z0-9]+/g, '-')}`;

/** Each workout, and the link under which its owner finds it */
export function ownWorkouts(nameOf: (uid: string) => string) {
  const owners = [
    ...Object.entries(offered).map(([Id, { name, plans }]) => ({ Id, name, plans })),
    ...Object.entries(built).map(([Id, plans]) => ({ Id, name: nameOf(Id), plans })),
  ];
  return owners.flatMap(({ plans, ...author }) =>
    plans.map((plan) => {
      const workout = build(author, toId(author.Id, plan.name), plan);
      const { id, name, creatorName, averages, duration } = workout;
      const link: OwnWorkoutLink = { id, name, creatorName, isCreator: true, averages, duration };
      return { owner: author.Id, workout, link };
    }),
  );
}

export const templateOwners = Object.entries(offered).map(([Id, { name }]): Author => ({ Id, name }));
