import { View } from 'react-native';
import { Ionicon, type IoniconName } from '../ui/Ionicon';
import { type TabLook, useTabColor } from './useTabColor';

export function TabBarIcon({ name, ...look }: TabLook & { name: IoniconName }) {
  return (
    <View style={{ width: 60, alignItems: 'center' }}>
      <Ionicon name={name} style={{ color: useTabColor(look), fontSize: 24 }} />
    </View>
  );
}
