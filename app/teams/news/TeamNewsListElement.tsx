/*
 * Draws one entry of a team's news, either a post or a workout, and decides what pressing and
 * swiping it do. `isPost` makes that choice in nearly every method. The wrapper from
 * `withTeamNewsListElementHoc` supplies the picture path, the sentence about a workout and the
 * actions for love and exclusion, so this class keeps no state. `render` puts the swipe actions
 * around `renderRow`, which makes the row pressable only if there is something to open.
 */
import { Image, Platform, StyleSheet, View } from 'react-native';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { numComments, requiredIcon } from '../../core/teamNews';
import { translate } from '../../core/translation';
import { doneAtInWords } from '../../state/model/doneAt';
import { accentText } from '../../ui/accentText';
import { FastImage } from '../../ui/pictures/FastImage';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { type SwipeAction, SwipeableRow } from '../../ui/SwipeableRow';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { hearts, Reactions } from './Reactions';
import { isPost, type TeamNewsRowProps, withTeamNewsListElementHoc } from './withTeamNewsListElementHoc';

/** What a member did, or wrote to the team */
class TeamNewsRow extends PromiseComponent<TeamNewsRowProps> {
  /**
   * A post is opened by its place in the list, through the callback of the screen. A workout goes
   * to its own screen, together with the picture path that the wrapper has already loaded.
   */
  openDetails = () => {
    const { messageData, rowID, openMessage, navigation, hocState, userState } = this.props;
    if (isPost(messageData)) return openMessage?.(rowID);
    const isOwner = messageData.userId === userState.userId;
    navigation.navigate('DoneIndividualWorkout', { workout: messageData, picPath: hocState.picturePath, isOwner });
  };

  /**
   * Gives the single action for this entry, or `undefined` if there is none. It doesn't ask who is
   * looking: `render` checks that before it calls.
   */
  swipeAction(): SwipeAction | undefined {
    const { messageData, deleteMessage } = this.props;
    const { hocExcludeNonexcludableWorkout, hocExcludeOrIncludeOwnWorkout } = this.props;
    if (isPost(messageData)) {
      return { color: '#B40404', icon: 'trash', label: 'DELETE', run: () => deleteMessage?.(messageData.Id) };
    }
    // `exclude` has three cases: true offers to include the workout again, a missing value offers
    // to exclude it, and false offers nothing.
    const { exclude, type } = messageData;
    if (exclude) {
      const include = () => hocExcludeOrIncludeOwnWorkout('include');
      return { color: '#0E7741', icon: 'plus', label: 'WORKOUT_INCLUDE', run: include };
    }
    // A workout with `exclude: false` ends here without an action. Testing for a falsy value
    // instead would also take the exclude button from workouts that lack the field.
    if (exclude !== undefined) return undefined;
    const button = { icon: 'ban', label: 'WORKOUT_EXCLUDE' } as const;
    // These two types get the same icon and label, but in grey, and the press only opens a pop-up
    // that explains; the workout stays as it is.
    if (type === WorkoutTypes.QUIZ || type === WorkoutTypes.JOINED_CHALLENGE) {
      return { ...button, color: '#777777', run: hocExcludeNonexcludableWorkout };
    }
    return { ...button, color: '#B40404', run: () => hocExcludeOrIncludeOwnWorkout('exclude') };
  }

  renderIcon() {
    const { messageData, name, userState } = this.props;
    if (isPost(messageData)) {
      return (
        <ProfilePicture userId={messageData.userId} userName={name} color={userState.color} width={36} height={36} />
      );
    }
    return (
      <View style={[styles.circle, { backgroundColor: userState.color }]}>
        <Image source={requiredIcon(messageData.name, messageData.type)} resizeMode="contain" style={styles.icon} />
      </View>
    );
  }

  /**
   * The sentence about a workout arrives as a list of word elements, so one outer `Text` has to
   * hold them for the words to flow and wrap as a single paragraph.
   */
  renderText() {
    const { messageData, name, hocRenderWorkoutText } = this.props;
    if (isPost(messageData)) return <Text style={styles.post}>{messageData.message}</Text>;
    return (
      <Text allowFontScaling={false} style={styles.text}>
        {hocRenderWorkoutText(messageData, name)}
      </Text>
    );
  }

  renderRow() {
    const { messageData, name, openMessage, hocState, userState, hocLikeEntry } = this.props;
    const post = isPost(messageData) ? messageData : undefined;
    // The type guard comes first because `exclude` is read from workouts only. The result both
    // fades the content and adds the label beside the time.
    const isExcluded = !isPost(messageData) && messageData.exclude === true;
    // A post can be opened if the screen passed `openMessage`, a workout once its picture path is
    // there. A workout row can therefore turn from a plain view into a pressable one after the
    // picture has loaded.
    const canOpen = post ? openMessage !== undefined : hocState.picturePath !== '';
    const content = (
      <View style={isExcluded && styles.excluded}>
        <View style={styles.head}>
          {this.renderIcon()}
          <View style={styles.author}>
            <Text style={styles.name} numberOfLines={1}>
              {name}
            </Text>
            <Text style={styles.time}>
              {doneAtInWords(messageData)}
              {isExcluded && <Text style={styles.excludedLabel}>{`  ${translate('EXCLUDED')}`}</Text>}
            </Text>
          </View>
          {post && (
            <Reactions
              post={post}
              userId={userState.userId}
              hasCommented={numComments(post) > 0}
              onLike={hocLikeEntry}
            />
          )}
        </View>
        <View style={styles.body}>
          {this.renderText()}
          {hocState.picturePath !== '' && (
            <FastImage source={{ uri: hocState.picturePath }} resizeMode="cover" style={styles.picture} />
          )}
        </View>
      </View>
    );
    // Without a target the row stays a plain `View`, so it neither reacts to a press nor is
    // announced as a button.
    if (!canOpen) return <View style={styles.row}>{content}</View>;
    return (
      <Touchable
        style={styles.row}
        pressedOpacity={post ? 1 : 0.8}
        // In browsers it holds a button, and some of them would give the press to the outer of two.
        role={post && Platform.OS === 'web' ? 'article' : 'button'}
        onPress={this.openDetails}
      >
        {content}
      </Touchable>
    );
  }

  render() {
    const { isCoach, messageData, userId, userState, hocLikeEntry } = this.props;
    // The captain may change every entry, other members just their own. For everybody else the
    // list of swipe actions holds `false` in place of an action.
    const canChange = isCoach || messageData.userId === userId;
    // The same heart that `Reactions` draws, handed to the swipeable row as an action. A workout
    // has no heart, so its list is empty.
    const heart = isPost(messageData) ? [hearts(messageData, userState.userId, hocLikeEntry)] : [];
    return (
      <SwipeableRow right={[canChange && this.swipeAction()]} inside={heart}>
        {this.renderRow()}
      </SwipeableRow>
    );
  }
}

/**
 * Screens use this wrapped form; the bare class would lack its `hoc` props.
 */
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
  excludedLabel: { color: accentText('#B40404') },
  body: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, marginTop: 10 },
  text: { flex: 1, fontSize: 12, lineHeight: 16 },
  post: { flex: 1, fontSize: 14, lineHeight: 20 },
  picture: { width: 70, height: 70, borderRadius: BORDER_RADIUS },
});
