/*
 * Builds the slides of the first screen and puts them above a button that calls start. The name in
 * env chooses between two looks, general and corporate, which return the same shape: the slides
 * and the colours around them. Each entry becomes a page with its picture, title and text; the
 * movement is left to Pager and the button to OnboardingButtonBar.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { APP_NAMES, env } from '../../core/env';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import { accentText } from '../../ui/accentText';
import { ChallengeJoinedSvg } from '../../ui/illustrations/ChallengeJoinedSvg';
import { GoalsSvg } from '../../ui/illustrations/GoalsSvg';
import { TeamSvg } from '../../ui/illustrations/TeamSvg';
import { TopEdge } from '../../ui/ScreenEdges';
import { ofScreen, ofWidth } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { OnboardingButtonBar } from './OnboardingButtonBar';
import { Pager } from './Pager';
import { RingGraphic } from './RingGraphic';

type Slide = { picture: ReactNode; title: TranslationKey; text: TranslationKey };
/**
 * Holds all that differs between the two looks, so the component needs no further case once it has
 * chosen one.
 */
type Look = {
  slides: readonly Slide[];
  background: string;
  textColor: string;
  dotColor: string;
  activeDotColor: string;
  button: ColorPair;
  /**
   * Left out by general, so OnboardingButtonBar falls back to white.
   */
  buttonTextColor?: string;
};

type Props = { color: ColorPair; start: () => unknown };

/** What a newcomer sees first */
export function Slides({ color, start }: Props) {
  const look = env.name === APP_NAMES.HALVERO ? corporate(color) : general(color);
  // The title serves as key, so no two slides of a look may share one. Pager relies on a fixed
  // number of pages; both looks have four.
  const pages = look.slides.map(({ picture, title, text }) => (
    <View key={title} style={styles.slide}>
      <View style={styles.picture}>{picture}</View>
      <View style={styles.texts}>
        <Text role="heading" style={[styles.title, { color: look.textColor }]}>
          {translate(title)}
        </Text>
        <Text style={[styles.text, { color: look.textColor }]}>{translate(text)}</Text>
      </View>
    </View>
  ));
  return (
    <View style={[styles.screen, { backgroundColor: look.background }]}>
      <TopEdge color={look.background} />
      <Pager pages={pages} dotColor={look.dotColor} activeDotColor={look.activeDotColor} />
      <OnboardingButtonBar
        text={translate('START_NOW')}
        color={look.button}
        textColor={look.buttonTextColor}
        buttonPressed={start}
      />
    </View>
  );
}

const { backgroundG3, backgroundG2, background, fontColor, tabInactive } = colors;
/**
 * The smaller share sets the height: at 400 by 800, 0.7 of the width is 280 and 0.33 of the height
 * is 264, so the picture is 264 high. That leaves room for the texts on a low screen, and the
 * maximums hold the picture back on a large one.
 */
const pictureBox = {
  width: ofWidth(1),
  height: ofScreen(({ width, height }) => Math.min(0.7 * width, 0.33 * height)),
  maxWidth: 600,
  maxHeight: 500,
};
/** Without the empty edge of the drawings */
const closeUp = '60 45 280 205';

/**
 * A function, because the colour comes in with each render and changes when a link brings another.
 * It tints the drawings and the button directly; the words in the rings get what accentText makes
 * of it.
 */
const general = (color: ColorPair): Look => ({
  slides: [
    {
      picture: <TeamSvg color={color.colorCode} viewBox={closeUp} style={pictureBox} />,
      title: 'ONBOARDING_TITLE_TOGETER',
      text: 'ONBOARDING_TEXT_TOGETER',
    },
    {
      picture: <RingGraphic color={accentText(color.colorCode)} fills={[backgroundG3, backgroundG2, background]} />,
      title: 'ONBOARDING_TITLE_GRAPHIC',
      text: 'ONBOARDING_TEXT_GRAPHIC',
    },
    {
      picture: <GoalsSvg color={color.colorCode} viewBox={closeUp} style={pictureBox} />,
      title: 'ONBOARDING_TITLE_GOALS',
      text: 'ONBOARDING_TEXT_GOALS',
    },
    {
      picture: <ChallengeJoinedSvg color={color.colorCode} viewBox={closeUp} style={pictureBox} />,
      title: 'ONBOARDING_TITLE_CHALLENGE',
      text: 'ONBOARDING_TEXT_CHALLENGE',
    },
  ],
  background,
  textColor: fontColor,
  dotColor: backgroundG3,
  activeDotColor: tabInactive,
  button: color,
});

const BLUE = '#0066ff';
/**
 * Takes the source and not a path, because the bundler finds images only by a require with a
 * literal string.
 */
const photo = (source: ImageSourcePropType) => <Image source={source} resizeMode="contain" style={pictureBox} />;

/**
 * Here the given colour reaches only the words in the rings. Background, dots and button are
 * fixed, with the button white and its words in the blue of the background.
 */
const corporate = (color: ColorPair): Look => ({
  slides: [
    {
      picture: <RingGraphic color={color.colorCode} fills={['#dddddd', '#e9e9e9', '#fafafa']} />,
      title: 'ONBOARDING_TITLE_HLV_1',
      text: 'ONBOARDING_TEXT_HLV_1',
    },
    {
      picture: photo(require('../../assets/img/onboarding/onboarding-hlv-2.png')),
      title: 'ONBOARDING_TITLE_HLV_2',
      text: 'ONBOARDING_TEXT_HLV_2',
    },
    {
      picture: photo(require('../../assets/img/onboarding/onboarding-hlv-3.png')),
      title: 'ONBOARDING_TITLE_HLV_3',
      text: 'ONBOARDING_TEXT_HLV_3',
    },
    {
      picture: photo(require('../../assets/img/onboarding/onboarding-hlv-4.png')),
      title: 'ONBOARDING_TITLE_HLV_4',
      text: 'ONBOARDING_TEXT_HLV_4',
    },
  ],
  background: BLUE,
  textColor: '#ffffff',
  dotColor: '#ffffff',
  activeDotColor: '#6E7894',
  button: { colorCode: '#ffffff', colorCode2: '#dddddd' },
  buttonTextColor: BLUE,
});

const { PADDING } = SharedConstants;
/**
 * A picture stands at the lower end of its space, one gap above the title, however high that space
 * is.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  slide: { flex: 1, gap: 1.5 * PADDING },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  // Title stands beside title while the slides move, unless a text needs more room.
  texts: { minHeight: '40%', alignItems: 'center', gap: PADDING, paddingHorizontal: 2 * PADDING },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 22, lineHeight: 30, textAlign: 'center' },
  text: { maxWidth: 420, fontSize: 15, lineHeight: 23, textAlign: 'center' },
});
