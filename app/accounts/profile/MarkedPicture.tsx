import { StyleSheet, View } from 'react-native';
import type { UserRecord } from '../../../common/records';
import { colors } from '../../core/colors';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { screenSize } from '../../ui/screenSize';

type Props = {
  user: Pick<UserRecord, 'Id' | 'name'>;
  color: ColorPair;
  pictureExists: boolean;
  onPicturePathChanged: (path: string) => unknown;
  edit: () => unknown;
  remove: () => unknown;
};

/** The member's picture with a mark to change it, and one to delete it */
export const MarkedPicture = ({ user, color, pictureExists, onPicturePathChanged, edit, remove }: Props) => (
  <View style={styles.frame}>
    <ProfilePicture
      userId={user.Id}
      userName={user.name}
      color={color.colorCode}
      width={SIZE}
      height={SIZE}
      onPicturePathChanged={onPicturePathChanged}
    />
    {pictureExists && (
      <Button
        color={quiet}
        style={[styles.mark, styles.upper]}
        onPress={remove}
        aria-label={translate('DELETE_PROFILE_PICTURE')}
      >
        <Ionicon name="close" style={styles.quietGlyph} />
      </Button>
    )}
    <Button
      color={color}
      style={[styles.mark, styles.lower]}
      onPress={edit}
      aria-label={translate('BUTTON_TITLE__CHOOSE_YOUR_PICTURE_OPTION')}
    >
      <Ionicon name="pencil" style={styles.glyph} />
    </Button>
  </View>
);

const SIZE = Math.round(0.14 * screenSize.usableHeight);
/** On low screens the marks are smaller too, and leave the face free. */
const MARK = Math.min(40, Math.round(0.36 * SIZE));
const quiet = { colorCode: colors.backgroundG3, colorCode2: colors.backgroundG2 };
const styles = StyleSheet.create({
  frame: { width: SIZE, height: SIZE, marginVertical: 8, alignSelf: 'center' },
  mark: {
    position: 'absolute',
    right: -0.3 * MARK,
    width: MARK,
    height: MARK,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: colors.background,
    borderRadius: MARK / 2,
  },
  upper: { top: -0.2 * MARK },
  lower: { bottom: -0.2 * MARK },
  glyph: { color: '#ffffff', fontSize: 0.45 * MARK },
  quietGlyph: { color: colors.fontColor, fontSize: 0.45 * MARK },
});
