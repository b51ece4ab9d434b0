/*
 * Lets a member fill in a simple challenge and hands it to the competition service. At most one
 * choice is open at a time, named by `choosing`: choose opens it, renderChoices draws the matching
 * selector or date pop-up, and takeMoment stores or turns down the picked time. The button runs
 * problemOf first and goes on to create only if that finds nothing. After a success the screen is
 * left; after a failure the form is usable again with its entries kept.
 */
import { Keyboard } from 'react-native';
import { DateFormat } from '../../core/DateFormat';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { currentLocale, type TranslationKey, translate, translateStored } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { DateTimePopUp } from '../../ui/DateTimePopUp';
import { describeFailure } from '../../ui/describeFailure';
import { ChoiceField, EntryRow } from '../../ui/EntryRow';
import { FormField, type FormFieldProps } from '../../ui/FormField';
import { KeptForm } from '../../ui/LeaveQuestion';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { METRICS, type OwnCompetitionForm, problemOf, teamSize } from './ownCompetition';

const MINUTE_MS = 60_000;

/**
 * These are also the names of the state fields, so one value serves to read a date, to write it
 * and to find its texts in MOMENTS.
 */
type Moment = 'startDate' | 'endDate';
type Props = ScreenProps<'CreateOwnCompetition'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getCurrentUser'>;
};
type State = OwnCompetitionForm & {
  /** The choice that is open */
  choosing?: 'metric' | Moment;
  /**
   * Stays true after a success, since the screen is then left; only a failure resets it.
   */
  loading: boolean;
  /**
   * isFailure marks a failed save and makes the pop-up not cancelable. Problems with the entries
   * leave it unset.
   */
  message?: { title: string; text: string; isFailure?: boolean };
};

/**
 * `unset` stands in the field until a time is chosen, and `inPast` is told when takeMoment turns a
 * time down.
 */
const MOMENTS: Record<Moment, { label: TranslationKey; unset: TranslationKey; inPast: TranslationKey }> = {
  startDate: {
    label: 'CREATE_OWN_COMPETITION_START_LABEL',
    unset: 'CREATE_OWN_COMPETITION_START_DEFAULT_TEXT',
    inPast: 'ERROR_GOAL_START_DATE_PAST_DESC',
  },
  endDate: {
    label: 'CREATE_OWN_COMPETITION_END_LABEL',
    unset: 'CREATE_OWN_COMPETITION_END_DEFAULT_TEXT',
    inPast: 'ERROR_GOAL_END_DATE_PAST_DESC',
  },
};

/** Members make a simple challenge for their friends. */
class CreateOwnCompetitionScreen extends PromiseComponent<Props, State> {
  state: State = { name: '', maxMembers: '', metric: 'points', description: '', loading: false };
  /**
   * Read once when the screen is created, so a later change of colour doesn't reach a screen that
   * is already open.
   */
  color = this.props.userState.getColor();
  /** The minute in which the choice was opened */
  private choosingSince = 0;

  componentDidMount() {
    Logger.logEvent('create_own_competition_loaded');
  }

  /**
   * Checks the entries before anything is sent, and tells only the first problem.
   */
  buttonHandler = async () => {
    const problem = problemOf(this.state);
    if (problem) {
      const [title, text] = problem;
      return this.promisedSetState({ message: { title: translate(title), text: translate(text) } });
    }
    await this.promisedSetState({ loading: true });
    try {
      // `loading` is still true when goBack runs after this. That keeps hasContent false, so the
      // entries of a challenge just made don't count as unsaved.
      await this.create();
      // Whoever has left already doesn't leave the next screen too.
      if (!this.isClosed) this.props.navigation.goBack();
    } catch (error) {
      Logger.logError(error);
      // One update for both, so that the loading indicator is gone when the message appears.
      await this.promisedSetState({ loading: false, message: { ...describeFailure(error), isFailure: true } });
    }
  };

  /**
   * The fallbacks to 0 aren't reached from buttonHandler, as problemOf has already turned down a
   * missing team size, start or end. Errors pass through to buttonHandler.
   */
  async create() {
    const { userState, screenProps } = this.props;
    const { name, maxMembers, description, metric, startDate = 0, endDate = 0 } = this.state;
    await screenProps.store
      .getCompetitionServiceInstance()
      .addCompetition(
        name,
        teamSize(maxMembers) ?? 0,
        description,
        metric,
        startDate,
        endDate,
        userState.getCurrentUser().Id,
      );
  }

  /**
   * Compares with the minute in which the pop-up was opened, not with the present. If it was
   * opened at 10:05:40, a pick of 10:05 is still taken at 10:07, while 10:04 is told as past. The
   * choice closes either way. Whether the end follows the start is left to problemOf, which runs
   * when the button is pressed.
   */
  takeMoment = (moment: Moment, time: number) => {
    if (time >= this.choosingSince) {
      return this.promisedSetState({ [moment]: time, choosing: undefined } as Pick<State, Moment | 'choosing'>);
    }
    const message = { title: translate('ERROR_GOAL_DATE_TITLE'), text: translate(MOMENTS[moment].inPast) };
    return this.promisedSetState({ choosing: undefined, message });
  };

  /**
   * The metric is left out, because it has a value before the member touches anything.
   */
  private isBegun() {
    const { name, maxMembers, description, startDate, endDate } = this.state;
    return [name, maxMembers, description, startDate, endDate].some(Boolean);
  }

  closeMessage = () => this.promisedSetState({ message: undefined });
  closeChoice = () => this.promisedSetState({ choosing: undefined });

  render() {
    const { loading, message } = this.state;
    return (
      <SectionsScreen
        title={translate('CREATE_OWN_COMPETITION_TITLE')}
        color={this.color}
        goBack={this.props.navigation.goBack}
        footer={
          <ButtonBottom
            text={translate('CREATE_OWN_COMPETITION_SAVE_BUTTON')}
            color1={this.color.colorCode}
            color2={this.color.colorCode2}
            buttonPressed={this.buttonHandler}
          />
        }
        over={
          <>
            {this.renderChoices()}
            <Loading visible={loading} />
            <KeptForm color={this.color} hasContent={!loading && this.isBegun()} />
            <MessagePopUp
              visible={message !== undefined}
              color={this.color}
              title={message?.title}
              text={message?.text}
              close={this.closeMessage}
              cancelable={!message?.isFailure}
            />
          </>
        }
      >
        {this.renderForm()}
        <Section text={translate('CREATE_OWN_COMPETITION_POLICIES')} />
      </SectionsScreen>
    );
  }

  private renderForm() {
    const { name, maxMembers, description, metric, choosing } = this.state;
    const metricLabel = translate('CREATE_OWN_COMPETITION_METRIC_LABEL');
    return (
      <Section>
        {this.renderField('CREATE_OWN_COMPETITION_NAME_LABEL', {
          icon: 'trophy',
          value: name,
          maxLength: 200,
          onChangeText: (text) => this.promisedSetState({ name: text }),
        })}
        {this.renderField('CREATE_OWN_COMPETITION_MAXMEMBERS_LABEL', {
          icon: 'people',
          value: maxMembers,
          keyboardType: 'number-pad',
          // Stays text in the state. problemOf and create both read it through teamSize, so "12
          // people" means 12 to both.
          onChangeText: (text) => this.promisedSetState({ maxMembers: text }),
        })}
        <EntryRow text={metricLabel}>
          <ChoiceField
            label={metricLabel}
            value={translateStored(METRICS.find(({ value }) => value === metric)?.I18nKey ?? 'POINTS')}
            icon="stats-chart"
            iconColor={this.color.colorCode}
            isOpen={choosing === 'metric'}
            onPress={() => this.choose('metric')}
          />
        </EntryRow>
        {this.renderField('CREATE_OWN_COMPETITION_DESCRIPTION_LABEL', {
          icon: 'create',
          value: description,
          maxLength: 5000,
          height: 120,
          onChangeText: (text) => this.promisedSetState({ description: text }),
        })}
        {this.renderMoment('startDate')}
        {this.renderMoment('endDate')}
      </Section>
    );
  }

  private renderField(label: TranslationKey, field: Omit<FormFieldProps, 'iconColor'>) {
    const text = translate(label);
    return (
      <EntryRow text={text}>
        <FormField aria-label={text} iconColor={this.color.colorCode} {...field} />
      </EntryRow>
    );
  }

  /**
   * A time that is undefined or 0 is shown as not chosen, in line with problemOf, which counts
   * both as missing.
   */
  private renderMoment(moment: Moment) {
    const time = this.state[moment];
    const label = translate(MOMENTS[moment].label);
    return (
      <EntryRow text={label}>
        <ChoiceField
          label={label}
          value={time ? DateFormat.formatDateTimeForDisplay(time, currentLocale()) : translate(MOMENTS[moment].unset)}
          icon="calendar"
          iconColor={this.color.colorCode}
          isOpen={this.state.choosing === moment}
          onPress={() => this.choose(moment)}
        />
      </EntryRow>
    );
  }

  /**
   * choosingSince isn't part of the state and causes no render itself, so it must be set before
   * the update that draws the pop-up. Rounding down to the minute turns 125,000 ms into 120,000.
   */
  choose = (choosing: State['choosing']) => {
    Keyboard.dismiss();
    // The earliest choice: the suggested moment must not be past by the time the member agrees to it.
    this.choosingSince = Math.floor(Date.now() / MINUTE_MS) * MINUTE_MS;
    return this.promisedSetState({ choosing });
  };

  private renderChoices() {
    const { choosing, startDate } = this.state;
    if (!choosing) return null;
    if (choosing === 'metric') {
      return (
        <SelectorBottom
          visible
          infoText={translate('CREATE_OWN_COMPETITION_METRIC_QUESTION')}
          items={METRICS}
          onSelect={({ value }) => this.promisedSetState({ metric: value, choosing: undefined })}
          onCancel={this.closeChoice}
        />
      );
    }
    // Once a start is chosen, the end is offered from one minute after it. With a start at 600,000
    // ms and choosingSince at 120,000, the earliest end is 660,000. Without a start, or when
    // choosing the start itself, the 0 leaves the decision to choosingSince.
    const afterStart = choosing === 'endDate' && startDate ? startDate + MINUTE_MS : 0;
    const earliest = Math.max(afterStart, this.choosingSince);
    // A moment stored earlier may lie before the minimum by now, so the pop-up opens at the later
    // of the two.
    return (
      <DateTimePopUp
        visible
        colors={this.color}
        header={translate(MOMENTS[choosing].label)}
        value={Math.max(this.state[choosing] ?? 0, earliest)}
        minimum={earliest}
        onConfirm={(time) => this.takeMoment(choosing, time)}
        onCancel={this.closeChoice}
      />
    );
  }
}

/**
 * Hands on the functions rather than their results, so create asks for the current user at the
 * moment of saving.
 */
export const CreateOwnCompetition = withUseUser(CreateOwnCompetitionScreen, ({ getColor, getCurrentUser }) => ({
  getColor,
  getCurrentUser,
}));
