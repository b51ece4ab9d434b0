/*
 * Shows a simple page for a challenge: its name, its description, a way to other challenges and
 * the area for sharing it. The name comes with the props and is there at once, while the
 * description and the other details are fetched after the first render. Both sources go on to
 * `CompetitionShareArea`, which therefore has to cope with missing details.
 */
import { useEffect, useState } from 'react';
import type { CompetitionData } from '../../../common/records';
import { CompetitionService } from '../../backend/CompetitionService';
import { Logger } from '../../core/Logger';
import type { ColorPair } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import type { UserCompetition } from '../../state/CompetitionContextValue';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { TextButton } from '../../ui/TextButton';
import { CompetitionShareArea } from '../invite/CompetitionShareArea';

type Props = {
  navigation: ScreenNavigation;
  competitionId: string;
  competitionWithTeams: UserCompetition;
  color: ColorPair;
};

/** What a member can do with the active challenge until its page is there, which takes this one's place. */
export function ChallengeSummary({ navigation, competitionId, competitionWithTeams, color }: Props) {
  // Null until the request has succeeded. The page is drawn meanwhile, just without a description.
  const [competitionData, setCompetitionData] = useState<CompetitionData | null>(null);
  useEffect(() => {
    // Runs again when `competitionId` changes. A failed request is logged and shows no message, so
    // the name and the button remain usable.
    new CompetitionService().fetchCompetitionDataById(competitionId).then(setCompetitionData, Logger.logError);
  }, [competitionId]);
  return (
    <SectionsScreen title="Challenges" color={color}>
      <Section title={localized(competitionWithTeams.name)} text={competitionData?.description}>
        <TextButton
          outlined
          text={translate('MORE_COMPETITIONS')}
          color={color}
          onPress={() => navigation.navigate('ChangeCompetition')}
        />
      </Section>
      <CompetitionShareArea
        competitionId={competitionId}
        competitionData={competitionData}
        competitionWithTeams={competitionWithTeams}
        primaryTextColor={color.colorCode}
      />
    </SectionsScreen>
  );
}
