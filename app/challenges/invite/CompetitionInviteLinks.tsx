import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { messageOf } from '../../backend/firebaseErrors';
import { type DeepLinkParams, tryShortLink } from '../../backend/shortLinks';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type TranslationKey, translate } from '../../core/translation';
import { share } from '../../platform/share';
import { useTeam } from '../../state/TeamContext';
import { CopiedNotice } from '../../ui/CopiedNotice';
import { Text } from '../../ui/Text';
import { FramedRow } from '../FramedRow';

const ATTEMPTS = 3;

type Props = {
  competitionId: string;
  competitionName: string;
  /** The member's teams in the challenge, by id */
  teamNames: Record<string, string>;
  isZorvaChallenge: boolean;
  color: string;
};
type State = { shareLinks: { text: string; shareUrl: string }[] };

/** Links that lead newcomers into one of the member's teams, or to the challenge itself */
class InviteLinks extends PromiseComponent<Props, State> {
  state: State = { shareLinks: [] };
  notice = createRef<CopiedNotice>();

  componentDidMount() {
    this.makeLinks().catch(Logger.logError);
  }

  async makeLinks() {
    const { competitionId, competitionName, teamNames } = this.props;
    const challenge = { competitionId, competitionName };
    const shareLinks: State['shareLinks'] = [];
    for (const [teamId, teamName] of Object.entries(teamNames)) {
      shareLinks.push({
        text: `${translate('INVITE_IN_TEAM')} ${teamName}`,
        shareUrl: await createShareLink({ teamId, teamName, ...challenge }, teamTexts),
      });
    }
    shareLinks.push({
      text: translate('INVITE_IN_COMPETITION'),
      shareUrl: await createShareLink(challenge, challengeTexts),
    });
    await this.promisedSetState({ shareLinks });
  }

  share = async (shareUrl: string) => {
    Logger.logEvent('share_competition_clicked');
    const { title, description } = this.props.isZorvaChallenge ? partnerTexts : challengeTexts;
    try {
      const result = await share.text(translate(title), `${translate(description)}\n${shareUrl}`);
      if (result === 'copied') this.notice.current?.show('LINK_COPIED');
      Logger.logEvent('competition_shared');
    } catch (error) {
      Logger.logEvent('error_sharing_competition_invite', { error: messageOf(error) });
    }
  };

  render() {
    const { shareLinks } = this.state;
    return (
      <View>
        <Text role="heading" aria-level={2} style={styles.title}>
          {translate('COMPETITION_INVITE_TITLE')}
        </Text>
        {shareLinks.map(({ text, shareUrl }, index) => (
          <FramedRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two teams may have the same name, and rows never move.
            key={index}
            text={text}
            color={this.props.color}
            top={index === 0}
            bottom={index === shareLinks.length - 1}
            onPress={() => this.share(shareUrl)}
          />
        ))}
        <CopiedNotice ref={this.notice} isOverTitle />
      </View>
    );
  }
}

/** The links carry the names of the teams: after a change there are new ones. */
export function CompetitionInviteLinks({ teamIds, ...props }: Omit<Props, 'teamNames'> & { teamIds: string[] }) {
  const teamNames = useTeam(({ data }) => Object.fromEntries(teamIds.map((id) => [id, data(id).name ?? ''])));
  return <InviteLinks key={Object.values(teamNames).join()} {...props} teamNames={teamNames} />;
}

type InviteTexts = { title: TranslationKey; description: TranslationKey };
const challengeTexts: InviteTexts = { title: 'CHALLENGE_INVITE_TITLE', description: 'CHALLENGE_INVITE_DESCRIPTION' };
const teamTexts: InviteTexts = {
  title: 'CHALLENGE_INVITE_TITLE_TEAM',
  description: 'CHALLENGE_INVITE_DESCRIPTION_TEAM',
};
const partnerTexts: InviteTexts = {
  title: 'ZORVA_CHALLENGE_INVITE_TITLE',
  description: 'ZORVA_CHALLENGE_INVITE_DESCRIPTION',
};

const createShareLink = (params: DeepLinkParams, { title, description }: InviteTexts) =>
  tryShortLink(ATTEMPTS, {
    identifier: 'shareCompetitionLink',
    title: translate(title),
    description: translate(description),
    feature: 'competition',
    params,
  });

const styles = StyleSheet.create({
  title: { marginBottom: 12, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 22, lineHeight: 30 },
});
