import FontAwesome from '@expo/vector-icons/FontAwesome';
import type { ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

export type AwesomeIconName = ComponentProps<typeof FontAwesome>['name'];

type Props = { name: AwesomeIconName; style?: StyleProp<TextStyle> };

/** Screen readers pass over it: what it stands for belongs into the name of the button around it. */
export const AwesomeIcon = (props: Props) => <FontAwesome {...props} aria-hidden />;
