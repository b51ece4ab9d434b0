export type OtherTabs = {
  /** They show what they have shown before, until they begin anew. */
  beginAnew(): void;
};
