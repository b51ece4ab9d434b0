import { StatusBar } from 'expo-status-bar';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { isConnectionFailure } from '../backend/noConnection';
import { whenReachable } from '../backend/whenReachable';
import type { ColorPair } from '../core/SharedConstants';
import { translate } from '../core/translation';
import { describeFailure } from '../ui/describeFailure';
import { IllustratedPage } from '../ui/IllustratedPage';
import { Winner } from '../ui/illustrations/Winner';
import { TopEdge } from '../ui/ScreenEdges';
import { TextButton } from '../ui/TextButton';

export const LoadingChallenge = ({ color }: { color: string }) => (
  <View style={styles.page}>
    <StatusBar style="light" />
    <TopEdge color={color} />
    <IllustratedPage
      title="Challenge"
      illustration={Winner}
      color={color}
      text={translate('LOADING_THREE_DOTS')}
      isBusy
    />
  </View>
);

type Props = {
  color: ColorPair;
  /** Missing where it is gone */
  failure?: unknown;
  /** Missing where there is nothing to try again */
  reload?: () => unknown;
  goBack?: () => unknown;
  /** Other ways on */
  children?: ReactNode;
};

/** What a screen is about couldn't be read, or is gone. Where only the connection is missing, it comes by itself. */
export function ChallengeFailure({ color, failure, reload, goBack, children }: Props) {
  useEffect(() => {
    if (reload && isConnectionFailure(failure)) return whenReachable(reload);
  }, [failure, reload]);
  return (
    <View style={styles.page}>
      <TopEdge color={color.colorCode} />
      <IllustratedPage
        title="Challenge"
        illustration={Winner}
        color={color.colorCode}
        text={describeFailure(failure).text}
        goBack={goBack}
      >
        {reload && <TextButton text={translate('RELOAD')} color={color} onPress={() => reload()} />}
        {children}
      </IllustratedPage>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
});
