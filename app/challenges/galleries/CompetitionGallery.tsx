/*
 * Shows the pictures of a challenge in a grid, with a row of filters above it. The data, the
 * selected filter and the loading come from withCompetitionGalleryHoc through hocState and the hoc
 * functions; the components here keep no state. A failure takes the place of the whole page, while
 * loading and an empty result only replace the grid, so the filters stay within reach. Pressing a
 * picture opens it on a screen of its own.
 */
import { ActivityIndicator, FlatList, RefreshControl, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import { Button } from '../../ui/Button';
import { chosen } from '../../ui/pressFeedback';
import { reloadButton } from '../../ui/reloadButton';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import { TitledPage } from '../../ui/TitledPage';
import { ChallengeFailure } from '../ChallengeStates';
import type { GalleryFilter } from './Gallery';
import { GalleryListPicture } from './GalleryListPicture';
import { type CompetitionGalleryProps, withCompetitionGalleryHoc } from './withCompetitionGalleryHoc';

/**
 * The first part goes to hocApplyFilter and is compared with selectedFilter; the second is only
 * the label. The buttons appear in this order.
 */
const FILTERS: [GalleryFilter, TranslationKey][] = [
  ['ALL', 'GALLERY_ALL'],
  ['TEAMS', 'GALLERY_TEAMS'],
  ['USER', 'GALLERY_USER'],
];

function CompetitionGalleryScreen(props: CompetitionGalleryProps) {
  const { hocState, navigation, userState, hocApplyFilter, hocLoadCompetitionGalleryData } = props;
  // Checked before anything else, so a failure hides even pictures that were loaded earlier.
  // Reloading from there uses the same function as the page's reload button.
  if (hocState.failure) {
    const ways = { reload: hocLoadCompetitionGalleryData, goBack: navigation.goBack };
    return <ChallengeFailure color={userState.color} failure={hocState.failure} {...ways} />;
  }
  return (
    <TitledPage
      title={translate('GALLERY')}
      color={userState.color}
      showBackIcon
      backAction={navigation.goBack}
      {...reloadButton(hocLoadCompetitionGalleryData)}
    >
      <View role="radiogroup" style={styles.filters}>
        {FILTERS.map(([filter, label]) => {
          const isActive = filter === hocState.selectedFilter;
          return (
            <Button
              key={filter}
              color={isActive ? userState.color : inactive}
              style={styles.filter}
              onPress={() => hocApplyFilter(filter)}
              {...chosen(isActive)}
            >
              <Text style={[styles.filterText, isActive && styles.active]}>{translate(label)}</Text>
            </Button>
          );
        })}
      </View>
      <Pictures {...props} />
    </TitledPage>
  );
}

export const CompetitionGallery = withCompetitionGalleryHoc(CompetitionGalleryScreen);

/**
 * The order of the checks matters: while loading, an empty list doesn't yet mean that there are no
 * pictures, so the spinner comes first.
 */
function Pictures({
  hocState,
  navigation,
  userState,
  hocLoadMore,
  hocLoadCompetitionGalleryData,
}: CompetitionGalleryProps) {
  const { loading, filteredPictures, hasMore, galleryViewOptions } = hocState;
  if (loading) return <ActivityIndicator color="#BBBBBB" style={styles.middle} />;
  if (!filteredPictures.length) {
    return (
      <View style={styles.middle}>
        <Text style={styles.empty}>{translate('NO_GALLERY_IMAGE')}</Text>
      </View>
    );
  }
  // The pull-to-refresh indicator stays at false, because the spinner above replaces the list
  // while `loading` is set. workoutId is the key of an item, so it must be unique within the list.
  // The button for more pictures stands below the grid only while hasMore is true.
  return (
    <FlatList
      data={filteredPictures}
      keyExtractor={({ workoutId }) => workoutId}
      numColumns={3}
      initialNumToRender={10}
      contentContainerStyle={styles.grid}
      refreshControl={<RefreshControl refreshing={false} onRefresh={hocLoadCompetitionGalleryData} />}
      renderItem={({ item }) => (
        <GalleryListPicture
          pic={item}
          onPress={(uri, createdAt, userName) =>
            navigation.navigate('GalleryPicture', {
              uri,
              createdAt,
              userName,
              color: userState.color,
              galleryViewOptions: galleryViewOptions ?? undefined,
            })
          }
        />
      )}
      ListFooterComponent={
        hasMore ? (
          <View style={styles.more}>
            <TextButton text={translate('UPLOAD_PICTURE__LOAD_MORE')} color={userState.color} onPress={hocLoadMore} />
          </View>
        ) : null
      }
    />
  );
}

/**
 * The button takes a pair of colours, so the filters that aren't selected need one too. Though
 * declared below the components, it is read only when they render, after the module has been
 * evaluated.
 */
const inactive = { colorCode: colors.backgroundG2, colorCode2: colors.backgroundG3 };
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  filters: { flexDirection: 'row', gap: 8, padding: 8 },
  filter: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 4,
  },
  filterText: { fontSize: 13, textAlign: 'center' },
  active: { color: '#eeeeee' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: PADDING },
  empty: { color: colors.fontColorOpac, fontSize: 14, textAlign: 'center' },
  grid: { padding: '1%', paddingTop: 0, paddingBottom: PADDING },
  more: { padding: PADDING },
});
