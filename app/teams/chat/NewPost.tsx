/*
 * Lets a member write a new post on the shared writing sheet. The team comes from the navigation
 * parameters and the typed text from the wrapper's props; this screen adds the addressee, the
 * placeholder and the call that sends.
 */
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import { ComposeSheet } from './ComposeSheet';
import { type NewPostProps, withNewPostHoc } from './withNewPostHoc';

/** Writes to the team */
class NewPostScreen extends PromiseComponent<NewPostProps> {
  sendPost = async () => {
    try {
      await this.props.hocSendPost(this.getNavigationParams().teamData);
    } catch (error) {
      Logger.logError('failed_to_reload_teamData_for_NewPost');
      // The sheet stays open only if this promise rejects.
      throw error;
    }
  };

  render() {
    const { name } = this.getNavigationParams().teamData;
    return (
      <ComposeSheet
        {...this.props}
        addressees={[name ? translate('SENDS_TO', { team: name }) : '']}
        placeholder={translate('MESSAGE_PLACEHOLDER')}
        send={this.sendPost}
      />
    );
  }
}

export const NewPost = withNewPostHoc(NewPostScreen);
