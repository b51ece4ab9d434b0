/*
 * Shows the questionnaire of a challenge as a form, with one field per question or, for lists, one
 * per open level. Answers live in `hocState`: fields and the choice lying over the form change
 * them through `hocSetUserAnswer`, and the questions are filtered anew on each render, so
 * follow-up questions come and go with the answers. The screen itself keeps just which choice is
 * open and whether it asks about leaving. Saving, skipping and loading are left to the wrapper;
 * the screen navigates afterwards.
 */
import { useEffect, useState } from 'react';
import { Keyboard, type KeyboardTypeOptions, StyleSheet, View } from 'react-native';
import type { AdditionalInfoAnswer, AdditionalInfoAnswers } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import { openAddress } from '../../navigation/openAddress';
import { accentText } from '../../ui/accentText';
import { EntryRow } from '../../ui/EntryRow';
import { FormField } from '../../ui/FormField';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { InfoSvg } from '../../ui/illustrations/InfoSvg';
import { LeaveQuestion } from '../../ui/LeaveQuestion';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { ScrollViewWithWaveTitle } from '../../ui/ScrollViewWithWaveTitle';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { TextButton } from '../../ui/TextButton';
import { TextLink } from '../../ui/TextLink';
import { ChallengeFailure } from '../ChallengeStates';
import { sortedEntries } from '../levels';
import { SectionSelection } from '../registration/RegistrationFields';
import { choicesOf, chooseInList, isAnswered, isAsked, levelsOf, type Question } from './userAnswers';
import { type AdditionalInfoPopupProps, withAdditionalInfoPopupHoc } from './withAdditionalInfoPopupHoc';

/** The choice that lies over the form */
type OpenChoice = { question: Question; depth: number };

function AdditionalInfoScreen(props: AdditionalInfoPopupProps) {
  const { hocState, navigation, userState, hocInitialize, hocResetErrorMessage } = props;
  const { loading, failure, additionalInfoObject, questions, userAnswers, editing, errorMessage } = hocState;
  const [openChoice, setOpenChoice] = useState<OpenChoice>();
  const [isLeaving, setLeaving] = useState(false);
  const { color } = userState;

  /** Only those who change their answers. At the first time members can skip, where that is allowed. */
  const leave = () => {
    if (!editing) return;
    if (hocState.changesMade) setLeaving(true);
    else navigation.goBack();
  };
  // Without a dependency list the handler is registered anew after each render, so `leave` sees
  // the current `editing` and `changesMade`. An old closure could drop changes without asking.
  useEffect(() =>
    onBackButton(navigation, () => {
      // The press counts as handled even where `leave` does nothing, so the back button is no way
      // round a first questionnaire.
      leave();
      return true;
    }),
  );

  // Unless the answers were sent, the form stays open. The tab is opened before the bonus, so that
  // the bonus comes on top of it; those who merely edit their answers don't get it again.
  const send = async () => {
    if (!(await props.hocOnClickSend())) return;
    navigation.navigate('CompetitionsTab');
    const bonus = additionalInfoObject?.bonus;
    if (bonus && !editing) navigation.navigate('ChallengeBonusPopup', { bonus });
  };
  // A failed skip is logged and the member still gets out of the form.
  const skip = async () => {
    await props.hocOnClickSkip().catch(Logger.logError);
    navigation.goBack();
  };

  // Comes before the check of `loading`, so a failure shows even if that flag is still set. The
  // hooks have to stay above these early returns, because React needs the same ones on each
  // render.
  if (failure) {
    return <ChallengeFailure color={color} failure={failure} reload={hocInitialize} goBack={navigation.goBack} />;
  }
  // Closing the error message leaves the screen where `closeOnPopupOk` is set; otherwise it only
  // clears the message.
  if (loading) {
    return (
      <View style={styles.screen}>
        <IllustratedPage
          title={translate('ADDITIONAL_INFORMATION')}
          illustration={InfoSvg}
          color={color.colorCode}
          text={translate('LOADING_THREE_DOTS')}
          isBusy
        />
        <MessagePopUp
          visible={errorMessage !== null}
          color={color}
          title={translate('ERROR')}
          text={localized(errorMessage ?? undefined)}
          close={hocState.closeOnPopupOk ? navigation.goBack : hocResetErrorMessage}
        />
      </View>
    );
  }
  // Saving is possible once each asked question has an answer or is optional. The open choice and
  // the question about leaving stand outside the scroll view, so they cover the form and don't
  // scroll with it.
  return (
    <View style={styles.screen}>
      <ScrollViewWithWaveTitle
        title={localized(additionalInfoObject?.title) || translate('GENERAL_INFORMATION')}
        subtitle={localized(additionalInfoObject?.description)}
        color={color}
        goBack={leave}
        hideBackIcon={!editing}
      >
        <View style={styles.form}>
          {questions
            .filter((question) => isAsked(question, userAnswers))
            .map((question) => (
              <QuestionField
                key={question.id}
                {...props}
                question={question}
                open={setOpenChoice}
                opened={openChoice}
              />
            ))}
          <View style={styles.buttons}>
            {!additionalInfoObject?.required && (
              <TextButton outlined text={translate('SKIP')} color={color} onPress={skip} />
            )}
            <TextButton
              text={translate('SAVE_SELECTION')}
              color={color}
              disabled={!props.hocAllAnswersGiven()}
              onPress={send}
            />
          </View>
        </View>
      </ScrollViewWithWaveTitle>
      {openChoice && <Choice {...props} {...openChoice} close={() => setOpenChoice(undefined)} />}
      {isLeaving && <LeaveQuestion color={color} leave={navigation.goBack} stay={() => setLeaving(false)} />}
    </View>
  );
}

export const AdditionalInfoPopup = withAdditionalInfoPopupHoc(AdditionalInfoScreen);

const KEYBOARDS: Partial<Record<Question['type'], KeyboardTypeOptions>> = { Tel: 'phone-pad', Mail: 'email-address' };

type FieldProps = AdditionalInfoPopupProps & {
  question: Question;
  open(choice: OpenChoice): void;
  opened: OpenChoice | undefined;
};

function QuestionField({ question, open, opened, ...props }: FieldProps) {
  const { hocState, userState, navigation, hocSetUserAnswer } = props;
  const { id, link } = question;
  const text = localized(question.question) + (question.optional ? ` ${translate('OPTIONAL')}` : '');
  const follow = (address: string) => openAddress(navigation, address);
  // Present for each question drawn here, since `isAsked` lets through only ids that are in the
  // answers.
  const answer = hocState.userAnswers[id];
  const isRefused = hocState.errorField === id;
  // An optional question has its checkmark even when empty, while a refused answer loses it
  // although there is text.
  const icon = isAnswered(question, hocState.userAnswers) && !isRefused ? 'checkmark' : 'alert';
  if (question.type === 'Select' || question.type === 'List') {
    // Both kinds become rows of the same shape, whose index is the depth that `open` passes on. A
    // `Select` has one row at depth 0; a `List` has one for each open level, and its link stands
    // at the first.
    const fields =
      question.type === 'List'
        ? levelsOf(question, answer).map(({ level, entry }) => ({
            headline: localized(level.question),
            value: localized(entry?.name),
          }))
        : [{ headline: text, value: textOf(question, answer) }];
    return fields.map((field, depth) => (
      <SectionSelection
        // biome-ignore lint/suspicious/noArrayIndexKey: a level is known by its depth.
        key={depth}
        {...field}
        icon={icon}
        isOpen={opened?.question === question && opened.depth === depth}
        open={() => open({ question, depth })}
        color={userState.color}
        link={depth === 0 ? link : undefined}
        openLink={follow}
      />
    ));
  }
  // Typed answers have no id. `isAnswered` looks at the text alone, so emptying a required field
  // blocks saving again.
  return (
    <EntryRow text={text}>
      {link && (
        <View style={styles.link}>
          <TextLink
            text={localized(link.text)}
            color={accentText(userState.color.colorCode)}
            onPress={() => follow(localized(link.url))}
          />
        </View>
      )}
      <FormField
        icon={icon}
        iconColor={userState.color.colorCode}
        aria-label={text}
        isRefused={isRefused}
        keyboardType={KEYBOARDS[question.type]}
        autoCapitalize={question.type === 'Mail' ? 'none' : undefined}
        value={answer.answerText}
        onChangeText={(answerText) => hocSetUserAnswer(id, { answerId: '', answerText })}
      />
    </EntryRow>
  );
}

/** Who answered in another language reads it in theirs. */
function textOf(question: Question, { answerId, answerText }: AdditionalInfoAnswer) {
  // The id is looked up first because the stored text is in the language of the time of answering.
  // That text remains the fallback where the choice is gone.
  const choice = choicesOf(question).find((one) => one.answerId === answerId);
  return localized(choice?.answer) || answerText;
}

type ChoiceProps = AdditionalInfoPopupProps & OpenChoice & { close(): void };

function Choice({ question, depth, close, hocState, hocSetUserAnswer }: ChoiceProps) {
  const answer: AdditionalInfoAnswers[string] | undefined = hocState.userAnswers[question.id];
  // Called without an answer it means cancelling: the choice closes and the earlier answer stays.
  const finish = (chosen?: AdditionalInfoAnswer) => {
    if (chosen) hocSetUserAnswer(question.id, chosen);
    Keyboard.dismiss();
    close();
  };
  if (question.type === 'List') {
    // `depth` comes from a row drawn from these same levels, and the answer doesn't change while
    // the choice lies over the form, so the level exists.
    const { level } = levelsOf(question, answer)[depth];
    // In a list of two levels, choosing `a` stores the id `a` with an empty text, so a required
    // question still counts as unanswered. Choosing `b` below it makes the id `a/b`, and the text
    // joins both names with a slash.
    return (
      <SelectorBottom
        visible
        items={sortedEntries(level)}
        onSelect={({ key }) => finish(chooseInList(question, answer, depth, key))}
        onCancel={() => finish()}
      />
    );
  }
  // The text is stored in the current language beside the id, from which `textOf` can translate it
  // later.
  return (
    <SelectorBottom
      visible
      items={choicesOf(question)}
      onSelect={(choice) => finish({ answerId: choice.answerId, answerText: localized(choice.answer) })}
      onCancel={() => finish()}
    />
  );
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1 },
  form: { gap: 1.5 * PADDING, padding: PADDING, paddingBottom: 4 * PADDING },
  buttons: { gap: 12, marginTop: PADDING },
  link: { alignItems: 'flex-end' },
});
