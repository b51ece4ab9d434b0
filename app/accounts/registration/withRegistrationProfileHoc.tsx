import type { ComponentType } from 'react';
import type { TrainingFocus, UserRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../failures';
import { openProfile } from './openProfile';

const { FITNESS, FOCUS, MAX_USER_NAME_LENGTH, MIN_USER_NAME_LENGTH } = SharedConstants;

export type Gender = 'f' | 'm' | 'd';
export type Fitness = (typeof FITNESS)[keyof typeof FITNESS];

type ProfileState = {
  username: string;
  gender: Gender;
  fitness: Fitness;
  focus: TrainingFocus;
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

const startingScores = { [FITNESS.FIT]: 200, [FITNESS.MITTEL]: 140, [FITNESS.UNFIT]: 80 };

const isValidUsername = (name: string) => name.length >= MIN_USER_NAME_LENGTH && name.length <= MAX_USER_NAME_LENGTH;

/** Completes the record of a new member. */
export function withRegistrationProfileHoc(Screen: ComponentType<RegistrationProfileProps>) {
  class ProfileContainer extends PromiseComponent<ScreenProps<'RegistrationProfile'> & WithUser, ProfileState> {
    private user: UserRecord = this.props.useUser.getCurrentUser();
    private readonly stored = new AsyncStorageService();
    state: ProfileState = {
      username: this.user.name || '',
      gender: 'm',
      fitness: FITNESS.MITTEL,
      focus: FOCUS.FULL_BODY,
      typeOfPopUp: '',
      popUpTitle: '',
      popUpMsg: '',
      color: SharedConstants.COLOR[0],
    };

    componentDidMount() {
      openProfile.begin(this.user.Id).catch(Logger.logError);
    }

    goOnWithUser = async () => {
      const { username, gender, fitness, focus } = this.state;
      if (!isValidUsername(username)) {
        const title = translate('ERROR_INVALID_INPUT_NAME');
        await this.showPopUp('invalid_input', title, translate('ERROR_INVALID_INPUT_NAME_DESC'));
        throw new Error('invalid username entered');
      }
      const { genderD: _, ...user } = this.user;
      this.user = {
        ...user,
        name: username,
        gender: gender === 'd' ? 'f' : gender,
        ...(gender === 'd' && { genderD: true }),
        focus,
        fitnessScore: startingScores[fitness],
        initialFitnessScore: startingScores[fitness],
        lastScoreAdaption: Date.now(),
      };
      Logger.logEvent('v2_user_properties_set');
      try {
        await this.props.useUser.setUser(this.user.Id, this.user);
        await openProfile.end();
        await this.stored.setReleaseInfoPopupVersion(this.user.Id, SharedConstants.RELEASE_INFO_POPUP_VERSION);
      } catch (error) {
        const { title, text } = describeFailure(error);
        await this.showPopUp('not_saved', title, text);
        throw error;
      }
    };

    private showPopUp = (typeOfPopUp: ProfileState['typeOfPopUp'], popUpTitle: string, popUpMsg: string) =>
      this.promisedSetState({ typeOfPopUp, popUpTitle, popUpMsg });
    resetPopUp = () => this.showPopUp('', '', '');
    setColor = async (color: ColorPair) => {
      await this.promisedSetState({ color });
      this.user = { ...this.user, settings: { ...this.user.settings, color } };
    };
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
