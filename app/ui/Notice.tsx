import { useEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import { tellScreenReader } from '../platform/tellScreenReader';

type Props = ViewProps & { role: 'alert' | 'status'; says: string };

/** What comes up on a page by itself, and is read out to whoever doesn't see it */
export function Notice({ says, ...view }: Props) {
  useEffect(() => {
    if (says) tellScreenReader(says);
  }, [says]);
  return <View {...view} />;
}
