import { StyleSheet, View } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { withUseUser } from '../../state/UserContext';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import type { ChallengePageState } from './ChallengePage';
import { scoreForRanking, type TopTeamEntry } from './places';
import { RankingRow } from './RankingRow';
import { SectionTitle } from './SectionTitle';
import type { CompetitionViewProps } from './withCompetitionViewHoc';

type Props = Pick<
  ChallengePageState,
  'competitionData' | 'metric' | 'topTeamList' | 'teamData' | 'userTeamsNotInTopRanking'
> & {
  /** With a blank before it */
  unit: string;
  userState: Pick<CompetitionViewProps['userState'], 'distanceFormat'>;
};

const TROPHIES = 3;

/** The best teams of the challenge, and where the member's own ones stand */
function Ranking(props: Props) {
  const { competitionData, metric, topTeamList, teamData, userTeamsNotInTopRanking, unit, userState } = props;
  const { showTopRankings, rankingName } = competitionData?.viewOptions ?? {};
  if (!showTopRankings) return null;
  const score = (team: TopTeamEntry) => scoreForRanking(team, metric, userState.distanceFormat) + unit;
  return (
    <View style={styles.section}>
      <SectionTitle>{rankingName ? localized(rankingName) : translate('CHALLENGE_OVERVIEW_RANKINGS')}</SectionTitle>
      {topTeamList.map((team, index) => (
        <RankingRow
          key={team.id}
          place={index + 1}
          name={team.teamName}
          score={score(team)}
          isOwn={teamData.some(({ id }) => id === team.id)}
        >
          {index < TROPHIES && <AwesomeIcon name="trophy" style={styles.trophy} />}
        </RankingRow>
      ))}
      {userTeamsNotInTopRanking.map((team) => (
        <RankingRow key={team.id} place={team.position} name={team.teamName} score={score(team)} isOwn />
      ))}
    </View>
  );
}

export const RankingSection = withUseUser(Ranking, (user) => ({ distanceFormat: user.getDistanceFormat() }));

const styles = StyleSheet.create({
  section: { gap: 4, paddingHorizontal: SharedConstants.PADDING },
  trophy: { color: '#d9a400', fontSize: 16 },
});
