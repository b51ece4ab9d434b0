import { useContext } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** Carries the colour of what stands lowest on a screen on to the display's edge, under the system's own bar. */
export function BottomEdge({ color }: { color: string }) {
  const height = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  return <View style={{ position: 'absolute', top: '100%', left: 0, right: 0, height, backgroundColor: color }} />;
}
