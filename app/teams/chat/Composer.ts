/*
 * Holds the text a member is writing and carries it through sending. Subclasses call the protected
 * `send` with a `save` function of their own: it locks the button, waits for the result, and then
 * either empties the text or unlocks the button and throws.
 */
import type { UserRecord } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import type { WithTeam } from '../../state/TeamContext';
import type { WithUser } from '../../state/UserContext';

type ComposerState = { textInput: string; sendButtonDisabled: boolean };

export type ComposerProps = WithUser & {
  hocState: ComposerState;
  hocColor: ColorPair;
  hocOnChangeText(text: string): Promise<void>;
};

/** What a member writes, until it is sent */
export class Composer<Props> extends PromiseComponent<Props & WithUser & WithTeam, ComposerState> {
  state: ComposerState = { textInput: '', sendButtonDisabled: true };
  readonly color = this.props.userState.getColor();

  onChangeText = async (textInput: string) => {
    // Changes that arrive during sending are dropped, so the text on screen stays the one that was
    // handed to `save`.
    if (!isSending(this.state)) await this.promisedSetState({ textInput, sendButtonDisabled: !textInput });
  };

  /** Fails, and keeps the text, unless `save` says that it worked. */
  protected async send(failureName: string, save: (text: string, user: UserRecord) => Promise<boolean>) {
    const { textInput } = this.state;
    await this.promisedSetState({ sendButtonDisabled: true });
    try {
      // A false result becomes an error and so takes the same way as a rejection.
      if (!(await save(textInput, this.props.userState.state.user))) throw new Error(failureName);
    } catch (error) {
      Logger.logEvent(failureName, { error: messageOf(error) });
      await this.promisedSetState({ sendButtonDisabled: false });
      throw error;
    }
    Logger.logEvent('new_post_sent', { length: textInput.length });
    // The button stays disabled, from now on because the text is empty.
    await this.promisedSetState({ textInput: '' });
  }
}

/**
 * A disabled button with text can only mean sending, as typing disables it for an empty text
 * alone.
 */
export const isSending = ({ textInput, sendButtonDisabled }: ComposerState) => sendButtonDisabled && textInput !== '';
