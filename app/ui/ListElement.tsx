/*
 * Draws one row of a menu: an icon, a title with an optional subtitle, and on request a chevron, a
 * bubble for news and a dividing line. The row hands all its props on to `RowIcon`, which picks
 * the icon from them. Nothing is stored, so the row simply follows its props, and a press anywhere
 * on it calls `linkPressed`.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { sportIcons } from '../core/sportIcons';
import { AwesomeIcon, type AwesomeIconName } from './AwesomeIcon';
import { Button } from './Button';
import { Text } from './Text';

type ListElementProps = {
  /**
   * May take two lines when it stands alone, but is cut to one when there is a subtitle.
   */
  title: string;
  subtitle?: string;
  /** A chevron: the row leads somewhere. */
  rightIcon?: boolean;
  /** Of the three kinds of icon the first that is given shows. */
  sport?: string;
  imgSrc?: ImageSourcePropType;
  iconName?: AwesomeIconName;
  /** Colour of the circle behind a sport or a glyph */
  color?: string;
  newMessages?: boolean;
  /** The last of its group: its line reaches from edge to edge. */
  bottom?: boolean;
  /** The group lies on a card, which shows by itself where it ends. */
  isOnCard?: boolean;
  /**
   * Lets a parent keep the row in its list and switch it off: nothing is rendered, so neither a
   * gap nor a line stays behind.
   */
  hide?: boolean;
  /**
   * Without it the row can still be pressed, and nothing happens.
   */
  linkPressed?: () => unknown;
};

/** A row of a menu */
export function ListElement(props: ListElementProps) {
  const { title, subtitle, rightIcon, newMessages, bottom, isOnCard, hide, linkPressed } = props;
  if (hide) return null;
  // With both a chevron and a bubble, `besideBubble` comes later in the style list, so its padding
  // of 88 wins over 40. The line is left out only for the last row on a card. Other last rows draw
  // it from 0, and rows before them from 72, where the text begins beside an icon.
  return (
    <Button
      color={{ colorCode: colors.background, colorCode2: colors.contentBackground }}
      style={[styles.row, isOnCard && styles.onCard]}
      onPress={() => linkPressed?.()}
    >
      <RowIcon {...props} />
      <View style={[styles.texts, rightIcon && styles.besideChevron, newMessages && styles.besideBubble]}>
        <Text style={styles.title} numberOfLines={subtitle ? 1 : 2}>
          {title}
        </Text>
        {subtitle && (
          <Text style={styles.subtitle} numberOfLines={2}>
            {subtitle}
          </Text>
        )}
      </View>
      {rightIcon && <AwesomeIcon name="chevron-right" style={styles.chevron} />}
      {newMessages && (
        <View style={styles.bubble}>
          <Text style={styles.bubbleText}>NEW</Text>
        </View>
      )}
      {!(isOnCard && bottom) && <View style={[styles.line, { left: bottom ? 0 : 72 }]} />}
    </Button>
  );
}

function RowIcon({ sport, imgSrc, iconName, color }: ListElementProps) {
  const circle = [styles.circle, { backgroundColor: color }];
  // A sport decides the matter even if no picture is known for it: the coloured circle then stays
  // empty, and `imgSrc` and `iconName` aren't tried.
  if (sport) {
    const picture = sportPictures[sport];
    return (
      <View style={circle}>{picture && <Image source={picture} resizeMode="contain" style={styles.sport} />}</View>
    );
  }
  if (imgSrc) return <Image source={imgSrc} style={styles.picture} />;
  // No placeholder is drawn, so the texts move to the left edge of the row.
  if (!iconName) return null;
  return (
    <View style={circle}>
      <AwesomeIcon name={iconName} style={styles.glyph} />
    </View>
  );
}

/**
 * The keys must match the `sport` strings exactly, capitals included. `Partial` makes a lookup
 * possibly undefined for the type checker, so `RowIcon` has to test the result.
 */
const sportPictures: Partial<Record<string, ImageSourcePropType>> = {
  RUNNING: sportIcons.running.light,
  BIKING: sportIcons.biking.light,
  BODYWEIGHT: sportIcons.reps.light,
};

/**
 * Both kinds of icon take up the same width: the circle 16 + 36 + 20 = 72, the picture 16 + 40 +
 * 16 = 72. Titles therefore line up in a mixed list, and the line's left offset of 72 has to
 * change along with these numbers.
 */
const styles = StyleSheet.create({
  row: { minHeight: 54, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.background },
  onCard: { backgroundColor: colors.contentBackground },
  circle: {
    width: 36,
    height: 36,
    marginLeft: 16,
    marginRight: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
  },
  sport: { width: 20, height: 20 },
  picture: { width: 40, height: 40, marginHorizontal: 16, borderRadius: 20 },
  glyph: { color: '#fff', fontSize: 16 },
  texts: { flex: 1, justifyContent: 'center', paddingVertical: 6, paddingRight: 16 },
  besideChevron: { paddingRight: 40 },
  besideBubble: { paddingRight: 88 },
  title: { fontSize: 14 },
  subtitle: { color: colors.fontColorOpac, fontSize: 12 },
  chevron: { position: 'absolute', right: 15, color: '#bbb', fontSize: 16, lineHeight: 38 },
  bubble: {
    position: 'absolute',
    right: 40,
    height: 20,
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 4,
    backgroundColor: 'red',
  },
  bubbleText: { color: 'white', fontSize: 12 },
  line: { position: 'absolute', right: 0, bottom: 0, height: 1, backgroundColor: colors.borderColor },
});
