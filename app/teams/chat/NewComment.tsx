/*
 * Lets a member answer a post, by filling the shared writing sheet with the words for a reply and
 * sending through `hocSendComment`. Team and post come from the navigation parameters, while the
 * typed text and its state come from the wrapper, whose props go straight on to the sheet.
 */
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import { ComposeSheet } from './ComposeSheet';
import { type NewCommentProps, withNewCommentHoc } from './withNewCommentHoc';

/** Answers a post */
class NewCommentScreen extends PromiseComponent<NewCommentProps> {
  componentDidMount() {
    Logger.logEvent('new_comment_page_loaded');
  }

  sendComment = async () => {
    const { teamData, messageData } = this.getNavigationParams();
    try {
      await this.props.hocSendComment(teamData, messageData.Id);
    } catch (error) {
      Logger.logError('failed_to_send_NewComment');
      // Has to go on after logging: `ComposeSheet` would take a resolved promise for success and
      // close.
      throw error;
    }
  };

  render() {
    const { teamData, messageData } = this.getNavigationParams();
    return (
      <ComposeSheet
        {...this.props}
        addressees={[
          translate('REPLIES_TO_AUTHOR', { author: messageData.senderName }),
          translate('IN_TEAM', { team: teamData.name }),
        ]}
        placeholder={translate('COMMENT_PLACEHOLDER')}
        send={this.sendComment}
        lowerBy={40}
      />
    );
  }
}

export const NewComment = withNewCommentHoc(NewCommentScreen);
