import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BottomEdge, TopEdge } from './ScreenEdges';
import { ofUsableHeight } from './screenSize';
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
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: ofUsableHeight(0.01),
    backgroundColor: DIM,
  },
  text: {
    marginTop: ofUsableHeight(0.03),
    color: '#fff',
    fontSize: 14,
    textAlign: 'center',
  },
});
