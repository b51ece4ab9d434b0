/*
 * Lets the member limit the ranking to a predefined combination of sports or to single sports
 * picked from a list. The parent owns the filter, and each press sends a complete new one through
 * `onChange`, also while the list is open. The list, the chips and the combinations are all drawn
 * from that same filter, so they agree without any state of their own; only whether the list is
 * open is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { predefinedSportsFilterCategories, type SportOption, sportOptions } from '../../state/model/sportsFilters';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { isCombinationPassedOver, toggleCombination, toggleSport } from './filterChoices';
import { buttonShape, FilterOption, FilterOptions, FilterSection, RED } from './filterParts';
import { sportName } from './memberScores';
import type { RankingFilter } from './RankingFilter';

type Props = {
  /**
   * Sets both what the list offers and the order in which chosen sports appear as chips.
   */
  filter: RankingFilter;
  /** `WorkoutTypes` to choose from */
  sports: readonly number[];
  color: ColorPair;
  /**
   * Gets a complete filter. The parent has to pass it back as `filter`, or the choice won't show.
   */
  onChange: (filter: RankingFilter) => void;
};

/** In which sports the workouts of the ranking were done */
export function SportFilter({ filter, sports, color, onChange }: Props) {
  const [isListOpen, setListOpen] = useState(false);
  const closeList = () => setListOpen(false);
  const isSelected = (type: number) => filter.selectedSports.includes(type);
  // Goes through the offered sports, not the chosen ones: with 1, 2 and 3 on offer and 3 and 9
  // chosen, only 3 gets a chip.
  const selected = sports.filter(isSelected);
  // Serves the delete button and the list's cancel, so cancelling the list clears all single
  // sports, including those chosen before it was opened. Saving and going back only close it,
  // since each tick has already reached the filter. A `sportsOption` in the filter is left as it
  // is.
  const deselectAll = () => {
    onChange({ ...filter, selectedSports: [] });
    closeList();
  };
  // A combination is marked as chosen only while no single sport is shown as selected. The
  // explanation is offered for each combination but `ALL_SPORTS`, which `explain` doesn't accept.
  return (
    <>
      <FilterSection title="FILTER_PREDEFINED_COMBINATIONS" description="FILTER_PREDEFINED_COMBINATIONS_DESC">
        <FilterOptions>
          {Object.values(sportOptions).map((option) => (
            <FilterOption
              key={option}
              name={option}
              color={color.colorCode}
              isPassedOver={isCombinationPassedOver(filter, option)}
              isChosen={filter.sportsOption === option && selected.length === 0}
              onPress={() => onChange(toggleCombination(filter, option))}
              onInfo={option === 'ALL_SPORTS' ? undefined : () => explain(option)}
            />
          ))}
        </FilterOptions>
      </FilterSection>
      <FilterSection title="FILTER_CHOOSE_OWN_SPORTS" description="FILTER_CHOOSE_OWN_SPORTS_DESC">
        <Button outlined color={color} style={buttonShape} onPress={() => setListOpen(true)}>
          <Text>{translate('OPEN_SPORTS_LIST')}</Text>
        </Button>
        <View style={styles.chips}>
          {selected.map((type) => (
            <Button key={type} color={color} style={styles.chip} onPress={() => onChange(toggleSport(filter, type))}>
              <Text style={styles.chipText}>{sportName(type)}</Text>
              <Ionicon name="close" style={styles.chipGlyph} />
            </Button>
          ))}
        </View>
        {selected.length > 0 && (
          <Touchable style={styles.deleteAll} onPress={deselectAll}>
            <Text style={styles.red}>{translate('DELETE_ALL')}</Text>
          </Touchable>
        )}
      </FilterSection>
      <SelectorBottom
        isMultiSelect
        visible={isListOpen}
        infoText={translate('FILTER_CHOOSE_CUSTOM_SPORTS')}
        items={sports.map((type) => ({ sport: sportName(type), type, active: isSelected(type) }))}
        onSelect={(type) => onChange(toggleSport(filter, type))}
        onCancel={deselectAll}
        onSave={closeList}
        backHandler={closeList}
      />
    </>
  );
}

/** Lists the sports of a combination. */
function explain(option: Exclude<SportOption, 'ALL_SPORTS'>) {
  // The combination holds keys of `WorkoutTypes`, which are turned into numbers and then into the
  // names that members see.
  const names = predefinedSportsFilterCategories[option].map((name) => sportName(WorkoutTypes[name]));
  // Several workout types can share a displayed name, so the set drops repeats before sorting:
  // Run, Bike, Run becomes Bike and Run, one to a line.
  SystemAlert.alert(translate('FILER_PREDEFINED_SPORTS_INFO_ALERT_TITLE'), [...new Set(names)].sort().join('\n'));
}

const { PADDING } = SharedConstants;
/**
 * The chips wrap onto further lines when there are many. Their radius of 20 is half the minimum
 * height of 40, which makes the ends round.
 */
const styles = StyleSheet.create({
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
  chipText: { color: '#fff' },
  chipGlyph: { color: '#fff', fontSize: 16 },
  deleteAll: { ...buttonShape, alignSelf: 'flex-start', paddingRight: PADDING },
  red: { color: RED },
});
