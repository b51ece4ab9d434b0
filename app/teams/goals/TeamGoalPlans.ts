/*
 * Describes each kind of goal for the list to choose from, keyed by its id. `Record` demands an
 * entry for every id, but the types don't check that a key and the name beside it belong together.
 */
import type { ImageSourcePropType } from 'react-native';
import type { TranslationKey } from '../../core/translation';
import { GOAL_CATEGORY_ID, type GoalCategoryId } from './GOAL_CATEGORY_ID';

export type TeamGoalPlan = {
  id: GoalCategoryId;
  name: TranslationKey;
  description: TranslationKey;
  picture: ImageSourcePropType;
  difficulty?: TranslationKey;
};

const ownPlan = require('../../assets/img/trainingPlans/ownTrainingsplan.jpg');
const running = require('../../assets/img/trainingPlans/runningAdvanced.jpg');
const power = require('../../assets/img/trainingPlans/powerBeginner.jpg');

/**
 * One name yields the id and both translation keys: 'STRENGTH_GOAL' gives id 3 and the description
 * 'STRENGTH_GOAL_DESC'. A new kind therefore needs both texts in the translations.
 */
const plan = (name: keyof typeof GOAL_CATEGORY_ID, picture: number, difficulty?: TranslationKey): TeamGoalPlan => ({
  id: GOAL_CATEGORY_ID[name],
  name,
  description: `${name}_DESC`,
  picture,
  difficulty,
});

/** The kinds of goal as the captain can choose them */
export const TeamGoalPlans: Record<GoalCategoryId, TeamGoalPlan> = {
  0: plan('GENERAL_GOAL', ownPlan),
  1: plan('GENERAL_GOAL_SPECIAL', ownPlan, 'DIFFICULTY'),
  2: plan('ENDURANCE_GOAL', running, 'DIFFICULTY'),
  3: plan('STRENGTH_GOAL', power, 'DIFFICULTY'),
  4: plan('SELECTED_SPORT_GOAL', ownPlan, 'DIFFICULTY'),
};
