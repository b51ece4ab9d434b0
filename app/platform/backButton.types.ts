/**
 * The back key of Android phones and the back button of browsers. The listener that came last is asked first; one that
 * returns true has dealt with it. Returns the function that ends the subscription.
 */
export type BackButton = {
  onPress(listener: () => boolean): () => void;
  /** Leaves the app. */
  closeApp(): void;
};
