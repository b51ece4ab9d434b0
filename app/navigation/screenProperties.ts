import { createContext } from 'react';
import type { ScreenProperties } from './routes';

/** What every screen gets; `App` provides it. */
export const ScreenPropertiesContext = createContext<ScreenProperties | null>(null);
