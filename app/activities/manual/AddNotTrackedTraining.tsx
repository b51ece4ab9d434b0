/*
 * Draws the form for a training entered by hand and passes presses and typed text on to the
 * wrapping component, which owns the state and hands it back as `hocState`. On each render
 * `askedFields` decides from the chosen sport and the tile's `addPicture` which inputs appear, so
 * another sport gives another form. The pickers, the sport selector, the message and the loading
 * sign are handed to `SectionsScreen` apart from the rows and open by values in `hocState`. The
 * class itself keeps only the navigation parameters and the function that releases the back
 * button.
 */
import type { ManualEntryText, SportsListEntry } from '../../../common/records';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, type TranslationKey, translate, translateStored } from '../../core/translation';
import { validateNumberInput } from '../../core/utilities';
import { onBackButton } from '../../navigation/onBackButton';
import { STEPS } from '../../state/model/manualEntry';
import type { AwesomeIconName } from '../../ui/AwesomeIcon';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { ChoiceField, EntryRow } from '../../ui/EntryRow';
import { FormField } from '../../ui/FormField';
import type { IoniconName } from '../../ui/Ionicon';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { PicturePickers } from '../../ui/pictures/PicturePickers';
import { ProofPicture } from '../../ui/pictures/ProofPicture';
import { RecentMomentField } from '../../ui/RecentMomentField';
import { SectionsScreen } from '../../ui/SectionsScreen';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { askedFields, unitLabel } from './manualEntry';
import { shows } from './pictureContent';
import { type AddNotTrackedTrainingProps, withAddNotTrackedTrainingHoc } from './withAddNotTrackedTrainingHoc';

export { STEPS };

/**
 * These limit how many characters can be typed, not how large the value may be; the ranges are
 * checked in `problemOf`.
 */
const { MAX_TEXTINPUTLENGTH_ALTITUDE, MAX_TEXTINPUTLENGTH_DISTANCE } = SharedConstants;
const { MAX_TEXTINPUTLENGTH_STEPS, MAX_TEXTINPUTLENGTH_TIME_MIN } = SharedConstants;

/** Members enter what they did without the app. */
class AddNotTrackedTrainingScreen extends PromiseComponent<AddNotTrackedTrainingProps> {
  /**
   * Must stay above `isOnlySteps`: class fields are initialised from top to bottom, and that one
   * reads `this.params`.
   */
  private readonly params = this.getNavigationParams();
  private readonly isOnlySteps = this.params.steps === STEPS.ONLY;
  private releaseBackButton?: () => void;

  componentDidMount() {
    // The handler is an arrow function in a field, so it keeps its `this` when handed over. The
    // function that comes back is kept to undo the registration on unmount.
    this.releaseBackButton = onBackButton(this.props.navigation, this.onBackButtonPressAndroid);
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
  }

  /**
   * True says that the press was used up here: an open picture picker closes and the form stays.
   * With false the press is left to others. The props are read at the time of the press, so the
   * current `picking` counts.
   */
  onBackButtonPressAndroid = () => {
    if (!this.props.hocState.picking) return false;
    this.props.hocSetPicking(undefined);
    return true;
  };

  /** Takes a picture from the camera or the gallery, unless it doesn't show what it must. They tell when this fails. */
  getPicturePath = async (address: string) => {
    const { hocSetLoading, hocSetPicturePath, hocShowPopUpAndSetMsg } = this.props;
    const { validatePicture } = this.params;
    // Without `validatePicture` the address goes straight into the state, and `shows` isn't
    // called.
    if (validatePicture) {
      await hocSetLoading(true);
      try {
        if (!(await shows(address, validatePicture))) {
          // The address isn't stored here, so a picture taken earlier stays in the form. The
          // `await` makes `finally` wait until the message has been set.
          return await hocShowPopUpAndSetMsg(translate('ERROR_PICTURE_NOT_VALID', { pictureContent: validatePicture }));
        }
      } finally {
        // Runs after a match, after a mismatch and when `shows` throws, so the loading sign can't
        // stay up. An error still goes on to the caller.
        await hocSetLoading(false);
      }
    }
    return hocSetPicturePath(address);
  };

  /** The tile's own text, or the usual one */
  private text(place: ManualEntryText, usual: TranslationKey, values?: Record<string, string>) {
    // With `||` an empty text falls back to the usual one too, not only a missing one.
    return localized(this.params.customTexts?.[place]) || translate(usual, values);
  }

  render() {
    const { navigation, userState, hocState } = this.props;
    const color = userState.getColor();
    // For `STEPS` without an `addPicture` only the count is left. A run without challenge points
    // asks for distance, altitude, duration and picture.
    const asked = askedFields(hocState, this.params.addPicture);
    const unit = unitLabel(userState.getCurrentUser());
    return (
      <SectionsScreen
        title={this.text('title', this.isOnlySteps ? 'YOUR_STEPS' : 'YOUR_TRAINING')}
        color={color}
        goBack={navigation.goBack}
        footer={
          <ButtonBottom
            text={translate('TO_SAVE')}
            color1={color.colorCode}
            color2={color.colorCode2}
            showLoadingIndicatorAfterPressing
            buttonPressed={this.props.hocSaveDoneWorkout}
          />
        }
        over={this.renderOver()}
      >
        {this.renderSport()}
        {this.renderDate(asked.count)}
        {asked.distance &&
          this.renderNumber({
            text: this.text('distanceDescription', 'DISTANCE_INFO', { unit }),
            placeholder: unit,
            awesomeIcon: 'road',
            value: hocState.distance,
            maxLength: MAX_TEXTINPUTLENGTH_DISTANCE,
            // The state keeps the text, not a number; `measure` parses it later. So the field
            // shows what was typed, even while it is no complete number.
            onChange: (typed) => this.props.hocSetDistance(validateNumberInput(typed)),
          })}
        {asked.altitude &&
          this.renderNumber({
            text: translate('ALTITUDE_INFO'),
            placeholder: translate('ALTITUDE_METERS'),
            icon: 'trending-up',
            value: hocState.altitude,
            maxLength: MAX_TEXTINPUTLENGTH_ALTITUDE,
            onChange: (typed) => this.props.hocSetAltitude(validateNumberInput(typed)),
          })}
        {asked.count &&
          this.renderNumber({
            text: translate('DISTANCE_INFO_STEPS'),
            placeholder: translate('STEPS'),
            icon: 'paw',
            value: hocState.count,
            maxLength: MAX_TEXTINPUTLENGTH_STEPS,
            // Steps are whole, but the shared keyboard offers a decimal separator. Everything
            // except digits is dropped, so "8.000" becomes "8000".
            onChange: (typed) => this.props.hocSetCount(typed.replace(/\D/g, '')),
          })}
        {asked.duration &&
          this.renderNumber({
            text: this.text('durationDescription', 'DURATION_TRAINING'),
            placeholder: translate('DURATION'),
            icon: 'time',
            value: hocState.duration,
            maxLength: MAX_TEXTINPUTLENGTH_TIME_MIN,
            onChange: (typed) => this.props.hocSetDuration(validateNumberInput(typed)),
          })}
        {asked.picture && (
          <EntryRow text={this.text('imageDescription', 'PICTURE_OF_TRAINING_RESULT')}>
            <ProofPicture
              address={hocState.picturePath}
              color={color}
              onPress={() => this.props.hocSetPicking('source')}
            />
          </EntryRow>
        )}
      </SectionsScreen>
    );
  }

  /**
   * With `hocSportsList` the chosen option is shown as it is; without it the option is a
   * translation key and goes through `translateStored`.
   */
  private renderSport() {
    const { userState, hocState, hocSportsList, hocSetChooseWorkoutVisible } = this.props;
    const text = this.text('categoryDescription', this.isOnlySteps ? 'ADD_STEPS' : 'SELECT_TRAININGS_CATEGORY');
    // A list with one sport leaves nothing to choose, and neither does a tile for steps only.
    // `isOpen` is then undefined, which differs from the false of a selector that is merely
    // closed.
    const hasChoice = hocSportsList ? hocSportsList.length > 1 : !this.isOnlySteps;
    return (
      <EntryRow text={text}>
        <ChoiceField
          label={text}
          value={hocSportsList ? hocState.activeDropDownOption : translateStored(hocState.activeDropDownOption)}
          icon="fitness"
          iconColor={userState.getColor().colorCode}
          isOpen={hasChoice ? hocState.chooseWorkoutVisible : undefined}
          onPress={() => hocSetChooseWorkoutVisible(true)}
        />
      </EntryRow>
    );
  }

  /**
   * `isSteps` follows the chosen sport, not `isOnlySteps`, so picking steps among other sports
   * also switches to a date without a time.
   */
  private renderDate(isSteps: boolean) {
    const { userState, hocState, hocSetDatetimePicker, hocHandleDatetimePicked } = this.props;
    return (
      <RecentMomentField
        text={this.text('dateDescription', isSteps ? 'DATE_INFO_STEPS' : 'DATE_TIME_INFO')}
        date={hocState.date}
        dateOnly={isSteps}
        color={userState.getColor()}
        isOpen={hocState.datetimePickerVisible}
        setOpen={hocSetDatetimePicker}
        onPicked={hocHandleDatetimePicked}
      />
    );
  }

  /**
   * `text` and `onChange` are taken out because the row and `onChangeText` need them; whatever
   * remains goes to `FormField` unchanged.
   */
  private renderNumber({ text, onChange, ...field }: NumberField) {
    return (
      <EntryRow text={text}>
        <FormField
          {...field}
          iconColor={this.props.userState.getColor().colorCode}
          inputMode="decimal"
          returnKeyType="done"
          onChangeText={onChange}
        />
      </EntryRow>
    );
  }

  private renderOver() {
    const { userState, hocState } = this.props;
    const color = userState.getColor();
    return (
      <>
        <PicturePickers
          step={hocState.picking}
          setStep={this.props.hocSetPicking}
          user={userState.getCurrentUser()}
          color={color}
          setLoading={this.props.hocSetLoading}
          getPicturePath={this.getPicturePath}
        />
        {this.renderSelector()}
        <MessagePopUp
          visible={hocState.showPopUp}
          color={color}
          title={translate('MOMENT_PLEASE')}
          text={hocState.popUpMsg}
          close={this.props.hocHidePopUp}
        />
        <Loading visible={hocState.loading} />
      </>
    );
  }

  private renderSelector() {
    const { hocState, hocSportsList, hocSetChooseWorkoutVisible, hocSetWorkoutNameAndType } = this.props;
    const { chooseWorkoutVisible: visible, recentTrainingTypes } = hocState;
    // Returns what the setter returns, so that `onSelect` below can wait for it.
    const close = () => hocSetChooseWorkoutVisible(false);
    const common = { visible, infoText: this.text('chooseCategory', 'CHOOSE_YOUR_SPORT'), onCancel: close };
    // In this branch only cancelling calls `close`; what happens after a choice is up to
    // `hocOnDropdownSelect`.
    if (hocSportsList) {
      return (
        <SelectorBottom<SportsListEntry, never>
          {...common}
          items={hocSportsList}
          onSelect={this.props.hocOnDropdownSelect}
        />
      );
    }
    // The recent sports must come first, because `recentlyUsedCount` only says how many items from
    // the start they are. While the selector is closed the list stays empty, which spares building
    // it on each render.
    return (
      <SelectorBottom<string, never>
        {...common}
        items={visible ? [...recentTrainingTypes, ...this.props.hocGetOrderedTrainingTypes()] : []}
        recentlyUsedCount={recentTrainingTypes.length}
        onSelect={async (name) => {
          // The sport is set before the selector closes, so the form behind it already has the
          // right fields. If setting it fails, the selector stays open.
          await hocSetWorkoutNameAndType(name);
          await close();
        }}
      />
    );
  }
}

/**
 * What differs between the number rows. A member added here reaches `FormField` as a prop unless
 * `renderNumber` takes it out.
 */
type NumberField = {
  text: string;
  placeholder: string;
  icon?: IoniconName;
  awesomeIcon?: AwesomeIconName;
  value: string;
  maxLength: number;
  onChange: (typed: string) => void;
};

export const AddNotTrackedTraining = withAddNotTrackedTrainingHoc(AddNotTrackedTrainingScreen);
