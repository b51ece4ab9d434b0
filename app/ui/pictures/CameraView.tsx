import { createRef } from 'react';
import { Animated, AppState, type AppStateStatus, StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Camera, cameraPermission } from '../../platform/Camera';
import type { CameraHandle } from '../../platform/Camera.types';
import { InFront } from '../../platform/InFront';
import { NoSwipe } from '../../platform/NoSwipe';
import { settingsApp } from '../../platform/settingsApp';
import { Button } from '../Button';
import { Ionicon } from '../Ionicon';
import { Loading } from '../Loading';
import { move } from '../motion';
import { BottomEdge } from '../ScreenEdges';
import { ofScreen, ofWidth, screenSize } from '../screenSize';
import { spokenName } from '../spokenNames';
import { Text } from '../Text';
import { TopBar } from '../TopBar';
import { tellFailure } from '../tellFailure';
import { SHEET_MS } from '../useSheet';
import { askForCamera } from './askForCamera';
import { deliverPicture, type PictureTarget } from './deliverPicture';

type CameraViewProps = PictureTarget & {
  visible: boolean;
  color: ColorPair;
  /** Switches the screen's own overlay, while a picture is uploaded. */
  setLoading: (isLoading: boolean) => unknown;
  /** The caller takes the view away. */
  closeView: () => unknown;
};

type State = {
  loading: boolean;
  /** Unknown until the member has answered */
  permission: 'unknown' | 'granted' | 'refused';
  appState: AppStateStatus;
  frontCamera: boolean;
  /** The camera takes a moment to start. */
  isReady: boolean;
};

/** Takes one picture. */
export class CameraView extends PromiseComponent<CameraViewProps, State> {
  state: State = {
    loading: false,
    permission: 'unknown',
    appState: AppState.currentState,
    frontCamera: this.props.typeOfPicture === 'profile',
    isReady: false,
  };
  private readonly entry = new Animated.Value(0);
  private readonly camera = createRef<CameraHandle>();
  private appStateChanges?: { remove(): void };
  private isCapturing = false;

  componentDidMount() {
    this.appStateChanges = AppState.addEventListener('change', this._handleAppStateChange);
    move(this.entry, 1, SHEET_MS);
    this.askForPermission();
  }
  componentWillUnmount() {
    this.appStateChanges?.remove();
  }

  /** Members may have changed their mind in the system's settings. */
  _handleAppStateChange = async (appState: AppStateStatus) => {
    await this.promisedSetState({ appState });
    if (this.state.permission !== 'unknown') await this._requestPermissions();
  };

  async _requestPermissions() {
    this.setPermission((await cameraPermission.get()) === 'granted');
  }

  askForPermission = async () => this.setPermission(await askForCamera());

  private setPermission = (isGranted: boolean) =>
    this.promisedSetState({ permission: isGranted ? 'granted' : 'refused' });

  takePicture = async () => {
    if (this.isCapturing || !this.camera.current) return;
    this.isCapturing = true;
    const address = await this.camera.current.takePicture(0.3).catch(tellFailure);
    this.isCapturing = false;
    if (address) await this.finish(address);
  };

  private async finish(address: string) {
    const { typeOfPicture, setLoading, closeView } = this.props;
    await this.promisedSetState({ loading: true });
    const isUpload = typeOfPicture === 'profile';
    if (isUpload) setLoading(true);
    await deliverPicture(this.props, address);
    if (isUpload) setLoading(false);
    closeView();
  }

  goBack = () => move(this.entry, 0, SHEET_MS, () => this.props.closeView());

  switchCamera = () => this.setState(({ frontCamera }) => ({ frontCamera: !frontCamera }));

  openSettings = async () => {
    // A browser has no such page, but may ask once more.
    if (!(await settingsApp.open())) await this.askForPermission();
  };

  render() {
    const { visible, color } = this.props;
    if (!visible) return null;
    if (this.state.loading) return <Loading visible />;
    const title = translate('PROFILE_PICTURE__CAMERA');
    const translateY = this.entry.interpolate({ inputRange: [0, 1], outputRange: [screenSize.height, 0] });
    return (
      <InFront label={title} style={styles.layer}>
        <NoSwipe />
        <Animated.View style={[styles.page, { opacity: this.entry, transform: [{ translateY }] }]}>
          <TopBar title={title} showCloseIcon closeAction={this.goBack} color={color} />
          <BottomEdge color="#000000" />
          <View style={styles.preview}>{this.state.appState !== 'background' && this.preview()}</View>
        </Animated.View>
      </InFront>
    );
  }

  private preview() {
    const { permission, frontCamera, isReady } = this.state;
    if (permission === 'unknown') return null;
    if (permission === 'refused') return this.messageDialogue();
    return (
      <Camera
        ref={this.camera}
        front={frontCamera}
        mirror={frontCamera}
        onReady={() => this.setState({ isReady: true })}
        onError={() => this.setPermission(false)}
        style={StyleSheet.absoluteFill}
      >
        <View style={styles.controls}>
          <Button
            disabled={!isReady}
            style={[styles.control, !isReady && styles.starting]}
            onPress={this.takePicture}
            aria-label={spokenName('takePicture')}
          >
            <Ionicon name="camera" style={styles.glyph} />
          </Button>
          <Button
            style={[styles.control, styles.switch]}
            onPress={this.switchCamera}
            aria-label={spokenName('switchCamera')}
          >
            <Ionicon name="camera-reverse" style={styles.glyph} />
          </Button>
        </View>
      </Camera>
    );
  }

  messageDialogue() {
    const { color } = this.props;
    return (
      <View style={styles.message}>
        <Text style={styles.messageText}>{translate('ALERT_MESSAGE__NO_PERMISSION_CAMERA_MESSAGE')}</Text>
        <Button color={color} style={styles.messageButton} onPress={this.openSettings}>
          <Text style={styles.messageButtonText}>{translate('OK')}</Text>
        </Button>
        <Button color={color} style={styles.messageButton} onPress={this.goBack}>
          <Text style={styles.messageButtonText}>{translate('ABORT')}</Text>
        </Button>
      </View>
    );
  }
}

const { PADDING } = SharedConstants;
/** Within a square at the lower edge; on high displays they would fall out of it. */
const controlsTop = ofScreen(({ width, usableHeight }) => Math.min(0.42 * usableHeight, width - 55 - PADDING));
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 20 },
  page: { flex: 1, backgroundColor: '#000' },
  preview: { flex: 1, marginTop: PlatformConstants.HEADER_HEIGHT },
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: ofWidth(1),
    paddingTop: controlsTop,
    alignItems: 'center',
  },
  control: {
    width: 75,
    height: 55,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: '#999999',
  },
  starting: { opacity: 0.4 },
  switch: {
    position: 'absolute',
    right: PADDING,
    top: controlsTop,
  },
  glyph: { color: '#fff', fontSize: 35, lineHeight: 38 },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: PADDING, backgroundColor: '#fff' },
  messageText: {
    width: '80%',
    marginBottom: PADDING,
    color: '#333333',
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
  messageButton: { width: '80%', minHeight: 50, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  messageButtonText: { color: '#fff', fontSize: 14 },
});
