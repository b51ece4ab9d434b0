/** The pages of the workout builder */
export const BuilderPage = { NAME: 0, OVERVIEW: 1, ADD_EXERCISE: 2, SET_REP_OR_TIME: 3 } as const;
export type BuilderPage = (typeof BuilderPage)[keyof typeof BuilderPage];
