import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { withUseUser } from '../state/UserContext';
import { type TabColorProps, tabColor } from './tabColor';

type Glyph = ComponentProps<typeof Ionicons>['name'];

export const TabBarIcon = withUseUser(function TabBarIcon(props: TabColorProps & { name: string }) {
  return (
    <View style={{ width: 60, alignItems: 'center' }}>
      <Ionicons name={props.name as Glyph} size={24} color={tabColor(props)} />
    </View>
  );
});
