import { CompetitionService } from '../backend/CompetitionService';
import { DeviceStore } from '../backend/DeviceStore';
import { MessageService } from '../backend/MessageService';
import { OwnWorkoutService } from '../backend/OwnWorkoutService';
import { RemoteConfigService } from '../backend/RemoteConfigService';
import { type DeepLinkParams, readLink } from '../backend/shortLinks';
import { Logger } from '../core/Logger';
import { links } from '../platform/links';

export type { DeepLinkParams };

type LinkHandler = (params: DeepLinkParams) => unknown;

/** Where a link leads once the member has arrived in the app */
type PassParams = ({ teamData: { Id: string; name: string } } | { competitionId: string; competitionName: string }) & {
  /** They signed in after they had read the invitation. */
  wasShown?: boolean;
};

/** What the link calls the team or the challenge */
export const invitedTo = (invitation: PassParams) =>
  'teamData' in invitation ? invitation.teamData.name : invitation.competitionName;

/** Keeps where a link leads for members who close the app before they have arrived there. */
class KeptInvitation extends DeviceStore {
  load = () => this.read<PassParams>(INVITATION);
  keep = (params: PassParams | null) => this.cache(INVITATION, params);
}
const INVITATION = 'HYDRATE::INVITATION';

/** So long the session may still be renewed after the start. */
const SETTLING_MS = 2500;

/** What all screens share for as long as the app runs. Only where a link leads is kept. */
export class ApplicationStore {
  /** Begins to fetch at once. */
  readonly remoteConfigService = new RemoteConfigService();

  branchHandler: LinkHandler | null = null;
  messageService: MessageService | null = null;
  ownWorkoutService: OwnWorkoutService | null = null;
  competitionService: CompetitionService | null = null;

  private readonly invitation = new KeptInvitation();
  private waiting: PassParams | null = null;
  /** A link was followed, and the start screen leaves further ones alone. */
  passParamsUsed = false;
  /** The challenge of the last link that led to one */
  competitionToJoinId = '';

  private isFollowingLinks = false;
  private readonly startedAt = Date.now();

  /** Where a link leads, until the team home takes the member there */
  get passParams() {
    return this.waiting;
  }
  set passParams(params: PassParams | null) {
    this.waiting = params;
    this.invitation.keep(params).catch(Logger.logError);
  }

  /** Where a link should have led before the app was closed */
  loadInvitation = async () => {
    this.waiting ??= await this.invitation.load();
    if (this.waiting && 'competitionId' in this.waiting) this.competitionToJoinId = this.waiting.competitionId;
  };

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

  /** To be waited for before requests that the backend would refuse in the first moments, and that nobody repeats. */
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
