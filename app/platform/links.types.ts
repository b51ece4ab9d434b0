/** Addresses that open the app: its own ("pulsaro://…") and those of its web site. */
export type Links = {
  /** Gets the address that opened the app, and each one that arrives while it runs. Returns the function that ends it. */
  onOpen(listener: (address: string) => void): () => void;
  /** The same without the address that opened the app. */
  onArrive(listener: (address: string) => void): () => void;
  /** Opens an address outside of the app. Only https, http, mailto and tel are let through. */
  open(address: string): Promise<boolean>;
  /**
   * Shows a sign-in page of another service, and gives the address with which it returned; null when it was closed, or
   * when a newer sign-in has taken its place.
   */
  signInAt(address: string, returnAddress: string): Promise<string | null>;
  /** For a logout: browsers keep the answer of a sign-in page, with its key, when the app was loaded anew meanwhile. */
  forgetSignIns(): void;
};
