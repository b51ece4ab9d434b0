/*
 * Joins a comment screen to the composing state it shares with new posts. The screen names the
 * team and the message when it sends, while Composer's send supplies the text and the user to the
 * callback that calls the team state.
 */
import type { ComponentType } from 'react';
import type { TeamData } from '../../../common/records';
import type { ScreenProps } from '../../navigation/routes';
import { withUseTeam } from '../../state/TeamContext';
import { withUseUser } from '../../state/UserContext';
import { Composer, type ComposerProps } from './Composer';

export type NewCommentProps = ScreenProps<'NewComment'> &
  ComposerProps & { hocSendComment(team: TeamData, messageId: string): Promise<void> };

export function withNewCommentHoc(Screen: ComponentType<NewCommentProps>) {
  class NewCommentContainer extends Composer<ScreenProps<'NewComment'>> {
    /**
     * An arrow field keeps `this` bound to the container, as the screen calls it as a plain prop.
     */
    sendComment = (team: TeamData, messageId: string) =>
      this.send('failed_to_send_NewComment', (text, user) =>
        this.props.teamState.sendChatComment(text, user, team, messageId),
      );

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocColor={this.color}
          hocOnChangeText={this.onChangeText}
          hocSendComment={this.sendComment}
        />
      );
    }
  }
  return withUseUser(withUseTeam(NewCommentContainer));
}
