import type { TrainingTabItem } from '../../../common/records';

/** What a manual entry offers: sports, sports and a day's steps, or a day's steps alone */
export const STEPS = { NONE: 0, ADD: 1, ONLY: 2 } as const;

/** A tile's wishes for the manual entry that it opens */
export type ManualEntryParams = Partial<
  Pick<
    TrainingTabItem,
    'sportsList' | 'customTexts' | 'addPicture' | 'validatePicture' | 'limit' | 'excludedTrainingTypes'
  >
> & {
  steps?: (typeof STEPS)[keyof typeof STEPS];
  /** The challenge, and the gallery in it, that get the picture; empty for none */
  galleryCompetitionId?: string;
  galleryId?: string;
};
