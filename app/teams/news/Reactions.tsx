/*
 * Shows a post's comment count and its heart, and also offers the heart as a labelled action to
 * whoever draws the row. Button and action both come from `hearts`, so they carry the same label
 * and ask `onLike` for the same thing. Nothing is stored here: icons and numbers are read from
 * `post` on each render, so a press shows its effect only once a changed post is passed in.
 */
import { StyleSheet, View } from 'react-native';
import type { TeamMessage } from '../../../common/records';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { gotLoveFromUser, numComments, numLove } from '../../core/teamNews';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { chosen } from '../../ui/pressFeedback';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

type Props = {
  post: TeamMessage;
  /** Who looks at it */
  userId: string;
  /** The speech bubble is filled. */
  hasCommented: boolean;
  /**
   * Gets the state that is wanted, not a toggle: `true` to give love, `false` to take it back.
   */
  onLike: (liked: boolean) => unknown;
};

/** The heart, for whoever gets the post as one */
export const hearts = (post: TeamMessage, userId: string, onLike: Props['onLike']) => ({
  label: `♥ ${numLove(post)}`,
  // Asks for the opposite of what this post holds: one that the user already loves leads to
  // `onLike(false)`, another to `onLike(true)`.
  run: () => onLike(!gotLoveFromUser(post, userId)),
});

/** How many comments and hearts a post has. The heart can be pressed. */
export function Reactions({ post, userId, hasCommented, onLike }: Props) {
  const isLiked = gotLoveFromUser(post, userId);
  const heart = hearts(post, userId, onLike);
  return (
    <View style={styles.row}>
      <AwesomeIcon name={hasCommented ? 'comment' : 'comment-o'} style={styles.icon} />
      <Text style={styles.count}>{numComments(post)}</Text>
      <Touchable style={styles.heart} hitSlop={10} onPress={heart.run} aria-label={heart.label} {...chosen(isLiked)}>
        <AwesomeIcon name={isLiked ? 'heart' : 'heart-o'} style={[styles.icon, isLiked && styles.liked]} />
        <Text style={[styles.count, isLiked && styles.likedCount]}>{numLove(post)}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  heart: { flexDirection: 'row', alignItems: 'center', gap: 6, marginLeft: 10 },
  icon: { color: colors.fontColorOpac, fontSize: 18 },
  liked: { color: '#e0245e' },
  count: { minWidth: 10, color: colors.fontColorOpac, fontSize: 12 },
  likedCount: { color: colors.fontColor, fontFamily: PlatformConstants.FONT_TITLE },
});
