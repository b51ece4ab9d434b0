import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BottomEdge, TopEdge } from './ScreenEdges';
import { screenSize } from './screenSize';
import { Text } from './Text';

type LoadingProps = { visible?: boolean; loadingText?: string };

/** Darkens its parent while something takes its time. Place it last, so that it covers the rest. */
export function Loading({ visible, loadingText }: LoadingProps) {
  if (visible !== true) return <View />;
  return (
    <View role="status" aria-busy style={styles.layer}>
      <TopEdge color={DIM} />
      <BottomEdge color={DIM} />
      <ActivityIndicator color="#fff" />
      {loadingText && <Text style={styles.text}>{loadingText}</Text>}
    </View>
  );
}

const DIM = 'rgba(0,0,0,0.85)';
const unit = screenSize.usableHeight / 100;
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: unit,
    backgroundColor: DIM,
  },
  text: { marginTop: 3 * unit, color: '#fff', fontSize: 14, textAlign: 'center' },
});
