/*
 * Shows a heading with the current page's name between two arrows, each left out where there is no
 * page to go to. It keeps no state: the arrows call the functions passed in, and the owner is
 * expected to come back with another `activeTeam`.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { accentText } from '../../ui/accentText';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

type Props = {
  /** One for each team */
  names: readonly string[];
  /** One more than there are teams: the page that adds one */
  activeTeam: number;
  /**
   * Goes through `accentText` before it colours the arrows.
   */
  color: string;
  showPrevious: () => unknown;
  showNext: () => unknown;
};

/** Names the page of the pager, and leads to those beside it. */
export function TeamSelector({ names, activeTeam, color, showPrevious, showNext }: Props) {
  // Only a missing entry becomes the label of the new team; an empty name stays empty. Example:
  // with Owls and Larks, page 2 lies beyond the list and gets that label.
  const nameAt = (page: number) => names[page] ?? translate('NEW_TEAM');
  // Both sides keep their 56 points even without an arrow, or the name would move off centre on
  // the first and last page. With two teams, page 0 has just the right arrow, page 1 has both and
  // page 2 just the left. A label names the page that its arrow leads to.
  return (
    <View style={styles.card}>
      <View style={styles.side}>
        {activeTeam > 0 && (
          <Touchable style={styles.arrow} onPress={showPrevious} aria-label={nameAt(activeTeam - 1)}>
            <AwesomeIcon name="chevron-left" style={[styles.glyph, { color: accentText(color) }]} />
          </Touchable>
        )}
      </View>
      <Text role="heading" aria-level={2} numberOfLines={1} style={styles.name}>
        {nameAt(activeTeam)}
      </Text>
      <View style={styles.side}>
        {activeTeam < names.length && (
          <Touchable style={styles.arrow} onPress={showNext} aria-label={nameAt(activeTeam + 1)}>
            <AwesomeIcon name="chevron-right" style={[styles.glyph, { color: accentText(color) }]} />
          </Touchable>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: SharedConstants.BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
    boxShadow: '0 2px 10px rgba(0,0,0,0.12)',
  },
  side: { width: 56, height: 60 },
  arrow: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  glyph: { fontSize: 18 },
  name: { flex: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, textAlign: 'center' },
});
