import type { AdditionalInfoAnswers, AdditionalInfoQuestion } from './records';

/** Some questions are only for those who gave a certain answer to another one. */
export const concerns = ({ relatedTo }: AdditionalInfoQuestion, answers: AdditionalInfoAnswers) =>
  !relatedTo || answers[relatedTo.questionId]?.answerId === relatedTo.answerId;
