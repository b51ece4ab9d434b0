/*
 * Draws one team as a row that can be pressed: a round picture or the first character of the name,
 * then the name on a single line and the number of members. The row keeps no state of its own. The
 * parent decides through `selected` whether it is highlighted, and learns through `onPress` which
 * index was pressed.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { TeamMember } from '../../../common/records';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { Button } from '../../ui/Button';
import { chosen } from '../../ui/pressFeedback';
import { Text } from '../../ui/Text';

export type ShareTeamEntry = {
  Id: string;
  /** Its place in the list */
  index: number;
  name: string;
  picture?: string;
  members: Record<string, TeamMember>;
};

type Props = { team: ShareTeamEntry; color: ColorPair; selected: boolean; onPress(index: number): unknown };

export function ShareTeamListElement({ team, color, selected, onPress }: Props) {
  // The initial is taken below by spreading the name, which splits it by code points: a name that
  // starts with an emoji gives no broken half of a surrogate pair.
  const { index, name, picture, members } = team;
  const count = Object.keys(members).length;
  // Selection swaps the two colours. The circle has `color.colorCode` as its background, so the
  // selected button gets the other one as its first colour.
  const pair = selected ? { colorCode: color.colorCode2, colorCode2: color.colorCode } : plain;
  return (
    <Button color={pair} style={styles.row} onPress={() => onPress(index)} {...chosen(selected)}>
      <View style={[styles.circle, { backgroundColor: color.colorCode }]}>
        {picture ? (
          <Image source={{ uri: picture }} style={styles.picture} />
        ) : (
          <Text style={styles.initial}>{[...name][0]}</Text>
        )}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.name, selected && styles.selected]} numberOfLines={1}>
          {name}
        </Text>
        <Text style={[styles.count, selected && styles.selected]}>
          {`${count}  ${count > 1 ? 'Team-Mitglieder' : 'Team-Mitglied'}`}
        </Text>
      </View>
    </Button>
  );
}

/**
 * Read only when a row renders. The module has been evaluated by then, so this may stand below the
 * component.
 */
const plain = { colorCode: colors.contentBackground, colorCode2: colors.background };
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 80,
    paddingHorizontal: SharedConstants.PADDING,
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
  },
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 20,
  },
  picture: { width: 40, height: 40 },
  initial: { color: '#ffffff', fontSize: 22, lineHeight: 28 },
  texts: { flex: 1, gap: 2, marginLeft: 14 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 19 },
  count: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17 },
  selected: { color: '#ffffff' },
});
