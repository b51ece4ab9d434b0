/*
 * Lays out a course as a picture page with a scrolling list of session cards under an optional
 * description. The caller supplies the sessions ready to draw, with their facts as nodes and an
 * open callback, so nothing here knows what kind of course it is. PicturePage hands down the
 * scroll props that tie the list to the header's motion.
 */
import type { ReactNode } from 'react';
import { Animated, Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { CourseInfo } from '../content/courses';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { localized } from '../core/translation';
import { Button } from '../ui/Button';
import { type HeaderMotion, PICTURE_HEIGHT, PicturePage } from '../ui/PicturePage';
import { Text } from '../ui/Text';

type ListedSession = {
  /**
   * Serves as the list key, so it has to be unique within the course.
   */
  id: string;
  image: ImageSourcePropType;
  /** Where the course has a session for each day */
  day?: string;
  name: string;
  facts: ReactNode;
  open: () => unknown;
};

type Props = { info: CourseInfo; color: ColorPair; goBack: () => void; sessions: ListedSession[] };

const { HEADER_HEIGHT } = PlatformConstants;
/**
 * Each offset pairs with the value at the same place. The title runs one to one with scrolling
 * (200 gives -200), the picture 1.2 to 1 (200 gives -240). With a HEADER_HEIGHT of 90, the bar
 * would stay at 0 up to 30 and reach 1 at 50. The offsets ascend as long as HEADER_HEIGHT is below
 * 120.
 */
const motion: HeaderMotion = {
  picture: { shift: { offsets: [0, 200], values: [0, -240] }, scale: { offsets: [-140, 0], values: [2, 1] } },
  title: { offsets: [-140, 0, 200], values: [140, 0, -200], fontSize: 24, bottom: 210 },
  bar: { offsets: [0, 120 - HEADER_HEIGHT, 140 - HEADER_HEIGHT], values: [0, 0, 1] },
};

/** What a course offers, one card a session */
export function CourseOverview({ info, color, goBack, sessions }: Props) {
  const description = localized(info.description);
  // The scroll props are spread before contentContainerStyle, so the list's own padding wins over
  // one they might bring.
  return (
    <PicturePage title={localized(info.name)} image={info.image} color={color} motion={motion} goBack={goBack}>
      {(scrolling) => (
        <Animated.FlatList
          data={sessions}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <SessionCard {...item} />}
          ListHeaderComponent={description ? <Text style={styles.description}>{description}</Text> : undefined}
          showsVerticalScrollIndicator={false}
          {...scrolling}
          contentContainerStyle={styles.list}
        />
      )}
    </PicturePage>
  );
}

/**
 * The card has a fixed height and clips what overflows. A name without a day is therefore cut to
 * two lines, while one with a day may wrap freely.
 */
const SessionCard = ({ image, day, name, facts, open }: ListedSession) => (
  <Button color={surface} style={styles.card} onPress={open}>
    <Image source={image} resizeMode="cover" style={styles.picture} />
    <View style={styles.details}>
      {day && <Text style={styles.day}>{day}</Text>}
      <Text numberOfLines={day ? undefined : 2} style={styles.name}>
        {name}
      </Text>
      {facts}
    </View>
  </Button>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
/**
 * The top padding is 40 less than the picture's height: 300 would give 260. The card picture is
 * 170 wide but at most 45% of the card, so a card of 320 shows it at 144.
 */
const styles = StyleSheet.create({
  list: { gap: PADDING, paddingTop: PICTURE_HEIGHT - 40, paddingBottom: 2 * PADDING },
  description: {
    marginHorizontal: PADDING,
    padding: PADDING,
    overflow: 'hidden',
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
    fontSize: 12,
    lineHeight: 18,
  },
  card: {
    height: 170,
    flexDirection: 'row',
    marginHorizontal: PADDING,
    overflow: 'hidden',
    borderRadius: BORDER_RADIUS,
  },
  picture: { width: 170, maxWidth: '45%', height: 170 },
  details: { flex: 1, justifyContent: 'center', gap: 6, padding: 12 },
  day: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 21 },
});
