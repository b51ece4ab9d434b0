/*
 * Asks the member to agree or refuse in a dialog that dims what lies behind it. It keeps no state:
 * presses go straight to the callbacks in its props, and whoever renders it has to take it away
 * after an answer. The longer sentence is put together by termsSentence from translated pieces and
 * links, whose addresses come from termsPages and are handed to openLink when pressed.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { currentLanguage, translate } from '../../core/translation';
import { InFront } from '../../platform/InFront';
import { Button } from '../../ui/Button';
import { BottomEdge, TopEdge } from '../../ui/ScreenEdges';
import { Text } from '../../ui/Text';
import { TextLink } from '../../ui/TextLink';
import { privacyPage, termsPage } from '../termsPages';
import { WordMark } from './WordMark';

type Props = {
  name: string;
  /**
   * The agree button takes the pair as it is and the refuse button takes it swapped, so that the
   * two differ although they share one style. Links use the first colour.
   */
  color: ColorPair;
  openLink: (href: string) => unknown;
  agree: () => unknown;
  refuse: () => unknown;
};

/** Members who never accepted the terms can't go on without an answer. */
export const TermsOverlay = ({ name, color, openLink, agree, refuse }: Props) => (
  // Its buttons are the only way out: neither the escape key nor the back button ends it.
  <InFront role="alertdialog" aria-modal label={translate('HELLO_USER', { name })} style={styles.layer}>
    <TopEdge color={DIM} />
    <BottomEdge color={DIM} />
    <View style={styles.card}>
      <ScrollView style={styles.texts} contentContainerStyle={styles.textsContent}>
        <Text role="heading" style={styles.greeting}>
          {translate('HELLO_USER', { name })}
        </Text>
        <Text style={styles.text}>
          {translate('EXPLANATION1')} <WordMark /> {translate('EXPLANATION2')}
        </Text>
        <Text style={styles.text}>{termsSentence(color.colorCode, openLink)}</Text>
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          color={{ colorCode: color.colorCode, colorCode2: color.colorCode2 }}
          style={styles.button}
          onPress={agree}
        >
          <Text style={styles.buttonText}>{translate('AGREE')}</Text>
        </Button>
        <Button
          color={{ colorCode: color.colorCode2, colorCode2: color.colorCode }}
          style={styles.button}
          onPress={refuse}
        >
          <Text style={styles.buttonText}>{translate('DEPRECATE')}</Text>
        </Button>
      </View>
    </View>
  </InFront>
);

/** The verb of the German sentence stands at its end, and the pages are there in two languages. */
function termsSentence(color: string, openLink: (href: string) => unknown) {
  // Both languages build their links here, so they share one colour and one handler.
  const link = (text: string, href: string) => <TextLink text={text} color={color} onPress={() => openLink(href)} />;
  // Every language but German gets the English link texts and pages, while the pieces around them
  // still come from translate. With 'fr', for example, the links lead to termsPage('en') and
  // privacyPage('en').
  if (currentLanguage() === 'de') {
    return (
      <>
        {translate('AGREE1')} {link('AGB', termsPage('de'))} {translate('AGREE2')}{' '}
        {link('Datenschutzbestimmungen', privacyPage('de'))} {translate('AGREE3')} <WordMark /> {translate('AGREE4')}
      </>
    );
  }
  // JSX drops the line break after an expression, so the explicit space keeps the next link from
  // sticking to the word before it.
  return (
    <>
      {translate('ACCEPT1')} {link('terms and conditions', termsPage('en'))} {translate('ACCEPT2')}{' '}
      {link('privacy terms', privacyPage('en'))} {translate('ACCEPT3')} <WordMark />.
    </>
  );
}

/**
 * Must stay above the styles, which read these values as soon as the module runs.
 */
const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * The screen edges and the layer share this colour, so that the dimming looks the same up to the
 * borders.
 */
const DIM = 'rgba(0, 0, 0, 0.8)';
/**
 * The card is as tall as its text needs, since the scroll view doesn't grow. Once it reaches 90%
 * of the height, the text scrolls and the buttons below keep their place.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: PADDING,
    backgroundColor: DIM,
  },
  card: { width: '100%', maxWidth: 420, maxHeight: '90%', borderRadius: 10, backgroundColor: '#ffffff' },
  texts: { flexGrow: 0 },
  textsContent: { gap: PADDING, padding: 1.5 * PADDING },
  greeting: { color: '#222222', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 20 },
  text: { color: '#222222', fontSize: 14, lineHeight: 22 },
  buttons: { flexDirection: 'row', gap: PADDING / 2, padding: PADDING, paddingTop: 0 },
  button: { flex: 1, minHeight: 50, alignItems: 'center', justifyContent: 'center', borderRadius: BORDER_RADIUS },
  buttonText: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, textAlign: 'center' },
});
