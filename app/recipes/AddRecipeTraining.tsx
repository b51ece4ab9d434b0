import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { Logger } from '../core/Logger';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { localized, translate } from '../core/translation';
import { onBackButton } from '../navigation/onBackButton';
import { ButtonBottom } from '../ui/ButtonBottom';
import { EntryRow } from '../ui/EntryRow';
import { Loading } from '../ui/Loading';
import { MessagePopUp } from '../ui/MessagePopUp';
import { PicturePickers } from '../ui/pictures/PicturePickers';
import { ProofPicture } from '../ui/pictures/ProofPicture';
import { RecentMomentField } from '../ui/RecentMomentField';
import { SectionsScreen } from '../ui/SectionsScreen';
import { Text } from '../ui/Text';
import { type AddRecipeTrainingProps, withAddRecipeTrainingHoc } from './withAddRecipeTrainingHoc';

/** When a meal was eaten, and what it looked like */
class AddRecipeTrainingScreen extends PromiseComponent<AddRecipeTrainingProps> {
  private readonly recipe = this.getNavigationParams().recipe;
  private releaseBackButton?: () => void;

  componentDidMount() {
    Logger.logEvent('add_recipe_training_called', { recipeName: this.recipe.name.default });
    this.releaseBackButton = onBackButton(this.props.navigation, this.closePicker);
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
  }

  closePicker = () => {
    if (!this.props.hocState.picking) return false;
    this.props.hocSetPicking(undefined);
    return true;
  };

  render() {
    const { navigation, userState, hocState } = this.props;
    const color = userState.getColor();
    return (
      <SectionsScreen
        title={translate('YOUR_MEAL')}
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
        over={
          <>
            <PicturePickers
              step={hocState.picking}
              setStep={this.props.hocSetPicking}
              user={userState.getCurrentUser()}
              color={color}
              setLoading={this.props.hocSetLoading}
              getPicturePath={this.props.hocGetPicturePath}
            />
            <MessagePopUp
              visible={hocState.popUpMsg !== ''}
              color={color}
              title={translate('MOMENT_PLEASE')}
              text={hocState.popUpMsg}
              close={this.props.hocHidePopUp}
            />
            <Loading visible={hocState.loading} />
          </>
        }
      >
        <View style={styles.meal}>
          <Text style={styles.name}>{localized(this.recipe.name)}</Text>
        </View>
        <RecentMomentField
          text={translate('DATE_TIME_INFO_MEAL')}
          date={hocState.date}
          color={color}
          isOpen={hocState.datetimePickerVisible}
          setOpen={this.props.hocSetDatetimePicker}
          onPicked={this.props.hocHandleDatetimePicked}
        />
        <EntryRow text={translate('PICTURE_OF_MEAL_RESULT')}>
          <ProofPicture
            address={hocState.picturePath}
            color={color}
            onPress={() => this.props.hocSetPicking('source')}
          />
        </EntryRow>
      </SectionsScreen>
    );
  }
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  meal: { padding: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 22, textAlign: 'center' },
});

export const AddRecipeTraining = withAddRecipeTrainingHoc(AddRecipeTrainingScreen);
