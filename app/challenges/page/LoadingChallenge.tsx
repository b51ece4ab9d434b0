import { StatusBar } from 'expo-status-bar';
import { StyleSheet, View } from 'react-native';
import { generalFailure } from '../../core/generalFailure';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { Winner } from '../../ui/illustrations/Winner';
import { TopEdge } from '../../ui/ScreenEdges';
import { TextButton } from '../../ui/TextButton';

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

type Props = { color: ColorPair; reload(): void; showOthers(): void };

/** It couldn't be read, or is gone. */
export const NoChallenge = ({ color, reload, showOthers }: Props) => (
  <View style={styles.page}>
    <TopEdge color={color.colorCode} />
    <IllustratedPage title="Challenge" illustration={Winner} color={color.colorCode} text={generalFailure()}>
      <TextButton text={translate('RELOAD')} color={color} onPress={reload} />
      <TextButton outlined text={translate('MORE_COMPETITIONS')} color={color} onPress={showOthers} />
    </IllustratedPage>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
});
