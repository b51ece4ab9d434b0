import { Text } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { withUseUser } from '../state/UserContext';
import { type TabColorProps, tabColor } from './tabColor';

export const TabBarLabel = withUseUser(function TabBarLabel(props: TabColorProps & { displayText: string }) {
  const style = { color: tabColor(props), fontFamily: PlatformConstants.FONT_TEXT, fontSize: 11 };
  return <Text style={[style, { textAlign: 'center' }]}>{props.displayText}</Text>;
});
