/*
 * Draws the page of one challenge as a single scrolling list: the sections form the list's header
 * and the posts after the first form its rows. The state and the callbacks for refreshing and
 * loading more posts come in as props through `withCompetitionViewHoc`, so nothing is fetched
 * here. `CompetitionScreen` first settles loading and failure, then hands the checked challenge to
 * `Sections`, which spreads the same page state into each section. Taps lead back out through
 * `navigation`, partly by way of `open`, which turns an action into a screen or an address.
 */
import { Animated, RefreshControl, StyleSheet, View } from 'react-native';
import type { GalleryViewOptions } from '../../../common/records';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { openAddress } from '../../navigation/openAddress';
import { useCompetition } from '../../state/CompetitionContext';
import { getPrimaryColor } from '../../state/model/competitionMetrics';
import { followScroll } from '../../ui/motion';
import { StatusBar } from '../../ui/StatusBar';
import { SyncProgressBar } from '../../ui/SyncProgressBar';
import { TextButton } from '../../ui/TextButton';
import { ChallengeFailure, LoadingChallenge } from '../ChallengeStates';
import { CompetitionShareArea } from '../invite/CompetitionShareArea';
import { ActionsSection } from './ActionsSection';
import { type Action, actionsOf } from './actions';
import { ChallengeButton } from './ChallengeButton';
import { ChallengeBand, ChallengeBar } from './ChallengeHeader';
import { LIGHT } from './ChallengePage';
import { DescriptionSection } from './DescriptionSection';
import { DetailsSection } from './DetailsSection';
import { DivisionSection } from './DivisionSection';
import { DonationComponent } from './DonationSection';
import { GoalSection } from './GoalSection';
import { PostComponent } from './PostComponent';
import { RankingSection } from './RankingSection';
import { SectionTitle } from './SectionTitle';
import { TopSection } from './TopSection';
import { type CompetitionViewProps, withCompetitionViewHoc } from './withCompetitionViewHoc';

/** The page of the active challenge */
function CompetitionScreen(props: CompetitionViewProps) {
  const { hocState, navigation, userState, competitionState: challenges, hocRefreshData, hocLoadPosts } = props;
  const { competitionData, loading, refreshing, failure, posts } = hocState;
  const { scroll, title, primaryColor, titleColor, textColor } = hocState;
  // Shared by the failure screen, the bar and the top section, so that the member can get to other
  // challenges even when this one can't be shown.
  const showOthers = () => navigation.navigate('ChangeCompetition');
  // A refresh replaces the page only while there is no challenge to show, as after a failed first
  // attempt; otherwise the old content stays and just the refresh indicators run. The primary
  // colour is an empty string until the challenge has been read, hence `||`: the member's own
  // colour fills in first, and the challenge's colour takes over while the scores are still
  // loading.
  if (loading || (refreshing && !competitionData))
    return <LoadingChallenge color={primaryColor || userState.color.colorCode} />;
  // Only missing data leads here. If a later load fails, `failure` is set but the challenge read
  // before is kept, and so is the page.
  if (!competitionData) {
    return (
      <ChallengeFailure color={userState.color} failure={failure} reload={hocRefreshData}>
        <TextButton outlined text={translate('MORE_COMPETITIONS')} color={userState.color} onPress={showOthers} />
      </ChallengeFailure>
    );
  }

  // Without view options both are undefined: the list gets no rows, and the bar offers the other
  // challenges.
  const { showPosts, hideMoreButton } = competitionData.viewOptions ?? {};
  // The band and the bar receive the same `scroll` value that `followScroll` ties to the list, so
  // all three must keep using this one object.
  const header = { scroll, title, primaryColor, titleColor };
  // Rows begin with the second post because `Sections` already draws the first one, highlighted;
  // without `slice(1)` it would appear twice. When posts are turned off the data is empty, but the
  // list header still renders, so the sections don't depend on posts. The threshold of 0.9 asks
  // for more posts while the end is still nine tenths of the visible list height away.
  return (
    <View style={styles.page}>
      <StatusBar style={textColor === LIGHT ? 'light' : 'dark'} />
      <ChallengeBand {...header} logo={competitionData.logo || challenges.customAppDesign.logo} />
      <ChallengeBar
        {...header}
        showOthers={hideMoreButton ? undefined : showOthers}
        refreshing={refreshing}
        reload={hocRefreshData}
      />
      <View style={styles.list}>
        <Animated.FlatList
          contentContainerStyle={styles.content}
          data={showPosts ? posts.slice(1) : []}
          keyExtractor={({ createdAt }, index) => `${index}${createdAt}`}
          renderItem={({ item }) => <Post {...props} post={item} highlighted={false} />}
          ListHeaderComponent={<Sections {...props} competitionData={competitionData} showOthers={showOthers} />}
          onEndReached={hocLoadPosts}
          onEndReachedThreshold={0.9}
          refreshControl={<RefreshControl refreshing={refreshing} onRefresh={hocRefreshData} tintColor="#ffffff" />}
          {...followScroll(scroll)}
        />
      </View>
      <SyncProgressBar color={userState.color} />
    </View>
  );
}

/**
 * Other code gets the wrapped component; the bare screen can't work without the state and
 * callbacks the wrapper adds.
 */
export const CompetitionView = withCompetitionViewHoc(CompetitionScreen);

/**
 * The page props once the challenge is known to exist. The null check in `CompetitionScreen`
 * narrows only its local variable, not `hocState`, so the checked value travels as a property of
 * its own and the functions below can read it without checking again.
 */
type PageProps = CompetitionViewProps & {
  competitionData: NonNullable<CompetitionViewProps['hocState']['competitionData']>;
};

/** Each knows from the challenge whether it shows. */
function Sections({ showOthers, ...props }: PageProps & { showOthers(): void }) {
  // `showOthers` is taken out in the signature, so that `props` is a plain `PageProps` that can be
  // passed on to the questionnaire, the post and `open`.
  const { hocState: page, hocHandleUnit, navigation, competitionId, competitionWithTeams, competitionData } = props;
  const { userId } = props.userState;
  const { viewOptions = {}, nextCompetitionKey } = competitionData;
  // Worked out once for both division lists and the ranking. `DivisionSection` appends it directly
  // to the score, so it has to bring its own leading blank.
  const unit = hocHandleUnit(false, page.isAverageMetric);
  // Properties written after `{...page}` override those of the page state, so the spread has to
  // stay first. The division section appears twice, for the divisions and then for the parts of
  // the member's own one. Posts are split by count: with one post there is just the highlighted
  // one, without headline or rows; with three, the first is highlighted here, the headline
  // follows, and the other two are list rows beneath it.
  return (
    <View style={styles.sections}>
      <TopSection
        {...page}
        competitionData={competitionData}
        handleUnit={hocHandleUnit}
        goToConfigureCompetitionTeam={() =>
          navigation.navigate('ConfigureCompetitionTeam', { competitionId: nextCompetitionKey ?? '' })
        }
        goToChangeCompetition={showOthers}
        goToWebView={(href) => navigation.navigate('WebView', { href })}
      />
      <DetailsSection {...page} colorCode={getPrimaryColor(competitionData, colors.fontColor)} />
      <GoalSection {...page} handleUnit={hocHandleUnit} />
      <DonationComponent {...page} />
      <DescriptionSection {...page} />
      <Questionnaire {...props} />
      {viewOptions.showPosts && page.posts.length > 0 && <Post {...props} post={page.posts[0]} highlighted />}
      <ActionsSection
        {...actionsOf(page, { userId, competitionId })}
        color={page.primaryTextColor}
        open={(action) => open(action, props)}
      />
      <DivisionSection {...page} unit={unit} subdivisionSection={false} />
      <DivisionSection {...page} unit={unit} subdivisionSection />
      <CompetitionShareArea {...page} competitionId={competitionId} competitionWithTeams={competitionWithTeams} />
      <RankingSection {...page} unit={unit} />
      {viewOptions.showPosts && page.posts.length > 1 && (
        <View style={styles.headline}>
          <SectionTitle>{translate('CHALLENGE_PREV_POSTS')}</SectionTitle>
        </View>
      )}
    </View>
  );
}

/**
 * A button to the questionnaire, shown once `ChallengePage` has found that the answers may be
 * edited or are still awaited.
 */
function Questionnaire(props: PageProps) {
  const { hocState, competitionId, competitionData, navigation } = props;
  // Has to run before the early return, since React needs the same hooks in the same order on
  // every render.
  const prepare = useCompetition((value) => value.setAdditionaInfoCompetitionId);
  if (!hocState.additionalInfo) return null;
  // The id is put into the shared competition state before the popup is opened, and is also passed
  // along as a route parameter.
  const openQuestionnaire = () => {
    prepare(competitionId);
    navigation.navigate('AdditionalInfoPopup', { competitionId });
  };
  // With `||` an empty text from the challenge falls back to the general label too, so the button
  // is never left blank by it.
  const text = localized(competitionData.viewOptions?.additionalInfosButtonText) || translate('ADDITIONAL_INFORMATION');
  return (
    <View style={styles.headline}>
      <ChallengeButton
        text={text}
        primaryColor={hocState.primaryColor}
        textColor={hocState.textColor}
        onPress={openQuestionnaire}
      />
    </View>
  );
}

/**
 * The types of `post` and `highlighted` are taken from `PostComponent`, so a change there shows up
 * here at compile time.
 */
type PostProps = CompetitionViewProps & Pick<Parameters<typeof PostComponent>[0], 'post' | 'highlighted'>;

/**
 * Used for the highlighted post in the header as well as for the rows, so both get the same page
 * state.
 */
const Post = (props: PostProps) => (
  <PostComponent
    {...props.hocState}
    post={props.post}
    highlighted={props.highlighted}
    competitionId={props.competitionId}
    navigation={props.navigation}
  />
);

/**
 * Tells the kinds of action apart by the property they carry: an address first, then quizzes, and
 * whatever is left is a gallery. A new kind of action needs its own check before the gallery part,
 * or it would open a gallery.
 */
function open(action: Action, props: PageProps) {
  const { navigation, competitionId, competitionData, hocState } = props;
  // The last argument is the opposite of `internal`, so an action that doesn't mention it passes
  // true.
  if ('target' in action) return openAddress(navigation, action.target, !action.internal);
  if ('quizzesOf' in action) {
    const { textColor, primaryTextColor } = hocState;
    const organisation = { competitionId, orgId: action.quizzesOf };
    return navigation.navigate('QuizzesView', { ...organisation, textColor, primaryTextColor });
  }
  // The gallery opens even if the action names none or the challenge has no details for it; the
  // view options are then undefined. For an id "a", the options are those stored under "a" in
  // `galleryDetails`.
  const { galleryId } = action;
  const details = competitionData.viewOptions?.galleryDetails as Record<string, GalleryViewOptions> | undefined;
  const galleryViewOptions = galleryId ? details?.[galleryId] : undefined;
  navigation.navigate('CompetitionGallery', { competitionId, galleryId, galleryViewOptions });
}

const { PADDING } = SharedConstants;
/**
 * `gap` separates only children that are really rendered, so a section returning null leaves no
 * hole. `sections` adds no padding at the sides; the sections bring their own, and `headline` does
 * so for the button and the title of the earlier posts.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  list: { flex: 1, marginTop: 50 },
  content: { paddingTop: 190, paddingBottom: 3 * PADDING },
  sections: { gap: 1.5 * PADDING, paddingBottom: PADDING },
  headline: { paddingHorizontal: PADDING },
});
