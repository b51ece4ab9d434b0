import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { Button } from './Button';
import { bottomButton } from './bottomButton';
import { BottomEdge } from './ScreenEdges';
import { Text } from './Text';

export type ButtonBottomProps = {
  text: string;
  /** A second, smaller line */
  textSmall?: string;
  textColor?: string;
  color1: string;
  /** While it is pressed or busy */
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

  const fill = deactivated ? colors.backgroundG2 : isLoading ? color2 : color1;
  return (
    <Button
      color={{ colorCode: fill, colorCode2: color2 }}
      style={bottomButton.area}
      disabled={deactivated || isLoading}
      aria-busy={isLoading}
      aria-label={textSmall ? `${text}, ${textSmall}` : text}
      onPress={press}
    >
      {isLoading ? (
        <ActivityIndicator color={textColor} />
      ) : (
        <>
          <Text style={[bottomButton.text, { color: deactivated ? colors.fontColorOpac : textColor }]}>{text}</Text>
          {textSmall && <Text style={styles.small}>{textSmall}</Text>}
        </>
      )}
      <BottomEdge color={fill} />
    </Button>
  );
}

const styles = StyleSheet.create({
  small: { marginTop: 4, color: '#fff', fontSize: 11, textAlign: 'center' },
});
