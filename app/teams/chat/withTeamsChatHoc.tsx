/*
 * Keeps a team's chat in step with the backend for the screen it wraps. load subscribes with a
 * limit, and each delivery goes through processMessages, which replaces the list and closes an
 * open post that is gone. The limit starts at NEWEST and is raised once to MESSAGES_SHOWN, when
 * the member reads on or the open post drops out of the short list. A refused subscription leads
 * to a check of the membership and then to one more attempt at listening.
 */
import type { ComponentType } from 'react';
import type { TeamMessage } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { MESSAGES_SHOWN } from '../../backend/FirebaseDatabaseService';
import { MessageService } from '../../backend/MessageService';
import { withUseConnectionStatus } from '../../core/ConnectionStatus';
import { isSame } from '../../core/isSame';
import { Logger } from '../../core/Logger';
import type { ScreenProps } from '../../navigation/routes';
import { withUseTeam } from '../../state/TeamContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import {
  type ListEntry,
  startOfTeamNews,
  TeamNewsContainer,
  type TeamNewsOperations,
  type TeamNewsState,
} from '../news/TeamNewsContainer';

export const CHAT_PAGE = { MESSAGE: 0, DETAILS: 1 } as const;

type Own = {
  /** The newest first */
  messages: TeamMessage[];
  page: (typeof CHAT_PAGE)[keyof typeof CHAT_PAGE];
  /** The post that is shown with its comments. Its place changes whenever somebody writes. */
  activeId: string;
};

export type TeamsChatProps = ScreenProps<'TeamsChat'> &
  WithUser &
  TeamNewsOperations & {
    hocState: TeamNewsState & Own;
    /**
     * The index counts in `messages` as they are now, hidden posts included.
     */
    hocOpenMessageDetails(index: number): Promise<void>;
    hocCloseMessageDetails(): Promise<void>;
    hocMessageFitsRenderCriteria(entry: ListEntry<TeamMessage>): boolean;
    hocGetMessageMemberName(entry: ListEntry<TeamMessage>): string;
    hocDeleteMessage(messageId: string): Promise<void>;
    hocLoadOlder(): void;
  };

/** More than fit on the screen */
const NEWEST = 30;

export function withTeamsChatHoc(Screen: ComponentType<TeamsChatProps>) {
  class TeamsChatContainer extends TeamNewsContainer<Own, ScreenProps<'TeamsChat'>> {
    state = { ...startOfTeamNews, messages: [] as TeamMessage[], page: CHAT_PAGE.MESSAGE as Own['page'], activeId: '' };
    settlingMs = 5000;
    messageService = new MessageService();
    stored = new AsyncStorageService();
    /**
     * The limit of the subscription. Nothing lowers it again, so a later load keeps the longer
     * list.
     */
    count = NEWEST;

    /**
     * Unsubscribes first, as this also runs to replace a subscription with a larger one. A call
     * that comes after closing must not subscribe again, for the unmounting that would end it is
     * over.
     */
    load() {
      this.messageService.unsetTeamMessagesHandler(this.teamId);
      if (!this.isClosed) this.listen(this.askWhyRefused);
    }
    /**
     * Without `refused`, another refusal starts no further check; otherwise checking and listening
     * could go round in a circle.
     */
    listen(refused?: () => unknown) {
      this.messageService.setTeamMessagesHandler(this.teamId, this.processMessages, refused, this.count);
    }
    /** Fetched when needed, for few people read on to where the newest posts end. */
    loadOlder = () => {
      // A list shorter than the limit has no older posts behind it: 12 of 30 fetch nothing, 30 of
      // 30 fetch more.
      if (this.count < MESSAGES_SHOWN && this.state.messages.length === this.count) this.loadAll();
    };
    /**
     * The count has to change before load, because listen reads it.
     */
    loadAll() {
      this.count = MESSAGES_SHOWN;
      this.load();
    }
    componentWillUnmount() {
      super.componentWillUnmount();
      this.messageService.unsetTeamMessagesHandler(this.teamId);
    }

    processMessages = async (oldestFirst: TeamMessage[]) => {
      const { page, activeId } = this.state;
      // Full means that the limit may have cut something off: 30 of 30 is full, 29 of 30 is not.
      // At MESSAGES_SHOWN it is false, since there is no longer list to ask for.
      const isFull = oldestFirst.length === this.count && this.count < MESSAGES_SHOWN;
      // Newer ones may only have pushed the post that is open out of the list.
      if (isFull && page === CHAT_PAGE.DETAILS && !oldestFirst.some(({ Id }) => Id === activeId)) return this.loadAll();
      // Rows whose post is the same as before are not drawn again.
      const known = new Map(this.state.messages.map((message) => [message.Id, message]));
      // map makes a new array, so reverse leaves the delivered one in its order.
      const messages = oldestFirst
        .map((message) => {
          const before = known.get(message.Id) ?? message;
          return isSame(before, message) ? before : message;
        })
        .reverse();
      await this.promisedSetState({ messages, loading: false });
      // Reads the state anew, because another post may have been opened during the wait. With none
      // open, this sets the page that is already set.
      if (!messages.some(({ Id }) => Id === this.state.activeId)) await this.closeMessageDetails();
      // Runs for each list that is shown, not just on opening, so posts that arrive while the chat
      // is open are covered too.
      await this.stored.setComsLastOpenedForTeam(this.teamId);
    };

    /** Clears the list first, which may hold a post that the backend has refused. */
    askWhyRefused = async () => {
      await this.processMessages([]);
      const { navigation } = this.props;
      // A post that is being written tells by itself that it was refused.
      if (!navigation.isFocused()) {
        // The first focus removes the listener and lets the check go on. Until then nothing more
        // happens here.
        await new Promise<void>((resolve) => {
          const stop = navigation.addListener('focus', () => resolve(stop()));
        });
      }
      // A failed check is logged and does not end the method, so listening is tried again in
      // either case.
      await this.syncAndCheckIsMemberOfTeam().catch(Logger.logError);
      // Maybe only the session had ended, and the check has signed them in again.
      if (!this.isClosed) this.listen();
    };

    async refreshData() {
      await this.closeMessageDetails();
      await super.refreshData();
    }

    openMessageDetails = (index: number) =>
      this.promisedSetState({ page: CHAT_PAGE.DETAILS, activeId: this.state.messages[index].Id });
    /**
     * activeId outlives the closing, which is why processMessages looks at the page as well before
     * it loads more.
     */
    closeMessageDetails = () => this.promisedSetState({ page: CHAT_PAGE.MESSAGE });

    /**
     * The list is not touched here; it changes with the next delivery. A failure ends in a pop-up
     * and not in a rejection.
     */
    deleteMessage = async (messageId: string) => {
      try {
        await this.messageService.deleteMessage(this.teamId, messageId);
      } catch (error) {
        Logger.logError(error);
        const { title, text } = describeFailure(error);
        await this.openPopUp(title, text);
      }
    };

    /**
     * Applied when a row is drawn and not to the list itself: without the hidden posts, loadOlder
     * would find fewer than the limit and stop fetching.
     */
    messageFitsRenderCriteria = ({ item }: ListEntry<TeamMessage>) => !item.deleted && item.name === 'MESSAGE';
    getMessageMemberName = ({ item }: ListEntry<TeamMessage>) => this.authorName(item.userId);

    render() {
      return (
        <Screen
          {...this.props}
          {...this.operations}
          hocState={this.state}
          hocOpenMessageDetails={this.openMessageDetails}
          hocCloseMessageDetails={this.closeMessageDetails}
          hocMessageFitsRenderCriteria={this.messageFitsRenderCriteria}
          hocGetMessageMemberName={this.getMessageMemberName}
          hocDeleteMessage={this.deleteMessage}
          hocLoadOlder={this.loadOlder}
        />
      );
    }
  }
  return withUseUser(withUseTeam(withUseConnectionStatus(TeamsChatContainer)));
}
