/*
 * Reads the created and featured challenges and shows them, along with the ways to make or enter a
 * challenge where the edition has them. `open` does the first read behind a loading view and ends
 * in the sections or on the failure page, from where it can be run again. Later reads go through
 * `reloadComponent`, which keeps the sections in view and leaves the old offers when it fails.
 * Both rely on `load`, which passes errors on to them.
 */
import { createRef } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { CompetitionService } from '../../backend/CompetitionService';
import { colors } from '../../core/colors';
import { APP_NAMES, env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { CopiedNotice } from '../../ui/CopiedNotice';
import { Loading } from '../../ui/Loading';
import { reloadButton } from '../../ui/reloadButton';
import { StatusBar } from '../../ui/StatusBar';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { ChallengeFailure } from '../ChallengeStates';
import { CreatedCompetitions, FeaturedCompetitions, OwnChallenges } from './OfferSections';
import { NO_OFFERS, type Offers, readOffers } from './offers';

type Props = {
  navigation: ScreenNavigation;
  userState: Pick<UserContextValue, 'getColor' | 'getCreatedCompetitions'>;
};
type State = Offers & {
  loading: boolean;
  /** Why nothing could be read */
  failure?: unknown;
  refreshing: boolean;
};

/** In the corporate edition, the company makes all challenges. */
const hasOwnChallenges = env.name === APP_NAMES.PULSARO;

/** For members whose teams take part in no challenge: the ways into one */
class NoActiveCompetition extends PromiseComponent<Props, State> {
  state: State = { ...NO_OFFERS, loading: true, refreshing: false };
  color = this.props.userState.getColor();
  notice = createRef<CopiedNotice>();
  competitionService = new CompetitionService();

  componentDidMount() {
    Logger.logEvent('competitions_overview_opened');
    this.open();
  }

  open = async () => {
    // Without clearing `failure` here, a successful retry would still end on the failure page, for
    // `render` looks at it right after `loading`.
    await this.promisedSetState({ loading: true, failure: undefined });
    try {
      await this.load();
    } catch (failure) {
      Logger.logError(failure);
      await this.promisedSetState({ failure });
    }
    await this.promisedSetState({ loading: false });
  };

  /**
   * The state changes only once both reads have succeeded, so a rejection leaves the former
   * offers.
   */
  load = async () => this.promisedSetState(await readOffers(this.competitionService, this.props.userState));

  /**
   * Serves both the button in the title and the pull gesture. It sets `refreshing` and not
   * `loading`, which would swap the whole page for the loading view. Catching the error before the
   * last step lets the spinner stop after a failed read too.
   */
  reloadComponent = async () => {
    await this.promisedSetState({ refreshing: true });
    await this.load().catch(Logger.logError);
    await this.promisedSetState({ refreshing: false });
  };

  copyCodeToClipboard = (code: string) => {
    Logger.logEvent('copied_competition_invite_code');
    return this.notice.current?.copy(code);
  };

  goToSignUp = (competitionId: string) => this.props.navigation.navigate('ConfigureCompetitionTeam', { competitionId });

  render() {
    const { loading, failure, refreshing, createdCompetitions, featuredCompetitions } = this.state;
    if (loading) {
      return (
        <View style={styles.loading}>
          <StatusBar style="light" />
          <Loading visible />
        </View>
      );
    }
    if (failure) return <ChallengeFailure color={this.color} failure={failure} reload={this.open} />;
    // Where members can make challenges, that section is there in any case, so the text for an
    // empty page is needed only in other editions, with both records empty.
    const isEmpty =
      !hasOwnChallenges && !Object.keys(createdCompetitions).length && !Object.keys(featuredCompetitions).length;
    // The notice stands outside the scroll view, so it doesn't scroll away with the sections.
    return (
      <TitledPage title="Challenges" color={this.color} {...reloadButton(this.reloadComponent)}>
        <ScrollView
          contentContainerStyle={styles.sections}
          refreshControl={<RefreshControl refreshing={refreshing} onRefresh={this.reloadComponent} />}
        >
          <CreatedCompetitions competitions={createdCompetitions} copyCode={this.copyCodeToClipboard} />
          <FeaturedCompetitions competitions={featuredCompetitions} color={this.color} goToSignUp={this.goToSignUp} />
          {hasOwnChallenges && <OwnChallenges color={this.color} navigation={this.props.navigation} />}
          {isEmpty && <Text style={styles.empty}>{translate('NO_ACTIVE_CHALLENGES')}</Text>}
        </ScrollView>
        <CopiedNotice ref={this.notice} />
      </TitledPage>
    );
  }
}

export const NoActiveCompetitionView = withUseUser(NoActiveCompetition, ({ getColor, getCreatedCompetitions }) => ({
  getColor,
  getCreatedCompetitions,
}));

const { PADDING } = SharedConstants;
/**
 * `flexGrow` lets short content fill the height, which gives the auto margins of `empty` room to
 * centre the text.
 */
const styles = StyleSheet.create({
  loading: { flex: 1, backgroundColor: colors.background },
  empty: { margin: 'auto', color: colors.fontColorOpac, fontSize: 16 },
  sections: { flexGrow: 1, gap: 2 * PADDING, padding: PADDING, paddingVertical: 1.5 * PADDING },
});
