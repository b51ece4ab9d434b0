import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { ColorPair } from '../../common/records';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { SYNC_STATUS_STATES, useSyncStatus } from '../state/SyncStatusContext';
import { FixedText } from './FixedText';
import { Notice } from './Notice';
import { TopEdge } from './ScreenEdges';

const { LOADING, SUCCESS, ERROR, ERROR_SYNC, INVISIBLE } = SYNC_STATUS_STATES;

const FAILED = '#cc0000';
const MESSAGES = {
  [LOADING]: { text: 'Synchronize data...', background: undefined },
  [SUCCESS]: { text: 'Sync success!', background: '#009900' },
  [ERROR]: { text: 'Sync error!', background: FAILED },
  [ERROR_SYNC]: { text: 'Sync error! Please reauthenticate', background: FAILED },
};

/** Covers the screen's bar while something is synchronised, and shortly tells how it went. */
export function SyncProgressBar({ color }: { color: ColorPair }) {
  const status = useSyncStatus((sync) => sync.status);
  if (status === INVISIBLE) return null;
  const { text, background = color.colorCode } = MESSAGES[status];
  return (
    <Notice
      role="status"
      // That it goes on as it should is no news.
      says={background === FAILED ? text : ''}
      style={[styles.bar, { backgroundColor: background }]}
    >
      <TopEdge color={background} />
      <FixedText style={styles.text}>{text}</FixedText>
      {status === LOADING && <Progress />}
    </Notice>
  );
}

function Progress() {
  const progress = useSyncStatus((sync) => sync.progress);
  const shown = useRef(new Animated.Value(progress)).current;
  useEffect(() => {
    Animated.timing(shown, { toValue: progress, duration: 300, useNativeDriver: false }).start();
  }, [progress, shown]);
  const width = shown.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.done, { width }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 20,
    height: PlatformConstants.HEADER_HEIGHT,
    paddingHorizontal: SharedConstants.PADDING,
    paddingBottom: 10,
    justifyContent: 'flex-end',
    alignItems: 'center',
  },
  text: { color: '#ffffff', fontSize: 12, marginBottom: 2 },
  track: {
    alignSelf: 'stretch',
    height: 6,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: '#999999',
    overflow: 'hidden',
  },
  done: { height: '100%', backgroundColor: '#ffffff' },
});
