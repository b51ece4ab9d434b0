import { type StatusBarProps, StatusBar as SystemStatusBar } from 'expo-status-bar';
import { createContext, use } from 'react';

/** False for what lies behind another tab, or below a modal screen */
export const InFrontContext = createContext(true);

/** How the system's clock looks while the screen is in front */
export const StatusBar = (props: StatusBarProps) => use(InFrontContext) && <SystemStatusBar {...props} />;
