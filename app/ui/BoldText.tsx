import type { StyleProp, TextStyle } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { FixedText } from './FixedText';

type Props = { text: string; style?: StyleProp<TextStyle> };

export const BoldText = ({ text, style }: Props) => <FixedText style={[bold, style]}>{text}</FixedText>;

const bold = { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 12 };
