import type {
  CustomAppDesign,
  I18nText,
  SpecialMetricFactor,
  TeamCompetitionSummary,
  TrainingTabStructure,
  WorkoutRecord,
} from '../../common/records';

/** A challenge in which the member takes part through one or more teams */
export type UserCompetition = Omit<TeamCompetitionSummary, 'additionalInfo'> & {
  key: string;
  /** It has a questionnaire. */
  additionalInfo: boolean;
  teams: Set<string>;
};

/** In what workouts are counted: points, unless a challenge brings something else. */
export type SpecialMetricDetails = {
  specialMetricFactor: SpecialMetricFactor | null;
  specialMetricSymbol: I18nText | '';
  specialMetricSymbolShort: I18nText | '';
};

/** Also one that is still under way */
export type MeasuredWorkout = Pick<WorkoutRecord, 'type' | 'points' | 'km' | 'time'>;

/** The member's challenges, and what follows from them for the whole app. An empty id stands for none. */
export type CompetitionContextValue = {
  state: {
    userCompetitions: Record<string, UserCompetition>;
    /** The one that the challenge tab shows */
    activeCompetitionId: string;
    /** The one whose training tab is in force */
    trainingTabStructureCompetitionId: string;
    loading: boolean;
  };
  specialMetricDetails: SpecialMetricDetails;
  trainingTabStructure: TrainingTabStructure;
  customWorkoutNames: I18nText[];
  customAppDesign: CustomAppDesign;
  /** Names of the challenges that don't count the last workout whole, for a notice */
  missedCompetitions: string;
  /** The challenge whose questionnaire waits for the member */
  additionaInfoCompetitionId: string;

  /** Reads everything anew from the member's teams. */
  reloadChallenges(): Promise<void>;
  setUserCompetitions(competitions: Record<string, UserCompetition>): Promise<void>;
  /** Until the app closes; `AsyncStorageService.setActiveCompetitionId` keeps the choice. */
  setActiveCompetitionId(competitionId: string): void;
  setLoading(loading: boolean): void;
  setAdditionaInfoCompetitionId(competitionId: string): void;
  /** Fills `missedCompetitions` after a workout that was done at that moment. */
  showMissedCompetitions(createdAt: number): Promise<void>;
  resetMissedCompetitions(): void;
  resetData(): void;

  getSpecialMetricValue(workout: MeasuredWorkout): number;
  /** Such as "Points" */
  getSpecialMetricSymbol(): string;
  /** Such as "Pts" */
  getSpecialMetricSymbolShort(): string;
};
