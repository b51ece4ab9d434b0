import { useEffect } from 'react';
import type { ScreenProps } from '../../navigation/routes';
import { StatusBar } from '../../ui/StatusBar';

/** A team's page belongs to the team home, which knows the teams: whoever asks for it alone is led there. */
export function TeamsOverviewRoute({ navigation }: ScreenProps<'TeamsOverview'>) {
  useEffect(() => navigation.navigate('Teams'), [navigation]);
  return <StatusBar style="auto" />;
}
