/*
 * Lists the quiz posts of one challenge, with loading and failure states around the list. Opening
 * the screen and retrying after a failure both go through open, which swaps the whole page for a
 * loading view. Pulling to refresh calls loadPosts directly, so the list stays in place meanwhile.
 * Both paths store the posts in the same state, with duplicates removed.
 */
import { FlatList, RefreshControl, StyleSheet } from 'react-native';
import type { CompetitionPost } from '../../../common/records';
import { CompetitionService } from '../../backend/CompetitionService';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { withUseUser } from '../../state/UserContext';
import { TitledPage } from '../../ui/TitledPage';
import { tellFailure } from '../../ui/tellFailure';
import { ChallengeFailure, LoadingChallenge } from '../ChallengeStates';
import { PostComponent } from '../page/PostComponent';

type Props = ScreenProps<'QuizzesView'> & { userState: { color: ColorPair } };
type State = { loading: boolean; failure?: unknown; posts: CompetitionPost[] };

/** All quizzes of a challenge, the newest first */
class QuizzesScreen extends PromiseComponent<Props, State> {
  state: State = { loading: true, posts: [] };

  componentDidMount() {
    Logger.logEvent('quizzes_overview_opened');
    this.open();
  }

  open = async () => {
    // The old failure is cleared together with the switch to loading, so a retry that succeeds
    // doesn't end on the failure page again.
    await this.promisedSetState({ loading: true, failure: undefined });
    try {
      await this.loadPosts();
      Logger.logEvent('quizzes_overview_loaded', { competitionId: this.getNavigationParams().competitionId });
    } catch (failure) {
      Logger.logError(failure);
      await this.promisedSetState({ failure });
    }
    // Runs after success and after failure alike, since the catch above doesn't rethrow. By now
    // either the posts or the failure are set, so the page goes straight from loading to the right
    // view.
    await this.promisedSetState({ loading: false });
  };

  loadPosts = async () => {
    const { competitionId, orgId } = this.getNavigationParams();
    const found = await new CompetitionService().fetchCompetitionQuizPostsById(competitionId, orgId);
    // Posts count as the same when their createdAt is equal, and the first of them stays. For the
    // times 30, 20, 20, 10 the third is dropped. The list uses createdAt as its key, so duplicates
    // would give two rows the same key.
    const isFirst = ({ createdAt }: CompetitionPost, index: number) =>
      found.findIndex((post) => post.createdAt === createdAt) === index;
    // Set only once the fetch has succeeded, so a failed refresh leaves the earlier posts on the
    // screen. The filter keeps the order in which they were fetched.
    await this.promisedSetState({ posts: found.filter(isFirst) });
  };

  render() {
    const { navigation, userState } = this.props;
    const { loading, failure, posts } = this.state;
    const { competitionId, textColor, primaryTextColor } = this.getNavigationParams();
    // Loading is checked before failure and posts, because posts is still an empty list during the
    // first load and would show as an empty page.
    if (loading) return <LoadingChallenge color={userState.color.colorCode} />;
    if (failure) {
      return (
        <ChallengeFailure color={userState.color} failure={failure} reload={this.open} goBack={navigation.goBack} />
      );
    }
    // A failed refresh is reported through tellFailure and doesn't touch the failure state. Each
    // post is copied with buttonWorkout unset, so the posts in the state keep theirs.
    return (
      <TitledPage title={translate('QUIZZES')} color={userState.color} showBackIcon backAction={navigation.goBack}>
        <FlatList
          contentContainerStyle={styles.list}
          data={posts}
          keyExtractor={({ createdAt }) => `${createdAt}`}
          refreshControl={<RefreshControl refreshing={false} onRefresh={() => this.loadPosts().catch(tellFailure)} />}
          renderItem={({ item }) => (
            <PostComponent
              post={{ ...item, buttonWorkout: undefined }}
              highlighted={false}
              competitionId={competitionId}
              navigation={navigation}
              primaryTextColor={primaryTextColor}
              textColor={textColor}
            />
          )}
        />
      </TitledPage>
    );
  }
}

export const QuizzesView = withUseUser(QuizzesScreen, (user) => ({ color: user.getColor() }));

const styles = StyleSheet.create({
  list: { paddingVertical: SharedConstants.PADDING },
});
