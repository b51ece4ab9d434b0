/*
 * Reads the member's own challenges together with the offers and shows them in sections, the
 * running ones apart from the past ones. `open` does the first read behind a loading page and then
 * listens for focus, so that later returns to the screen read again without that page. When the
 * first read fails, the failure page offers `open` again. Choosing a row sets the active id in the
 * shared competition state, stores it for the user and goes back.
 */
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CompetitionData } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, type TranslationKey, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { Button } from '../../ui/Button';
import { CopiedNotice } from '../../ui/CopiedNotice';
import { Loading } from '../../ui/Loading';
import { chosen } from '../../ui/pressFeedback';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { ChallengeFailure } from '../ChallengeStates';
import { CreatedCompetitions, FeaturedCompetitions, OwnChallenges } from './OfferSections';
import { NO_OFFERS, type Offers, readOffers } from './offers';
import { hasEnded, timeLine } from './period';

/**
 * The id is the key in `userCompetitions`; `getOwnCompetitionsData` adds it to what was fetched.
 */
type OwnCompetition = CompetitionData & { competitionId: string };

type Props = ScreenProps<'ChangeCompetition'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getCurrentUser' | 'getCreatedCompetitions'>;
  competitionState: Pick<
    CompetitionContextValue,
    'state' | 'setLoading' | 'setActiveCompetitionId' | 'reloadChallenges'
  >;
};
type State = Offers & {
  loading: boolean;
  /** Why nothing could be read */
  failure?: unknown;
  ownCompetitionsData: OwnCompetition[];
};

/** Lets members choose which of their challenges the tab shows, and find further ones. */
class ChangeCompetitionScreen extends PromiseComponent<Props, State> {
  state: State = { ...NO_OFFERS, loading: true, ownCompetitionsData: [] };
  /**
   * Read once for the life of the screen: a colour chosen meanwhile shows after the next mount.
   */
  color = this.props.userState.getColor();
  notice = createRef<CopiedNotice>();
  competitionService = this.props.screenProps.store.getCompetitionServiceInstance();
  /**
   * Undefined until a first load has succeeded; from then on it removes the focus listener.
   */
  private stopFollowing?: () => void;

  componentDidMount() {
    Logger.logEvent('change_competition_opened');
    this.open();
  }
  componentWillUnmount() {
    this.stopFollowing?.();
  }

  open = async () => {
    // Clears an old failure too, as `render` would otherwise show it again after a successful
    // retry.
    await this.promisedSetState({ loading: true, failure: undefined });
    try {
      await this.load();
      // If the screen was closed during the load, `componentWillUnmount` has already run and found
      // nothing to stop. A listener added now would never be removed.
      if (this.isClosed) return;
      this.stopFollowing = this.props.navigation.addListener('focus', this.componentFocused);
      Logger.logEvent('change_competition_loaded');
    } catch (failure) {
      Logger.logError(failure);
      // Set while `loading` is still true, so that the failure page follows the loading page
      // directly, with no render of empty sections in between.
      await this.promisedSetState({ failure });
    }
    await this.promisedSetState({ loading: false });
  };

  /** Coming back from the screens above, the member may have made or entered a challenge. */
  componentFocused = () => this.load().catch(Logger.logError);

  async load() {
    // Both reads run side by side, and one rejection rejects the whole load, so the lists keep
    // their former values. `open` turns that into the failure page, while `componentFocused` only
    // logs it.
    const [ownCompetitionsData, offers] = await Promise.all([
      this.getOwnCompetitionsData(),
      readOffers(this.competitionService, this.props.userState),
    ]);
    await this.promisedSetState({ ...offers, ownCompetitionsData });
  }

  async getOwnCompetitionsData() {
    // Starts one fetch for each id, all at once. The results keep the order of the keys, whichever
    // comes first, and an id without data is dropped: of three ids with one empty answer, two rows
    // remain. A fetch that rejects fails them all.
    const read = Object.keys(this.props.competitionState.state.userCompetitions).map(async (competitionId) => {
      const data = await this.competitionService.fetchCompetitionDataById(competitionId);
      return data && { ...data, competitionId };
    });
    return (await Promise.all(read)).filter((found) => !!found);
  }

  changeActiveCompetition = async (competitionId: string) => {
    const { competitionState, userState, navigation } = this.props;
    // The tab checks `loading` before it looks up the active id, so it can show its loading state
    // while the challenge changes.
    competitionState.setLoading(true);
    competitionState.setActiveCompetitionId(competitionId);
    // The write is awaited, but its failure is only logged, so the reload and the way back follow
    // in either case. The reload isn't awaited: the screen closes while it goes on.
    await new AsyncStorageService()
      .setActiveCompetitionId(userState.getCurrentUser().Id, competitionId)
      .catch(Logger.logError);
    competitionState.reloadChallenges().catch(Logger.logError);
    navigation.goBack();
  };

  copyCodeToClipboard = (code: string) => {
    Logger.logEvent('copied_competition_invite_code');
    // The notice is mounted along with the sections, hence the `?.` for a ref that is empty on the
    // loading and failure pages.
    return this.notice.current?.copy(code);
  };

  goToSignUp = (competitionId: string) => this.props.navigation.navigate('ConfigureCompetitionTeam', { competitionId });

  render() {
    const { loading, failure, createdCompetitions, featuredCompetitions, ownCompetitionsData } = this.state;
    const { navigation } = this.props;
    if (loading) {
      return (
        <TitledPage title="Challenges" color={this.color} showBackIcon navigation={navigation}>
          <Loading visible />
        </TitledPage>
      );
    }
    if (failure) {
      return <ChallengeFailure color={this.color} failure={failure} reload={this.open} goBack={navigation.goBack} />;
    }
    // A challenge without an end time is past for `hasEnded`, so it lands in the lower list; one
    // that ends at this very millisecond still runs.
    const running = ownCompetitionsData.filter((competition) => !hasEnded(competition));
    const past = ownCompetitionsData.filter((competition) => hasEnded(competition));
    return (
      <SectionsScreen
        title="Challenges"
        color={this.color}
        goBack={navigation.goBack}
        over={<CopiedNotice ref={this.notice} />}
      >
        <CreatedCompetitions competitions={createdCompetitions} copyCode={this.copyCodeToClipboard} />
        {this.renderOwn('USER_CHALLENGES_HEADLINE', 'USER_CHALLENGES_SUBLINE', running)}
        <FeaturedCompetitions competitions={featuredCompetitions} color={this.color} goToSignUp={this.goToSignUp} />
        <View style={styles.panel}>
          <OwnChallenges color={this.color} navigation={navigation} />
        </View>
        {this.renderOwn('USER_CHALLENGES_PAST_HEADLINE', 'USER_CHALLENGES_PAST_SUBLINE', past)}
      </SectionsScreen>
    );
  }

  renderOwn(title: TranslationKey, text: TranslationKey, competitions: OwnCompetition[]) {
    if (!competitions.length) return null;
    const { activeCompetitionId } = this.props.competitionState.state;
    return (
      <Section title={translate(title)} text={translate(text)}>
        <View style={styles.list}>
          {competitions.map((competition) => (
            <CompetitionRow
              key={competition.competitionId}
              competition={competition}
              isActive={competition.competitionId === activeCompetitionId}
              choose={() => this.changeActiveCompetition(competition.competitionId)}
            />
          ))}
        </View>
      </Section>
    );
  }
}

type RowProps = { competition: OwnCompetition; isActive: boolean; choose: () => unknown };

/**
 * A missing count reads as 0, and only exactly 1 takes the singular: 0 and 2 both use the text
 * with the count.
 */
const teamCountOf = ({ teamCount = 0 }: OwnCompetition) =>
  translate(teamCount === 1 ? 'OWN_CHALLENGES_ONE_TEAM' : 'OWN_CHALLENGES_TEAMCOUNT', { count: teamCount });

const CompetitionRow = ({ competition, isActive, choose }: RowProps) => (
  <Button color={isActive ? activeSurface : surface} style={styles.row} onPress={choose} {...chosen(isActive)}>
    <View style={styles.texts}>
      <Text style={styles.name}>{localized(competition.name)}</Text>
      <Text style={styles.small}>{teamCountOf(competition)}</Text>
      <Text style={styles.small}>{timeLine(competition)}</Text>
    </View>
    <AwesomeIcon name="chevron-right" style={styles.chevron} />
  </Button>
);

/**
 * The pickers decide what arrives as `competitionState` and `userState`: a member added to `Props`
 * must be added here as well.
 */
export const ChangeCompetition = withUseUser(
  withUseCompetition(ChangeCompetitionScreen, ({ state, setLoading, setActiveCompetitionId, reloadChallenges }) => ({
    state,
    setLoading,
    setActiveCompetitionId,
    reloadChallenges,
  })),
  ({ getColor, getCurrentUser, getCreatedCompetitions }) => ({ getColor, getCurrentUser, getCreatedCompetitions }),
);

const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const activeSurface = { colorCode: colors.backgroundG2, colorCode2: colors.backgroundG3 };
const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  panel: { padding: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  list: { overflow: 'hidden', borderRadius: BORDER_RADIUS },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: PADDING,
    padding: PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderColor,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 23 },
  small: { color: colors.fontColorOpac, fontSize: 13, lineHeight: 19 },
  chevron: { color: colors.fontColorOpac, fontSize: 16 },
});
