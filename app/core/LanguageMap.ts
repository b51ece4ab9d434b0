/*
 * Holds the table of languages that can be chosen, each with a label, the locale that is stored
 * and a flag. The order of the rows is the order of display, so moving a row changes what members
 * see, but not what is stored for them.
 */
import type { ImageSourcePropType } from 'react-native';

/**
 * In each row the part of the locale before the hyphen, such as “ms” in “ms-ML”, is also a key of
 * I18N_FILES in SharedConstants; a new row needs its counterpart there. Of these locales only
 * en-US makes DateFormat.formatDate put the month first.
 */
type LanguageChoice = {
  /**
   * Label as displayed, not a key to translate.
   */
  text: string;
  /** Stored in members' settings: it must never change, however unusual some of the regions are. */
  locale: string;
  /**
   * The bundler resolves require while it builds, so each path has to be a literal and can't be
   * put together from the locale.
   */
  flag: ImageSourcePropType;
};

/** The languages that members can choose, in the order in which they see them. */
export const LanguageMap: readonly LanguageChoice[] = [
  { text: 'Bahasa Melayu', locale: 'ms-ML', flag: require('../assets/img/flag/Malay_Flagge.png') },
  { text: 'Deutsch', locale: 'de-DE', flag: require('../assets/img/flag/Deutschland_Flagge.png') },
  { text: 'English', locale: 'en-US', flag: require('../assets/img/flag/England_Flagge.png') },
  { text: 'Español', locale: 'es-ES', flag: require('../assets/img/flag/Spanien_Flagge.png') },
  { text: 'Français', locale: 'fr-FR', flag: require('../assets/img/flag/Frankreich_Flagge.png') },
  { text: 'Nederlands', locale: 'nl-NL', flag: require('../assets/img/flag/Netherlands_Flag.png') },
  { text: 'Polskie', locale: 'pl-PL', flag: require('../assets/img/flag/Polish_flag.png') },
  { text: 'Português', locale: 'pt-PT', flag: require('../assets/img/flag/Portugal_Flagge.png') },
  { text: 'Svenska', locale: 'sv-SE', flag: require('../assets/img/flag/Sweden_Flagge.png') },
  { text: 'Magyar', locale: 'hu-HU', flag: require('../assets/img/flag/Hungarian_Flag.png') },
  { text: 'Suomen kieli / English', locale: 'fi-FI', flag: require('../assets/img/flag/Finish_Flagge.png') },
  { text: 'Italiano / English', locale: 'it-IT', flag: require('../assets/img/flag/ItalianFlag.png') },
  { text: '한국말 / English', locale: 'ko-KO', flag: require('../assets/img/flag/Korean_Flag.png') },
  { text: 'Norsk / English', locale: 'no-NO', flag: require('../assets/img/flag/Norway_Flag.png') },
  { text: 'Slovak / English', locale: 'sk-SK', flag: require('../assets/img/flag/Slovakia_Flag.png') },
  { text: 'Română / English', locale: 'ro-RO', flag: require('../assets/img/flag/Romania_Flag.png') },
  { text: 'Tiếng Việt / English', locale: 'vi-VN', flag: require('../assets/img/flag/Vietnam_Flag.png') },
  { text: 'български език / English', locale: 'bg-BG', flag: require('../assets/img/flag/Bulgaria_Flag.png') },
  { text: 'čeština / English', locale: 'cs-CZ', flag: require('../assets/img/flag/Czech_Flag.jpg') },
];
