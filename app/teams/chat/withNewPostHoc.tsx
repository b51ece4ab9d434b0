/*
 * Joins a screen for new posts to the state and the sending that Composer provides. The screen
 * passes just the team; send hands the text and the user to the callback, which calls the team
 * state.
 */
import type { ComponentType } from 'react';
import type { TeamData } from '../../../common/records';
import { Logger } from '../../core/Logger';
import type { ScreenProps } from '../../navigation/routes';
import { withUseTeam } from '../../state/TeamContext';
import { withUseUser } from '../../state/UserContext';
import { Composer, type ComposerProps } from './Composer';

export type NewPostProps = ScreenProps<'NewPost'> & ComposerProps & { hocSendPost(team: TeamData): Promise<void> };

export function withNewPostHoc(Screen: ComponentType<NewPostProps>) {
  class NewPostContainer extends Composer<ScreenProps<'NewPost'>> {
    /**
     * Counts openings of the page: it runs once for each mount, however often typing renders the
     * screen again.
     */
    componentDidMount() {
      Logger.logEvent('new_post_page_loaded');
    }

    sendPost = (team: TeamData) =>
      this.send('failed_to_send_NewPost', (text, user) => this.props.teamState.sendChatMessage(text, user, team));

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocColor={this.color}
          hocOnChangeText={this.onChangeText}
          hocSendPost={this.sendPost}
        />
      );
    }
  }
  return withUseUser(withUseTeam(NewPostContainer));
}
