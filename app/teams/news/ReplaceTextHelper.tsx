import { colors } from '../../core/colors';
import { BoldText } from '../../ui/BoldText';
import { RegularText } from '../../ui/RegularText';

export const ReplaceTextHelper = {
  /** Makes words of a text, those between two "@bold@" in bold. They belong into one `Text`. */
  setBoldPart(text: string, color: string = colors.fontColor) {
    const words = text.split('@bold@').flatMap((part, index) => {
      const Word = index % 2 === 0 ? RegularText : BoldText;
      return part
        .split(' ')
        .filter(Boolean)
        .map((word) => ({ Word, word }));
    });
    // biome-ignore lint/suspicious/noArrayIndexKey: words have nothing else to tell them apart, and never move.
    return words.map(({ Word, word }, index) => <Word key={index} text={`${word} `} style={{ color }} />);
  },
};
