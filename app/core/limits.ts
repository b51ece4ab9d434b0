// Sizes on the screen

export const PADDING = 16;
export const BORDER_RADIUS = 8;
/** Height of the bar in which people write to their team */
export const COMUNICATION_FIELD = 100;

// What people may enter

export const MIN_USER_NAME_LENGTH = 3;
export const MAX_USER_NAME_LENGTH = 32;
export const MANUAL_TRAINING = {
  MAX_DURATION: { hours: 48 },
  MAX_DISTANCE: { kilometer: 1000, miles: 621 },
  MAX_STEPS: 100000,
} as const;

// In characters

export const MAX_TEXTINPUTLENGTH_REPS = 5;
export const MAX_TEXTINPUTLENGTH_TIME_SECS = 4;
export const MAX_TEXTINPUTLENGTH_WORKOUTNAMES = 50;
export const MAX_TEXTINPUTLENGTH_TIME_MIN = 4;
export const MAX_TEXTINPUTLENGTH_DISTANCE = 5;
export const MAX_TEXTINPUTLENGTH_ALTITUDE = 4;
export const MAX_TEXTINPUTLENGTH_STEPS = 6;
export const MAX_TEXTINPUTLENGTH_TEAMCODE = 8;
export * from '../../common/textLengths';
