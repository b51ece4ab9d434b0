/*
 * Draws the form that quizzes and surveys share: optional title, description and link, then each
 * question with its answers, and a button to finish. It keeps no state of its own. A tapped answer
 * goes to hocAnswerQuestion, comes back through hocState.answers and is then shown as the active
 * one. The button hands over to hocCheckResults once the required questions are answered. The
 * wording and the status of each answer come from the caller, which is where quiz and survey
 * differ.
 */
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { I18nText } from '../../../common/records';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { openAddress } from '../../navigation/openAddress';
import type { ScreenNavigation } from '../../navigation/routes';
import { accentText } from '../../ui/accentText';
import { Button } from '../../ui/Button';
import { ChooseButtonQuiz, type ChooseButtonQuizProps } from '../../ui/ChooseButtonQuiz';
import { Text } from '../../ui/Text';
import { TextLink } from '../../ui/TextLink';
import { TitledPage } from '../../ui/TitledPage';
import { questionsOf } from './answers';
import { definitionOf, type QuestionsProps } from './withQuestionsHoc';

/**
 * Covers the answers of both kinds. This page doesn't read the correct flag itself; it passes the
 * whole answer to statusOf, and the caller decides what to reveal.
 */
type Answer = { answer?: I18nText; correct?: boolean; answerImage?: string };
/**
 * An optional question gets a translated suffix after its text and doesn't hold back the finish
 * button.
 */
type Question = { question: I18nText; optional?: boolean; answers: Answer[] };

type Props = QuestionsProps & {
  title: string;
  finish: string;
  /**
   * Called for every answer on each render, whether or not it was chosen, so it should stay cheap
   * and free of side effects.
   */
  statusOf(answer: Answer): ChooseButtonQuizProps['status'];
};

/** Asks everything that there is to answer. */
export function QuestionsPage({ title, finish, statusOf, ...props }: Props) {
  const { hocState, hocAnswerQuestion, hocAnsweredAllQuestions, hocCheckResults, navigation, userState } = props;
  const definition = definitionOf(props.route.params);
  // Each entry carries the index the question has in the definition, not its position on the page.
  // If the list has a hole at 1, the page shows indexes 0 and 2, and the chosen answers are stored
  // under 0 and 2. Renumbering them here would make the result count the wrong questions.
  const questions = questionsOf<Question>(definition);
  // Also false while a result is being checked, which blocks another press. In that case the
  // button keeps its colour and shows a spinner; the grey look is kept for missing answers.
  const isReady = hocAnsweredAllQuestions() && !hocState.checkingResult;
  // A question without a choice passes -1 as its active answer, because 0 would mark the first
  // answer as chosen.
  return (
    <TitledPage
      title={localized(definition.topTitle) || title}
      color={userState.color}
      showBackIcon
      backAction={navigation.goBack}
    >
      <ScrollView contentContainerStyle={styles.page}>
        {definition.title && (
          <Text role="heading" aria-level={1} style={styles.title}>
            {localized(definition.title)}
          </Text>
        )}
        {definition.description && <Text style={styles.text}>{localized(definition.description)}</Text>}
        <AddressLink
          link={definition.link}
          externalLink={definition.externalLink}
          color={userState.color.colorCode}
          navigation={navigation}
        />
        {questions.map(({ index, question }) => (
          <View key={index} role="radiogroup" aria-label={localized(question.question)} style={styles.question}>
            <Text style={styles.questionText}>
              {localized(question.question) + (question.optional ? ` ${translate('OPTIONAL')}` : '')}
            </Text>
            <View style={styles.answers}>
              {question.answers.map((answer, answerIndex) => (
                <ChooseButtonQuiz
                  // biome-ignore lint/suspicious/noArrayIndexKey: answers are known by their place.
                  key={answerIndex}
                  questionIndex={index}
                  answerIndex={answerIndex}
                  activeAnswerIndex={hocState.answers[index] ?? -1}
                  colorCode={userState.color.colorCode}
                  status={statusOf(answer)}
                  text={localized(answer.answer)}
                  imageUrl={answer.answerImage}
                  buttonPressed={hocAnswerQuestion}
                />
              ))}
            </View>
          </View>
        ))}
        <Button
          color={userState.color}
          style={[styles.finish, !isReady && !hocState.checkingResult && styles.disabled]}
          disabled={!isReady}
          aria-busy={hocState.checkingResult}
          onPress={hocCheckResults}
        >
          {hocState.checkingResult ? (
            <ActivityIndicator color="#ffffff" />
          ) : (
            <Text style={[styles.finishText, !isReady && styles.disabledText]}>{finish}</Text>
          )}
        </Button>
      </ScrollView>
    </TitledPage>
  );
}

type LinkProps = { link?: I18nText; externalLink?: boolean; color: string; navigation: ScreenNavigation };

/** Shows where it leads. */
export function AddressLink({ link, externalLink, color, navigation }: LinkProps) {
  // The address is itself a localized text, so it can differ by language. Without one nothing is
  // drawn, which lets callers pass an optional link without checking it first.
  const href = localized(link);
  if (!href) return null;
  // The address serves both as the visible text and as the target. externalLink is handed on to
  // openAddress together with the navigation.
  return <TextLink text={href} color={accentText(color)} onPress={() => openAddress(navigation, href, externalLink)} />;
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
/**
 * The page has three times the usual padding at the bottom, which leaves room below the finish
 * button when scrolled to the end.
 */
const styles = StyleSheet.create({
  page: { gap: PADDING, padding: PADDING, paddingBottom: 3 * PADDING },
  title: { fontFamily: FONT_TITLE, fontSize: 24, lineHeight: 32 },
  text: { fontSize: 14, lineHeight: 21 },
  question: { gap: 8, marginTop: 8 },
  questionText: { fontFamily: FONT_TITLE, fontSize: 16, lineHeight: 23 },
  answers: {
    gap: 1,
    overflow: 'hidden',
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.backgroundG2,
    boxShadow: '0 2px 8px rgba(0,0,0,0.08)',
  },
  finish: {
    minHeight: 52,
    marginTop: PADDING,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BORDER_RADIUS,
  },
  finishText: { color: '#ffffff', fontFamily: FONT_TITLE, fontSize: 15 },
  disabled: { backgroundColor: colors.backgroundG3 },
  disabledText: { color: colors.fontColorOpac },
});
