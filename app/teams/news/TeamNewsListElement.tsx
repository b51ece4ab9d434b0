import { createRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Swipeable from 'react-native-gesture-handler/Swipeable';
import type { TeamMessage } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { colors } from '../../core/colors';
import { DateFormat } from '../../core/DateFormat';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { gotLoveFromUser, numComments, numLove, requiredIcon } from '../../core/teamNews';
import { currentLocale, type TranslationKey, translate } from '../../core/translation';
import { AwesomeIcon, type AwesomeIconName } from '../../ui/AwesomeIcon';
import { FastImage } from '../../ui/pictures/FastImage';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { isPost, type TeamNewsRowProps, withTeamNewsListElementHoc } from './withTeamNewsListElementHoc';

type SwipeAction = { color: string; icon: AwesomeIconName; label: TranslationKey; run: () => unknown };

/** What a member did, or wrote to the team */
class TeamNewsRow extends PromiseComponent<TeamNewsRowProps> {
  swipeable = createRef<Swipeable>();

  openDetails = () => {
    const { messageData, rowID, openMessage, navigation, hocState, useUser } = this.props;
    if (isPost(messageData)) return openMessage?.(rowID);
    const isOwner = messageData.userId === useUser.userId;
    navigation.navigate('DoneIndividualWorkout', { workout: messageData, picPath: hocState.picturePath, isOwner });
  };

  swipeAction(): SwipeAction | undefined {
    const { messageData, deleteMessage } = this.props;
    const { hocExcludeNonexcludableWorkout, hocExcludeOrIncludeOwnWorkout } = this.props;
    if (isPost(messageData)) {
      return { color: '#B40404', icon: 'trash', label: 'DELETE', run: () => deleteMessage?.(messageData.Id) };
    }
    const { exclude, type } = messageData;
    if (exclude) {
      const include = () => hocExcludeOrIncludeOwnWorkout('include');
      return { color: '#0E7741', icon: 'plus', label: 'WORKOUT_INCLUDE', run: include };
    }
    if (exclude !== undefined) return undefined;
    const button = { icon: 'ban', label: 'WORKOUT_EXCLUDE' } as const;
    if (type === WorkoutTypes.QUIZ || type === WorkoutTypes.JOINED_CHALLENGE) {
      return { ...button, color: '#D7DBDD', run: hocExcludeNonexcludableWorkout };
    }
    return { ...button, color: '#B40404', run: () => hocExcludeOrIncludeOwnWorkout('exclude') };
  }

  renderExcludeOrIncludeButton({ color, icon, label, run }: SwipeAction) {
    const press = () => {
      this.swipeable.current?.close();
      run();
    };
    return (
      <Touchable pressedOpacity={0.7} style={[styles.action, { backgroundColor: color }]} onPress={press}>
        <AwesomeIcon name={icon} style={styles.actionIcon} />
        <Text style={styles.actionLabel}>{translate(label)}</Text>
      </Touchable>
    );
  }

  renderIcon() {
    const { messageData, useUser } = this.props;
    if (isPost(messageData)) {
      const { userId, senderName } = messageData;
      return <ProfilePicture userId={userId} userName={senderName} color={useUser.color} width={36} height={36} />;
    }
    return (
      <View style={[styles.circle, { backgroundColor: useUser.color }]}>
        <Image source={requiredIcon(messageData.name, messageData.type)} resizeMode="contain" style={styles.icon} />
      </View>
    );
  }

  renderReactions(post: TeamMessage) {
    const { useUser, hocLikeEntry } = this.props;
    const isLiked = gotLoveFromUser(post, useUser.userId);
    const comments = numComments(post);
    return (
      <View style={styles.reactions}>
        <AwesomeIcon name={comments > 0 ? 'comment' : 'comment-o'} style={styles.reactionIcon} />
        <Text style={styles.count}>{comments}</Text>
        <Touchable
          style={styles.heart}
          hitSlop={10}
          onPress={() => hocLikeEntry(!isLiked)}
          aria-label={`♥ ${numLove(post)}`}
          aria-pressed={isLiked}
        >
          <AwesomeIcon name={isLiked ? 'heart' : 'heart-o'} style={[styles.reactionIcon, isLiked && styles.liked]} />
          <Text style={styles.count}>{numLove(post)}</Text>
        </Touchable>
      </View>
    );
  }

  renderText() {
    const { messageData, name, hocRenderWorkoutText } = this.props;
    return (
      <Text allowFontScaling={false} style={styles.text}>
        {isPost(messageData) ? messageData.message : hocRenderWorkoutText(messageData, name)}
      </Text>
    );
  }

  renderRow() {
    const { messageData, name, openMessage, hocState } = this.props;
    const post = isPost(messageData) ? messageData : undefined;
    const isExcluded = !isPost(messageData) && messageData.exclude === true;
    const canOpen = post ? openMessage !== undefined : hocState.picturePath !== '';
    const time = DateFormat.formatDateTimeForDisplay(DateFormat.getCreatedAt(messageData), currentLocale());
    return (
      <Touchable
        style={styles.row}
        pressedOpacity={post ? 1 : 0.8}
        disabled={!canOpen}
        role={canOpen ? 'button' : 'none'}
        onPress={this.openDetails}
      >
        <View style={isExcluded && styles.excluded}>
          <View style={styles.head}>
            {this.renderIcon()}
            <View style={styles.author}>
              <Text style={styles.name} numberOfLines={1}>
                {name}
              </Text>
              <Text style={styles.time}>
                {time}
                {isExcluded && <Text style={styles.excludedLabel}>{`  ${translate('EXCLUDED')}`}</Text>}
              </Text>
            </View>
            {post && this.renderReactions(post)}
          </View>
          <View style={styles.body}>
            {this.renderText()}
            {hocState.picturePath !== '' && (
              <FastImage source={{ uri: hocState.picturePath }} resizeMode="cover" style={styles.picture} />
            )}
          </View>
        </View>
      </Touchable>
    );
  }

  render() {
    const { isCoach, messageData, userId } = this.props;
    const action = isCoach || messageData.userId === userId ? this.swipeAction() : undefined;
    if (!action) return this.renderRow();
    return (
      <Swipeable
        ref={this.swipeable}
        friction={1.5}
        overshootRight={false}
        renderRightActions={() => this.renderExcludeOrIncludeButton(action)}
      >
        {this.renderRow()}
      </Swipeable>
    );
  }
}

export const TeamNewsListElement = withTeamNewsListElementHoc(TeamNewsRow);

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  row: {
    padding: PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  excluded: { opacity: 0.5 },
  head: { flexDirection: 'row', alignItems: 'center' },
  circle: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
  icon: { width: 20, height: 20 },
  author: { flex: 1, marginHorizontal: 12 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 20 },
  time: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  excludedLabel: { color: '#B40404' },
  reactions: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  heart: { flexDirection: 'row', alignItems: 'center', gap: 6, marginLeft: 10 },
  reactionIcon: { color: colors.fontColorOpac, fontSize: 18 },
  liked: { color: '#e0245e' },
  count: { minWidth: 10, color: colors.fontColorOpac, fontSize: 12 },
  body: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, marginTop: 10 },
  text: { flex: 1, fontSize: 12, lineHeight: 16 },
  picture: { width: 70, height: 70, borderRadius: BORDER_RADIUS },
  action: { width: 88, alignItems: 'center', justifyContent: 'center', gap: 6, paddingHorizontal: 4 },
  actionIcon: { color: '#fff', fontSize: 20 },
  actionLabel: { color: '#fff', fontSize: 12, textAlign: 'center' },
});
