import { View } from 'react-native';
import type { CompetitionData } from '../../../common/records';
import { SharedConstants } from '../../core/SharedConstants';
import type { UserCompetition } from '../../state/CompetitionContextValue';
import { getTitle } from '../../state/model/competitionMetrics';
import { CompetitionInviteLinks } from './CompetitionInviteLinks';

type Props = {
  competitionId: string;
  competitionData?: CompetitionData | null;
  competitionWithTeams: Pick<UserCompetition, 'teams'>;
  primaryTextColor: string;
};

/** Lets members invite others from the page of a challenge that wants it. */
export function CompetitionShareArea({
  competitionId,
  competitionData,
  competitionWithTeams,
  primaryTextColor,
}: Props) {
  if (!competitionData?.viewOptions?.shareArea) return null;
  return (
    <View style={{ paddingHorizontal: SharedConstants.PADDING }}>
      <CompetitionInviteLinks
        competitionId={competitionId}
        competitionName={getTitle(competitionData, 'default')}
        teamIds={[...competitionWithTeams.teams]}
        isZorvaChallenge={!!competitionData.viewOptions.isZorvaChallenge}
        color={primaryTextColor}
      />
    </View>
  );
}
