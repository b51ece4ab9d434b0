import { type ComponentType, useEffect } from 'react';
import { fillAddress, teamsIn } from '../core/fillAddress';
import { Logger } from '../core/Logger';
import { CompetitionContext, type CompetitionContextValue, useCompetition } from '../state/CompetitionContext';
import { usePublished } from '../state/slices';
import { TeamContext, type TeamContextValue } from '../state/TeamContext';
import { UserContext, type UserContextValue, useUser } from '../state/UserContext';

export type StartTrainingTools = {
  userState: UserContextValue;
  teamState: TeamContextValue;
  competitionState: CompetitionContextValue;
  /** Tells a page who comes. Without an address there is none. */
  hocProcessUrl(address?: string): string | undefined;
};

/** The users whose templates are being synchronised: every row of a list asks for it. */
const synchronising = new WeakSet<object>();

async function syncTemplates(user: { get(): UserContextValue }) {
  if (synchronising.has(user)) return;
  synchronising.add(user);
  await user.get().syncAllWorkoutTemplates().catch(Logger.logError);
  synchronising.delete(user);
}

/**
 * For what the training tab shows: it is drawn again with the member's colour, another training tab or another design.
 * Everything else in the state changes with each step of a synchronisation, and is read when it is needed.
 */
export function withStartTrainingHoc<Props extends StartTrainingTools>(View: ComponentType<Props>) {
  return function StartTrainingContainer(props: Omit<Props, keyof StartTrainingTools>) {
    const user = usePublished(UserContext);
    const team = usePublished(TeamContext);
    const competition = usePublished(CompetitionContext);
    useUser(({ getColor }) => getColor().colorCode);
    useCompetition(({ trainingTabStructure, customAppDesign }) => ({ trainingTabStructure, customAppDesign }));
    useEffect(() => void syncTemplates(user), [user]);

    const tools: StartTrainingTools = {
      userState: user.get(),
      teamState: team.get(),
      competitionState: competition.get(),
      hocProcessUrl(address) {
        const { trainingTabStructureCompetitionId: competitionId } = competition.get().state;
        const teamIds = teamsIn(competitionId, team.get().state.teams);
        return address && fillAddress(address, { userId: user.get().state.user.Id, competitionId, teamIds });
      },
    };
    return <View {...({ ...tools, ...props } as Props)} />;
  };
}
