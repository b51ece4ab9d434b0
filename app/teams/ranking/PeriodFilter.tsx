/*
 * Lets the member limit the ranking to a predefined period or to a start and end of their own. The
 * filter itself belongs to the parent: each accepted choice builds a new one and passes it to
 * `onChange`. The only state kept here is which of the two dates is being picked, and that decides
 * whether the popup shows and which limits it gets.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateFormat } from '../../core/DateFormat';
import type { ColorPair } from '../../core/SharedConstants';
import { currentLocale, type TranslationKey, translate } from '../../core/translation';
import { Button } from '../../ui/Button';
import { DateTimePopUp } from '../../ui/DateTimePopUp';
import { Ionicon } from '../../ui/Ionicon';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { isPeriodPassedOver, PERIODS, togglePeriod } from './filterChoices';
import { buttonShape, FilterOption, FilterOptions, FilterSection, RED } from './filterParts';
import type { RankingFilter } from './RankingFilter';

type Props = { filter: RankingFilter; color: ColorPair; onChange: (filter: RankingFilter) => void };

/**
 * The keys are also the names of the fields in `RankingFilter`, so a `DateName` can be used
 * directly to read and write the filter.
 */
const LABELS = {
  startDate: 'CREATE_OWN_COMPETITION_START_LABEL',
  endDate: 'CREATE_OWN_COMPETITION_END_LABEL',
} as const;
type DateName = keyof typeof LABELS;

const MINUTE = 60_000;

/** When the workouts of the ranking were done */
export function PeriodFilter({ filter, color, onChange }: Props) {
  // Undefined means that the popup is closed.
  const [picked, setPicked] = useState<DateName>();
  const take = (name: DateName, time: number) => {
    const changed: RankingFilter = { ...filter, [name]: time };
    // Checked only if both ends are set, as an open end can't conflict. Equal times are refused
    // too: the popup's minimum for the end is the start itself, so with a start of 5000 an end of
    // 5000 can be picked and is turned down here.
    if (changed.startDate && changed.endDate && changed.endDate <= changed.startDate) {
      const reason = translate(`FILTER_ERROR_TIME_SELECTION_DESC_${name === 'startDate' ? 'START' : 'END'}`);
      SystemAlert.alert(translate('FILTER_ERROR_TIME_SELECTION_TITLE'), reason);
      // Leaves `picked` as it is, so the popup stays open for another try and the filter is
      // unchanged.
      return;
    }
    onChange(changed);
    setPicked(undefined);
  };
  // Removing a date writes 0, which means an open end, and needs no check against the other date.
  const row = (name: DateName) => (
    <DateRow
      label={LABELS[name]}
      date={filter[name]}
      color={color}
      onPress={() => setPicked(name)}
      onRemove={() => onChange({ ...filter, [name]: 0 })}
    />
  );
  return (
    <>
      <FilterSection title="FILTER_PREDEFINED_PERIODS" description="FILTER_PREDEFINED_PERIODS_DESC">
        <FilterOptions>
          {PERIODS.map((period) => (
            <FilterOption
              key={period}
              name={period}
              color={color.colorCode}
              isPassedOver={isPeriodPassedOver(filter, period)}
              isChosen={filter.timeOption === period}
              onPress={() => onChange(togglePeriod(filter, period))}
            />
          ))}
        </FilterOptions>
      </FilterSection>
      <FilterSection title="FILTER_CHOOSE_OWN_PERIOD" description="FILTER_CHOOSE_OWN_PERIOD_DESC">
        {row('startDate')}
        {row('endDate')}
      </FilterSection>
      {picked && (
        <DateTimePopUp
          visible
          colors={color}
          header={translate(LABELS[picked])}
          {...choiceOf(picked, filter)}
          onConfirm={(time) => take(picked, time)}
          onCancel={() => setPicked(undefined)}
        />
      )}
    </>
  );
}

/** What can be picked, and what shows first */
function choiceOf(name: DateName, { startDate, endDate }: RankingFilter) {
  if (name === 'endDate') return { value: endDate || Date.now(), minimum: startDate };
  // A start must lie before the end, so the latest one allowed is a minute earlier: an end at
  // 600,000 gives 540,000.
  const maximum = endDate ? endDate - MINUTE : undefined;
  // Shows the present start first, else the latest one allowed, else now. `||` is needed because a
  // removed date is 0, not undefined.
  return { value: startDate || maximum || Date.now(), maximum };
}

type DateRowProps = {
  label: TranslationKey;
  date?: number;
  color: ColorPair;
  onPress: () => void;
  onRemove: () => void;
};

/**
 * A date of 0 or undefined shows the placeholder. An empty box of the same size then stands in for
 * the bin, so the date buttons of both rows stay aligned.
 */
const DateRow = ({ label, date, color, onPress, onRemove }: DateRowProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>{`${translate(label)}: `}</Text>
    <Button outlined color={color} style={styles.date} onPress={onPress} aria-label={translate(label)}>
      <Text>{date ? DateFormat.formatDateTimeForDisplay(date, currentLocale()) : ' - - : - - '}</Text>
    </Button>
    {date ? (
      <Touchable style={styles.remove} onPress={onRemove} aria-label={`${translate('DELETE')}: ${translate(label)}`}>
        <Ionicon name="trash" style={styles.trash} />
      </Touchable>
    ) : (
      <View style={styles.remove} />
    )}
  </View>
);

/**
 * Label and button share the width left beside the bin and the gaps 4 to 5, so 270 becomes 120 and
 * 150.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { flex: 4 },
  date: { ...buttonShape, flex: 5 },
  remove: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  trash: { color: RED, fontSize: 20 },
});
