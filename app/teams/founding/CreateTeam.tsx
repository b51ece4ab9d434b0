/*
 * Asks for the name of a new team and leaves once it is founded. The container keeps the name and
 * does the saving, while this class decides about the button and the way back. A failed save keeps
 * the form open, with the container's pop-up over it.
 */
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { GOOD } from '../../ui/FormField';
import { TeamSvg } from '../../ui/illustrations/TeamSvg';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { NameForm } from '../../ui/NameForm';
import { TitledPage } from '../../ui/TitledPage';
import { type CreateTeamProps, isTeamName, withCreateTeamHoc } from './withCreateTeamHoc';

class CreateTeamScreen extends PromiseComponent<CreateTeamProps> {
  /**
   * False means that a pop-up already tells the reason, so the form just stays. On success the
   * teams page is told first, and then this screen goes.
   */
  save = async () => {
    if (!(await this.props.hocSave())) return;
    this.getNavigationParams().backToTeams(true);
    this.props.navigation.goBack();
  };

  render() {
    const { hocState, hocSetTeamName, hocHidePopUp, navigation, userState } = this.props;
    const color = userState.getColor();
    // The same rule that hocSave applies, so the icon and the button agree with what saving would
    // accept: both change at the third character, unless all are blanks.
    const isSound = isTeamName(hocState.teamName);
    return (
      <TitledPage color={color} title={translate('START_TEAM')} showBackIcon navigation={navigation}>
        <NameForm
          color={color}
          illustration={TeamSvg}
          question={translate('CHOOSE_NAME_FOR_YOUR_TEAM')}
          field={{
            icon: 'people',
            iconColor: isSound ? GOOD : '#aaaaaa',
            placeholder: translate('MY_TEAM'),
            value: hocState.teamName,
            onChangeText: hocSetTeamName,
            maxLength: SharedConstants.MAX_TEXTINPUTLENGTH_TEAMNAMES,
          }}
          button={{
            text: translate('TO_SAVE'),
            deactivated: !isSound,
            showLoadingIndicatorAfterPressing: true,
            buttonPressed: this.save,
          }}
        />
        <MessagePopUp
          visible={hocState.showPopUp}
          color={color}
          title={hocState.popUpTitle}
          text={hocState.popUpMsg}
          close={hocHidePopUp}
        />
      </TitledPage>
    );
  }
}

export const CreateTeam = withCreateTeamHoc(CreateTeamScreen);
