/*
 * Keeps the answers of the profile form and merges them into a member's record that may have
 * changed elsewhere since the form was opened. The wrapped screen edits the state through the hoc
 * props and calls hocGoOnWithUser, which checks the name, fetches the current record, and sends
 * only what the newcomer changed, plus a starting score if they haven't trained yet. The mark in
 * openProfile is set on mount and removed after saving, or after a failure that isn't about the
 * connection.
 */
import type { ComponentType } from 'react';
import type { UserRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { isConnectionFailure } from '../../backend/noConnection';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { type Gender, genderOf, storedGender } from '../gender';
import { openProfile } from './openProfile';

const { FITNESS, MAX_USER_NAME_LENGTH, MIN_USER_NAME_LENGTH } = SharedConstants;

export type Fitness = (typeof FITNESS)[keyof typeof FITNESS];

type ProfileState = {
  username: string;
  gender: Gender;
  fitness: Fitness;
  typeOfPopUp: '' | 'invalid_input' | 'not_saved';
  popUpTitle: string;
  popUpMsg: string;
  color: ColorPair;
};

export type RegistrationProfileProps = ScreenProps<'RegistrationProfile'> & {
  hocState: ProfileState;
  /** Fails when a pop-up says what is wrong. */
  hocGoOnWithUser(): Promise<void>;
  hocIsValidUsername(name: string): boolean;
  hocSetColor(color: ColorPair): Promise<void>;
  hocSetUsername(username: string): Promise<void>;
  hocSetGender(gender: Gender): Promise<void>;
  hocSetFitness(fitness: Fitness): Promise<void>;
  hocResetPopUp(): Promise<void>;
};

/**
 * The fitness score a newcomer starts with, by their own estimate: MITTEL, the preselected level,
 * gives 140.
 */
const startingScores = { [FITNESS.FIT]: 200, [FITNESS.MITTEL]: 140, [FITNESS.UNFIT]: 80 };

/**
 * Both limits are inclusive, and spaces count as characters, since nothing is trimmed.
 */
const isValidUsername = (name: string) => name.length >= MIN_USER_NAME_LENGTH && name.length <= MAX_USER_NAME_LENGTH;

/** Completes the record of a new member. */
export function withRegistrationProfileHoc(Screen: ComponentType<RegistrationProfileProps>) {
  class ProfileContainer extends PromiseComponent<ScreenProps<'RegistrationProfile'> & WithUser, ProfileState> {
    /**
     * The record as it was when the form opened. goOnWithUser compares the answers with it to find
     * out what was changed here. It has to be declared above state, whose initial values are taken
     * from it.
     */
    private readonly user: UserRecord = this.props.userState.getCurrentUser();
    private readonly stored = new AsyncStorageService();
    state: ProfileState = {
      username: this.user.name || '',
      gender: genderOf(this.user),
      fitness: FITNESS.MITTEL,
      typeOfPopUp: '',
      popUpTitle: '',
      popUpMsg: '',
      color: SharedConstants.COLOR[0],
    };

    componentDidMount() {
      // Set again even if the registration has already done so, which covers every way to this
      // form. A failure is only logged, as the form itself works without the mark.
      openProfile.begin(this.user.Id).catch(Logger.logError);
    }

    /**
     * Resolves only when the profile is saved. Otherwise a pop-up is shown and the error thrown,
     * so the caller must not navigate on a rejection.
     */
    goOnWithUser = async () => {
      const { username, gender, fitness } = this.state;
      if (!isValidUsername(username)) {
        const title = translate('ERROR_INVALID_INPUT_NAME');
        await this.showPopUp('invalid_input', title, translate('ERROR_INVALID_INPUT_NAME_DESC'));
        throw new Error('invalid username entered');
      }
      Logger.logEvent('v2_user_properties_set');
      const { userState } = this.props;
      try {
        // They may have gone on with another phone, before they finished here.
        await userState.getAndSaveFirebaseUser();
        // Has to be read after the fetch above: points earned on another phone show up only then.
        // Choosing the score from the older record would overwrite that progress.
        const hasBegun = userState.getCurrentUser().points > 0;
        const score = startingScores[fitness];
        // Spreading false adds no field, so unchanged answers are left out. If the form opened
        // with "anna" and the other phone has since saved "Anna Berg", an untouched name field
        // sends no name and "Anna Berg" stays. With 0 points and FIT, both scores become 200; with
        // 140 points, neither is sent.
        await userState.updateUserToDatabase({
          ...(username !== this.user.name && { name: username }),
          ...(gender !== genderOf(this.user) && storedGender(gender)),
          ...(!hasBegun && { fitnessScore: score, initialFitnessScore: score, lastScoreAdaption: Date.now() }),
        });
        // Comes after the update, so that a connection lost while saving leaves the mark in place
        // and the next start returns to this form.
        await openProfile.end();
        await this.stored.setReleaseInfoPopupVersion(this.user.Id, SharedConstants.RELEASE_INFO_POPUP_VERSION);
      } catch (error) {
        // The account may be gone by now. From the home, where the next start leads, they can log out.
        if (!isConnectionFailure(error)) await openProfile.end();
        const { title, text } = describeFailure(error);
        await this.showPopUp('not_saved', title, text);
        // Thrown again because a pop-up alone wouldn't keep the screen from moving on.
        throw error;
      }
    };

    private showPopUp = (typeOfPopUp: ProfileState['typeOfPopUp'], popUpTitle: string, popUpMsg: string) =>
      this.promisedSetState({ typeOfPopUp, popUpTitle, popUpMsg });
    resetPopUp = () => this.showPopUp('', '', '');
    setColor = (color: ColorPair) => this.promisedSetState({ color });
    setUsername = (username: string) => this.promisedSetState({ username });
    setGender = (gender: Gender) => this.promisedSetState({ gender });
    setFitness = (fitness: Fitness) => this.promisedSetState({ fitness });

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocGoOnWithUser={this.goOnWithUser}
          hocIsValidUsername={isValidUsername}
          hocSetColor={this.setColor}
          hocSetUsername={this.setUsername}
          hocSetGender={this.setGender}
          hocSetFitness={this.setFitness}
          hocResetPopUp={this.resetPopUp}
        />
      );
    }
  }
  return withUseUser(ProfileContainer);
}
