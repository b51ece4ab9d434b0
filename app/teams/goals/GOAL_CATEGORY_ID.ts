/** The kinds of goal that a captain can set */
export const GOAL_CATEGORY_ID = {
  GENERAL_GOAL: 0,
  /** Endurance and strengthening apart */
  GENERAL_GOAL_SPECIAL: 1,
  ENDURANCE_GOAL: 2,
  STRENGTH_GOAL: 3,
  /** Distances and repetitions */
  SELECTED_SPORT_GOAL: 4,
} as const;
export type GoalCategoryId = (typeof GOAL_CATEGORY_ID)[keyof typeof GOAL_CATEGORY_ID];
