/*
 * Shows the form with which a company or a club asks for a challenge, and writes the filled-in
 * request to the database. The navigation parameter `source` picks an entry of REQUEST_FORMS,
 * which supplies the picture, labels and choices. What is typed or chosen stays in the state until
 * the button is pressed. Then problemOf checks the entries, send writes the record, and a message
 * tells the outcome. Closing that message leaves the screen after a success, and returns to the
 * kept entries after a problem or a failure.
 */
import { Keyboard, StyleSheet } from 'react-native';
import type { CooperationRequest } from '../../../common/records';
import { FirebaseDatabaseService } from '../../backend/FirebaseDatabaseService';
import { env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { MAX_TEXTINPUTLENGTH_MESSAGES } from '../../core/limits';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import { loadCatalogue } from '../../i18n';
import type { ScreenProps } from '../../navigation/routes';
import { withUseUser } from '../../state/UserContext';
import { accentText } from '../../ui/accentText';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { describeFailure } from '../../ui/describeFailure';
import { ChoiceField, EntryRow } from '../../ui/EntryRow';
import { FormField, type FormFieldProps } from '../../ui/FormField';
import type { IoniconName } from '../../ui/Ionicon';
import { KeptForm } from '../../ui/LeaveQuestion';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { Text } from '../../ui/Text';
import { TextLink } from '../../ui/TextLink';
import { TitledPage } from '../../ui/TitledPage';
import { problemOf, REQUEST_FORMS } from './cooperationRequest';
import { WidePicture } from './WidePicture';

type Props = ScreenProps<'CompetitionRequestForm'> & { userState: { color: ColorPair } };
type TypedField = 'userName' | 'emailAddress' | 'phoneNumber' | 'oranizationName' | 'cooperationIdea';
/**
 * Both hold a translation key rather than the shown text, so the form can show the choice in the
 * member's language while send stores it in English.
 */
type ChosenField = 'numberOfMembers' | 'positionOfMember';
type State = Record<TypedField, string> &
  Record<ChosenField, TranslationKey> & {
    /** The choice that is open */
    choosing?: ChosenField;
    /**
     * While this is set, render replaces the whole form, pop-ups included, with the loading page.
     */
    loading: boolean;
    message?: { title: string; text: string };
    /**
     * Set from a successful write until the message is closed, so that closeMessage knows whether
     * to leave the screen.
     */
    isSent: boolean;
  };

/** Companies, clubs, universities and schools ask us for a challenge. */
class CompetitionRequestFormScreen extends PromiseComponent<Props, State> {
  /**
   * The order of these initializers matters: the form is looked up by the source, and the state
   * takes its first choices from the form.
   */
  source = this.getNavigationParams().source;
  form = REQUEST_FORMS[this.source];
  /**
   * The two choices begin with the first item of their lists, so they have a value from the start
   * and problemOf needn't check them.
   */
  state: State = {
    userName: '',
    emailAddress: '',
    phoneNumber: '',
    oranizationName: '',
    cooperationIdea: '',
    numberOfMembers: this.form.memberChoices[0],
    positionOfMember: this.form.positionChoices[0],
    loading: false,
    isSent: false,
  };

  /**
   * Tells only the first problem and sends nothing while there is one. Errors from send end in the
   * same pop-up as the success message.
   */
  buttonHandler = async () => {
    const problem = problemOf(this.state);
    if (problem) return this.tell(...problem);
    await this.promisedSetState({ loading: true });
    try {
      await this.send();
      // Must be set before the form comes back: closeMessage reads it, and it makes hasContent
      // false, so that the sent entries no longer count as unsaved.
      await this.promisedSetState({ isSent: true });
      await this.tell('SAVE_FORM_SUCCESS_TITLE', 'SAVE_FORM_SUCCESS_MSG');
    } catch (error) {
      Logger.logError(error);
      await this.promisedSetState({ message: describeFailure(error) });
    }
    // Reached after success and failure alike, as the catch doesn't rethrow. The loading page has
    // no pop-up, so the message set above appears only now.
    await this.promisedSetState({ loading: false });
  };

  tell = (title: TranslationKey, text: TranslationKey) =>
    this.promisedSetState({ message: { title: translate(title), text: translate(text) } });

  /**
   * Doesn't catch errors, so that buttonHandler can tell the member and leave isSent false.
   */
  async send() {
    const { userName, emailAddress, phoneNumber, oranizationName, cooperationIdea } = this.state;
    const { numberOfMembers, positionOfMember } = this.state;
    const database = new FirebaseDatabaseService();
    // The key is needed before the write, because the record carries it as requestID and the path
    // ends with it.
    const requestID = database.generateKey('/cooperationRequests');
    // Whoever reads it doesn't speak all languages of the app.
    const english = await loadCatalogue('en');
    // The chosen keys are looked up in the English catalogue: SELECTOR_MEMBERS_1 in the state is
    // sent as the text of english['SELECTOR_MEMBERS_1']. The typed entries go out unchanged.
    const request: CooperationRequest = {
      requestID,
      source: this.source,
      userName,
      emailAddress,
      phoneNumber,
      oranizationName,
      numberOfMembers: english[numberOfMembers],
      positionOfMember: english[positionOfMember],
      cooperationIdea,
    };
    await database.setSingleField(`/cooperationRequests/${requestID}`, request);
  }

  /**
   * The two choices don't count, since they have a value before the member touches anything. One
   * typed character in a text field is enough.
   */
  private isBegun() {
    const { userName, emailAddress, phoneNumber, oranizationName, cooperationIdea } = this.state;
    return [userName, emailAddress, phoneNumber, oranizationName, cooperationIdea].some(Boolean);
  }

  /**
   * Going back comes before the reset: with isSent cleared first, the entries still in the state
   * would count as unsaved content again.
   */
  closeMessage = async () => {
    if (this.state.isSent) this.props.navigation.goBack();
    await this.promisedSetState({ message: undefined, isSent: false });
  };

  openPrivacyPolicy = () => this.props.navigation.navigate('WebView', { href: env.links.privacy_policy });

  render() {
    const { navigation, userState } = this.props;
    const { loading, message } = this.state;
    const { color } = userState;
    const title = translate(this.form.title);
    if (loading) {
      return (
        <TitledPage title={title} color={color} showBackIcon navigation={navigation}>
          <Loading visible loadingText="Processing Request" />
        </TitledPage>
      );
    }
    return (
      <SectionsScreen
        title={title}
        color={color}
        goBack={navigation.goBack}
        footer={
          <ButtonBottom
            text={translate('SEND_REQUEST_FORM_BUTTON')}
            color1={color.colorCode}
            color2={color.colorCode2}
            buttonPressed={this.buttonHandler}
          />
        }
        over={
          <>
            {this.renderSelector()}
            <MessagePopUp
              visible={message !== undefined}
              color={color}
              title={message?.title}
              text={message?.text}
              close={this.closeMessage}
              cancelable
            />
            <KeptForm color={color} hasContent={!this.state.isSent && this.isBegun()} />
          </>
        }
      >
        <Section>
          <WidePicture source={this.form.picture} />
          <Section title={translate(this.form.infoTitle)}>
            <Text style={styles.text}>{translate(this.form.info)}</Text>
          </Section>
        </Section>
        {this.renderForm()}
        <Section text={translate('DATA_PROTECTION_DECLARATION_INFO')}>
          <TextLink
            text={translate('DATA_PROTECTION_DECLARATION')}
            color={accentText('#2252da')}
            onPress={this.openPrivacyPolicy}
          />
        </Section>
      </SectionsScreen>
    );
  }

  private renderForm = () => (
    <Section title={translate('REQUEST_FORM_HEADER')}>
      {this.renderField('userName', 'REQUEST_FORM_NAME_LABEL', {
        icon: 'person',
        placeholder: 'Alex Winter',
        autoComplete: 'name',
      })}
      {this.renderField('emailAddress', 'REQUEST_FORM_EMAIL_LABEL', {
        icon: 'mail',
        placeholder: 'alex@example.com',
        keyboardType: 'email-address',
        autoCapitalize: 'none',
        autoComplete: 'email',
      })}
      {this.renderField('phoneNumber', 'REQUEST_FORM_PHONE_NUMBER_LABEL', {
        icon: 'call',
        placeholder: '+49 170 0000000',
        keyboardType: 'phone-pad',
        autoComplete: 'tel',
      })}
      {this.renderField('oranizationName', this.form.name, { icon: 'business', placeholder: 'Winter & Co.' })}
      {this.renderChoice('numberOfMembers', this.form.members, 'people')}
      {this.renderChoice('positionOfMember', this.form.position, 'briefcase')}
      {this.renderField('cooperationIdea', 'COOPERATION_IDEA_LABEL', { icon: 'bulb', height: 120 })}
    </Section>
  );

  /**
   * Only cooperationIdea isn't marked as required, which matches problemOf: it checks the other
   * four text entries. A change to one needs the same change in the other. `field` is spread last,
   * so its properties win over the ones set here.
   */
  private renderField(name: TypedField, label: TranslationKey, field: Omit<FormFieldProps, 'iconColor'>) {
    const text = translate(label);
    return (
      <EntryRow text={text} isRequired={name !== 'cooperationIdea'}>
        <FormField
          aria-label={text}
          iconColor={this.props.userState.color.colorCode}
          value={this.state[name]}
          maxLength={MAX_TEXTINPUTLENGTH_MESSAGES}
          onChangeText={(typed) => this.promisedSetState({ [name]: typed } as Pick<State, TypedField>)}
          {...field}
        />
      </EntryRow>
    );
  }

  private renderChoice(name: ChosenField, label: TranslationKey, icon: IoniconName) {
    const text = translate(label);
    return (
      <EntryRow text={text}>
        <ChoiceField
          label={text}
          value={translate(this.state[name])}
          icon={icon}
          iconColor={this.props.userState.color.colorCode}
          isOpen={this.state.choosing === name}
          onPress={() => {
            // A text field may still have the focus, so its keyboard is put away before the
            // selector opens.
            Keyboard.dismiss();
            return this.promisedSetState({ choosing: name });
          }}
        />
      </EntryRow>
    );
  }

  closeChoice = () => this.promisedSetState({ choosing: undefined });

  /**
   * Both choices share this selector, and `choosing` decides on its text and items. For
   * numberOfMembers the source ORGANIZATION offers all ten items of MEMBERS, ASSOCIATION the first
   * seven.
   */
  private renderSelector() {
    const { choosing } = this.state;
    if (!choosing) return null;
    const { membersInfo, memberChoices, positionChoices } = this.form;
    const [info, items]: [TranslationKey, readonly TranslationKey[]] =
      choosing === 'numberOfMembers'
        ? [membersInfo, memberChoices]
        : ['SELECTOR_MEMBER_POSITION_INFO', positionChoices];
    return (
      <SelectorBottom
        visible
        infoText={translate(info)}
        items={items}
        onSelect={(chosen) => {
          // `choosing` is also the name of the state field, so the picked key lands in
          // numberOfMembers or positionOfMember.
          this.promisedSetState({ [choosing]: chosen } as Pick<State, ChosenField>);
          return this.closeChoice();
        }}
        onCancel={this.closeChoice}
      />
    );
  }
}

export const CompetitionRequestForm = withUseUser(CompetitionRequestFormScreen, (user) => ({ color: user.getColor() }));

const styles = StyleSheet.create({ text: { fontSize: 14, lineHeight: 21 } });
