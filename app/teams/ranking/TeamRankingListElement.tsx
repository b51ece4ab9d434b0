/*
 * Draws one row of a ranking: place, picture and name, then at the right the number of workouts,
 * the distance if wanted, and the score in the metric in force. The data comes in through props,
 * while the screen's width and text size decide how wide the place column is and whether units are
 * shortened. `memo` compares the props one by one by identity, so scores changed inside the same
 * `member` object don't make the row draw again.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { formatNumber, translate } from '../../core/translation';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { hasLargeText, useScreenSize } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { metricLabel } from '../metricLabel';
import type { RankingMember } from './memberScores';

type TeamRankingListElementProps = {
  /** From 0, for the first place */
  index: number;
  /**
   * A sole member is both first and last: that row gets all four corners rounded and no line
   * below.
   */
  first: boolean;
  last: boolean;
  /**
   * Its points are rounded just for display: 0.75 shows as 1, so rows with equal numbers may still
   * differ in rank.
   */
  member: RankingMember;
  color: ColorPair;
  /** Such as "points" */
  currentMetric: string;
  /**
   * 'miles' is the one value that changes the unit; anything else, or nothing, gives kilometres.
   */
  kmOrMiles?: string;
  showDistance?: boolean;
};

/** A member's place in the ranking, and what earned it. A long list draws all its rows again with every few more. */
export const TeamRankingListElement = memo(function TeamRankingListElement(props: TeamRankingListElementProps) {
  const { index, first, last, member, color, currentMetric, kmOrMiles, showDistance } = props;
  const place = String(index + 1);
  const { width } = useScreenSize();
  const isTight = width < 400 || hasLargeText;
  // A width of 350 gives 38, 390 gives 48 and 430 gives 64, or 48 with large text. In a column of
  // 64, place 5 is held at size 48, while place 100 gets 1.25 * 64 / 3, about 26.7.
  const placeWidth = width < 360 ? 38 : isTight ? 48 : 64;
  /** Places with more digits keep to their column. */
  const placeSize = Math.min(isTight ? 36 : 48, (1.25 * placeWidth) / place.length);
  const distance = inWords(member.totalKm, kmOrMiles, isTight);
  return (
    <View role="listitem" style={[styles.row, first && styles.first, last ? styles.last : styles.line]}>
      <Text allowFontScaling={false} style={[styles.place, { width: placeWidth, fontSize: placeSize }]}>
        {place}
      </Text>
      <ProfilePicture
        userId={member.Id}
        userName={member.name}
        color={color.colorCode}
        width={PICTURE}
        height={PICTURE}
      />
      <Text style={styles.name} numberOfLines={2}>
        {member.name}
      </Text>
      <View style={styles.scores}>
        <Text style={styles.detail}>{`${translate('WORKOUTS')}: ${member.allNum}`}</Text>
        {showDistance && <Text style={styles.detail}>{`${translate('DISTANCE')}: ${distance}`}</Text>}
        <Text style={styles.points}>{`${metricLabel(currentMetric)}: ${formatNumber(Math.round(member.points))}`}</Text>
      </View>
    </View>
  );
});

function inWords(km: number, kmOrMiles: string | undefined, isTight: boolean) {
  if (kmOrMiles !== 'miles') return `${km.toFixed(2)} ${isTight ? 'km' : translate('KILOMETER')}`;
  const miles = km * SharedConstants.CONVERSION.KM_TO_MILES;
  return `${miles.toFixed(2)} ${isTight ? 'mi' : translate('MILES')}`;
}

/**
 * These constants stand below the component yet are ready in time: it reads them when a row is
 * drawn, after the module has run.
 */
const { PADDING, BORDER_RADIUS } = SharedConstants;
const PICTURE = 36;
const styles = StyleSheet.create({
  row: {
    minHeight: 84,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: PADDING / 2,
    paddingRight: PADDING,
    backgroundColor: colors.contentBackground,
  },
  first: { borderTopLeftRadius: BORDER_RADIUS, borderTopRightRadius: BORDER_RADIUS },
  last: { borderBottomLeftRadius: BORDER_RADIUS, borderBottomRightRadius: BORDER_RADIUS },
  line: { borderBottomWidth: 1, borderBottomColor: colors.borderColor },
  place: {
    flexShrink: 0,
    color: colors.backgroundG3,
    fontFamily: PlatformConstants.FONT_TITLE,
    lineHeight: 68,
    textAlign: 'center',
  },
  name: { flex: 1, minWidth: 64, marginHorizontal: 10, fontSize: 14, lineHeight: 19 },
  scores: { flexShrink: 1, alignItems: 'flex-end', gap: 2 },
  detail: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17, textAlign: 'right' },
  points: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 13, lineHeight: 18, textAlign: 'right' },
});
