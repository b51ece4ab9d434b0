/*
 * Shows a team's ranking as a list that scrolls over a coloured block, with a title bar that fades
 * in and filter buttons on top. What it shows comes from the wrapper at the end: mounting calls
 * `hocInitialize`, which loads and scores the members, and each later choice of filter comes back
 * as a new `hocState`. Rows are found by id, in the order of `sortedMemberKeys`. One animated
 * offset, fed by the list, drives the movement of the block and the bar.
 */
import { createRef } from 'react';
import { ActivityIndicator, Animated, type FlatList, Platform, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { FilterType } from '../../state/model/sportsFilters';
import { BackIconStandalone } from '../../ui/BackIconStandalone';
import { Ionicon } from '../../ui/Ionicon';
import { following, followScroll } from '../../ui/motion';
import { chosen } from '../../ui/pressFeedback';
import { TopEdge } from '../../ui/ScreenEdges';
import { StatusBar } from '../../ui/StatusBar';
import { ofScreen } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { TeamRankingListElement } from './TeamRankingListElement';
import { type TeamsRankingProps, withTeamsRankingHoc } from './withTeamsRankingHoc';

class TeamsRankingScreen extends PromiseComponent<TeamsRankingProps> {
  /**
   * Empty until the list is mounted, hence the `?.` where it is used.
   */
  list = createRef<FlatList<string>>();
  /**
   * `scrolling` and `follow` are both built from this value. Class fields are set in the order
   * they are written, so it has to stay above them.
   */
  offset = new Animated.Value(0);
  scrolling = followScroll(this.offset);

  /**
   * Until the promise of `hocInitialize` has done its work, `loading` is true and the empty list
   * shows `waiting`.
   */
  componentDidMount() {
    Logger.logEvent('team_ranking_opened');
    this.props.hocInitialize(this.getNavigationParams().teamId);
  }
  /**
   * Filters are compared by identity. `hocState` carries the very object given to
   * `hocApplyFilter`, so applying an equal copy also goes back to the top, while other changes of
   * state leave the scroll position alone.
   */
  componentDidUpdate({ hocState }: TeamsRankingProps) {
    // Another ranking is read from its first place.
    if (hocState.activeFilter !== this.props.hocState.activeFilter) {
      this.list.current?.scrollToOffset({ offset: 0, animated: false });
    }
  }

  /**
   * Hands the filter screen the two operations along with the current choice, so that what is
   * chosen there ends up in the state behind this ranking.
   */
  openFilter = (filterType: FilterType) => {
    const { navigation, hocState, hocApplyFilter, hocResetFilter } = this.props;
    const { sportsList, activeFilter } = hocState;
    const operations = { applyFilter: hocApplyFilter, resetFilter: hocResetFilter };
    navigation.navigate('FilterRanking', { filterType, sportsList, activeFilter, ...operations });
  };

  follow = following(this.offset);

  /**
   * `item` is a member's id. The container sets `members` and `sortedMemberKeys` in the same
   * update, so each key has its member. The function stays the same between renders; `extraData`
   * is what tells the list that rows may have changed.
   */
  renderMember = ({ item, index }: { item: string; index: number }) => {
    const { hocState, userState, competitionState } = this.props;
    return (
      <TeamRankingListElement
        index={index}
        first={index === 0}
        last={index === hocState.sortedMemberKeys.length - 1}
        member={hocState.members[item]}
        color={userState.getColor()}
        currentMetric={competitionState.getSpecialMetricSymbol()}
        kmOrMiles={userState.getDistanceFormat()}
        showDistance={hocState.showDistance}
      />
    );
  };

  /**
   * Later siblings are drawn over earlier ones: the block lies behind the list, the bar and the
   * buttons before it. An empty list means either that loading goes on or that the team has no
   * members here.
   */
  render() {
    const { hocState, userState, navigation } = this.props;
    const fill = { backgroundColor: userState.getColor().colorCode };
    // At an offset of 140 the block has moved up by 180, so 20 of its 200 remain. Pulled down to
    // -140 it is twice as high; `transformOrigin` keeps its top edge in place, so no gap opens
    // above it.
    const blockMoves = [
      { translateY: this.follow([0, SHIFT], [0, -180]) },
      { scaleY: this.follow([-SHIFT, 0], [2, 1]) },
    ];
    // The bar fades in over 20 points of scrolling and is opaque HEADER_HEIGHT before the block
    // comes to rest.
    const barOpacity = this.follow([SHIFT - 20 - HEADER_HEIGHT, SHIFT - HEADER_HEIGHT], [0, 1]);
    return (
      <View style={styles.screen}>
        <StatusBar style="light" />
        <Animated.View style={[styles.block, fill, { transform: blockMoves }]} />
        <Animated.FlatList
          ref={this.list}
          role="list"
          data={hocState.sortedMemberKeys}
          extraData={hocState}
          keyExtractor={(id) => id}
          renderItem={this.renderMember}
          ListHeaderComponent={this.renderTitle()}
          ListEmptyComponent={hocState.loading ? waiting : <Nobody />}
          {...this.scrolling}
          windowSize={20}
          contentContainerStyle={styles.list}
        />
        <Animated.View aria-hidden style={[styles.bar, fill, { opacity: barOpacity }]}>
          <Text style={styles.barTitle}>{translate('RANKING')}</Text>
        </Animated.View>
        <TopEdge color={fill.backgroundColor} />
        <BackIconStandalone light onPress={navigation.goBack} />
        {this.renderFilters()}
      </View>
    );
  }

  /**
   * Called in `render` and passed on as an element, so the period is read anew with each render of
   * the screen.
   */
  renderTitle = () => (
    <View style={styles.titleArea}>
      <Text role="heading" aria-level={1} numberOfLines={1} style={styles.title}>
        {`${translate('RANKING')} `}
        <Text style={styles.period}>{this.props.hocGetRankingTimeframeString()}</Text>
      </Text>
    </View>
  );

  /**
   * The funnel switches the whole filter off and on again, while the two texts open the filter
   * screen for their own part.
   */
  renderFilters() {
    const { time, sport } = this.props.hocState.typeOfActiveFilter;
    // On Android the glyph is filled whatever is chosen; there `chosen` and the font of the two
    // texts carry the difference.
    const isFilled = time || sport || Platform.OS === 'android';
    return (
      <View style={styles.filters}>
        <Touchable
          style={styles.filter}
          onPress={this.props.hocFilterSymbolOnPress}
          aria-label={translate('FILTER')}
          {...chosen(time || sport)}
        >
          <Ionicon name={isFilled ? 'funnel' : 'funnel-outline'} style={styles.funnel} />
        </Touchable>
        <Touchable style={styles.filter} onPress={() => this.openFilter('TIME')}>
          <Text style={[styles.filterText, time && styles.active]}>{translate('FILTER_TIME')}</Text>
        </Touchable>
        <Touchable style={styles.filter} onPress={() => this.openFilter('SPORT')}>
          <Text style={[styles.filterText, sport && styles.active]}>{translate('FILTER_SPORT')}</Text>
        </Touchable>
      </View>
    );
  }
}

const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * Tied to the -180 in `render`: a change of one without the other alters how much of the block
 * stays visible.
 */
const BLOCK_HEIGHT = 200;
/** How far the list moves until the header has its smallest size */
const SHIFT = 140;
/**
 * The title takes 0.08 of the width up to a limit: 28.8 on a width of 360, and 32 from 400 on. The
 * bar lets touches through, as it covers the list even while transparent.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  block: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: BLOCK_HEIGHT,
    transformOrigin: 'top',
  },
  list: { paddingHorizontal: PADDING, paddingBottom: 170 },
  titleArea: { height: 170, justifyContent: 'flex-end', paddingBottom: 1.5 * PADDING },
  // The title and the period share a line, on small phones too.
  title: {
    color: '#fff',
    fontFamily: FONT_TITLE,
    fontSize: ofScreen(({ width }) => Math.min(32, 0.08 * width)),
    lineHeight: 42,
  },
  period: { color: '#fff', fontSize: 16 },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEADER_HEIGHT,
    justifyContent: 'center',
    paddingLeft: 56,
    pointerEvents: 'none',
  },
  barTitle: { color: '#fff', fontFamily: FONT_TITLE, fontSize: 16 },
  filters: { position: 'absolute', top: 0, right: PADDING / 2, zIndex: 10, flexDirection: 'row' },
  filter: { height: HEADER_HEIGHT, minWidth: 44, justifyContent: 'center', paddingHorizontal: PADDING / 2 },
  filterText: { color: '#fff', fontSize: 14 },
  active: { fontFamily: FONT_TITLE },
  funnel: { color: '#fff', fontSize: 20, textAlign: 'center' },
  empty: {
    alignItems: 'center',
    gap: PADDING,
    padding: 2 * PADDING,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
  },
  nobody: { textAlign: 'center' },
});

/**
 * Made once, when the module loads, so `styles` must come before it. `Nobody` is a component
 * instead, because its text has to be translated when it is drawn.
 */
const waiting = (
  <View role="status" style={styles.empty}>
    <ActivityIndicator />
    <Text>Loading...</Text>
  </View>
);

/** The team is gone from this device while its screens are open. */
const Nobody = () => (
  <View style={styles.empty}>
    <Text style={styles.nobody}>{translate('ERROR_NOT_MEMBER_OF_TEAM_MESSAGE')}</Text>
  </View>
);

/**
 * The bare class can't be used as a screen: it needs `hocState` and the operations from the
 * wrapper.
 */
export const TeamsRanking = withTeamsRankingHoc(TeamsRankingScreen);
