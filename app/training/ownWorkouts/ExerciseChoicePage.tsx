import { FlatList, StyleSheet, View } from 'react-native';

import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { MuscleGroups } from '../../state/model/exerciseGroups';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { Button } from '../../ui/Button';
import { FormField, GOOD } from '../../ui/FormField';
import { chosen } from '../../ui/pressFeedback';
import { Text } from '../../ui/Text';
import { ExerciseListElement } from '../exercises/ExerciseListElement';
import { BuilderPage } from './BuilderPage';
import { type ExerciseSearch, type OfferedExercise, searchExercises } from './offeredExercises';

type Props = {
  offered: OfferedExercise[];
  search: ExerciseSearch;
  color: ColorPair;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  onSearch(change: Partial<ExerciseSearch>): unknown;
  addWorkoutExercise(exercise: OfferedExercise, id: number, page: BuilderPage): unknown;
};

/** All exercises, to find the next one among */
export function ExerciseChoicePage({ offered, search, color, navigation, onSearch, addWorkoutExercise }: Props) {
  const { query, muscleGroups, filterVisible } = search;
  const isFiltered = muscleGroups.length > 0;
  return (
    <>
      <View style={styles.search}>
        <View style={styles.field}>
          <FormField
            awesomeIcon="search"
            iconColor={query ? GOOD : colors.backgroundG3}
            placeholder={translate('SEARCH_EXERCISES')}
            value={query}
            onChangeText={(typed) => onSearch({ query: typed })}
            maxLength={50}
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="done"
          />
        </View>
        <Button
          color={isFiltered ? GREEN : GREY}
          style={styles.filter}
          aria-expanded={filterVisible}
          onPress={() => onSearch({ filterVisible: !filterVisible })}
        >
          <AwesomeIcon name="filter" style={[styles.filterIcon, isFiltered && styles.white]} />
          <Text style={[styles.filterText, isFiltered && styles.white]}>{translate('FILTER')}</Text>
        </Button>
      </View>
      {filterVisible && (
        <MuscleGroupFilter
          selected={muscleGroups}
          color={color}
          select={(groups) => onSearch({ muscleGroups: groups })}
        />
      )}
      <FlatList
        data={searchExercises(offered, search)}
        keyExtractor={({ index }) => `${index}`}
        windowSize={20}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item, index }) => (
          <ExerciseListElement
            exercise={{ item, index }}
            viewpoint="OwnWorkoutBuilder"
            page={BuilderPage.ADD_EXERCISE}
            navigation={navigation}
            addWorkoutExercise={addWorkoutExercise}
          />
        )}
        ListEmptyComponent={
          <View style={styles.nothing}>
            <Text style={styles.nothingTitle}>{translate('SEARCH_EXERCISES_NO_EXERCISES_FOUND')}</Text>
            <Text style={styles.nothingText}>{translate('SEARCH_EXERCISES_TRY_DIFFERENT_SEARCH')}</Text>
          </View>
        }
      />
    </>
  );
}

type FilterProps = { selected: number[]; color: ColorPair; select(groups: number[]): unknown };

function MuscleGroupFilter({ selected, color, select }: FilterProps) {
  const active = { colorCode: color.colorCode2, colorCode2: color.colorCode };
  const toggle = (group: number) =>
    select(selected.includes(group) ? selected.filter((other) => other !== group) : [...selected, group]);
  const choice = (text: TranslationKey, isActive: boolean, press: () => unknown) => (
    <Button key={text} color={isActive ? active : color} style={styles.group} onPress={press} {...chosen(isActive)}>
      <Text style={styles.groupText} numberOfLines={1} adjustsFontSizeToFit>
        {translate(text)}
      </Text>
    </Button>
  );
  return (
    <View style={[styles.panel, { backgroundColor: color.colorCode }]}>
      {choice('EXERCISE_FILTER_ALL', selected.length === 0, () => selected.length > 0 && select([]))}
      {Object.entries(MuscleGroups).map(([name, group]) =>
        choice(`EXERCISE_FILTER_${name as keyof typeof MuscleGroups}`, selected.includes(group), () => toggle(group)),
      )}
    </View>
  );
}

const GREEN = { colorCode: GOOD, colorCode2: '#145c20' };
const GREY = { colorCode: colors.backgroundG2, colorCode2: colors.backgroundG3 };
const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  search: { flexDirection: 'row', gap: 8, padding: 8 },
  field: { flex: 1 },
  filter: { width: 54, alignItems: 'center', justifyContent: 'center', gap: 2, borderRadius: BORDER_RADIUS },
  filterIcon: { color: colors.fontColorOpac, fontSize: 20 },
  filterText: { color: colors.fontColorOpac, fontSize: 11 },
  white: { color: '#ffffff' },
  panel: { flexDirection: 'row', flexWrap: 'wrap', padding: 4 },
  group: {
    width: '25%',
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: BORDER_RADIUS,
  },
  groupText: { color: '#ffffff', fontSize: 13 },
  nothing: { alignItems: 'center', gap: 8, padding: 2 * PADDING },
  nothingTitle: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, textAlign: 'center' },
  nothingText: { color: colors.fontColorOpac, fontSize: 14, textAlign: 'center' },
});
