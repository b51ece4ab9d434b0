import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { Button } from './Button';
import { BottomEdge } from './ScreenEdges';
import { Text } from './Text';

export type ButtonBottomProps = {
  text: string;
  /** A second, smaller line */
  textSmall?: string;
  textColor?: string;
  color1: string;
  /** While it is pressed, busy or deactivated */
  color2: string;
  deactivated?: boolean;
  /** Busy until the action has completed or failed. Without it, each further press runs the action again. */
  showLoadingIndicatorAfterPressing?: boolean;
  buttonPressed: () => unknown;
};

/** What a screen is for, over its whole lower edge */
export function ButtonBottom(props: ButtonBottomProps) {
  const { text, textSmall, textColor = '#fff', color1, color2, deactivated = false } = props;
  const [isLoading, setLoading] = useState(false);
  const isBusy = useRef(false);

  const press = async () => {
    if (isBusy.current) return;
    isBusy.current = props.showLoadingIndicatorAfterPressing === true;
    setLoading(isBusy.current);
    try {
      await props.buttonPressed();
    } finally {
      isBusy.current = false;
      setLoading(false);
    }
  };

  const fill = deactivated || isLoading ? color2 : color1;
  return (
    <Button
      color={{ colorCode: fill, colorCode2: color2 }}
      style={styles.button}
      disabled={deactivated || isLoading}
      aria-busy={isLoading}
      aria-label={textSmall ? `${text}, ${textSmall}` : text}
      onPress={press}
    >
      {isLoading ? (
        <ActivityIndicator color={textColor} />
      ) : (
        <>
          <Text style={[styles.text, { color: textColor }]}>{text}</Text>
          {textSmall && <Text style={styles.small}>{textSmall}</Text>}
        </>
      )}
      <BottomEdge color={fill} />
    </Button>
  );
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  button: {
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 2 * PADDING,
    paddingBottom: PlatformConstants.BOTTOM_PADDING + 2 * PADDING,
  },
  text: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, textAlign: 'center' },
  small: { marginTop: 4, color: '#fff', fontSize: 11, textAlign: 'center' },
});
