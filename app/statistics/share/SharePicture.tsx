/*
 * Layers a square for sharing: the photo fills it, and a branded picture adds the app icon, two
 * tilted labels, the workout's name on a dark gradient and its result tiles. The extra layers are
 * positioned absolutely, so none of them pushes another aside, and later ones are drawn over
 * earlier ones. Nothing is loaded or kept here; everything shown follows from the props and from
 * sizes fixed when the module is first run.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { Ref } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { WorkoutRecord } from '../../../common/records';
import { identifyWorkout, WorkoutTypes } from '../../../common/workoutTypes';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate, translateStored } from '../../core/translation';
import { FixedText } from '../../ui/FixedText';
import { screenSize } from '../../ui/screenSize';
import { DoneBodyweightResults } from '../results/DoneBodyweightResults';
import { DoneRunningResults } from '../results/DoneRunningResults';
import { TILES_HEIGHT } from '../results/ResultTiles';

/** Stays when a browser's window changes: the page shows it larger or smaller. */
export const PICTURE_SIDE = Math.min(600, screenSize.width - 20);

type Props = {
  ref?: Ref<View>;
  address: string;
  workout: WorkoutRecord;
  /** Without it only the photo is shown. */
  isBranded: boolean;
  /**
   * Only colorCode is used, for the text of the two labels.
   */
  color: ColorPair;
  /**
   * Reaches the tiles for runs and steps only; the bodyweight tiles do without it.
   */
  distanceFormat: string;
};

/** What other people get to see: the member's photo with what they did on it */
export function SharePicture({ ref, address, workout, isBranded, color, distanceFormat }: Props) {
  // Both kinds of tiles get the picture's width, so they fit the square and not the window. A
  // workout of steps gets the running tiles even when its km is 0.
  const results = { workout, width: PICTURE_SIDE };
  // The outer view must not be collapsed: Android may leave out a view that only arranges its
  // children, and the ref would then have no native view to point to.
  return (
    <View ref={ref} collapsable={false} style={styles.picture}>
      <Image source={{ uri: address }} resizeMode="cover" style={styles.photo} />
      {isBranded && (
        <>
          <View style={styles.icon}>
            <Image source={appIcon} resizeMode="contain" style={styles.iconPicture} />
          </View>
          <View style={styles.labels}>
            {['#dizovevIvaruravu', translate('SHARE_TOGETHER_ALONE')].map((label) => (
              <FixedText key={label} style={[styles.label, { color: color.colorCode }]}>
                {label}
              </FixedText>
            ))}
          </View>
          <LinearGradient colors={SHADE} locations={[0, 0.4, 1]} style={styles.shade}>
            <FixedText style={styles.name} numberOfLines={4}>
              {nameOf(workout)}
            </FixedText>
          </LinearGradient>
          <View style={styles.results}>
            {workout.km > 0 || identifyWorkout(workout) === WorkoutTypes.STEPS ? (
              <DoneRunningResults {...results} distanceFormat={distanceFormat} />
            ) : (
              <DoneBodyweightResults {...results} />
            )}
          </View>
        </>
      )}
    </View>
  );
}

/**
 * The comparison is exact, capitals included: a stored name found here is translated, any other is
 * printed unchanged.
 */
const KEYS: readonly string[] = Object.values(SharedConstants.WORKOUT_NAMES);
/** Names that people gave stay as they are. */
const nameOf = ({ name }: WorkoutRecord) => (KEYS.includes(name) ? translateStored(name) : name);

const appIcon = require('../../assets/img/design/icons/appicon_blue.png');

const { BORDER_RADIUS } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
/**
 * With a usable height of 800 the badge is 80 wide, and its padding of 8 on each side leaves 64
 * for the icon.
 */
const ICON = 0.1 * screenSize.usableHeight;
/** On any photo, light or dark */
const PAPER = 'rgba(255,255,255,0.88)';
/** Dark enough from the first line of a name on */
const SHADE = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.45)', 'rgba(0,0,0,0.65)'] as const;
/**
 * The shade ends where the tiles begin, hence bottom: TILES_HEIGHT. A name of one line makes it 56
 * + 32 + 10 = 98 high, so the middle stop at 0.4 lies about 39 down, above the text. Changing
 * paddingTop or lineHeight moves that stop.
 */
const styles = StyleSheet.create({
  picture: { width: PICTURE_SIDE, height: PICTURE_SIDE, overflow: 'hidden', backgroundColor: 'rgba(0,0,0,0.4)' },
  photo: { width: PICTURE_SIDE, height: PICTURE_SIDE },
  shade: { position: 'absolute', left: 0, right: 0, bottom: TILES_HEIGHT, padding: 10, paddingTop: 56 },
  icon: {
    position: 'absolute',
    top: 0,
    right: 5,
    width: ICON,
    height: ICON,
    padding: 0.1 * ICON,
    borderBottomLeftRadius: BORDER_RADIUS,
    borderBottomRightRadius: BORDER_RADIUS,
    backgroundColor: PAPER,
  },
  iconPicture: { width: '100%', height: '100%' },
  labels: { position: 'absolute', top: 15, left: 0, alignItems: 'center', transform: [{ rotate: '-8deg' }] },
  label: { margin: 3, padding: 5, backgroundColor: PAPER, fontFamily: FONT_TITLE, fontSize: 14 },
  name: { color: '#fff', fontFamily: FONT_TITLE, fontSize: 24, lineHeight: 32 },
  results: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
