import { ScrollView, StyleSheet } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { FormField, GOOD } from '../../ui/FormField';
import { TeamSvg } from '../../ui/illustrations/TeamSvg';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { type CreateTeamProps, MIN_NAME_LENGTH, withCreateTeamHoc } from './withCreateTeamHoc';

class CreateTeamScreen extends PromiseComponent<CreateTeamProps> {
  save = async () => {
    if (!(await this.props.hocSave())) return;
    this.getNavigationParams().backToTeams(true);
    this.props.navigation.goBack();
  };

  render() {
    const { hocState, hocSetTeamName, hocHidePopUp, navigation, useUser } = this.props;
    const color = useUser.getColor();
    const isLongEnough = hocState.teamName.length >= MIN_NAME_LENGTH;
    return (
      <TitledPage color={color} title={translate('START_TEAM')} showBackIcon navigation={navigation}>
        <AboveKeyboard style={styles.whole}>
          <ScrollView style={styles.whole} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
            <TeamSvg color={color.colorCode} style={styles.picture} />
            <Text role="heading" aria-level={2} style={styles.question}>
              {translate('CHOOSE_NAME_FOR_YOUR_TEAM')}
            </Text>
            <FormField
              icon="people"
              iconColor={isLongEnough ? GOOD : '#aaaaaa'}
              placeholder={translate('MY_TEAM')}
              value={hocState.teamName}
              onChangeText={hocSetTeamName}
              maxLength={SharedConstants.MAX_TEXTINPUTLENGTH_TEAMNAMES}
              autoCapitalize="none"
              returnKeyType="done"
            />
          </ScrollView>
          <ButtonBottom
            text={translate('TO_SAVE')}
            color1={color.colorCode}
            color2={color.colorCode2}
            deactivated={!isLongEnough}
            showLoadingIndicatorAfterPressing
            buttonPressed={this.save}
          />
        </AboveKeyboard>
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

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  whole: { flex: 1 },
  form: {
    width: '100%',
    maxWidth: 480,
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    gap: PADDING,
    padding: PADDING,
  },
  picture: { width: '100%', height: 220 },
  question: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 25, textAlign: 'center' },
});

export const CreateTeam = withCreateTeamHoc(CreateTeamScreen);
