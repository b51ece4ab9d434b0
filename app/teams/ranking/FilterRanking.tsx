import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { Animated, Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { colors } from '../../core/colors';
import { DateFormat } from '../../core/DateFormat';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLocale, type TranslationKey, translate, translateStored } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { backButton } from '../../platform/backButton';
import {
  type FilterType,
  filterType,
  predefinedSportsFilterCategories,
  type SportOption,
  sportOptions,
} from '../../state/model/sportsFilters';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { SheetLayer } from '../../ui/BottomSheet';
import { Button } from '../../ui/Button';
import { DateTimePopUp } from '../../ui/DateTimePopUp';
import { Ionicon } from '../../ui/Ionicon';
import { move } from '../../ui/motion';
import { chosen } from '../../ui/pressFeedback';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { SystemAlert } from '../../ui/SystemAlert';
import { spokenName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { ToggleComponent } from '../../ui/ToggleComponent';
import { Touchable } from '../../ui/Touchable';
import { SHEET_MS } from '../../ui/useSheet';
import {
  finished,
  isAnythingChosen,
  isCombinationPassedOver,
  isPeriodPassedOver,
  PERIODS,
  toggleCombination,
  togglePeriod,
  toggleSport,
} from './filterChoices';
import { workoutTypeToName } from './memberScores';
import { defaultFilter, type RankingFilter } from './RankingFilter';

type Props = ScreenProps<'FilterRanking'> & WithUser;
type DateName = 'startDate' | 'endDate';
type State = {
  filterType: FilterType;
  /** The one being worked on */
  activeFilter: RankingFilter;
  /** Which date is being picked */
  pickedDate?: DateName;
  sportsDropDownVisible: boolean;
};

const MINUTE = 60_000;

class FilterRankingScreen extends PromiseComponent<Props, State> {
  progress = new Animated.Value(0);
  isClosing = false;
  /** What remains when the member leaves without a choice */
  initialActiveFilter = this.getNavigationParams().activeFilter;
  stopListening?: () => void;

  state: State = {
    filterType: this.getNavigationParams().filterType,
    activeFilter: this.initialActiveFilter,
    sportsDropDownVisible: false,
  };

  componentDidMount() {
    Logger.logEvent('edit_filter_page_loaded');
    this.stopListening = backButton.onPress(() => {
      this.cancel();
      return true;
    });
    move(this.progress, 1, SHEET_MS);
  }
  componentWillUnmount() {
    this.stopListening?.();
  }

  closeWith(filter: RankingFilter) {
    if (this.isClosing) return;
    this.isClosing = true;
    this.getNavigationParams().applyFilter(filter);
    Keyboard.dismiss();
    move(this.progress, 0, SHEET_MS, this.props.navigation.goBack);
  }
  cancel = () => this.closeWith(this.initialActiveFilter);
  apply = () => this.closeWith(finished(this.state.activeFilter));
  reset = () => {
    this.getNavigationParams().resetFilter();
    this.initialActiveFilter = defaultFilter;
    this.choose(defaultFilter);
  };

  choose = (activeFilter: RankingFilter) => this.setState({ activeFilter });
  chooseDate = (time: number) => {
    const { activeFilter, pickedDate } = this.state;
    if (!pickedDate) return;
    const filter: RankingFilter = { ...activeFilter, [pickedDate]: time };
    if (filter.startDate && filter.endDate && filter.endDate <= filter.startDate) {
      const isStart = pickedDate === 'startDate';
      const reason = translate(`FILTER_ERROR_TIME_SELECTION_DESC_${isStart ? 'START' : 'END'}`);
      SystemAlert.alert(translate('FILTER_ERROR_TIME_SELECTION_TITLE'), reason);
      return;
    }
    this.setState({ activeFilter: filter, pickedDate: undefined });
  };
  showSports = (sportsDropDownVisible: boolean) => this.setState({ sportsDropDownVisible });
  deselectSports = () => {
    this.choose({ ...this.state.activeFilter, selectedSports: [] });
    this.showSports(false);
  };

  render() {
    const color = this.props.useUser.getColor();
    const isTimePage = this.state.filterType === filterType.TIME;
    return (
      <SheetLayer progress={this.progress} dim="rgba(0,0,0,0.4)" style={styles.sheet} onPressElsewhere={this.cancel}>
        <StatusBar style="light" />
        <View style={styles.whole} onStartShouldSetResponder={() => true}>
          <View style={styles.head}>
            <Text role="heading" aria-level={1} style={styles.headline}>
              Filter ranking
            </Text>
            <Touchable style={styles.close} onPress={this.cancel} aria-label={spokenName('close')}>
              <Ionicon name="close" style={styles.closeGlyph} />
            </Touchable>
          </View>
          <View style={styles.pages}>
            <ToggleComponent
              optionName1={filterType.TIME}
              displayName1="FILTER_SWITCH_TO_TIME"
              optionName2={filterType.SPORT}
              displayName2="FILTER_SWITCH_TO_SPORT"
              activeOption={isTimePage ? filterType.TIME : filterType.SPORT}
              primaryTextColor={color.colorCode}
              toggleOptions={(filterType) => this.setState({ filterType })}
            />
          </View>
          <ScrollView style={styles.whole} contentContainerStyle={styles.page}>
            {isTimePage ? this.renderPeriods() : this.renderSports()}
          </ScrollView>
          {this.renderActions()}
        </View>
        {this.renderDatePicker()}
        {this.renderSportsSelector()}
      </SheetLayer>
    );
  }

  renderPeriods() {
    const { activeFilter } = this.state;
    return (
      <>
        <Section title="FILTER_PREDEFINED_PERIODS" description="FILTER_PREDEFINED_PERIODS_DESC">
          <View style={styles.options}>
            {PERIODS.map((period) => (
              <Option
                key={period}
                name={period}
                color={this.props.useUser.getColor().colorCode}
                isPassedOver={isPeriodPassedOver(activeFilter, period)}
                isChosen={activeFilter.timeOption === period}
                onPress={() => this.choose(togglePeriod(activeFilter, period))}
              />
            ))}
          </View>
        </Section>
        <Section title="FILTER_CHOOSE_OWN_PERIOD" description="FILTER_CHOOSE_OWN_PERIOD_DESC">
          {this.renderDate('startDate', 'START')}
          {this.renderDate('endDate', 'END')}
        </Section>
      </>
    );
  }

  renderDate(name: DateName, label: TranslationKey) {
    const { activeFilter } = this.state;
    const date = activeFilter[name];
    return (
      <View style={styles.date}>
        <Text style={styles.dateLabel}>{`${translate(label)}: `}</Text>
        <Button
          outlined
          color={this.props.useUser.getColor()}
          style={styles.dateButton}
          onPress={() => this.setState({ pickedDate: name })}
          aria-label={translate(label)}
        >
          <Text>{date ? DateFormat.formatDateTimeForDisplay(date, currentLocale()) : ' - - : - - '}</Text>
        </Button>
        {date ? (
          <Touchable
            style={styles.remove}
            onPress={() => this.choose({ ...activeFilter, [name]: 0 })}
            aria-label={`${translate('DELETE')}: ${translate(label)}`}
          >
            <Ionicon name="trash" style={styles.removeGlyph} />
          </Touchable>
        ) : (
          <View style={styles.remove} />
        )}
      </View>
    );
  }

  renderSports() {
    const { activeFilter } = this.state;
    const color = this.props.useUser.getColor();
    const chosenSports = this.getNavigationParams().sportsList.filter((type) =>
      activeFilter.selectedSports.includes(type),
    );
    return (
      <>
        <Section title="FILTER_PREDEFINED_COMBINATIONS" description="FILTER_PREDEFINED_COMBINATIONS_DESC">
          <View style={styles.options}>
            {Object.values(sportOptions).map((option) => (
              <Option
                key={option}
                name={option}
                color={color.colorCode}
                isPassedOver={isCombinationPassedOver(activeFilter, option)}
                isChosen={activeFilter.sportsOption === option && chosenSports.length === 0}
                onPress={() => this.choose(toggleCombination(activeFilter, option))}
                onInfo={option === 'ALL_SPORTS' ? undefined : () => explain(option)}
              />
            ))}
          </View>
        </Section>
        <Section title="FILTER_CHOOSE_OWN_SPORTS" description="FILTER_CHOOSE_OWN_SPORTS_DESC">
          <Button outlined color={color} style={styles.openList} onPress={() => this.showSports(true)}>
            <Text>{translate('OPEN_SPORTS_LIST')}</Text>
          </Button>
          <View style={styles.chips}>
            {chosenSports.map((type) => (
              <Button
                key={type}
                color={color}
                style={styles.chip}
                onPress={() => this.choose(toggleSport(activeFilter, type))}
              >
                <Text style={styles.light}>{sportName(type)}</Text>
                <Ionicon name="close" style={styles.chipGlyph} />
              </Button>
            ))}
          </View>
          {chosenSports.length > 0 && (
            <Touchable style={styles.deleteAll} onPress={this.deselectSports}>
              <Text style={styles.red}>{translate('DELETE_ALL')}</Text>
            </Touchable>
          )}
        </Section>
      </>
    );
  }

  renderActions() {
    const isEnabled = isAnythingChosen(this.state.activeFilter);
    return (
      <View style={styles.actions}>
        {isEnabled && (
          <Button outlined color={redPair} style={styles.action} onPress={this.reset}>
            <Text style={[styles.actionText, styles.red]}>{translate('RESET_FILTER')}</Text>
          </Button>
        )}
        <Button
          color={isEnabled ? this.props.useUser.getColor() : greyPair}
          style={styles.action}
          disabled={!isEnabled}
          onPress={this.apply}
        >
          <Text style={[styles.actionText, isEnabled ? styles.light : styles.disabledText]}>{translate('FILTER')}</Text>
        </Button>
      </View>
    );
  }

  renderDatePicker() {
    const { activeFilter, pickedDate } = this.state;
    const { startDate = 0, endDate = 0 } = activeFilter;
    const isStart = pickedDate === 'startDate';
    const latestStart = endDate ? endDate - MINUTE : undefined;
    return (
      <DateTimePopUp
        visible={pickedDate !== undefined}
        colors={this.props.useUser.getColor()}
        header={translate(isStart ? 'START' : 'END')}
        value={(isStart ? startDate || latestStart : endDate) || Date.now()}
        minimum={isStart ? undefined : startDate}
        maximum={isStart ? latestStart : undefined}
        onConfirm={this.chooseDate}
        onCancel={() => this.setState({ pickedDate: undefined })}
      />
    );
  }

  renderSportsSelector() {
    const { activeFilter, sportsDropDownVisible } = this.state;
    const close = () => this.showSports(false);
    return (
      <SelectorBottom
        isMultiSelect
        visible={sportsDropDownVisible}
        infoText={translate('FILTER_CHOOSE_CUSTOM_SPORTS')}
        items={this.getNavigationParams().sportsList.map((type) => ({
          sport: workoutTypeToName(type),
          type,
          active: activeFilter.selectedSports.includes(type),
        }))}
        onSelect={(type) => this.choose(toggleSport(this.state.activeFilter, type))}
        onCancel={this.deselectSports}
        onSave={close}
        backHandler={close}
      />
    );
  }
}

const sportName = (type: number) => translateStored(workoutTypeToName(type));

/** Lists the sports of a combination. */
function explain(option: Exclude<SportOption, 'ALL_SPORTS'>) {
  const names = predefinedSportsFilterCategories[option].map((name) => sportName(WorkoutTypes[name]));
  SystemAlert.alert(translate('FILER_PREDEFINED_SPORTS_INFO_ALERT_TITLE'), [...new Set(names)].sort().join('\n'));
}

type SectionProps = { title: TranslationKey; description: TranslationKey; children: ReactNode };

const Section = ({ title, description, children }: SectionProps) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={styles.sectionTitle}>
      {translate(title)}
    </Text>
    <Text style={styles.description}>{translate(description)}</Text>
    {children}
  </View>
);

type OptionProps = {
  name: TranslationKey;
  color: string;
  isPassedOver: boolean;
  isChosen: boolean;
  onPress: () => void;
  onInfo?: () => void;
};

function Option({ name, color, isPassedOver, isChosen, onPress, onInfo }: OptionProps) {
  const text = isPassedOver ? styles.passedOverText : styles.light;
  return (
    <View style={styles.option}>
      <Button
        color={isPassedOver ? greyPair : { colorCode: color, colorCode2: color }}
        style={styles.optionButton}
        onPress={onPress}
        {...chosen(isChosen)}
      >
        <Text style={[styles.optionText, text]}>{translate(name)}</Text>
      </Button>
      {onInfo && (
        <Touchable
          style={styles.info}
          onPress={onInfo}
          aria-label={`${translate('FILER_PREDEFINED_SPORTS_INFO_ALERT_TITLE')}: ${translate(name)}`}
        >
          <Ionicon name="information-circle-outline" style={[styles.infoGlyph, text]} />
        </Touchable>
      )}
    </View>
  );
}

const RED = '#ff3b30';
const redPair = { colorCode: RED, colorCode2: RED };
const greyPair = { colorCode: '#cccccc', colorCode2: '#cccccc' };
const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING, BORDER_RADIUS } = SharedConstants;
const shape = { minHeight: 48, alignItems: 'center', justifyContent: 'center', borderRadius: BORDER_RADIUS } as const;
const styles = StyleSheet.create({
  sheet: { flex: 1, marginTop: HEADER_HEIGHT, alignItems: 'stretch', backgroundColor: colors.background },
  whole: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: PADDING },
  headline: { flex: 1, fontFamily: FONT_TITLE, fontSize: 20, lineHeight: 28 },
  close: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  closeGlyph: { color: colors.fontColorOpac, fontSize: 26 },
  pages: { alignItems: 'flex-start', paddingLeft: PADDING, paddingBottom: PADDING / 2 },
  page: { gap: 1.5 * PADDING, padding: PADDING, paddingTop: PADDING / 2 },
  section: { gap: PADDING / 2 },
  sectionTitle: { fontFamily: FONT_TITLE, fontSize: 16 },
  description: { marginBottom: PADDING / 2, color: colors.fontColorOpac, fontSize: 13, lineHeight: 19 },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING / 2 },
  option: { flexGrow: 1, flexBasis: '45%' },
  optionButton: { ...shape, paddingVertical: 6, paddingHorizontal: 36 },
  optionText: { textAlign: 'center' },
  passedOverText: { color: '#666666' },
  info: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  infoGlyph: { fontSize: 20 },
  date: { flexDirection: 'row', alignItems: 'center' },
  dateLabel: { width: 64 },
  dateButton: { ...shape, flex: 1 },
  remove: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  removeGlyph: { color: RED, fontSize: 20 },
  openList: shape,
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING / 2 },
  chip: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 14,
    paddingRight: 10,
    borderRadius: 20,
  },
  chipGlyph: { color: '#fff', fontSize: 16 },
  deleteAll: { ...shape, alignSelf: 'flex-start', paddingRight: PADDING },
  actions: {
    flexDirection: 'row',
    gap: PADDING / 2,
    padding: PADDING,
    borderTopWidth: 1,
    borderTopColor: colors.borderColor,
  },
  action: { ...shape, flex: 1, paddingHorizontal: PADDING / 2 },
  actionText: { fontFamily: FONT_TITLE, textAlign: 'center' },
  disabledText: { color: '#aaaaaa' },
  light: { color: '#fff' },
  red: { color: RED },
});

export const FilterRanking = withUseUser(FilterRankingScreen);
