import type {
  CompetitionData,
  CompetitionDivisions,
  Division,
  I18nLink,
  I18nText,
  RegistrationOption,
} from '../../../common/records';
import type { CompetitionDatabase } from '../../backend/CompetitionDatabase';
import { localized } from '../../core/translation';
import { sortI18nNames } from '../../core/utilities';

type Subdivision = { name: I18nText /** Its key */; value: string };
type DivisionChoice = Subdivision & { subdivisions: Subdivision[] };

/** What a challenge asks whoever registers for it, and what was answered so far */
export type RegistrationFormState = {
  /** Empty when it asks for none */
  divisions: DivisionChoice[];
  division?: DivisionChoice;
  subdivision?: Subdivision;
  divisionInfoText: string;
  subdivisionInfoText: string;
  divisionLink?: I18nLink;
  subdivisionLink?: I18nLink;

  registration: RegistrationOption[];
  /** By the question's parameter: the text, or the value of the chosen item */
  answers: Record<string, string>;

  /** The field whose choices are open */
  openField?: 'division' | 'subdivision' | RegistrationOption;
};

export const EMPTY_FORM: RegistrationFormState = {
  divisions: [],
  divisionInfoText: '',
  subdivisionInfoText: '',
  registration: [],
  answers: {},
};

export const REQUIRED_FIELD_NOT_FILLED = 'required field not filled';

/** Questions that the team itself answers */
const HIDDEN = ['teamShortIdentifier', 'teamName'];
export const isShown = ({ parameter }: RegistrationOption) => !HIDDEN.includes(parameter);

type Sources = Pick<CompetitionDatabase, 'fetchCompetitionDivisionDataById' | 'fetchCompetitionRegistrationDataById'>;

/** All choices have an answer from the beginning. */
export async function loadRegistrationForm(
  sources: Sources,
  competitionId: string,
  { viewOptions }: CompetitionData,
): Promise<RegistrationFormState> {
  const asksForDivision = viewOptions?.showDivisions || viewOptions?.hasDivisionRegistration;
  const [stored, registration] = await Promise.all([
    asksForDivision ? sources.fetchCompetitionDivisionDataById(competitionId) : null,
    sources.fetchCompetitionRegistrationDataById(competitionId),
  ]);
  const preset = registration.flatMap(({ parameter, type, itemList }) =>
    type === 'select' && itemList?.[0] ? [[parameter, itemList[0].value]] : [],
  );
  const form = { ...EMPTY_FORM, registration, answers: Object.fromEntries(preset) };
  if (!stored) return form;
  const { mappedDivisions: divisions, divisionInfoText, subdivisionInfoText } = getMappedDivisions(stored);
  const { divisionNameI18n, divisionName, subdivisionNameI18n, subdivisionName } = viewOptions ?? {};
  return {
    ...form,
    ...chooseDivision(divisions[0]),
    divisions,
    divisionInfoText: divisionInfoText || localized(divisionNameI18n ?? divisionName),
    subdivisionInfoText: subdivisionInfoText || localized(subdivisionNameI18n ?? subdivisionName),
    divisionLink: stored.link,
    subdivisionLink: stored.subdivisions?.link,
  };
}

/** In the order in which the member reads them */
export function getMappedDivisions({ list, infoText, subdivisions }: CompetitionDivisions) {
  const mappedDivisions = choicesOf(list).map((division) => ({
    ...division,
    subdivisions: choicesOf(subdivisions?.list?.[division.value]),
  }));
  return {
    mappedDivisions,
    divisionInfoText: localized(infoText),
    subdivisionInfoText: localized(subdivisions?.infoText),
  };
}

/** A map whose keys are numbers comes as a list with holes. */
const choicesOf = (divisions: Record<string, Division> = {}): Subdivision[] =>
  sortI18nNames(
    Object.entries(divisions)
      .filter(([, division]) => division)
      .map(([value, { name }]) => ({ name, value })),
  );

export const chooseDivision = (division?: DivisionChoice) => ({ division, subdivision: division?.subdivisions[0] });

/** Adds what was answered to what is sent. Fails when something is missing. */
export function addRegistrationToParams(
  params: Record<string, unknown>,
  { registration, answers }: Pick<RegistrationFormState, 'registration' | 'answers'>,
) {
  for (const option of registration) {
    const { parameter, type, required } = option;
    const answer = answers[parameter];
    const isAnswered = type === 'select' ? answer !== undefined : !!answer;
    if (isAnswered) params[parameter] = answer;
    else if (required && isShown(option)) throw new Error(REQUIRED_FIELD_NOT_FILLED);
  }
}
