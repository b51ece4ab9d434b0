/*
 * Shows one post with its comments on a sheet over the chat, where the reader can like the post,
 * delete comments or go on to write one. Post and members come in as props, while likes and
 * deletions go to the store's message service. Nothing is changed locally after such a call, so
 * the display follows only when the parent passes a changed post.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import type { TeamData, TeamMember, TeamMessage, TeamMessageComment } from '../../../common/records';
import { colors } from '../../core/colors';
import { DateFormat } from '../../core/DateFormat';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { InFront } from '../../platform/InFront';
import type { ApplicationStore } from '../../state/ApplicationStore';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { SplitButtonBottom } from '../../ui/SplitButtonBottom';
import { StatusBar } from '../../ui/StatusBar';
import { keepOneOpen, type SwipeAction, SwipeableRow } from '../../ui/SwipeableRow';
import { Text } from '../../ui/Text';
import { tellFailure } from '../../ui/tellFailure';
import { useSheet } from '../../ui/useSheet';
import { Reactions } from '../news/Reactions';
import { SheetPage } from './SheetPage';

type Props = {
  messageData: TeamMessage;
  color: ColorPair;
  teamData: TeamData;
  members: Record<string, TeamMember>;
  store: ApplicationStore;
  /** Takes the sheet away once it has left. */
  backAction: () => unknown;
  /** Who looks at it is the team's captain. */
  isCoach: boolean;
  /**
   * Whoever is reading, not the author of the post. Likes are set for this user, and the right to
   * delete one's own comments is judged by it.
   */
  userId: string;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  userState: Pick<UserContextValue['state'], 'user'>;
};

/** A post with its comments */
function Details(props: Props) {
  const { messageData, color, teamData, members, store, backAction, isCoach, userId, navigation, userState } = props;
  const { progress, act, leaveThen } = useSheet();
  // `keepOneOpen` is passed as the initializer, so it runs for the first render only and all rows
  // share one function while the sheet is mounted. Calling it in each render would hand them a new
  // one every time.
  const [closeTheOther] = useState(keepOneOpen);
  const messages = store.getMessageServiceInstance();
  const teamId = teamData.Id ?? '';
  // A post without comments gets an empty list, so the code below needs no check for it.
  const { Id, comments = [] } = messageData;

  // `backAction` is not called directly, because the parent then stops drawing the sheet, which
  // would cut short its way out.
  const goBack = () => {
    Keyboard.dismiss();
    leaveThen(backAction);
  };
  const likeEntry = (liked: boolean) => messages.setLoveStatus(teamId, Id, userId, liked).catch(tellFailure);
  // The service gets a comment's time and sender to find it by. The name is the stored
  // `senderName` and not the one from `nameOf`, as the two differ once a member has been renamed.
  const deleteComment = ({ timestamp, senderName }: TeamMessageComment) =>
    messages.deleteComment(teamId, Id, timestamp, senderName).catch(tellFailure);

  // The captain may delete each comment, other readers just their own. For the rest this gives
  // undefined, and the row gets a list with no action in it.
  const actionFor = (comment: TeamMessageComment): SwipeAction | undefined =>
    isCoach || comment.userId === userId
      ? { color: '#B40404', icon: 'trash', label: 'DELETE', run: () => deleteComment(comment) }
      : undefined;

  /** Members as they are called today, others as they were called when they wrote */
  const nameOf = ({ userId, senderName }: TeamMessageComment) => members[userId]?.name ?? senderName;

  // Serves the head of the post as well as that of a comment, since both carry the same fields
  // about their author. The time is formatted in the reader's language, not the writer's.
  const author = (by: TeamMessageComment) => (
    <>
      <ProfilePicture userId={by.userId} userName={nameOf(by)} color={color.colorCode} width={36} height={36} />
      <View style={styles.author}>
        <Text style={styles.name} numberOfLines={1}>
          {nameOf(by)}
        </Text>
        <Text style={styles.time}>
          {DateFormat.formatDateTimeForDisplay(by.timestamp, userState.user.settings?.language)}
        </Text>
      </View>
    </>
  );

  // Comments without a `senderName` are left out, and the rest appear in reverse, with the last of
  // the list on top. `reverse` works in place, but on the array that `map` has just built, so the
  // post's own list keeps its order. For a new comment the post is copied with the author's
  // present name, because NewComment.tsx prints `senderName` as it stands.
  return (
    <InFront label={nameOf(messageData)} style={styles.overTopBar}>
      <StatusBar style="light" />
      <SheetPage progress={progress} top={PlatformConstants.HEADER_HEIGHT - 10} onPressBeside={goBack}>
        <ScrollView style={styles.content}>
          <View style={styles.post}>
            <View style={styles.head}>
              {author(messageData)}
              <Reactions
                post={messageData}
                userId={userId}
                hasCommented={comments.some((comment) => comment.userId === userId)}
                onLike={likeEntry}
              />
            </View>
            <Text style={styles.message}>{messageData.message}</Text>
          </View>
          {comments
            .filter(({ senderName }) => senderName)
            .map((comment) => (
              <SwipeableRow
                key={`${comment.timestamp} ${comment.userId} ${comment.message}`}
                right={[actionFor(comment)]}
                onOpen={closeTheOther}
              >
                <View style={styles.comment}>
                  <View style={styles.head}>{author(comment)}</View>
                  <Text style={styles.commentText}>{comment.message}</Text>
                </View>
              </SwipeableRow>
            ))
            .reverse()}
        </ScrollView>
        <SplitButtonBottom
          width="100%"
          color1={color.colorCode}
          color2={color.colorCode2}
          leftText={translate('COMMENT_BUTTON')}
          rightText={translate('BACK')}
          leftButtonPressed={() =>
            act(() =>
              navigation.navigate('NewComment', {
                messageData: { ...messageData, senderName: nameOf(messageData) },
                teamData,
              }),
            )
          }
          rightButtonPressed={goBack}
        />
      </SheetPage>
    </InFront>
  );
}

/**
 * `userState` comes from this wrapper, so the parent does not pass it.
 */
export const TeamMessageDetails = withUseUser(Details, ({ state }) => ({ user: state.user }));

const { PADDING } = SharedConstants;
/**
 * The text of a comment starts 48 from the left, the 36 of the picture plus the 12 of the margin
 * beside it, and so lines up with the author's name.
 */
const styles = StyleSheet.create({
  overTopBar: { ...StyleSheet.absoluteFill, zIndex: 11 },
  content: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center' },
  author: { flex: 1, marginHorizontal: 12 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 20 },
  time: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  post: { padding: PADDING, paddingTop: 1.5 * PADDING },
  message: { marginTop: 12, fontSize: 15, lineHeight: 22 },
  comment: {
    padding: PADDING,
    borderTopWidth: 1,
    borderTopColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  commentText: { marginTop: 6, marginLeft: 48, fontSize: 14, lineHeight: 20 },
});
