import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { APP_NAMES, env } from '../core/env';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { AwesomeIcon, type AwesomeIconName } from './AwesomeIcon';
import { Ionicon, type IoniconName } from './Ionicon';
import { chosen } from './pressFeedback';
import { TopEdge } from './ScreenEdges';
import { hasLargeText } from './screenSize';
import { glyphName } from './spokenNames';
import { Text } from './Text';
import { Touchable } from './Touchable';

type Action = () => void;

export type TopBarProps = {
  color: ColorPair;
  /** The app's name when missing; a blank for none */
  title?: string;
  /** Where the arrow and the cross go back, unless they have an action of their own */
  navigation?: { goBack(): void };
  showBackIcon?: boolean;
  backAction?: Action;
  showCloseIcon?: boolean;
  closeAction?: Action;
  rightIonicon?: IoniconName;
  rightAwesomeIcon?: AwesomeIconName;
  rightIconPressed?: Action;
  /** For screen readers, where the glyph means something special here */
  rightIconLabel?: string;
  /** Whether what the right icon switches is on */
  isRightIconOn?: boolean;
  leftIonicon?: IoniconName;
  leftAwesomeIcon?: AwesomeIconName;
  leftIconPressed?: Action;
  leftIconLabel?: string;
};

/** Lies over the top edge of its screen: keep the content clear of it by `PlatformConstants.HEADER_HEIGHT`. */
export function TopBar(props: TopBarProps) {
  const { color, title, navigation, leftIconPressed, leftIconLabel, rightIconPressed, rightIconLabel } = props;
  const goBack = () => navigation?.goBack();
  const left = { side: styles.left, onPress: leftIconPressed, label: leftIconLabel };
  const right = { side: styles.right, onPress: rightIconPressed, label: rightIconLabel, isOn: props.isRightIconOn };
  return (
    <View style={[styles.bar, { backgroundColor: color.colorCode }]}>
      <TopEdge color={color.colorCode} />
      <View style={styles.titleBand}>
        <Text role="heading" aria-level={1} style={styles.title} {...(hasLargeText && onOneLine)}>
          {title || defaultTitle}
        </Text>
      </View>
      {props.showBackIcon && <BackIcon light onPress={props.backAction ?? goBack} />}
      {props.showCloseIcon && <CloseIcon light onPress={props.closeAction ?? goBack} />}
      {props.rightIonicon && <GlyphZone {...right} ionicon={props.rightIonicon} />}
      {props.leftIonicon && <GlyphZone {...left} ionicon={props.leftIonicon} />}
      {props.rightAwesomeIcon && <GlyphZone {...right} awesomeIcon={props.rightAwesomeIcon} />}
      {props.leftAwesomeIcon && <GlyphZone {...left} awesomeIcon={props.leftAwesomeIcon} />}
    </View>
  );
}

/** Two lines of large text are higher than the bar. */
const onOneLine = { numberOfLines: 1, adjustsFontSizeToFit: true };

type GlyphZoneProps = { side: object; onPress?: Action; label?: string; isOn?: boolean } & (
  | { ionicon: IoniconName; awesomeIcon?: undefined }
  | { awesomeIcon: AwesomeIconName; ionicon?: undefined }
);

function GlyphZone({ side, onPress, label, isOn, ionicon, awesomeIcon }: GlyphZoneProps) {
  const zone = [styles.zone, side];
  const glyph = ionicon ? (
    <Ionicon name={ionicon} style={styles.glyph} />
  ) : (
    <AwesomeIcon name={awesomeIcon} style={styles.glyph} />
  );
  // The keyboard stops at whatever can be pressed.
  if (!onPress) return <View style={zone}>{glyph}</View>;
  return (
    <Touchable
      style={zone}
      onPress={onPress}
      aria-label={label ?? glyphName(ionicon ?? awesomeIcon)}
      {...(isOn !== undefined && chosen(isOn))}
    >
      {glyph}
    </Touchable>
  );
}

type LeaveIconProps = { light?: boolean; onPress?: Action };

/** Size of the glyph, and its distance from the bar's lower edge */
const [arrow, cross] =
  Platform.OS === 'ios'
    ? [
        { size: 24, bottom: 10 },
        { size: 34, bottom: 3 },
      ]
    : [
        { size: 24, bottom: 16 },
        { size: 28, bottom: 14 },
      ];

const BackIcon = (props: LeaveIconProps) => <LeaveIcon {...props} {...arrow} name="arrow-back" />;
const CloseIcon = (props: LeaveIconProps) => <LeaveIcon {...props} {...cross} name="close" />;

function LeaveIcon({ name, size, bottom, light, onPress }: LeaveIconProps & typeof arrow & { name: IoniconName }) {
  const zone = { height: PlatformConstants.HEADER_HEIGHT - bottom, bottom };
  const glyph = { color: light ? '#ffffff' : '#2252da', fontSize: size, lineHeight: size };
  return (
    <Touchable style={[styles.leaveZone, zone]} onPress={onPress} aria-label={glyphName(name)}>
      <Ionicon name={name} style={glyph} />
    </Touchable>
  );
}

const twoFontName: ReactNode = (
  <>
    <Text style={{ fontFamily: PlatformConstants.FONT_TITLE }}>{env.display_name.slice(0, 4)}</Text>
    {env.display_name.slice(4)}
  </>
);
const defaultTitle = env.name === APP_NAMES.PULSARO ? twoFontName : env.display_name;

const { HEADER_HEIGHT, STATUS_BAR_HEIGHT } = PlatformConstants;
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 10,
    height: HEADER_HEIGHT,
    paddingTop: STATUS_BAR_HEIGHT,
  },
  titleBand: { flex: 1, marginHorizontal: 72, justifyContent: 'center' },
  title: { color: '#fff', fontSize: 16, lineHeight: 24, textAlign: 'center' },
  zone: { position: 'absolute', bottom: 0, width: 72, height: HEADER_HEIGHT, justifyContent: 'center' },
  left: { left: PADDING, alignItems: 'flex-start' },
  right: { right: PADDING, alignItems: 'flex-end' },
  glyph: { color: '#fff', fontSize: 24, lineHeight: 24 },
  leaveZone: { position: 'absolute', left: PADDING, width: 72, justifyContent: 'flex-end', alignItems: 'flex-start' },
});
