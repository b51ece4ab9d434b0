import type { ViewProps } from 'react-native';

/** Covers all else in its parent: keys and screen readers get to nothing below it, and go on from what is in it. */
export type InFrontProps = ViewProps & { label: string };
