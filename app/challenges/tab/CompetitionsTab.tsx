/*
 * Decides what the challenges tab shows, from the connection and the shared competition state: a
 * notice when offline, a loading state, the page of the active challenge, or the offers when there
 * is none. The first condition that holds wins, so the order of the checks matters. The screen
 * itself fetches and changes nothing.
 */
import { StyleSheet, View } from 'react-native';
import { type WithConnectionStatus, withUseConnectionStatus } from '../../core/ConnectionStatus';
import { colors } from '../../core/colors';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { withUseUser } from '../../state/UserContext';
import { Ionicon } from '../../ui/Ionicon';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { LoadingChallenge } from '../ChallengeStates';
import { CompetitionView } from '../page/CompetitionView';
import { NoActiveCompetitionView } from './NoActiveCompetitionView';

type Props = ScreenProps<'CompetitionsTab'> &
  WithConnectionStatus & { userState: { color: ColorPair }; competitionState: Pick<CompetitionContextValue, 'state'> };

/** Shows the page of the active challenge, or the ways into one. */
function CompetitionsTabScreen({ navigation, connection, userState: { color }, competitionState }: Props) {
  const { loading, activeCompetitionId, userCompetitions } = competitionState.state;
  // Comes first, so being offline hides even a challenge that is already in the state.
  if (!connection.isConnected) return <NoConnection color={color} />;
  if (loading) return <LoadingChallenge color={color.colorCode} />;
  // Undefined when no challenge is active, and also when the active id isn't among the member's
  // challenges; both lead to the offers.
  const competitionWithTeams = userCompetitions[activeCompetitionId];
  if (!competitionWithTeams) return <NoActiveCompetitionView navigation={navigation} />;
  return (
    <CompetitionView
      navigation={navigation}
      competitionId={activeCompetitionId}
      competitionWithTeams={competitionWithTeams}
    />
  );
}

/**
 * The pickers supply `competitionState` and `userState`; the colour is worked out here, so the
 * screen gets a value and not the getter.
 */
export const CompetitionsTab = withUseConnectionStatus(
  withUseUser(
    withUseCompetition(CompetitionsTabScreen, ({ state }) => ({ state })),
    (user) => ({ color: user.getColor() }),
  ),
);

const NoConnection = ({ color }: { color: ColorPair }) => (
  <TitledPage title="Challenges" color={color}>
    <View style={styles.middle}>
      <Ionicon name="cloud-download" style={styles.cloud} />
      <Text style={styles.noConnection}>{translate('NO_CONNECTION')}</Text>
    </View>
  </TitledPage>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SharedConstants.PADDING },
  cloud: { color: colors.fontColorOpac, fontSize: 50 },
  noConnection: { color: colors.fontColorOpac, fontSize: 16 },
});
