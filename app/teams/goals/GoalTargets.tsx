/*
 * Shows the input fields for the chosen kind of goal and, for points, works out what they mean in
 * distances and exercises. The entries arrive as text in `hocState`, and each edit goes back
 * through the `hoc` callbacks, so nothing is stored here. Amounts are computed afresh on each
 * render from the number that `hocGetInt` reads out of the text. Endurance sports are drawn in the
 * order of `enduranceFamilies`, and their switches are matched to the state by position.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { type DistanceSport, distanceSports } from '../../core/distanceSports';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { formatNumber, type TranslationKey, translate } from '../../core/translation';
import { Text } from '../../ui/Text';
import { enduranceFamilies } from '../enduranceFamilies';
import { metricLabel } from '../metricLabel';
import { DisciplineToggle } from './DisciplineToggle';
import { GOAL_CATEGORY_ID } from './GOAL_CATEGORY_ID';
import { GoalField } from './GoalField';
import { PracticeOverview } from './PracticeOverview';
import type { CreateGoalProps, PointsLabel, SportLabel } from './withCreateGoalHoc';

const { METER_PER_MILE } = SharedConstants;

/** The targets of the kind of goal that the captain is setting, and what they amount to */
export function GoalTargets(props: CreateGoalProps) {
  // The kind of goal alone decides which sections appear; each section picks its own entries out
  // of the same props.
  switch (props.hocState.goalCategoryId) {
    case GOAL_CATEGORY_ID.GENERAL_GOAL:
      return <GeneralTarget {...props} />;
    case GOAL_CATEGORY_ID.GENERAL_GOAL_SPECIAL:
      // Endurance and strengthening points are separate entries here, so the two sections of the
      // single kinds are reused one above the other.
      return (
        <>
          <EnduranceTarget {...props} />
          <StrengtheningTarget {...props} />
        </>
      );
    case GOAL_CATEGORY_ID.ENDURANCE_GOAL:
      return <EnduranceTarget {...props} />;
    case GOAL_CATEGORY_ID.STRENGTH_GOAL:
      return <StrengtheningTarget {...props} />;
    // This leaves `SELECTED_SPORT_GOAL`, the one kind without points to type.
    default:
      return <SportTargets {...props} />;
  }
}

function GeneralTarget(props: CreateGoalProps) {
  const { hocState, hocGetInt, userState, competitionState } = props;
  // Text that isn't a complete number, such as '12 km', counts as 0, so the amounts below drop to
  // zero instead of showing NaN while the captain types.
  const points = hocGetInt(hocState.generalPointsV2);
  const isMiles = userState.getDistanceFormat() === 'miles';
  const distance = (sport: DistanceSport) => {
    // Points times metres per point gives metres, which are then divided into kilometres or miles.
    // At 6 metres a point, 1500 points are 9000 m, hence 9 km.
    const value = formatNumber((points * distanceSports[sport].metresPerPoint) / (isMiles ? METER_PER_MILE : 1000), 2);
    return `${value} ${translate(isMiles ? 'MILES' : 'KILOMETER_SHORT')}`;
  };
  // With a special metric the typed number is in that metric and is divided by its factor on
  // saving. The equivalents are computed from plain points, so they are left out in that case.
  return (
    <Section title={metricLabel(competitionState.getSpecialMetricSymbol())}>
      <PointsField {...props} label="POINTS" text={hocState.generalPointsV2} />
      {!competitionState.specialMetricDetails.specialMetricFactor && (
        <Equivalents
          amounts={[
            [distance('RUNNING'), 'RUNNING'],
            [distance('BIKING'), 'BIKING'],
            [distance('HIKING'), 'HIKING'],
            ...exercisesFor(points),
          ]}
        />
      )}
    </Section>
  );
}

function StrengtheningTarget(props: CreateGoalProps) {
  const text = props.hocState.strengtheningPoints;
  // The field receives the raw text, while the equivalents receive the number read from it.
  // Half-typed input therefore stays as it is in the field.
  return (
    <Section title={translate('STRENGTHENING_POINTS')}>
      <PointsField {...props} label="STRENGTHENING_POINTS" text={text} />
      <Equivalents amounts={exercisesFor(props.hocGetInt(text))} />
    </Section>
  );
}

function EnduranceTarget(props: CreateGoalProps) {
  const { hocState, hocGetInt, hocDisciplineToggle, userState } = props;
  const points = hocGetInt(hocState.endurancePoints);
  const isMiles = userState.getDistanceFormat() === 'miles';
  // `position` is the link between a sport and its switch: `activeEnduranceSports` is built from
  // the same `enduranceFamilies` and must keep its order and length. Distances are rounded up to
  // whole units so that they don't fall short of the points: 100 points at 6 metres each are 0.6
  // km and show as 1. Switching a sport off dims its row but leaves the distances of the others
  // alone, because each row states what that sport would take by itself.
  return (
    <Section title={translate('ENDURANCE_POINTS')}>
      <PointsField {...props} label="ENDURANCE_POINTS" text={hocState.endurancePoints} />
      <Text style={styles.explanation}>{translate('EXPLANATION_SPORTS')}</Text>
      <View style={styles.tableHead}>
        <Text style={[styles.columnHead, styles.wide]}>{translate('SPORTS')}</Text>
        <Text style={styles.columnHead}>{translate('DISTANCE')}</Text>
        <Text style={[styles.columnHead, styles.right]}>{translate('EVALUATED')}</Text>
      </View>
      {enduranceFamilies.map(({ sport }, position) => (
        <DisciplineToggle
          key={sport}
          name={translate(sport)}
          distance={Math.ceil((points * distanceSports[sport].metresPerPoint) / (isMiles ? METER_PER_MILE : 1000))}
          distanceFormat={translate(isMiles ? 'MILES' : 'KILOMETER_SHORT')}
          enabled={hocState.activeEnduranceSports[position].enabled}
          onToggled={() => hocDisciplineToggle(position)}
          color={userState.getColor()}
        />
      ))}
    </Section>
  );
}

function SportTargets({ hocState, hocSetSpecialSportGoal, userState }: CreateGoalProps) {
  // Goes into the label of each field as a parameter, because the typed distance is in the
  // captain's own unit and is converted to kilometres on saving.
  const distanceFormat = translate(userState.getDistanceFormat() === 'miles' ? 'MILES_SHORT' : 'KILOMETER_SHORT');
  // `label` has two jobs: it is the text to translate, and it tells `hocSetSpecialSportGoal` which
  // entry the typed text belongs to.
  const field = (label: SportLabel, text: string) => (
    <GoalField
      key={label}
      label={translate(label, { distanceFormat })}
      color={userState.getColor().colorCode}
      value={text}
      onChangeText={(typed) => hocSetSpecialSportGoal(label, typed)}
      keyboardType="numeric"
    />
  );
  // `target` names the field and `entry` names the state that fills it. Both come from the same
  // family, so a field can't show the text of another sport.
  return (
    <Section title={translate('SET_TARGETS')}>
      {enduranceFamilies.map(({ target, entry }) => field(target, hocState[entry]))}
      {field('NUMBER_OF_REPS', hocState.numOfReps)}
    </Section>
  );
}

/**
 * General points are labelled with the competition's metric, the other two kinds with their own
 * translation. The untranslated `label` goes back with the text, so that the container can find
 * the entry.
 */
const PointsField = ({
  label,
  text,
  userState,
  competitionState,
  hocSetPoints,
}: CreateGoalProps & { label: PointsLabel; text: string }) => (
  <GoalField
    icon="stats-chart"
    label={label === 'POINTS' ? metricLabel(competitionState.getSpecialMetricSymbol()) : translate(label)}
    color={userState.getColor().colorCode}
    value={text}
    onChangeText={(typed) => hocSetPoints(label, typed)}
    keyboardType="phone-pad"
  />
);

/**
 * The amount is finished text, with its unit if it has one; the exercise is still a key to
 * translate.
 */
type Amount = [amount: string, exercise: TranslationKey];

/**
 * Each line is worth all the points by itself, so they are alternatives and not parts of a sum. 60
 * points become 20 push-ups, 60 s of planking, 15 burpees or 30 sit-ups.
 */
const exercisesFor = (points: number): Amount[] => [
  [formatNumber(points / 3), 'PUSH_UPS'],
  [`${formatNumber(points)} s`, 'PLANKING'],
  [formatNumber(points / 4), 'BUR_PEES'],
  [formatNumber(points / 2), 'SIT_UPS'],
];

/**
 * Each line but the last ends in "or". The exercise serves as the React key, so it may occur just
 * once in `amounts`.
 */
const Equivalents = ({ amounts }: { amounts: Amount[] }) => (
  <>
    <Text style={styles.subtitle}>{translate('THAT_ARE')}</Text>
    {amounts.map(([amount, exercise], index) => (
      <PracticeOverview
        key={exercise}
        numberOf={amount}
        exercise={translate(exercise)}
        or={index < amounts.length - 1 ? translate('OR') : undefined}
      />
    ))}
  </>
);

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={styles.title}>
      {title}
    </Text>
    <View style={styles.card}>{children}</View>
  </View>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
/**
 * `columnHead`, `wide` and `right` line up with the columns of `DisciplineToggle`, including the
 * switch at the right edge.
 */
const styles = StyleSheet.create({
  section: { gap: PADDING / 2 },
  title: { fontFamily: FONT_TITLE, fontSize: 16 },
  card: {
    paddingVertical: PADDING / 2,
    paddingHorizontal: PADDING,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
  },
  explanation: { marginVertical: PADDING / 2, color: colors.fontColorOpac, fontSize: 13, lineHeight: 19 },
  tableHead: { flexDirection: 'row', paddingVertical: PADDING / 2 },
  columnHead: { flex: 1, color: colors.fontColorOpac, fontSize: 12 },
  wide: { flex: 2 },
  right: { textAlign: 'right' },
  subtitle: { marginTop: PADDING / 2, color: colors.fontColorOpac, fontSize: 13 },
});
