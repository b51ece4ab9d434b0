/*
 * Lets a member add a picture to a workout, by camera or gallery, and share it with the results
 * drawn on it. The page serves two routes: a new workout arrives with a returnObject and is saved
 * and ended here, while any other is only shown and shared. The state decides what the square
 * shows: a picture, else the camera, else an illustration, and the buttons below follow from the
 * same state. Taking, sharing and leaving pass through run, which lets one of them work at a time
 * and reports failures.
 */
import { createRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import type { UserRecord, WorkoutRecord } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { colors } from '../../core/colors';
import { generalFailure } from '../../core/generalFailure';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import { goHomeWithWorkout } from '../../navigation/goHomeWithWorkout';
import { onBackButton } from '../../navigation/onBackButton';
import type { ScreenProps } from '../../navigation/routes';
import { Camera } from '../../platform/Camera';
import type { CameraHandle } from '../../platform/Camera.types';
import { files } from '../../platform/files';
import { settingsApp } from '../../platform/settingsApp';
import { share } from '../../platform/share';
import { withUseCompetition } from '../../state/CompetitionContext';
import type { CompetitionContextValue } from '../../state/CompetitionContextValue';
import type { BuiltWorkout } from '../../state/model/workouts';
import { addPicture } from '../../state/saveWorkout';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { Button } from '../../ui/Button';
import { Ionicon, type IoniconName } from '../../ui/Ionicon';
import { PictureSvg } from '../../ui/illustrations/PictureSvg';
import { Loading } from '../../ui/Loading';
import { askForCamera } from '../../ui/pictures/askForCamera';
import { GalleryPicker } from '../../ui/pictures/GalleryPicker';
import { PictureLoader } from '../../ui/pictures/PictureLoader';
import { SystemAlert } from '../../ui/SystemAlert';
import { ofScreen, ofUsableHeight } from '../../ui/screenSize';
import { spokenName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { TILES_HEIGHT } from '../results/ResultTiles';
import { PICTURE_SIDE, SharePicture } from './SharePicture';

type Props = ScreenProps<'Share' | 'ShareStatistics'> & {
  userState: { user: UserRecord; color: ColorPair } & Pick<
    UserContextValue,
    'queueWorkoutForSync' | 'loadWorkoutData' | 'workoutData'
  >;
  /**
   * Not called in this class; it travels with the props to goHomeWithWorkout.
   */
  competitionState: Pick<CompetitionContextValue, 'showMissedCompetitions'>;
};

type State = {
  /** Address of the picture that is shown; empty without one */
  imageUrl: string;
  /**
   * The camera is wanted, but it is drawn only while imageUrl is empty.
   */
  takePictureVisible: boolean;
  choosePictureVisible: boolean;
  frontCamera: boolean;
  /**
   * Set by the gallery picker through setLoading.
   */
  loading: boolean;
  /** Side of the square that shows the picture */
  side: number;
};

/** Gives a new workout its picture and ends it, or makes a picture of any workout to share. */
class ShareScreen extends PromiseComponent<Props, State> {
  /**
   * The side starts at full size and is corrected by measure at the first layout.
   */
  state: State = {
    imageUrl: '',
    takePictureVisible: false,
    choosePictureVisible: false,
    frontCamera: true,
    loading: false,
    side: PICTURE_SIDE,
  };
  /** Only after a new workout */
  private readonly built: BuiltWorkout | undefined;
  private readonly workout: WorkoutRecord;
  /**
   * Read once when the page is created, so a later change of the member's colour doesn't reach an
   * open page.
   */
  private readonly color = this.props.userState.color;
  private readonly camera = createRef<CameraHandle>();
  /**
   * Filled only while a picture is shown; this view is what gets captured for sharing.
   */
  private readonly picture = createRef<View>();
  /** The workout has the picture at this address. */
  private savedImage = '';
  /**
   * A field and not state, as it has to hold at once: a second press may come before React has
   * drawn again.
   */
  private isBusy = false;
  /**
   * Does nothing until mounted, so that unmounting can call it without a check.
   */
  private stopListening = () => {};

  constructor(props: Props) {
    super(props);
    const { params } = props.route;
    // The two routes are told apart by their params, and built stays undefined for a workout that
    // isn't new. Later code asks built instead of the route.
    this.built = 'returnObject' in params ? params.returnObject : undefined;
    this.workout = 'returnObject' in params ? params.returnObject.newWorkout : params.workout;
  }

  componentDidMount() {
    Logger.logEvent('share_page_loaded');
    this.stopListening = onBackButton(this.props.navigation, this.onBackButtonPressAndroid);
    this.showPicture().catch(Logger.logError);
  }
  componentWillUnmount() {
    this.stopListening();
  }

  /** Shows the picture that the workout has. */
  private async showPicture() {
    const { built, workout } = this;
    // A photo still waiting on the device goes first. If its address can't be had, it counts as
    // absent and the stored picture is tried.
    const waiting = built?.details.proofPhotoPath;
    // Once uploaded it isn't kept here any more.
    this.savedImage = waiting ? await files.address(waiting).catch(() => '') : '';
    const id = built?.workoutId ?? workout.Id ?? '';
    // May come out as false or undefined as well as an address, which the fallback to empty text
    // in the next step evens out. The loader is asked only if nothing is waiting and the workout
    // has a picture.
    const stored = !this.savedImage && workout.hasPicture && (await new PictureLoader().loadPicture(id, ''));
    const imageUrl = this.savedImage || stored || '';
    // Meanwhile the member may have taken another one.
    if (!this.state.imageUrl && !this.state.takePictureVisible) await this.promisedSetState({ imageUrl });
  }

  /** One step at a time. Tells the member when it fails, and how it went. */
  private async run(step: () => Promise<unknown>) {
    // Check and mark follow each other without an await, so two presses can't both get through.
    // The second one is dropped, not queued.
    if (this.isBusy) return false;
    this.isBusy = true;
    try {
      await step();
      return true;
    } catch (error) {
      // The error ends here: callers get false instead of a rejection, and may leave the promise
      // alone.
      Logger.logError(error);
      SystemAlert.alert(translate('ERROR'), generalFailure());
      return false;
    } finally {
      // Runs after success and failure alike, or one failed step would block the page for good.
      this.isBusy = false;
    }
  }

  // What members do

  /** Asks first: phones refuse a camera that is shown before it is allowed. */
  openCamera = async () => {
    // A failing question counts as a refusal.
    if (await askForCamera().catch(() => false)) await this.promisedSetState({ takePictureVisible: true });
    else this.cameraIsRefused();
  };

  /** Without a camera, there is still the gallery to choose another picture from. */
  retakePicture = async () => {
    // Asked before the picture is removed, so the old one stays visible meanwhile. Leaving
    // afterwards without a new one saves nothing, as imageUrl is empty then.
    const takePictureVisible = await askForCamera().catch(() => false);
    await this.promisedSetState({ imageUrl: '', takePictureVisible });
  };

  /**
   * Also called by the camera itself when it fails. Closing it first brings back the illustration,
   * and OK leads to the settings of the device.
   */
  cameraIsRefused = () => {
    this.setState({ takePictureVisible: false });
    SystemAlert.alert(translate('ERROR'), translate('ALERT_MESSAGE__NO_PERMISSION_CAMERA_MESSAGE'), [
      { text: translate('ABORT'), style: 'cancel' },
      { text: translate('OK'), onPress: settingsApp.open },
    ]);
  };

  takePicture = () =>
    this.run(async () => {
      const address = await this.camera.current?.takePicture(0.5);
      // Without an address the camera stays open for another try.
      if (address) await this.getPicturePath(address);
    });

  /**
   * Camera and gallery both end here. One update sets the picture and puts the camera away.
   */
  getPicturePath = (imageUrl: string) => this.promisedSetState({ imageUrl, takePictureVisible: false });

  switchCamera = () => this.setState(({ frontCamera }) => ({ frontCamera: !frontCamera }));
  openGallery = () => this.setState({ choosePictureVisible: true });
  closeGallery = () => this.setState({ choosePictureVisible: false });

  share = () =>
    this.run(async () => {
      Logger.logEvent('share_pressed', { image: this.state.imageUrl !== '' });
      // Needs the branded picture to be on the screen, which holds because actions offers sharing
      // only while there is an imageUrl.
      const address = await share.capture(this.picture);
      const result = await share.picture(address).catch((error) => {
        Logger.logEvent('share_canceled', { info: messageOf(error) });
        // Thrown again after logging, so that run still alerts the member. A dismissed share sheet
        // is no error and is merely logged.
        throw error;
      });
      if (result === 'dismissed') Logger.logEvent('share_canceled', { info: result });
    });

  saveImagePathInWorkout = async () => {
    const { imageUrl } = this.state;
    // Nothing to save for a workout that isn't new, without a picture, or when the workout already
    // has this very one.
    if (!this.built || !imageUrl || imageUrl === this.savedImage) return;
    await addPicture(this.props.userState, this.built, imageUrl);
    // Noted only after addPicture has succeeded, so a failed attempt is made again the next time
    // the member leaves.
    this.savedImage = imageUrl;
  };

  /**
   * Saving comes first: if it fails, run alerts and the member stays on the page with the picture.
   * Only a new workout that is over leads home; otherwise the page goes back one step, also for
   * goOn with an older workout.
   */
  private leave = (isOver: boolean) =>
    this.run(async () => {
      await this.saveImagePathInWorkout();
      if (this.built && isOver) await goHomeWithWorkout(this.props, this.built.newWorkout);
      else this.props.navigation.goBack();
    });
  goOn = () => this.leave(true);

  onBackButtonPressAndroid = () => {
    // The summary of a run is still there, while nothing is left to do in a guided workout.
    const hasSummary = !!this.built && 'tracks' in this.built.details;
    // An open gallery takes the first press, and the next one leaves the page.
    if (this.state.choosePictureVisible) this.closeGallery();
    else this.leave(!hasSummary);
    // Says that the press is dealt with, so that the system doesn't go back as well. It can't wait
    // for leave, which goes on by itself.
    return true;
  };

  // What is seen

  /** In a new workout the member may want no more than a picture. */
  private get isBranded() {
    // Only an explicit false turns it off; a member who never chose gets the branded picture.
    return !this.built || this.props.userState.user.socialMedia !== false;
  }

  private get description(): TranslationKey {
    if (this.state.imageUrl && this.isBranded) return 'SOCIAL_MEDIA_SHARE_DESCRIPTION';
    return this.built ? 'ADD_PICTURE_DESCRIPTION' : 'SOCIAL_MEDIA_TAKE_SHARE_DESCRIPTION';
  }

  private get actions(): [text: TranslationKey, run: () => unknown][] {
    const { imageUrl, takePictureVisible } = this.state;
    // An unbranded picture isn't offered for sharing, so replacing it is the action left.
    if (imageUrl) return [this.isBranded ? ['SHARE_SHARE', this.share] : ['RETAKE_PICTURE', this.retakePicture]];
    // The first button keeps its text but changes its task: it opens the camera, and once that is
    // open, it releases the shutter.
    return [
      ['SOCIAL_MEDIA_TAKE_PICTURE', takePictureVisible ? this.takePicture : this.openCamera],
      ['SOCIAL_MEDIA_GALLERY_PICTURE', this.openGallery],
    ];
  }

  renderPicture() {
    const { imageUrl, takePictureVisible, frontCamera, side } = this.state;
    const { color } = this;
    // The picture keeps its full layout size and is only scaled to fit: with a side of half
    // PICTURE_SIDE the scale is 0.5. The round button lies outside the scaled view and keeps its
    // own size.
    if (imageUrl)
      return (
        <>
          <View style={{ transform: [{ scale: side / PICTURE_SIDE }] }}>
            <SharePicture
              ref={this.picture}
              address={imageUrl}
              workout={this.workout}
              isBranded={this.isBranded}
              color={color}
              distanceFormat={this.props.userState.user.settings.distanceFormat}
            />
          </View>
          <RoundButton
            icon="arrow-undo"
            label={translate('RETAKE_PICTURE')}
            color={color}
            onPress={this.retakePicture}
          />
        </>
      );
    if (takePictureVisible)
      return (
        <Camera
          ref={this.camera}
          front={frontCamera}
          mirror={frontCamera}
          onError={this.cameraIsRefused}
          style={styles.camera}
        >
          <RoundButton
            icon="camera-reverse"
            label={spokenName('switchCamera')}
            color={color}
            onPress={this.switchCamera}
          />
        </Camera>
      );
    // At most 250 wide: a side of 300 gives 250, a side of 180 stays 180.
    return <PictureSvg width={Math.min(250, side)} height={Math.min(250, side)} color={color.colorCode} />;
  }

  /** The buttons below keep their room, and the picture may be shown smaller than it is shared. */
  private measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    this.setState({ side: Math.min(layout.width, layout.height, PICTURE_SIDE) });

  render() {
    const { navigation, userState } = this.props;
    const { choosePictureVisible, loading, side } = this.state;
    const { color, built } = this;
    // A new workout has no back icon, so its page is left by the end button or the device's back
    // button. The end button swaps the two colours to stand apart from the others.
    return (
      <TitledPage
        color={color}
        title={translate(built ? 'ADD_PICTURE' : 'SHARE_SHARE')}
        showBackIcon={!built}
        navigation={navigation}
      >
        <ScrollView contentContainerStyle={styles.content}>
          <Text style={styles.description}>{translate(this.description)}</Text>
          <View style={styles.room} onLayout={this.measure}>
            <View style={[styles.box, { width: side, height: side }]}>{this.renderPicture()}</View>
          </View>
          <View style={styles.actions}>
            {this.actions.map(([text, run]) => (
              <ActionButton key={text} text={text} color={color} onPress={run} />
            ))}
            <ActionButton
              text="SOCIAL_MEDIA_END"
              color={{ colorCode: color.colorCode2, colorCode2: color.colorCode }}
              onPress={this.goOn}
            />
          </View>
        </ScrollView>
        {choosePictureVisible && (
          <GalleryPicker
            visible
            typeOfPicture="training"
            user={userState.user}
            color={color}
            setLoading={(isLoading) => this.promisedSetState({ loading: isLoading })}
            getPicturePath={this.getPicturePath}
            closeView={this.closeGallery}
            placeholder={translate('MESSAGE__NO_PICTURES_ON_PHONE_WORKOUT')}
          />
        )}
        <Loading visible={loading} />
      </TitledPage>
    );
  }
}

type ActionProps = { text: TranslationKey; color: ColorPair; onPress: () => unknown };

const ActionButton = ({ text, ...button }: ActionProps) => (
  <Button {...button} style={styles.action}>
    <Text style={styles.actionText}>{translate(text)}</Text>
  </Button>
);

type RoundProps = { icon: IoniconName; label: string; color: ColorPair; onPress: () => unknown };

/** Lies over the picture, and isn't shared with it. */
const RoundButton = ({ icon, label, ...button }: RoundProps) => (
  <Button {...button} aria-label={label} style={styles.round}>
    <Ionicon name={icon} style={styles.glyph} />
  </Button>
);

/**
 * Hands the screen just the members it uses. The three functions are passed on with the user
 * because addPicture receives the whole userState.
 */
const withState = withUseUser(
  withUseCompetition(ShareScreen, ({ showMissedCompetitions }) => ({ showMissedCompetitions })),
  (user) => ({
    user: user.state.user,
    color: user.getColor(),
    queueWorkoutForSync: user.queueWorkoutForSync,
    loadWorkoutData: user.loadWorkoutData,
    workoutData: user.workoutData,
  }),
);

export { withState as Share };

const { BORDER_RADIUS, PADDING } = SharedConstants;
/**
 * Grows with the screen up to a width of 400: 0.16 × 400 gives 64, and a width of 350 gives 56.
 * Half of it as radius makes the button a circle.
 */
const roundSize = (share: number) => ofScreen(({ width }) => share * 0.16 * Math.min(width, 400));
const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 10, padding: 10 },
  description: {
    paddingHorizontal: PADDING,
    color: colors.fontColorOpac,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
  room: { flexGrow: 1, flexBasis: 0, minHeight: 180, alignItems: 'center', justifyContent: 'center' },
  /** The room follows from what lies around it, never from this. */
  box: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  camera: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: '#000' },
  round: {
    position: 'absolute',
    right: 10,
    bottom: 10 + TILES_HEIGHT,
    width: roundSize(1),
    height: roundSize(1),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: roundSize(0.5),
  },
  glyph: { color: '#fff', fontSize: roundSize(0.5) },
  actions: { gap: 10 },
  action: {
    minHeight: ofUsableHeight(0.08),
    alignItems: 'center',
    justifyContent: 'center',
    padding: PADDING / 2,
    borderRadius: BORDER_RADIUS,
  },
  actionText: { color: '#fff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 15, textAlign: 'center' },
});
