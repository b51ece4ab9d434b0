import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { CompetitionPost } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { localized } from '../../core/translation';
import { openAddress } from '../../navigation/openAddress';
import type { ScreenNavigation } from '../../navigation/routes';
import { Text } from '../../ui/Text';
import { ChallengeButton } from './ChallengeButton';
import type { ChallengePageState } from './ChallengePage';

type Props = Pick<ChallengePageState, 'primaryTextColor'> & {
  post: CompetitionPost;
  /** The newest one, which stands among the sections */
  highlighted: boolean;
  competitionId: string;
  navigation: ScreenNavigation;
  textColor: string;
};

/** News of the challenge, maybe with something to do */
export function PostComponent({ post, highlighted, primaryTextColor, textColor, ...page }: Props) {
  const [height, setHeight] = useState(0);
  const buttonText = localized(post.buttonTextV2 ?? post.buttonText);
  const hasAction = post.buttonWorkout || post.quiz || post.survey || post.buttonTarget;
  return (
    <View
      style={[styles.post, !highlighted && styles.inList]}
      onLayout={({ nativeEvent }) => setHeight(0.56 * nativeEvent.layout.width)}
    >
      <Text role="heading" aria-level={2} style={[styles.headline, highlighted && styles.highlighted]}>
        {localized(post.headlineV2 ?? post.headline)}
      </Text>
      {post.image && <Image source={{ uri: post.image }} style={[styles.picture, { height }]} aria-hidden />}
      <Text style={styles.text}>{localized(post.descriptionV2 ?? post.description)}</Text>
      {hasAction && buttonText !== '' && (
        <ChallengeButton
          text={buttonText}
          primaryColor={primaryTextColor}
          textColor={textColor}
          onPress={() => act(post, page)}
        />
      )}
    </View>
  );
}

function act(post: CompetitionPost, { navigation, competitionId }: Pick<Props, 'navigation' | 'competitionId'>) {
  const { buttonWorkout, quiz, survey } = post;
  if (buttonWorkout) return navigation.navigate('StartBodyweightTrainingCompetition', { workout: buttonWorkout });
  if (quiz) {
    Logger.logEvent('quiz_view_opened', { competitionId, key: quiz.key });
    return navigation.navigate('QuizView', { quiz });
  }
  if (survey) {
    Logger.logEvent('survey_view_opened', { competitionId, key: survey.key });
    return navigation.navigate('SurveyView', { survey, competitionId });
  }
  const link = localized(post.buttonTargetV2 ?? post.buttonTarget);
  Logger.logEvent('post_link_opened', { competitionId, link });
  openAddress(navigation, link, post.externalLink);
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
const styles = StyleSheet.create({
  post: { gap: 10, paddingHorizontal: PADDING },
  inList: { paddingBottom: PADDING },
  headline: { fontFamily: FONT_TITLE, fontSize: 16, lineHeight: 22 },
  highlighted: { fontSize: 22, lineHeight: 30 },
  picture: { width: '100%', borderRadius: BORDER_RADIUS, resizeMode: 'cover' },
  text: { fontSize: 14, lineHeight: 20 },
});
