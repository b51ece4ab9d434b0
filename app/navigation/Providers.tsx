import type { ReactNode } from 'react';
import { ConnectionStatusProvider } from '../core/ConnectionStatus';
import { CompetitionProvider } from '../state/CompetitionContext';
import { SyncStatusProvider } from '../state/SyncStatusContext';
import { TeamProvider } from '../state/TeamContext';
import { UserProvider } from '../state/UserContext';

/** The state that all screens share. Each provider reads those around it. */
export const Providers = ({ children }: { children: ReactNode }) => (
  <ConnectionStatusProvider>
    <TeamProvider>
      <UserProvider>
        <CompetitionProvider>
          <SyncStatusProvider>{children}</SyncStatusProvider>
        </CompetitionProvider>
      </UserProvider>
    </TeamProvider>
  </ConnectionStatusProvider>
);
