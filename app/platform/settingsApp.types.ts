export type SettingsApp = {
  /** Opens the page of the system's settings that is about this app. False where there is none, as in browsers. */
  open(): Promise<boolean>;
};
