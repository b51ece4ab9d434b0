import type { ReactNode } from 'react';

/** Covers the whole window until it is left: nothing behind it can be pressed, by no key either. */
export type FullWindowProps = {
  /** Screen readers say it when it opens. */
  label: string;
  /** For the escape key. The system's back button is its screen's affair. */
  onEscape: () => unknown;
  children: ReactNode;
};
