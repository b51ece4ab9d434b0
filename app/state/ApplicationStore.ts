import { CompetitionService } from '../backend/CompetitionService';
import { MessageService } from '../backend/MessageService';
import { OwnWorkoutService } from '../backend/OwnWorkoutService';
import { RemoteConfigService } from '../backend/RemoteConfigService';
import { type DeepLinkParams, readLink } from '../backend/shortLinks';
import { links } from '../platform/links';

export type { DeepLinkParams };

type LinkHandler = (params: DeepLinkParams) => unknown;

/** Where a link leads once the member has arrived in the app. `wasShown`: they signed in after they had read the invitation. */
type PassParams =
  { teamData: { Id: string; name: string; wasShown?: boolean } } | { competitionId: string; competitionName: string };

/** So long the session may still be renewed after the start. */
const SETTLING_MS = 2500;

/** What all screens share for as long as the app runs; nothing of it is kept. */
export class ApplicationStore {
  /** Begins to fetch at once. */
  readonly remoteConfigService = new RemoteConfigService();

  branchHandler: LinkHandler | null = null;
  messageService: MessageService | null = null;
  ownWorkoutService: OwnWorkoutService | null = null;
  competitionService: CompetitionService | null = null;

  /** Waits for the team home. */
  passParams: PassParams | null = null;
  /** A link was followed, and the start screen leaves further ones alone. */
  passParamsUsed = false;
  /** The challenge of the last link that led to one */
  competitionToJoinId = '';

  private isFollowingLinks = false;
  private readonly startedAt = Date.now();

  activateBranchLinkHandling() {
    if (this.isFollowingLinks) return;
    this.isFollowingLinks = true;
    links.onOpen(async (address) => {
      const params = await readLink(address).catch(() => undefined);
      if (params) this.branchHandler?.(params);
    });
  }

  setBranchHandler(handler: LinkHandler) {
    this.branchHandler = handler;
  }

  /** For what the backend would refuse in the first moments, and nobody asks for again */
  async untilSettled() {
    const rest = Math.min(this.startedAt + SETTLING_MS - Date.now(), SETTLING_MS);
    if (rest > 0) await new Promise((resolve) => setTimeout(resolve, rest));
  }

  getMessageServiceInstance() {
    this.messageService ??= new MessageService();
    return this.messageService;
  }

  getOwnWorkoutServiceInstance() {
    this.ownWorkoutService ??= new OwnWorkoutService();
    return this.ownWorkoutService;
  }

  getCompetitionServiceInstance() {
    this.competitionService ??= new CompetitionService();
    return this.competitionService;
  }

  /** For the next member of this device, who was not invited by the links of the one before */
  async resetAllServiceInstances() {
    this.competitionService = null;
    this.passParams = null;
    this.passParamsUsed = false;
    this.competitionToJoinId = '';
  }
}
