import type { CompetitionData, CompetitionLinks, I18nText } from '../../../common/records';
import { fillAddress } from '../../core/fillAddress';
import { localized, translate } from '../../core/translation';
import type { ChallengePageState } from './ChallengePage';

type Page = Pick<ChallengePageState, 'competitionData' | 'userTopTeamData' | 'teamData'>;
type Ids = { userId: string; competitionId: string };

/** A row of the page that leads elsewhere */
export type Action = { text: string } & (
  | { target: string; internal: boolean }
  | { quizzesOf: string }
  | { galleryId: string }
);

/** The links, quizzes and galleries of a challenge, which stand in one frame */
export function actionsOf({ competitionData, userTopTeamData, teamData }: Page, ids: Ids) {
  const { viewOptions = {} }: Partial<CompetitionData> = competitionData ?? {};
  const links = viewOptions.showLinks ? linksOf(competitionData) : undefined;
  const teamIds = teamData.map(({ id }) => id);
  const actions: Action[] = listed(links?.links).map(({ text, target, internal = false }) => ({
    text: localized(text),
    target: fillAddress(localized(target), { ...ids, teamIds }),
    internal,
  }));
  if (viewOptions.filterQuiz) {
    const { subdivisionPosts, divisionPosts } = viewOptions;
    const unit = subdivisionPosts ? userTopTeamData?.subdivision : divisionPosts && userTopTeamData?.division;
    actions.push({ text: translate('ONLY_QUIZ'), quizzesOf: unit || '' });
  }
  const galleries = listed<string | I18nText>(viewOptions.galleriesI18n ?? viewOptions.galleries);
  const rows = galleries.map((gallery) => ({
    text: localized(gallery),
    galleryId: typeof gallery === 'string' ? gallery : gallery.default,
  }));
  if (!rows.length && viewOptions.showGallery) rows.push({ text: translate('GALLERY'), galleryId: '' });
  return { title: links ? localized(links.title) : '', actions: [...actions, ...rows] };
}

const linksOf = (competition: Partial<CompetitionData> | null): CompetitionLinks | undefined =>
  competition?.i18nLinks ?? competition?.links;

/** The database leaves holes in lists, or returns them as records. */
const listed = <Item>(items: Item[] | undefined) => Object.values(items ?? []).filter(Boolean);
