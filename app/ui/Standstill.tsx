import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';

/** Players tell their position several times a second. */
const STANDSTILL_MS = 1000;

type Props = {
  /** Of what plays, in seconds */
  position: number;
  paused: boolean;
  style?: StyleProp<ViewStyle>;
  /** What there is to see as long as it goes on */
  children?: ReactNode;
};

/** Shows that a film or a recording waits for the network. */
export function Standstill({ position, paused, style, children }: Props) {
  const [isWaiting, setIsWaiting] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: any other position means that it goes on
  useEffect(() => {
    setIsWaiting(false);
    if (paused) return;
    const timer = setTimeout(() => setIsWaiting(true), STANDSTILL_MS);
    return () => clearTimeout(timer);
  }, [position, paused]);
  return isWaiting ? <ActivityIndicator size="large" color="#ffffff" style={style} /> : children;
}
