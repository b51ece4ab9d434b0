/*
 * Holds what the request form needs apart from its drawing: the texts, pictures and choices for
 * each source, and the check of the typed entries. The form reads its entry of REQUEST_FORMS once
 * when it is created, and calls problemOf before it sends anything.
 */
import type { CooperationRequest } from '../../../common/records';
import type { TranslationKey } from '../../core/translation';
import { pictures } from './pictures';

/**
 * REQUEST_FORMS must have an entry for each of these, or it doesn't compile.
 */
type RequestSource = CooperationRequest['source'];

/**
 * The order counts: the first item is preselected in both forms, and the form for associations
 * takes the first seven.
 */
const MEMBERS = [
  'SELECTOR_MEMBERS_1',
  'SELECTOR_MEMBERS_2',
  'SELECTOR_MEMBERS_3',
  'SELECTOR_MEMBERS_4',
  'SELECTOR_MEMBERS_5',
  'SELECTOR_MEMBERS_6',
  'SELECTOR_MEMBERS_7',
  'SELECTOR_MEMBERS_8',
  'SELECTOR_MEMBERS_9',
  'SELECTOR_MEMBERS_10',
] as const satisfies TranslationKey[];

/** What differs between the form for companies and the one for clubs, universities and schools */
export const REQUEST_FORMS = {
  ORGANIZATION: {
    picture: pictures.ORGANIZATION,
    title: 'REQUEST_FORM_ORGANIZATION_TITLE',
    infoTitle: 'ORGANIZATION_CHALLENGES_INFO_BOX_TITLE',
    info: 'ORGANIZATION_CHALLENGES_INFO_BOX',
    name: 'REQUEST_FORM_ORGANIZATION_NAME_LABEL',
    members: 'REQUEST_FORM_ORGANIZATION_MEMBER_LABEL',
    position: 'REQUEST_FORM_ORGANIZATION_POSITION_LABEL',
    membersInfo: 'SELECTOR_MEMBERS_ORGANIZATION_INFO',
    memberChoices: MEMBERS,
    positionChoices: [
      'SELECTOR_EMPLOYEE_POSITION_CEO',
      'SELECTOR_EMPLOYEES_POSITION_EXECUTIVE',
      'SELECTOR_EMPLOYEES_POSITION_SPORT',
      'SELECTOR_EMPLOYEES_POSITION_COOPERATIONS',
      'SELECTOR_EMPLOYEES_POSITION_EMPLOYEE',
    ],
  },
  ASSOCIATION: {
    picture: pictures.ASSOCIATION,
    title: 'REQUEST_FORM_ASSOCIATION_TITLE',
    infoTitle: 'ASSOCIATION_CHALLENGES_INFO_BOX_TITLE',
    info: 'ASSOCIATION_CHALLENGES_INFO_BOX',
    name: 'REQUEST_FORM_ASSOCIATION_NAME_LABEL',
    members: 'REQUEST_FORM_ASSOCIATION_MEMBER_LABEL',
    position: 'REQUEST_FORM_ASSOCIATION_POSITION_LABEL',
    membersInfo: 'SELECTOR_MEMBERS_ASSOCIATION_INFO',
    memberChoices: MEMBERS.slice(0, 7),
    positionChoices: [
      'SELECTOR_MEMBER_POSITION_MEMBER',
      'SELECTOR_MEMBER_POSITION_DIRECTORS',
      'SELECTOR_EMPLOYEES_POSITION_SPORT',
      'SELECTOR_EMPLOYEES_POSITION_COOPERATIONS',
      'SELECTOR_MEMBER_POSITION_LEADER',
    ],
  },
} as const satisfies Record<RequestSource, Record<string, TranslationKey | readonly TranslationKey[] | object>>;

/** The last part has two or three characters, as in ".com" and ".de". */
const MAIL_ADDRESS = /^\w+([.-]\w+)*@\w+([.-]\w+)*\.\w{2,3}$/;

/**
 * cooperationIdea isn't among the checked entries, so a request can be sent without it.
 */
type Entries = Pick<CooperationRequest, 'userName' | 'emailAddress' | 'phoneNumber' | 'oranizationName'>;
type Problem = [title: TranslationKey, text: TranslationKey];

/** The first entry that keeps the request from being sent */
export function problemOf({ userName, emailAddress, phoneNumber, oranizationName }: Entries): Problem | undefined {
  // The checks follow the order of the fields on the screen, so the member is led from top to
  // bottom, one problem per press.
  if (!userName) return ['FILL_FORM_NAME_ERROR_TITLE', 'FILL_FORM_NAME_ERROR_MSG'];
  if (!MAIL_ADDRESS.test(emailAddress)) return ['FILL_FORM_EMAIL_ERROR_TITLE', 'FILL_FORM_EMAIL_ERROR_MSG'];
  if (!phoneNumber) return ['FILL_FORM_PHONE_NUMBER_ERROR_TITLE', 'FILL_FORM_PHONE_NUMBER_ERROR_MSG'];
  if (!oranizationName) return ['FILL_FORM_ORGANIZATION_ERROR_TITLE', 'FILL_FORM_ORGANIZATION_ERROR_MSG'];
}
