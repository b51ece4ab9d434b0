/*
 * Asks for the source of a picture in a bottom sheet and hands the answer to the caller. Presses
 * don't call the caller's handlers directly: they go through the sheet from `useSheet`, which
 * receives the handler as a callback. Whether the selector is open is the caller's state, so the
 * handlers have to bring `visible` back to false.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { BottomSheet } from '../BottomSheet';
import { SheetRow } from '../SheetRow';
import { ofHeight, ofScreen } from '../screenSize';
import { Text } from '../Text';
import { useSheet } from '../useSheet';

export type PictureSource = 'gallery' | 'camera';

type PictureSourceSelectorProps = {
  /** The selector never hides itself: its caller does, in the handlers. */
  visible?: boolean;
  infoText: string;
  changeUserPicture: (source: PictureSource) => unknown;
  /** Offers to delete it. */
  pictureExists?: boolean;
  /**
   * Reached only by the row that `pictureExists` adds, so the two belong together.
   */
  confirmDeleteUserPicture?: () => unknown;
  onCancel: () => unknown;
};

/** Asks where a picture comes from. */
export const PictureSourceSelector = ({ visible, ...props }: PictureSourceSelectorProps) =>
  visible ? <OpenSelector {...props} /> : null;

/**
 * Mounted only while the selector is visible, so each opening starts with a fresh `useSheet`.
 */
function OpenSelector(props: Omit<PictureSourceSelectorProps, 'visible'>) {
  const { infoText, changeUserPicture, pictureExists, confirmDeleteUserPicture, onCancel } = props;
  const sheet = useSheet();
  const cancel = () => sheet.leaveThen(onCancel);
  // `choose('gallery')` runs while drawing and returns the press handler; the source is reported
  // only from within the callback given to `leaveThen`.
  const choose = (source: PictureSource) => () => sheet.leaveThen(() => changeUserPicture(source), 200);
  return (
    <BottomSheet progress={sheet.progress} label={infoText} onPressElsewhere={cancel} onBack={cancel}>
      <Text style={styles.info}>{infoText}</Text>
      <ScrollView style={styles.options}>
        <SheetRow text={translate('PROFILE_PICTURE__GALLERY')} line={colors.borderColor} onPress={choose('gallery')} />
        <SheetRow text={translate('PROFILE_PICTURE__CAMERA')} onPress={choose('camera')} />
        {pictureExists && (
          <SheetRow
            text={translate('DELETE_PROFILE_PICTURE')}
            color="#ff3b30"
            onPress={() => sheet.act(confirmDeleteUserPicture)}
          />
        )}
      </ScrollView>
      <View style={styles.cancel}>
        <SheetRow text={translate('ABORT')} color="#ff3b30" onPress={cancel} />
      </View>
    </BottomSheet>
  );
}

const { PADDING } = SharedConstants;
/**
 * On wide screens the 500 wins over the screen less four paddings. Use it in styles only: in
 * browsers `ofScreen` returns a CSS variable, which can't be calculated with.
 */
const width = ofScreen((screen) => Math.min(screen.width - 4 * PADDING, 500));
const styles = StyleSheet.create({
  info: {
    width,
    marginTop: 1.5 * PADDING,
    marginBottom: PADDING,
    color: colors.fontColorOpac,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
  },
  options: { width, flexGrow: 0, maxHeight: ofHeight(0.6) },
  cancel: { width, marginVertical: PADDING / 2 },
});
