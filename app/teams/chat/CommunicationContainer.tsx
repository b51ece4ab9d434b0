/*
 * Shows the user's picture beside a field that asks what there is to tell the team. The field is a
 * pressable area and not a text input: a press only calls `openNewPostPopUp`, so no typed text is
 * held here.
 */
import { StyleSheet, View } from 'react-native';
import type { UserRecord } from '../../../common/records';
import { colors } from '../../core/colors';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

/**
 * `user` may be partial. A missing `Id` or `name` becomes an empty string, so the bar renders even
 * for an empty record.
 */
type Props = { color: ColorPair; user: Partial<UserRecord>; openNewPostPopUp: () => unknown };

/** Invites to write to the team. The writing itself happens on a sheet. */
export const CommunicationContainer = ({ color, user: { Id = '', name = '' }, openNewPostPopUp }: Props) => (
  <View style={styles.bar}>
    <ProfilePicture userId={Id} userName={name} color={color.colorCode} width={60} height={60} />
    <Touchable style={styles.field} pressedOpacity={0.7} onPress={() => openNewPostPopUp()}>
      <Text style={styles.question} numberOfLines={2}>
        {translate('WHAT_TO_TELL_TEAM', { user: name })}
      </Text>
    </Touchable>
  </View>
);

const { PADDING, COMUNICATION_FIELD } = SharedConstants;
/**
 * The field's radius is half its least height of 52, which gives it round ends. Two lines of the
 * question need 2 × 19 + 2 × 8 = 54, so it then grows a little.
 */
const styles = StyleSheet.create({
  bar: {
    height: COMUNICATION_FIELD,
    flexDirection: 'row',
    alignItems: 'center',
    gap: PADDING,
    paddingHorizontal: PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  field: {
    flex: 1,
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: PADDING,
    paddingVertical: 8,
    borderRadius: 26,
    backgroundColor: colors.backgroundG2,
  },
  question: { color: colors.fontColorOpac, fontSize: 14, lineHeight: 19 },
});
