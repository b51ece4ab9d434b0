/*
 * Lists the divisions, or the parts of the member's own division, as ranked rows with a switch
 * between all time and this week. `divisionsToRank` picks what is compared, `rankDivisions` puts
 * it in order for the chosen filter, and `storedScore` turns each score into text. The page
 * renders the component once for each kind, and each keeps its own filter. Switching it only ranks
 * the loaded data again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, type TranslationKey, translate } from '../../core/translation';
import { withUseUser } from '../../state/UserContext';
import { accentText } from '../../ui/accentText';
import { chosen } from '../../ui/pressFeedback';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import type { ChallengePageState } from './ChallengePage';
import { type DivisionFilter, divisionsToRank, rankDivisions } from './divisions';
import { RankingRow } from './RankingRow';
import { SectionTitle } from './SectionTitle';
import { storedScore } from './totals';
import type { CompetitionViewProps } from './withCompetitionViewHoc';

type Props = Pick<
  ChallengePageState,
  'competitionData' | 'divisions' | 'metric' | 'unitForDivisions' | 'primaryTextColor' | 'teamData'
> & {
  /** With a blank before it */
  unit: string;
  /** Ranks the parts of the member's own division. */
  subdivisionSection: boolean;
  /**
   * Just the one part of the user that the score text depends on; the wrapper at the end supplies
   * it.
   */
  userState: Pick<CompetitionViewProps['userState'], 'distanceFormat'>;
};

/**
 * Pairs each filter with the key of its label. The order here is the order on screen.
 */
const FILTERS: [DivisionFilter, TranslationKey][] = [
  ['ALL_TIME', 'EVERY_TIME'],
  ['THIS_WEEK', 'THIS_WEEK'],
];

function Divisions(props: Props) {
  const { competitionData, divisions, metric, unitForDivisions, teamData, unit, subdivisionSection, userState } = props;
  const [divisionFilter, toggleFilter] = useState<DivisionFilter>('ALL_TIME');
  // Without view options neither kind of list is shown.
  const options = competitionData?.viewOptions ?? {};
  const isShown = subdivisionSection ? options.showSubdivisions : options.showDivisions;
  // `divisions` stays null until `ChallengePage` has read them, which it does only for a page that
  // is seen, a challenge that shows divisions and a best team that has one.
  const ranked = divisionsToRank(divisions, teamData, subdivisionSection);
  // With nothing to rank, the heading and the filters go too, so no empty list remains.
  if (!isShown || !ranked) return null;
  // The translated name comes first, and the plain one is used only where it is null or undefined.
  const title = subdivisionSection
    ? (options.subdivisionNameI18n ?? options.subdivisionName)
    : (options.divisionNameI18n ?? options.divisionName);
  // The place is simply the row's position plus one, so the rows must arrive in order, and two
  // rows with equal scores still get different places, say 2 and 3. The slash is drawn before
  // every filter except the first, and the unit is joined to the score without adding a blank.
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <SectionTitle>{localized(title)}</SectionTitle>
        <View style={styles.filters}>
          {FILTERS.map(([filter, label], index) => (
            <View key={filter} style={styles.filters}>
              {index > 0 && <Text style={styles.separator}>/</Text>}
              <Touchable
                {...chosen(filter === divisionFilter)}
                style={styles.filter}
                onPress={() => toggleFilter(filter)}
              >
                <Text
                  style={[
                    styles.label,
                    filter === divisionFilter && {
                      color: accentText(props.primaryTextColor),
                      fontFamily: PlatformConstants.FONT_TITLE,
                    },
                  ]}
                >
                  {translate(label)}
                </Text>
              </Touchable>
            </View>
          ))}
        </View>
      </View>
      {rankDivisions(ranked, teamData, unitForDivisions, divisionFilter, subdivisionSection).map((row, index) => (
        <RankingRow
          key={row.key}
          place={index + 1}
          name={row.name}
          score={storedScore(row.score, metric, userState.distanceFormat) + unit}
          isOwn={row.isUserDivision}
        />
      ))}
    </View>
  );
}

/**
 * The wrapper hands over the distance format alone, so `Divisions` needs no access to the rest of
 * the user.
 */
export const DivisionSection = withUseUser(Divisions, (user) => ({ distanceFormat: user.getDistanceFormat() }));

/**
 * The minimum height of 44 keeps the filters easy to tap although their labels are only 13 high.
 */
const styles = StyleSheet.create({
  section: { gap: 4, paddingHorizontal: SharedConstants.PADDING },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  filters: { flexDirection: 'row', alignItems: 'center' },
  filter: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 6 },
  label: { fontSize: 13 },
  separator: { color: colors.fontColorOpac, fontSize: 13 },
});
