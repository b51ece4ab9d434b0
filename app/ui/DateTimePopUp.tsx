/*
 * Asks for a moment in a pop-up with a day field and, unless `dateOnly` is set, a time field.
 * While it is hidden the picker isn't mounted, so each opening starts again from the `value`
 * passed in. Both fields edit one shared timestamp, which reaches the caller only through the save
 * button. Visibility belongs to the caller: neither callback changes it here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { DateFormat } from '../core/DateFormat';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { currentLocale, translate } from '../core/translation';
import { DateField } from '../platform/DateField';
import { PopUpScreen } from './PopUpScreen';

type Props = {
  visible: boolean;
  colors: ColorPair;
  /** What the moment is for */
  header: string;
  dateOnly?: boolean;
  /** What shows first. This one and the others are in milliseconds. */
  value: number;
  /**
   * Both bounds go to the fields as limits. The starting value isn't clamped to them here, so pass
   * one that lies between them.
   */
  minimum?: number;
  maximum?: number;
  /** Hides the pop-up, unless another choice is needed. */
  onConfirm: (time: number) => unknown;
  onCancel: () => unknown;
};

/** Lets the member choose a day, and a time of that day. */
export const DateTimePopUp = (props: Props) => (props.visible ? <OpenPicker {...props} /> : null);

function OpenPicker({ colors: color, header, dateOnly, minimum, maximum, onConfirm, onCancel, ...props }: Props) {
  // Read from the prop on mount only: a `value` that changes while the pop-up is open doesn't
  // overwrite what was chosen.
  const [time, setTime] = useState(props.value);
  // Shared by both fields, so they show and change the same moment. The bounds are compared with
  // undefined because 0 is a valid time that a plain truth test would drop.
  const field = {
    value: new Date(time),
    minimum: minimum === undefined ? undefined : new Date(minimum),
    maximum: maximum === undefined ? undefined : new Date(maximum),
    // `setSeconds` changes the date in place and returns its milliseconds, which is what the state
    // holds: 14:35:42.120 is kept as 14:35:00.000. A value that no field has changed is confirmed
    // with its seconds as they came.
    onChange: (chosen: Date) => setTime(chosen.setSeconds(0, 0)),
    style: styles.field,
  };
  return (
    <PopUpScreen
      visible
      colors={color}
      header={header}
      infoText={
        <View style={styles.fields}>
          <DateField
            {...field}
            mode="date"
            label={header}
            format={(date) => DateFormat.formatDate(date.getTime(), currentLocale())}
          />
          {!dateOnly && (
            <DateField
              {...field}
              mode="time"
              label={translate('TIME')}
              format={(date) => DateFormat.formatTime(date.getTime())}
            />
          )}
        </View>
      }
      primaryButtonText={translate('TO_SAVE')}
      primaryButtonAction={() => onConfirm(time)}
      secondaryButtonText={translate('ABORT')}
      secondaryButtonAction={onCancel}
      backButton={2}
    />
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  fields: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: PADDING / 2,
    marginVertical: PADDING,
  },
  field: {
    minHeight: 48,
    paddingVertical: 12,
    paddingHorizontal: 12,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.backgroundG2,
    color: colors.fontColor,
    fontFamily: PlatformConstants.FONT_TEXT,
    // Browsers on phones zoom in on anything smaller.
    fontSize: 16,
  },
});
