import { ActivityIndicator, Animated, FlatList, Platform, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { InFront } from '../../platform/InFront';
import { NoSwipe } from '../../platform/NoSwipe';
import { photoLibrary } from '../../platform/photoLibrary';
import type { PhotoLibrary, PhotoPage } from '../../platform/photoLibrary.types';
import { pickPictures } from '../../platform/pickPictures';
import { SheetLayer } from '../BottomSheet';
import { Button } from '../Button';
import { Ionicon } from '../Ionicon';
import { move } from '../motion';
import { SheetClose } from '../SheetClose';
import { ofUsableHeight, ofWidth } from '../screenSize';
import { Text } from '../Text';
import { tellFailure } from '../tellFailure';
import { SHEET_MS } from '../useSheet';
import { deliverPicture, type PictureTarget } from './deliverPicture';
import { explainPermission } from './explainPermission';
import { GalleryThumbnail } from './GalleryThumbnail';

type GalleryPickerProps = PictureTarget & {
  visible: boolean;
  color: ColorPair;
  /** Switches the screen's own overlay, while the picture is on its way. */
  setLoading: (isLoading: boolean) => unknown;
  /** The caller takes the picker away. After a choice it is called twice. */
  closeView: () => unknown;
  /** For people without photos */
  placeholder: string;
  library?: PhotoLibrary;
};

type State = {
  pictures: string[] | null;
  loading: boolean;
  loadingMore: boolean;
  permissionGranted: boolean;
  /** Where the next page starts; null after the last one */
  next: PhotoPage['next'];
  /** Android and browsers show no photos, but have a window of their own to choose one. */
  isSystemWindow: boolean;
};

const PAGE = 20;

/** Lets the member choose one of the photos on the device. */
export class GalleryPicker extends PromiseComponent<GalleryPickerProps, State> {
  state: State = {
    pictures: null,
    loading: true,
    loadingMore: false,
    permissionGranted: false,
    next: null,
    isSystemWindow: false,
  };
  private readonly progress = new Animated.Value(0);
  private readonly library = this.props.library ?? photoLibrary;
  private isLeaving = false;

  componentDidMount() {
    move(this.progress, 1, SHEET_MS);
    this._loadPictures();
  }

  _loadPictures = async () => {
    await this.promisedSetState({ loading: true });
    try {
      if (await this._requestPermissions()) {
        const { addresses, next } = await this.library.page(PAGE);
        await this.promisedSetState({ pictures: addresses, permissionGranted: true, next });
      }
    } catch {
      await this.promisedSetState({ permissionGranted: false });
    }
    await this.promisedSetState({ loading: false });
  };

  _loadMorePictures = async () => {
    const { next, loadingMore } = this.state;
    if (next === null || loadingMore) return;
    await this.promisedSetState({ loadingMore: true });
    const page = await this.library.page(PAGE, next).catch(() => ({ addresses: [], next: null }));
    await this.promisedSetState({
      pictures: [...(this.state.pictures ?? []), ...page.addresses],
      next: page.next,
      loadingMore: false,
    });
  };

  async _requestPermissions() {
    const permission = await this.library.permission();
    if (permission === 'unavailable') {
      await this.promisedSetState({ isSystemWindow: true });
      this.openSystemWindow();
    }
    if (permission !== 'denied') return permission === 'granted';
    await explainPermission('PHOTO');
    return (await this.library.requestPermission()) === 'granted';
  }

  openSystemWindow = async () => {
    const chosen = await pickPictures().catch(tellFailure);
    if (chosen?.length) await this._uploadNewPicture(chosen[0]);
    else this._close();
  };

  _uploadNewPicture = async (photo: string) => {
    if (this.isLeaving) return;
    // The screen may take the picker away as soon as it shows its overlay. The picture goes its way all the same.
    const { setLoading, closeView } = this.props;
    setLoading(true);
    this._close();
    const address = await this.library.fileOf(photo).catch(tellFailure);
    if (address) await deliverPicture(this.props, address);
    setLoading(false);
    closeView();
  };

  _close = () => {
    if (this.isLeaving) return;
    this.isLeaving = true;
    // Once it has been taken away, the caller may be showing something else by now.
    move(this.progress, 0, SHEET_MS, () => !this.isClosed && this.props.closeView());
  };

  render() {
    // Android's own window covers the screen.
    if (!this.props.visible || (this.state.isSystemWindow && Platform.OS === 'android')) return null;
    return (
      <InFront label={translate('PROFILE_PICTURE__GALLERY')} style={styles.layer}>
        <NoSwipe />
        <SheetLayer progress={this.progress} dim="rgba(0,0,0,0.4)" style={styles.sheet}>
          <View style={styles.header}>
            <Text role="heading" style={styles.title}>
              {translate('PROFILE_PICTURE__GALLERY')}
            </Text>
            <SheetClose onPress={this._close} />
          </View>
          {this._renderPictures()}
        </SheetLayer>
      </InFront>
    );
  }

  _renderPictures() {
    const { pictures, loading, permissionGranted, isSystemWindow } = this.state;
    if (isSystemWindow) return this.renderSystemWindow();
    if (loading) {
      return (
        <View style={styles.middle}>
          <ActivityIndicator color="#BBBBBB" />
        </View>
      );
    }
    if (!pictures || !permissionGranted) return <Note text={translate('MESSAGE__NO_PERMISSION_PHOTO_MESSAGE')} />;
    if (!pictures.length) return <Note text={this.props.placeholder} />;
    return (
      <FlatList
        data={pictures}
        numColumns={3}
        initialNumToRender={40}
        keyExtractor={(address) => `key${address}`}
        renderItem={({ item }) => <GalleryThumbnail uri={item} onPress={this._uploadNewPicture} />}
        refreshing={loading}
        onRefresh={this._loadPictures}
        onEndReached={this._loadMorePictures}
        onEndReachedThreshold={0.5}
        ListFooterComponent={this._renderFooter()}
        style={styles.grid}
        columnWrapperStyle={styles.row}
      />
    );
  }

  _renderFooter() {
    return this.state.loadingMore ? <ActivityIndicator color="#BBBBBB" style={styles.footer} /> : null;
  }

  private renderSystemWindow() {
    return (
      <View style={styles.middle}>
        <Button color={this.props.color} style={styles.choose} onPress={this.openSystemWindow}>
          <Ionicon name="images-outline" style={styles.chooseGlyph} />
          <Text style={styles.chooseText}>{translate('ADD_PICTURE')}</Text>
        </Button>
      </View>
    );
  }
}

const Note = ({ text }: { text: string }) => (
  <View style={styles.middle}>
    <Text style={styles.note}>{text}</Text>
  </View>
);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 20 },
  sheet: {
    height: ofUsableHeight(0.9),
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    overflow: 'hidden',
  },
  header: {
    width: '100%',
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: PADDING,
    backgroundColor: colors.background,
  },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18 },
  grid: { flex: 1, width: '100%' },
  row: { justifyContent: 'center' },
  footer: { margin: PADDING },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  note: { width: ofWidth(0.6), color: colors.fontColorOpac, fontSize: 14, textAlign: 'center' },
  choose: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 24,
    borderRadius: 10,
  },
  chooseGlyph: { color: '#fff', fontSize: 20 },
  chooseText: { color: '#fff', fontSize: 14 },
});
