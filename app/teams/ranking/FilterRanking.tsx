/*
 * Shows a sheet where the member edits a ranking filter on two pages, one for the period and one
 * for sports. The filter being edited lives in the state, and both pages replace it through
 * `choose`; the ranking gets it only when the sheet closes. Each way out, whether by back button,
 * close button, a press beside the sheet or the filter button, runs through `closeWith`, which
 * hands over a filter, plays the closing movement and navigates back.
 */
import { Animated, Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { backButton } from '../../platform/backButton';
import { InFront } from '../../platform/InFront';
import { type FilterType, filterType } from '../../state/model/sportsFilters';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { accentText } from '../../ui/accentText';
import { SheetLayer } from '../../ui/BottomSheet';
import { Button } from '../../ui/Button';
import { move } from '../../ui/motion';
import { SheetClose } from '../../ui/SheetClose';
import { StatusBar } from '../../ui/StatusBar';
import { Text } from '../../ui/Text';
import { ToggleComponent } from '../../ui/ToggleComponent';
import { SHEET_MS } from '../../ui/useSheet';
import { finished, isAnythingChosen } from './filterChoices';
import { buttonShape, greyPair, RED } from './filterParts';
import { PeriodFilter } from './PeriodFilter';
import { defaultFilter, type RankingFilter } from './RankingFilter';
import { SportFilter } from './SportFilter';

type Props = ScreenProps<'FilterRanking'> & WithUser;
type State = {
  filterType: FilterType;
  /** The one being worked on */
  activeFilter: RankingFilter;
};

/** A sheet over the ranking, which stays as it is until the member has chosen */
class FilterRankingScreen extends PromiseComponent<Props, State> {
  /**
   * 0 is closed and 1 is open; the sheet layer follows this value.
   */
  progress = new Animated.Value(0);
  /**
   * A plain field and not state, because a second press must see it at once, before any new
   * render.
   */
  isClosing = false;
  /** What remains when the member leaves without a choice */
  initialActiveFilter = this.getNavigationParams().activeFilter;
  stopListening?: () => void;

  /**
   * Must stay below `initialActiveFilter`, since fields are set in the order they are written.
   */
  state: State = { filterType: this.getNavigationParams().filterType, activeFilter: this.initialActiveFilter };

  componentDidMount() {
    Logger.logEvent('edit_filter_page_loaded');
    // The back button takes the same path as cancelling, so the sheet moves out and the initial
    // filter is handed over.
    this.stopListening = backButton.onPress(() => {
      this.cancel();
      return true;
    });
    move(this.progress, 1, SHEET_MS);
  }
  componentWillUnmount() {
    // Without this, a back press after the sheet is gone would still call `cancel` on it.
    this.stopListening?.();
  }

  /**
   * The filter is handed over before the movement starts, so the ranking below can change while
   * the sheet slides away. `goBack` goes to `move` instead of being called here, as leaving at
   * once would cut the movement short. Further presses in the meantime do nothing, so the filter
   * isn't applied twice and the navigation doesn't go back two screens.
   */
  closeWith(filter: RankingFilter) {
    if (this.isClosing) return;
    this.isClosing = true;
    this.getNavigationParams().applyFilter(filter);
    Keyboard.dismiss();
    move(this.progress, 0, SHEET_MS, this.props.navigation.goBack);
  }
  /**
   * Also calls `applyFilter`, with the filter the sheet was opened with or, after a reset, the
   * default one.
   */
  cancel = () => this.closeWith(this.initialActiveFilter);
  apply = () => this.closeWith(finished(this.state.activeFilter));
  /**
   * Takes effect on the ranking at once, while the sheet stays open. The initial filter is
   * replaced too: someone who opened the sheet with a filter, resets it and then cancels keeps the
   * default and doesn't get the old filter back.
   */
  reset = () => {
    this.getNavigationParams().resetFilter();
    this.initialActiveFilter = defaultFilter;
    this.choose(defaultFilter);
  };
  /**
   * Expects a complete filter, not just the changed fields, because it replaces the old one as a
   * whole.
   */
  choose = (activeFilter: RankingFilter) => this.setState({ activeFilter });

  render() {
    const isTimePage = this.state.filterType === filterType.TIME;
    const color = this.props.userState.getColor();
    // Both pages get the same filter, so a choice on one page is kept when the member switches to
    // the other.
    const page = { filter: this.state.activeFilter, color, onChange: this.choose };
    return (
      <InFront label={HEADLINE} style={StyleSheet.absoluteFill}>
        <SheetLayer progress={this.progress} dim="rgba(0,0,0,0.4)" style={styles.sheet} onPressElsewhere={this.cancel}>
          <StatusBar style="light" />
          <View style={styles.whole} onStartShouldSetResponder={() => true}>
            <View style={styles.head}>
              <Text role="heading" aria-level={1} style={styles.headline}>
                {HEADLINE}
              </Text>
              <SheetClose onPress={this.cancel} />
            </View>
            <View style={styles.pages}>
              <ToggleComponent
                optionName1={filterType.TIME}
                displayName1="FILTER_SWITCH_TO_TIME"
                optionName2={filterType.SPORT}
                displayName2="FILTER_SWITCH_TO_SPORT"
                activeOption={isTimePage ? filterType.TIME : filterType.SPORT}
                primaryTextColor={accentText(color.colorCode)}
                toggleOptions={(filterType) => this.setState({ filterType })}
              />
            </View>
            <ScrollView style={styles.whole} contentContainerStyle={styles.page}>
              {isTimePage ? (
                <PeriodFilter {...page} />
              ) : (
                <SportFilter {...page} sports={this.getNavigationParams().sportsList} />
              )}
            </ScrollView>
            {this.renderActions()}
          </View>
        </SheetLayer>
      </InFront>
    );
  }

  renderActions() {
    // Judged by the filter being edited, not the one in force. With nothing chosen the reset
    // button disappears and the filter button is grey and disabled, which leaves only the ways
    // that cancel.
    const isEnabled = isAnythingChosen(this.state.activeFilter);
    return (
      <View style={styles.actions}>
        {isEnabled && (
          <Button outlined color={redPair} style={styles.action} onPress={this.reset}>
            <Text style={[styles.actionText, { color: RED }]}>{translate('RESET_FILTER')}</Text>
          </Button>
        )}
        <Button
          color={isEnabled ? this.props.userState.getColor() : greyPair}
          style={styles.action}
          disabled={!isEnabled}
          onPress={this.apply}
        >
          <Text style={[styles.actionText, { color: isEnabled ? '#ffffff' : colors.fontColorOpac }]}>
            {translate('FILTER')}
          </Text>
        </Button>
      </View>
    );
  }
}

/**
 * The class above uses these constants although they are declared after it. That works because
 * they are read only in rendering, once the module has loaded; a static field of the class could
 * not use them.
 */
const HEADLINE = 'Filter ranking';
const redPair = { colorCode: RED, colorCode2: RED };
const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING } = SharedConstants;
/**
 * The top margin leaves a strip as high as the header free above the sheet. Both action buttons
 * have `flex: 1`, so they share the row equally, and the filter button fills it when it stands
 * alone.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1, marginTop: HEADER_HEIGHT, alignItems: 'stretch', backgroundColor: colors.background },
  whole: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: PADDING },
  headline: { flex: 1, fontFamily: FONT_TITLE, fontSize: 20, lineHeight: 28 },
  pages: { alignItems: 'flex-start', paddingLeft: PADDING, paddingBottom: PADDING / 2 },
  page: { gap: 1.5 * PADDING, padding: PADDING, paddingTop: PADDING / 2 },
  actions: {
    flexDirection: 'row',
    gap: PADDING / 2,
    padding: PADDING,
    borderTopWidth: 1,
    borderTopColor: colors.borderColor,
  },
  action: { ...buttonShape, flex: 1, paddingHorizontal: PADDING / 2 },
  actionText: { fontFamily: FONT_TITLE, textAlign: 'center' },
});

/**
 * Supplies `userState`, from which the screen takes the member's colour.
 */
export const FilterRanking = withUseUser(FilterRankingScreen);
