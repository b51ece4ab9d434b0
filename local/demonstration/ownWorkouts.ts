import { ownWorkouts, type Plan } from '../../cloud/hosting/templates';

/** By member. The first is shared with their team. */
const built: Record<string, Plan[]> = {
  anna: [
    {
      name: { default: 'Lunch break core' },
      exercises: [
        {
          rounds: 3,
          roundPause: 30,
          exercises: [
            { name: 'planking', time: 45 },
            { name: 'cycling crunches', reps: 30 },
            { name: 'crunches', reps: 20 },
          ],
        },
      ],
    },
    {
      name: { default: 'Before the run' },
      exercises: [
        { name: 'jumping jacks', reps: 40 },
        { name: 'lunges', reps: 16 },
        { name: 'high knees', reps: 60 },
      ],
    },
  ],
  ben: [
    {
      name: { default: 'Garage hour' },
      exercises: [
        {
          rounds: 5,
          roundPause: 60,
          exercises: [
            { name: 'push ups', reps: 15 },
            { name: 'burpees', reps: 8 },
            { name: 'squats', reps: 25 },
          ],
        },
      ],
    },
  ],
};

/** What members built themselves */
export const membersWorkouts = (nameOf: (uid: string) => string) =>
  Object.entries(built).flatMap(([Id, plans]) => ownWorkouts({ Id, name: nameOf(Id) }, plans));
