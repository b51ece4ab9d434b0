/** The volume of the device's media, 0 to 1. Browsers tell and change it not: `get` gives null there. */
export type Volume = {
  get(): Promise<number | null>;
  set(volume: number): Promise<void>;
  /** Returns the function that ends the subscription. */
  onChange(listener: (volume: number) => void): () => void;
};
