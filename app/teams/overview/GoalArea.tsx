/*
 * Turns a team's active goal and its current totals into one card: no goal, goal reached, goal
 * missed, or progress under way. The first three share `Message`, which offers a captain the goal
 * editor and tells others to ask the captain. A running goal goes to `Progress`, which draws a
 * ring for the amount done around one for the time passed and hands the day counts to `Details`.
 * That picks the lines for the kind of goal, and a line without a target drops out in `Detail`.
 * Nothing here keeps state, and the ring, the disc within it and the scrolling list take their
 * sizes from `ringOn`.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { DAY_MS } from '../../../common/DAY_MS';
import type { TeamGoal } from '../../../common/records';
import { colors, isDarkMode } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { sportIcons } from '../../core/sportIcons';
import { formatNumber, type TranslationKey, translate } from '../../core/translation';
import { distanceIn } from '../../core/units';
import { AwesomeIcon, type AwesomeIconName } from '../../ui/AwesomeIcon';
import { accentText } from '../../ui/accentText';
import { Button } from '../../ui/Button';
import { ProgressRing } from '../../ui/ProgressRing';
import { ofScreen, ofWidth, type ScreenSize, useScreenSize } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { enduranceFamilies } from '../enduranceFamilies';
import { FadingList } from './FadingList';
import { goalTotal, pointsTarget } from './goalProgress';
import type { TeamsOverviewScreenProps } from './withTeamsOverviewHoc';

type Props = TeamsOverviewScreenProps & {
  /** Opens the goal editor; only captains can. */
  setNewGoal: () => unknown;
};
type GoalProps = Props & { goal: TeamGoal };

/** How far the team is with its goal, or what it can do about having none */
export function GoalArea(props: Props) {
  const { team, isCreator, hocState, competitionState } = props;
  const goal = team.data?.activeGoal;
  // A goal lacking either time is treated like no goal, because the code below needs both to work
  // out durations. After this check they are known to be set.
  if (!goal?.startTime || !goal.endTime) {
    const text = isCreator ? 'YOUR_TEAM_HAS_NO_EXISTING_GOALS_DESC' : 'YOUR_TEAM_HAS_NO_EXISTING_GOALS_DESC_MEMBER';
    return <Message {...props} title={translate('YOUR_TEAM_HAS_NO_EXISTING_GOALS')} text={translate(text)} />;
  }

  // Must be in the same measure as `hocState.activeAll`, since the two are compared and divided
  // below.
  const total = goalTotal(goal, competitionState);
  // Truncated rather than rounded, so 199 of 200 gives 99 and not 100 while something is still to
  // do. Zero of zero yields NaN, which passes through min, max and trunc and becomes 0 at the end.
  const goalPercentage = Math.trunc(Math.min(Math.max((hocState.activeAll * 100) / total, 0), 100)) || 0;
  // Comes before the deadline check, so a goal that was met still counts as reached after its end.
  if (hocState.activeAll >= total) {
    return (
      <Message {...props} title={translate('GOALS_REACHED_TITLE')} text={translate('GOALS_REACHED')}>
        <Text style={styles.summary}>{summaryOf(goal, props)}</Text>
      </Message>
    );
  }
  // The percentage goes into the text, so the team sees how close it came.
  if (Date.now() > goal.endTime && hocState.activeAll < total) {
    return (
      <Message
        {...props}
        title={translate('GOALS_MISSED_TITLE')}
        text={translate('GOALS_MISSED', { goalPercentage })}
      />
    );
  }
  // Left for a goal that is neither reached nor past its end.
  return <Progress {...props} goal={goal} goalPercentage={goalPercentage} />;
}

type MessageProps = Props & { title: string; text: string; children?: ReactNode };

/**
 * The children sit between the text and the call to action. `setNewGoal` is offered to the captain
 * alone; other members get a line of text in their accent colour, with nothing to press.
 */
const Message = ({ title, text, children, isCreator, setNewGoal, userState }: MessageProps) => (
  <View style={[styles.card, styles.message]}>
    <Text style={styles.title}>{title}</Text>
    <Text style={styles.text}>{text}</Text>
    {children}
    {isCreator ? (
      <Button color={userState.color} style={styles.newGoal} onPress={setNewGoal}>
        <Text style={styles.newGoalText}>{translate('SET_NEW_TARGETS')}</Text>
      </Button>
    ) : (
      <Text style={[styles.text, { color: accentText(userState.color.colorCode) }]}>
        {translate('ASK_CAPTAIN_TO_SET_NEW_TARGETS')}
      </Text>
    )}
  </View>
);

/** "500 Endurance points & 10 kilometer in 14 Days" */
function summaryOf(goal: TeamGoal, { distanceFormat, competitionState }: Props) {
  const { specialMetricDetails, getSpecialMetricSymbol } = competitionState;
  // The special metric applies when the goal has `pointsV2` and a factor is set. Otherwise the
  // plain number is shown with the ordinary points unit, `pointsV2` coming before `points`.
  const isInMetric = goal.pointsV2 !== undefined && specialMetricDetails.specialMetricFactor !== null;
  const points = isInMetric ? pointsTarget(goal, competitionState) : (goal.pointsV2 ?? goal.points);
  // A family without a target becomes 0 here, which the filter below then leaves out.
  const inUnit = (km = 0) => distanceIn(km, distanceFormat);
  // The order of these entries is the order in the sentence.
  const targets: [value: number | undefined, unit: string][] = [
    [points, isInMetric ? getSpecialMetricSymbol() : translate('POINTS')],
    [goal.endurancePoints, translate('ENDURANCE_POINTS')],
    [goal.strengtheningPoints, translate('STRENGTHENING_POINTS')],
    ...enduranceFamilies.map(({ km }): [number, string] => [inUnit(goal[km]), distanceFormat]),
    [goal.reps, translate('REPS')],
  ];
  // Drops targets that are undefined or zero. With 500 endurance points, no strengthening points
  // and 0 repetitions, one entry remains.
  const list = targets.flatMap(([value, unit]) => (value ? [`${formatNumber(value)} ${unit}`] : []));
  const days = daysOf(goal);
  // With no targets left, the text would start with the space before "in"; the trim removes it.
  return `${list.join(' & ')} in ${Math.round(days)} ${dayUnit(days)}`.trim();
}

/**
 * Can be a fraction, for instance when a goal starts at noon and ends at midnight, so callers
 * round it where they need whole days.
 */
const daysOf = ({ startTime, endTime }: TeamGoal) => (endTime - startTime) / DAY_MS;
/**
 * Rounds just as the summary does, so that number and word agree: 1.3 days are shown as 1 and take
 * the singular.
 */
const dayUnit = (days: number) => translate(Math.round(days) === 1 ? 'DAY_LOWERCASE' : 'DAYS');

/**
 * Both rings and the figures between them come from the same two values, so picture and text can't
 * disagree beyond rounding.
 */
function Progress(props: GoalProps & { goalPercentage: number }) {
  const { goal, goalPercentage, userState } = props;
  // The phone's clock may be behind that of the backend.
  const elapsedDays = Math.max(Date.now() - goal.startTime, 0) / DAY_MS;
  // Greater than zero as long as the goal ends after it starts; the share below divides by it.
  const totalDays = daysOf(goal);
  // A share from 0 to 1. After 3.5 of 14 days it is 0.25: the inner ring is a quarter full and the
  // text says 75% of the time is left.
  const timePassed = Math.min(elapsedDays / totalDays, 1);
  const { colorCode } = userState.color;
  // The ring takes the member's colour as it is, while text takes the variant from `accentText`.
  const accent = { color: accentText(colorCode) };
  const screen = useScreenSize();
  // The same function sets the width and height of the container in the styles, so the drawn ring
  // fills it.
  const size = ringOn(screen);
  // One ring's thickness, 2% of the screen's width. `disc` counts on this share when it works out
  // the room inside both rings, so change them together.
  const line = 0.02 * screen.width;
  return (
    <View style={[styles.card, styles.progress]}>
      <View style={styles.rings}>
        <Ring size={size} line={line} progress={goalPercentage / 100} color={colorCode} track={colors.backgroundG2} />
        <Ring size={size} line={line} isInner progress={timePassed} color="#aaaaaa" track={colors.backgroundG3} />
        <View style={styles.center}>
          <Text {...inRing} style={[styles.label, accent]}>
            {translate('GESCHAFFT')}
          </Text>
          <Text {...inRing} style={[styles.percent, accent]}>{`${goalPercentage}%`}</Text>
          <Text {...inRing} style={styles.label}>
            {translate('ZEIT_UEBRIG')}
          </Text>
          <Text {...inRing} style={styles.timeLeft}>{`${Math.trunc(100 - timePassed * 100)}%`}</Text>
        </View>
      </View>
      <View style={styles.details}>
        <Details {...props} elapsedDays={elapsedDays} totalDays={totalDays} />
      </View>
    </View>
  );
}

/** The ring has no room for more. */
const inRing = { maxFontSizeMultiplier: 1.2 };

/**
 * What isn't named in `Ring` itself, namely the progress and the two colours, goes on to
 * `ProgressRing` unchanged.
 */
type RingProps = {
  size: number;
  /** How thick it is */
  line: number;
  /** Lies within the other one. */
  isInner?: boolean;
  /**
   * A share from 0 to 1, which is why the percentage is divided by 100 before it gets here.
   */
  progress: number;
  color: string;
  track: string;
};

function Ring({ size, line, isInner, ...ring }: RingProps) {
  // The inner ring moves in by one thickness on each side. With a size of 160 and a line of 8, it
  // is 144 wide and starts 8 from the top and left, so both share a centre.
  const inset = isInner ? line : 0;
  return (
    <ProgressRing
      {...ring}
      size={size - 2 * inset}
      thickness={Math.round(line)}
      style={[styles.ring, { top: inset, left: inset }]}
    />
  );
}

/** Which lines a goal has depends on its kind. */
function Details(props: GoalProps & { elapsedDays: number; totalDays: number }) {
  const { goal, hocState, userState, competitionState, distanceFormat, elapsedDays, totalDays } = props;
  // These are what the team has done so far; the matching targets are in `goal`.
  const { activePoints, activeEndurancePoints, activeStrengtheningPoints, activeReps } = hocState;
  const accent = userState.color.colorCode;
  const screen = useScreenSize();
  // Prepared up front because two of the layouts below may use it. It renders nothing if the goal
  // yields no points target.
  const points = (
    <Detail
      icon="bar-chart"
      color={accent}
      progress={activePoints}
      target={pointsTarget(goal, competitionState)}
      unit={competitionState.getSpecialMetricSymbolShort()}
    />
  );
  // Counts on without a cap, unlike the time ring; `Detail` limits the bar but shows the number as
  // it is.
  const days = (
    <Detail
      icon="calendar"
      color={colors.fontColorOpac}
      progress={elapsedDays}
      target={totalDays}
      unit={dayUnit(totalDays)}
    />
  );

  // A points goal needs just two lines. A `pointsV2` of 0 is not taken as one and goes on to the
  // checks below.
  if (goal.pointsV2) {
    return (
      <>
        {days}
        {points}
      </>
    );
  }
  // One of the two targets is enough. The other line then hides itself, and the link to the
  // excluded sports goes with the endurance line, as it is that line's child.
  if (goal.endurancePoints || goal.strengtheningPoints) {
    const { Id = '', name = '' } = props.team.data ?? {};
    return (
      <>
        {days}
        <Detail
          icon="bar-chart"
          color={accent}
          progress={activeEndurancePoints}
          target={goal.endurancePoints}
          unit={translate('ENDURANCE_POINTS')}
        >
          {goal.unacceptableEnduranceSports && (
            <Touchable hitSlop={8} onPress={() => props.showEnduranceOverlay(Id, name)}>
              <Text style={[styles.link, { color: accentText(accent) }]}>
                {translate('UNACCEPTABLE_ENDURANCE_SPORTS')}
              </Text>
            </Touchable>
          )}
        </Detail>
        <Detail
          icon="bar-chart"
          color={accent}
          progress={activeStrengtheningPoints}
          target={goal.strengtheningPoints}
          unit={translate('STRENGTHENING_POINTS')}
        />
      </>
    );
  }
  // The remaining kind can have many lines, so it scrolls, a little lower than the ring beside it:
  // at a width of 400 with 700 of usable room, 160 - 14 = 146. The spread order matters on narrow
  // screens, where the short unit must come after the one from `getDistanceAndFormat` to replace
  // it.
  return (
    <FadingList maxHeight={ringOn(screen) - 0.02 * roomOn(screen)} gap={8}>
      {days}
      {goal.pointsV2 === undefined && points}
      {enduranceFamilies.map(({ km, icon, sport }) => (
        <Detail
          key={km}
          picture={pictureOf(icon)}
          sport={translate(sport)}
          color={accent}
          progress={hocState[km]}
          target={goal[km]}
          {...getDistanceAndFormat(hocState[km], goal[km], distanceFormat)}
          {...(screen.width < WHOLE_WORDS && {
            unit: translate(distanceFormat === 'miles' ? 'MILES_SHORT' : 'KILOMETER_SHORT'),
          })}
        />
      ))}
      <Detail
        picture={pictureOf('reps')}
        color={accent}
        progress={activeReps}
        target={goal.reps}
        unit={translate('REPS')}
      />
    </FadingList>
  );
}

/**
 * Dark mode needs the light drawing to stand out from the card.
 */
const pictureOf = (icon: keyof typeof sportIcons) => sportIcons[icon][isDarkMode ? 'light' : 'normal'];

/** Both in the member's unit */
function getDistanceAndFormat(currentKm: number, goalKm = 0, distanceFormat?: string) {
  // A missing or unknown format counts as kilometres.
  const isInMiles = distanceFormat === 'miles';
  const show = (km: number) => formatNumber(distanceIn(km, distanceFormat), 2);
  const unit: TranslationKey = isInMiles ? 'MILES' : 'KILOMETER';
  // These strings are for display. The bar is still worked out from the kilometres passed as
  // `progress` and `target`, so the choice of unit doesn't change its length.
  return { currentDistance: show(currentKm), goalDistance: show(goalKm), unit: translate(unit) };
}

/**
 * A line has either an icon or a picture in its leading column, which keeps its width in both
 * cases so the amounts line up.
 */
type DetailProps = {
  icon?: AwesomeIconName;
  picture?: ImageSourcePropType;
  /** What the picture stands for, unless the unit says it */
  sport?: string;
  color: string;
  progress: number;
  /**
   * Must be in the same unit as `progress`. Without it, or at zero, the line isn't shown.
   */
  target?: number;
  unit: string;
  /** For what isn't shown as a whole number */
  currentDistance?: string;
  /**
   * Replaces the formatted `target` in the text, just as `currentDistance` replaces `progress`.
   */
  goalDistance?: string;
  children?: ReactNode;
};

function Detail({ icon, picture, sport, color, progress, target, unit, children, ...shown }: DetailProps) {
  // Lets callers pass each optional target unchecked, and keeps zero out of the division below. A
  // progress of NaN hides the line too, instead of showing it as text.
  if (!target || Number.isNaN(progress)) return null;
  // The defaults apply when the caller passed no text of its own.
  const { currentDistance = formatNumber(progress), goalDistance = formatNumber(target) } = shown;
  // Limited for the bar alone: 15 of 10 fills it to 100%, while the text still says 15 / 10.
  const done = Math.min(Math.max(progress / target, 0), 1);
  // Holds the amount together, spaces inside the formatted numbers included. The ordinary space
  // before the unit is then where the line may break, so a long unit moves down as a whole.
  const amount = `${currentDistance} / ${goalDistance}`.replaceAll(' ', NO_BREAK);
  return (
    <View>
      <View style={styles.line}>
        <View style={styles.icon}>
          {icon && <AwesomeIcon name={icon} style={styles.glyph} />}
          {picture && (
            <Image source={picture} resizeMode="contain" alt={sport} aria-label={sport} style={styles.picture} />
          )}
        </View>
        <Text style={styles.amount} numberOfLines={2}>{`${amount} ${unit}`}</Text>
      </View>
      <View style={styles.track}>
        <View style={[styles.done, { width: `${100 * done}%`, backgroundColor: color }]} />
      </View>
      {children}
    </View>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE, BOTTOM_PADDING } = PlatformConstants;
/** On a narrower screen, units take a second line in whole words. */
const WHOLE_WORDS = 480;
const NO_BREAK = '\u00a0';
/**
 * The height that is left above the bottom padding.
 */
const roomOn = ({ usableHeight }: ScreenSize) => usableHeight - BOTTOM_PADDING;
function ringOn(screen: ScreenSize) {
  const { width, height } = screen;
  // A tall screen of 400 by 800 gets a ring of 160 if more than 600 of height is usable, otherwise
  // 144. A wider shape such as 800 by 1000 fails the 1.5 test and gets 0.32 of its width, 256.
  return (height > 1.5 * width ? (roomOn(screen) > 600 ? 0.4 : 0.36) : 0.32) * width;
}
/**
 * Goes through `ofScreen` for the styles, while `Progress` and `Details` call `ringOn` directly;
 * both ways must keep using the same formula.
 */
const ring = ofScreen(ringOn);
/** A length, as a share of the room within both rings */
const disc = (share: number) => ofScreen((screen) => share * (ringOn(screen) - 0.08 * screen.width));

const styles = StyleSheet.create({
  card: { padding: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  message: { alignItems: 'center', gap: 12, paddingVertical: 1.5 * PADDING },
  title: { fontFamily: FONT_TITLE, fontSize: 18, lineHeight: 24, textAlign: 'center' },
  text: { color: colors.fontColorOpac, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  summary: { fontFamily: FONT_TITLE, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  newGoal: {
    alignSelf: 'stretch',
    minHeight: 48,
    marginTop: 4,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 8,
    borderRadius: BORDER_RADIUS,
  },
  newGoalText: { color: '#fff', fontFamily: FONT_TITLE, fontSize: 14, textAlign: 'center' },
  progress: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ofScreen(({ width }) => (width < 360 ? 8 : PADDING)),
    paddingHorizontal: 12,
  },
  rings: { width: ring, height: ring, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
  center: {
    width: disc(1),
    height: disc(1),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: disc(0.5),
    backgroundColor: colors.contentBackground,
  },
  label: { fontSize: 11, lineHeight: 15, textAlign: 'center' },
  percent: { fontFamily: FONT_TITLE, fontSize: 26, lineHeight: 32 },
  timeLeft: { fontFamily: FONT_TITLE, fontSize: 14, lineHeight: 18 },
  details: { flex: 1, maxWidth: ofScreen(({ width }) => (width < 360 ? width : 0.42 * width)), gap: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 5 },
  icon: { width: 18, alignItems: 'center' },
  glyph: { color: colors.fontColor, fontSize: 14 },
  picture: { width: 18, height: 18 },
  amount: { flex: 1, fontSize: ofScreen(({ width }) => (width < 360 ? 11 : 12)), lineHeight: 16 },
  track: {
    height: ofWidth(0.02),
    borderRadius: ofWidth(0.01),
    backgroundColor: colors.backgroundG2,
    overflow: 'hidden',
  },
  done: { height: '100%', borderRadius: ofWidth(0.01) },
  link: { marginTop: 4, fontSize: 11, lineHeight: 15, textDecorationLine: 'underline' },
});
