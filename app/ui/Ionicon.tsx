import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

export type IoniconName = ComponentProps<typeof Ionicons>['name'];

type Props = { name: IoniconName; style?: StyleProp<TextStyle> };

/** Screen readers pass over it: what it stands for belongs into the name of the button around it. */
export const Ionicon = (props: Props) => <Ionicons {...props} aria-hidden />;
