import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { generalFailure } from '../core/generalFailure';
import type { ColorPair } from '../core/SharedConstants';
import { translate } from '../core/translation';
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
  /** Missing where there is nothing to try again */
  reload?: () => unknown;
  goBack?: () => unknown;
  /** Other ways on */
  children?: ReactNode;
};

/** What a screen is about couldn't be read, or is gone. */
export const ChallengeFailure = ({ color, reload, goBack, children }: Props) => (
  <View style={styles.page}>
    <TopEdge color={color.colorCode} />
    <IllustratedPage
      title="Challenge"
      illustration={Winner}
      color={color.colorCode}
      text={generalFailure()}
      goBack={goBack}
    >
      {reload && <TextButton text={translate('RELOAD')} color={color} onPress={() => reload()} />}
      {children}
    </IllustratedPage>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
});
