/*
 * Three pages for trying what covers the screen: bottom sheets, dialogs, and the ways to a
 * picture. Each page keeps one string in state that names what is open, with '' for nothing, so
 * opening one overlay closes another. Buttons set the string, callbacks of the overlays clear it,
 * and outcomes are reported through tell. SystemAlert stands outside this: it is called directly
 * and needs no state here.
 */
import { createUserWithEmailAndPassword } from 'firebase/auth';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { thisDevice } from '../../backend/device';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { PhotoLibrary } from '../../platform/photoLibrary.types';
import { Button } from '../Button';
import { Loading } from '../Loading';
import { PopUpScreen } from '../PopUpScreen';
import { CameraView } from '../pictures/CameraView';
import { GalleryPicker } from '../pictures/GalleryPicker';
import { PictureSourceSelector } from '../pictures/PictureSourceSelector';
import { ProfilePicture } from '../pictures/ProfilePicture';
import { SelectorBottom } from '../SelectorBottom';
import { SystemAlert } from '../SystemAlert';
import { Text } from '../Text';
import { Group, Scroll, useTell } from './layout';

const [blue, green] = SharedConstants.COLOR;

/**
 * The wrapper drops the press event, so handlers made by show or signUp get no argument. As the
 * result type is unknown, async functions fit too.
 */
const Open = ({ children, onPress }: { children: ReactNode; onPress: () => unknown }) => (
  <Button color={blue} outlined style={styles.open} onPress={() => onPress()}>
    <Text>{children}</Text>
  </Button>
);

/**
 * The first three come again at the end, so the list for a single choice holds duplicates. The
 * filter in Sheets takes the first five, which are distinct; flip finds entries by type and would
 * switch both of a pair.
 */
const sports = [
  'RUNNING',
  'BIKING',
  'SWIMMING',
  'HIKING',
  'YOGA',
  'ROWING',
  'SKATING',
  'RUNNING',
  'BIKING',
  'SWIMMING',
];

export function Sheets() {
  const tell = useTell();
  const [open, setOpen] = useState('');
  const [filter, setFilter] = useState(sports.slice(0, 5).map((sport) => ({ sport, type: sport, active: false })));
  // Returns a handler instead of closing at once. Where the text depends on the choice, as in
  // onSelect, the handler is made and called in one go.
  const close = (what: string) => () => {
    setOpen('');
    tell(what);
  };
  const flip = (type: string) =>
    setFilter(filter.map((entry) => (entry.type === type ? { ...entry, active: !entry.active } : entry)));
  // The text for onSave is put together anew with each render: with RUNNING and YOGA active it is
  // 'RUNNING and YOGA', with none active it is empty. Closing doesn't reset the filter, so the
  // choice is still there when the sheet opens again.
  return (
    <Scroll>
      <Group title="SelectorBottom">
        <Open onPress={() => setOpen('one')}>Select one</Open>
        <Open onPress={() => setOpen('several')}>Select several</Open>
      </Group>
      <SelectorBottom
        visible={open === 'one'}
        infoText="Which sport was it?"
        items={sports}
        recentlyUsedCount={2}
        onSelect={(sport) => close(`selected ${sport}`)()}
        onCancel={close('cancelled')}
      />
      <SelectorBottom
        isMultiSelect
        visible={open === 'several'}
        items={filter}
        onSelect={flip}
        onCancel={close('none')}
        onSave={close(filter.flatMap(({ sport, active }) => (active ? sport : [])).join(' and '))}
      />
    </Scroll>
  );
}

export function Dialogs() {
  const tell = useTell();
  const [open, setOpen] = useState('');
  const close = (what: string) => () => {
    setOpen('');
    tell(what);
  };
  const askForName = () =>
    SystemAlert.prompt(
      translate('DELETE_ACCOUNT'),
      `${translate('DELETE_ACCOUNT_DIALOG_MSG')}\n\n${translate('DELETE_ACCOUNT_DIALOG_CONFIRM')}`,
      [
        { text: translate('ABORT'), style: 'cancel', onPress: () => tell('kept') },
        {
          text: translate('CONFIRM'),
          style: 'destructive',
          // The comparison is exact: 'anna' doesn't pass.
          isEnabled: (typed) => typed === 'Anna',
          onPress: (typed) => tell(`deleted ${typed}`),
        },
      ],
      { placeholder: translate('DELETE_ACCOUNT_DIALOG_TEXTINPUT_PLACEHOLDER'), autoCapitalize: 'none' },
    );
  return (
    <Scroll>
      <Group title="PopUpScreen">
        <Open onPress={() => setOpen('question')}>Pop-up with three buttons</Open>
        <Open onPress={() => setOpen('notice')}>Pop-up that insists</Open>
      </Group>
      <Group title="SystemAlert">
        <Open
          onPress={() =>
            SystemAlert.alert('Leave the app?', 'Your workout goes on in the background.', [
              { text: 'Stay', style: 'cancel', onPress: () => tell('stayed') },
              { text: 'Leave', onPress: () => tell('left') },
            ])
          }
        >
          Alert
        </Open>
        <Open onPress={askForName}>Text prompt</Open>
      </Group>
      <PopUpScreen
        visible={open === 'question'}
        colors={green}
        header={translate('ALERT__DELETE_PROFILE_PICTURE_TITLE')}
        infoText={translate('ALERT__DELETE_PROFILE_PICTURE_MESSAGE')}
        xClose={close('closed')}
        primaryButtonText="First"
        primaryButtonAction={close('first')}
        secondaryButtonText="Second"
        secondaryButtonAction={close('second')}
        tertiaryButtonText="Third"
        tertiaryButtonAction={close('third')}
        backButton={2}
      />
      <PopUpScreen
        visible={open === 'notice'}
        colors={blue}
        infoText={translate('ERROR_GLOBAL')}
        cancelable={false}
        primaryButtonText="Ok"
        primaryButtonAction={close('accepted')}
      />
    </Scroll>
  );
}

/** Browsers have none to show. */
const manyPhotos: PhotoLibrary = {
  permission: async () => 'granted',
  requestPermission: async () => 'granted',
  // Serves 45 photos in pages. With a count of 20, start 0 gives 20 numbers and next 20; start 40
  // gives min(20, 5) = 5 numbers, 40 to 44, and next null, as 60 isn't below 45.
  page: async (count, start = 0) => {
    const numbers = Array.from({ length: Math.min(count, 45 - start) }, (_, index) => start + index);
    return { addresses: numbers.map(photo), next: start + count < 45 ? start + count : null };
  },
  fileOf: async (address) => address,
};

/**
 * Defined after manyPhotos, which works because page reads it when called. The number alone
 * decides the drawing: for 10 the sky has hue 470 % 360 = 110, the hill 510 % 360 = 150, and the
 * circle stands at 130 % 60 = 10.
 */
const photo = (number: number) => {
  const sky = `hsl(${(number * 47) % 360} 60% 70%)`;
  const hill = `hsl(${(number * 47 + 40) % 360} 45% 40%)`;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><path fill="${sky}" d="M0 0h60v60H0z"/><circle cx="${(number * 13) % 60}" cy="16" r="7" fill="#fff"/><path fill="${hill}" d="M0 44l${10 + (number % 5) * 6}-18 18 14 10-8 22 20v8H0z"/></svg>`;
  // Encoding also escapes the # of the colours, which would otherwise start the fragment and cut
  // the drawing short. The number goes behind a real #, outside the image data.
  return `data:image/svg+xml,${encodeURIComponent(drawing)}#${number}`;
};

export function Pictures() {
  const tell = useTell();
  const [open, setOpen] = useState('');
  const [userId, setUserId] = useState('nobody');
  const [isLoading, setLoading] = useState(false);
  const [kind, setKind] = useState<'profile' | 'training'>('training');
  const show = (what: string, typeOfPicture: typeof kind) => () => {
    setKind(typeOfPicture);
    setOpen(what);
  };
  // The time in milliseconds makes a new address for each press. Firebase also signs the new user
  // in on this auth object; the id then goes to the first ProfilePicture and to target.
  const signUp = async () => {
    const mail = `showcase-${Date.now()}@pulsaro.example`;
    const { user } = await createUserWithEmailAndPassword(thisDevice.connection.auth, mail, 'showcase');
    setUserId(user.uid);
    tell('signed up');
  };
  const target = {
    visible: true,
    typeOfPicture: kind,
    user: { Id: userId },
    color: blue,
    setLoading,
    closeView: () => setOpen(''),
    getPicturePath: (address: string) => tell(`a picture: ${address.slice(0, 15)}`),
    placeholder: translate('MESSAGE__NO_PICTURES_ON_PHONE_PROFILE'),
  };
  // Replaces the whole page, so an open camera or gallery is unmounted meanwhile, while open, kind
  // and userId live on here. The return must stay below the hooks, since React needs them called
  // in the same order at every render.
  if (isLoading) return <Loading visible loadingText={translate('LOADING_THREE_DOTS')} />;
  return (
    <View style={styles.pictures}>
      <Scroll>
        <Group title="ProfilePicture">
          <View style={styles.row}>
            <ProfilePicture
              userId={userId}
              userName="anna"
              color={blue.colorCode}
              width={60}
              height={60}
              onPicturePathChanged={(path) => path && tell('her picture is here')}
            />
            <ProfilePicture userId="nobody" userName="b😀" color={green.colorCode} width={38} height={38} />
            <ProfilePicture userId="nobody" color={green.colorCode} width={36} height={36} />
          </View>
        </Group>
        <Group title="Where from">
          <Open onPress={signUp}>Sign up</Open>
          <Open onPress={show('source', 'profile')}>New profile picture</Open>
          <Open onPress={show('camera', 'training')}>Picture of a workout</Open>
          <Open onPress={show('photos', 'training')}>Photos of a phone</Open>
        </Group>
      </Scroll>
      <PictureSourceSelector
        visible={open === 'source'}
        infoText={translate('BUTTON_TITLE__CHOOSE_YOUR_PICTURE_OPTION')}
        changeUserPicture={setOpen}
        pictureExists
        confirmDeleteUserPicture={() => setOpen('')}
        onCancel={() => setOpen('')}
      />
      {open === 'camera' && <CameraView {...target} />}
      {open === 'gallery' && <GalleryPicker {...target} />}
      {open === 'photos' && <GalleryPicker {...target} library={manyPhotos} />}
    </View>
  );
}

const styles = StyleSheet.create({
  open: {
    minHeight: 48,
    marginHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.contentBackground,
  },
  pictures: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
});
