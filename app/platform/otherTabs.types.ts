export type OtherTabs = {
  /** Makes the other tabs load the app anew: until then, they show what they have shown before. */
  beginAnew(): void;
};
