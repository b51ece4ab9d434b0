import { createContext, useContext } from 'react';
import { Text as PlainText, type TextProps } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';

const IsInText = createContext(false);

/** Every text of the app: in the edition's font and in a colour that can be read, unless its style says otherwise. */
export function Text({ style, ...text }: TextProps) {
  // A text within a text has the colour of the outer one.
  const isInner = useContext(IsInText);
  const plain = <PlainText {...text} style={[isInner ? innerText : outerText, style]} />;
  return isInner ? plain : <IsInText value={true}>{plain}</IsInText>;
}

const innerText = { fontFamily: PlatformConstants.FONT_TEXT };
/** Browsers let a long word widen its line, unless there is a limit. */
const outerText = { ...innerText, color: colors.fontColor, maxWidth: '100%' } as const;
