/** Whom an exercise is for */
export const TargetGroups = { GeneralPublic: 0, Kids: 1 } as const;

/** What an exercise trains: the value is the place in the filter, the name the end of its label's key. */
export const MuscleGroups = { ARMS: 0, SHOULDERS: 1, CHEST: 2, ABS: 3, BACK: 4, BUTTOCKS: 5, LEGS: 6 } as const;
