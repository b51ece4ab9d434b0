import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { Button } from './Button';
import { Dialog } from './Dialog';
import { Ionicon } from './Ionicon';
import { ofHeight, ofScreen, ofWidth } from './screenSize';
import { spokenName } from './spokenNames';
import { Text } from './Text';

type Action = () => unknown;

export type PopUpScreenProps = {
  visible?: boolean;
  colors: ColorPair;
  header?: string;
  /** A close mark that runs it */
  xClose?: Action;
  infoText?: ReactNode;
  primaryButtonText: string;
  primaryButtonAction?: Action;
  primaryButtonTextColor?: string;
  secondaryButtonText?: string;
  secondaryButtonAction?: Action;
  tertiaryButtonText?: string;
  tertiaryButtonAction?: Action;
  /** How many of the buttons, from the first, have the main colour */
  primaryColoredButton?: number;
  /** False: only the buttons lead out. */
  cancelable?: boolean;
  /** Which button the system's back button and a press beside the card stand for */
  backButton?: number;
};

/** Asks or tells something. It never hides itself: that is for the screen's actions to do. */
export class PopUpScreen extends PromiseComponent<PopUpScreenProps> {
  handleBackButton = () => {
    const { visible, cancelable, backButton } = this.props;
    const { primaryButtonAction, secondaryButtonAction, tertiaryButtonAction } = this.props;
    if (!visible || cancelable === false) return;
    if (backButton === 3 && tertiaryButtonAction) tertiaryButtonAction();
    else if (backButton === 2 && secondaryButtonAction) secondaryButtonAction();
    else primaryButtonAction?.();
  };

  render() {
    const { visible, header, xClose, infoText, cancelable, primaryColoredButton = 1 } = this.props;
    const { colorCode, colorCode2 } = this.props.colors;
    if (!visible) return <View />;

    const second = primaryColoredButton > 1 ? { colorCode, colorCode2 } : GREY;
    const third =
      primaryColoredButton > 2 ? { colorCode, colorCode2 } : { colorCode: colorCode2, colorCode2: colorCode };
    return (
      <Dialog onBack={this.handleBackButton} isCancelable={cancelable !== false} label={header} style={styles.card}>
        {xClose && (
          <Button color={closeColors} style={styles.close} onPress={() => xClose()} aria-label={spokenName('close')}>
            <Ionicon name="close" style={styles.closeGlyph} />
          </Button>
        )}
        {header ? (
          <Text role="heading" style={styles.header}>
            {header}
          </Text>
        ) : null}
        <ScrollView style={styles.info} contentContainerStyle={styles.infoContent}>
          {typeof infoText === 'string' ? <Text style={styles.infoText}>{infoText}</Text> : infoText}
        </ScrollView>
        <PopUpButton
          text={this.props.primaryButtonText}
          textColor={this.props.primaryButtonTextColor}
          color={{ colorCode, colorCode2 }}
          onPress={this.props.primaryButtonAction}
        />
        {this.props.secondaryButtonText ? (
          <PopUpButton
            text={this.props.secondaryButtonText}
            color={second}
            onPress={this.props.secondaryButtonAction}
          />
        ) : null}
        {this.props.tertiaryButtonText ? (
          <PopUpButton text={this.props.tertiaryButtonText} color={third} onPress={this.props.tertiaryButtonAction} />
        ) : null}
      </Dialog>
    );
  }
}

type PopUpButtonProps = { text: string; textColor?: string; color: ColorPair; onPress?: Action };

const PopUpButton = ({ text, textColor = '#fff', color, onPress }: PopUpButtonProps) => (
  <Button color={color} style={styles.button} onPress={() => onPress?.()}>
    <Text style={[styles.buttonText, { color: textColor }]}>{text}</Text>
  </Button>
);

/** Lighter, it would look switched off. */
const GREY = { colorCode: '#6b6b6b', colorCode2: '#dddddd' };
const closeColors = { colorCode: '#ffffff', colorCode2: '#dddddd' };
const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  card: { width: ofWidth(0.8), padding: PADDING, alignItems: 'center' },
  close: {
    position: 'absolute',
    top: ofHeight(0.01),
    right: ofWidth(0.01),
    zIndex: 1,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
  },
  closeGlyph: Platform.select({
    ios: { color: '#353535', fontSize: 40, lineHeight: 40 },
    default: { color: '#353535', fontSize: 36, lineHeight: 36 },
  }),
  header: {
    marginTop: 8,
    paddingHorizontal: PADDING,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 16,
    textAlign: 'center',
  },
  info: { flexGrow: 0, alignSelf: 'stretch' },
  infoContent: { alignItems: 'center' },
  infoText: { margin: ofWidth(0.02), fontSize: 14, lineHeight: 21, textAlign: 'center' },
  button: {
    width: ofScreen(({ width }) => 0.7 * width - 2 * PADDING),
    minHeight: 54,
    marginTop: 8,
    paddingHorizontal: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BORDER_RADIUS,
  },
  buttonText: { fontSize: 14, textAlign: 'center' },
});
