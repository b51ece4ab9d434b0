/*
 * Finds out in which languages a session is spoken and draws them, either as bare flags or as
 * chips with a name. Both forms go through spokenLanguages, so they agree on what is listed and in
 * which order.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { LanguageMap, type TranslationKey, translate } from '../core/translation';
import { Text } from '../ui/Text';

/**
 * Just the truthiness of an entry matters, hence unknown.
 */
type Spoken = { de?: unknown; en?: unknown };
/**
 * The order here is the order on screen, German first.
 */
const languages: { code: keyof Spoken; name: TranslationKey }[] = [
  { code: 'de', name: 'GERMAN' },
  { code: 'en', name: 'ENGLISH' },
];

/** In which of the two a session was recorded, whatever the language of the app */
export const spokenLanguages = (videoPath: Spoken) => languages.filter(({ code }) => videoPath[code]);

/**
 * Takes the first locale that begins with the code, so 'de' would match 'de-DE'. Without a match
 * the image has no source.
 */
const Flag = ({ code }: { code: string }) => (
  <Image source={LanguageMap.find(({ locale }) => locale.startsWith(code))?.flag} style={styles.flag} />
);

export const LanguageFlags = ({ videoPath }: { videoPath: Spoken }) =>
  spokenLanguages(videoPath).map(({ code }) => <Flag key={code} code={code} />);

export const LanguageChips = ({ videoPath }: { videoPath: Spoken }) => (
  <View style={styles.chips}>
    {spokenLanguages(videoPath).map(({ code, name }) => (
      <View key={code} style={styles.chip}>
        <Flag code={code} />
        <Text style={styles.text}>{translate(name)}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  flag: { width: 18, height: 18, borderRadius: 9 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 18,
    backgroundColor: colors.backgroundG2,
  },
  text: { fontSize: 12, lineHeight: 18 },
});
