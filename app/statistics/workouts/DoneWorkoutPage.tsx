/*
 * Gives the pages for finished workouts a common frame: a title bar, a header with icon, date,
 * name and results, and below it whatever the caller passes as children. It loads and decides
 * nothing about the workout itself; the caller supplies the name already translated and the
 * results already built. Sharing leads to the ShareStatistics screen with the same workout.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { WorkoutRecord } from '../../../common/records';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { doneAtInWords } from '../../state/model/doneAt';
import { ofHeight } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';

type Props = {
  /**
   * A translation key, unlike name, which is shown as it comes.
   */
  title: TranslationKey;
  workout: WorkoutRecord;
  name: string;
  color: ColorPair;
  navigation: Pick<ScreenNavigation, 'navigate' | 'goBack'>;
  /** Only what one did oneself */
  canShare: boolean;
  icon: ImageSourcePropType;
  /**
   * Left out, the ground behind the icon is round.
   */
  isSquare?: boolean;
  /** Below the name */
  more?: ReactNode;
  results: ReactNode;
  children: ReactNode;
};

/** A finished workout: what it was and what it came to, above the rest that is known of it */
export function DoneWorkoutPage({ workout, name, color, navigation, canShare, isSquare, ...parts }: Props) {
  // Without canShare no icon is passed to the title bar, though the handler still is. The icon is
  // therefore what offers sharing, and a caller showing somebody else's workout has to pass false.
  return (
    <TitledPage
      color={color}
      title={translate(parts.title)}
      showBackIcon
      navigation={navigation}
      rightIonicon={canShare ? 'share' : undefined}
      rightIconPressed={() => navigation.navigate('ShareStatistics', { workout })}
    >
      <View style={styles.header}>
        <View style={styles.line}>
          <View style={[styles.ground, isSquare && styles.square, { backgroundColor: color.colorCode }]}>
            <Image source={parts.icon} resizeMode="contain" style={styles.icon} />
          </View>
          <View style={styles.texts}>
            <Text style={styles.date}>{doneAtInWords(workout)}</Text>
            <Text role="heading" aria-level={2} style={styles.name} numberOfLines={3}>
              {name}
            </Text>
            {parts.more}
          </View>
        </View>
        {parts.results}
      </View>
      <View style={styles.rest}>{parts.children}</View>
    </TitledPage>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * A ground of 60 with a radius of 30 is a circle; square comes later in the style array and so
 * replaces that radius. The line grows to fill the header's minimum height, a fifth of the screen,
 * which keeps the results at the header's lower edge when the texts are short.
 */
const styles = StyleSheet.create({
  header: { minHeight: ofHeight(0.2) },
  line: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: PADDING, padding: PADDING },
  ground: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center', borderRadius: 30 },
  square: { borderRadius: BORDER_RADIUS },
  icon: { width: 36, height: 36 },
  texts: { flex: 1, gap: 2 },
  date: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 24 },
  rest: { flex: 1 },
});
