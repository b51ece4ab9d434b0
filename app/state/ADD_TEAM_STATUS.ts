/** How joining a team ended; nothing was changed unless it was `ADDED`. */
export const ADD_TEAM_STATUS = {
  ADDED: 0,
  NON_EXISTENT: 1,
  MAX_MEMBERS: 2,
  ALREADY_IN_TEAM: 3,
} as const;
export type ADD_TEAM_STATUS = (typeof ADD_TEAM_STATUS)[keyof typeof ADD_TEAM_STATUS];
