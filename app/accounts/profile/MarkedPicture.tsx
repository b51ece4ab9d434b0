/*
 * Draws the profile picture in a square frame, with a button for editing and, if a picture exists,
 * one for deleting. It keeps no state: the picture reports its path upwards, and the owner answers
 * with `pictureExists`. All measures derive from the usable height of the screen.
 */
import { StyleSheet, View } from 'react-native';
import type { UserRecord } from '../../../common/records';
import { colors } from '../../core/colors';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { ofScreen, type ScreenSize, useScreenSize } from '../../ui/screenSize';

type Props = {
  user: Pick<UserRecord, 'Id' | 'name'>;
  color: ColorPair;
  pictureExists: boolean;
  /**
   * Must be passed on even while no picture is known, since the owner learns from it whether there
   * is one.
   */
  onPicturePathChanged: (path: string) => unknown;
  edit: () => unknown;
  remove: () => unknown;
};

/** The member's picture with a mark to change it, and one to delete it */
export const MarkedPicture = ({ user, color, pictureExists, onPicturePathChanged, edit, remove }: Props) => {
  // Frame and picture share this size, so the marks, placed absolutely, sit on the corners of the
  // picture.
  const size = sizeOn(useScreenSize());
  return (
    <View style={[styles.frame, { width: size, height: size }]}>
      <ProfilePicture
        userId={user.Id}
        userName={user.name}
        color={color.colorCode}
        width={size}
        height={size}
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
};

/**
 * At a usable height of 800 the picture is 112 wide and a mark min(40, 40) = 40. At 600 it is 84,
 * and a mark is round(30.24) = 30, sticking out by 9 on the right.
 */
const sizeOn = ({ usableHeight }: ScreenSize) => Math.round(0.14 * usableHeight);
/** On low screens the marks are smaller too, and leave the face free. */
const mark = (share: number) => ofScreen((screen) => share * Math.min(40, Math.round(0.36 * sizeOn(screen))));
const quiet = { colorCode: colors.backgroundG3, colorCode2: colors.backgroundG2 };
/**
 * Calls `mark` while the module loads, so `mark` has to be defined above.
 */
const styles = StyleSheet.create({
  frame: { marginVertical: 8, alignSelf: 'center' },
  mark: {
    position: 'absolute',
    right: mark(-0.3),
    width: mark(1),
    height: mark(1),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: colors.background,
    borderRadius: mark(0.5),
  },
  upper: { top: mark(-0.2) },
  lower: { bottom: mark(-0.2) },
  glyph: { color: '#ffffff', fontSize: mark(0.45) },
  quietGlyph: { color: colors.fontColor, fontSize: mark(0.45) },
});
