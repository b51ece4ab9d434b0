import type { TextStyle } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { FixedText } from './FixedText';

type Props = { text: string; center?: boolean; style?: TextStyle };

export const RegularText = ({ text, center, style }: Props) => (
  <FixedText style={{ ...regular, ...(center && centered), ...style }}>{text}</FixedText>
);

const regular = { fontFamily: PlatformConstants.FONT_TEXT, fontSize: 12 };
const centered = { textAlign: 'center' } as const;
