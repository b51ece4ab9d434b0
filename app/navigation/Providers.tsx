import type { ReactNode } from 'react';
import { ConnectionStatusProvider } from '../core/ConnectionStatus';

/** The state that all screens share. Each provider reads those around it. */
export const Providers = ({ children }: { children: ReactNode }) => (
  <ConnectionStatusProvider>{children}</ConnectionStatusProvider>
);
