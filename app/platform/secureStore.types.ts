/** Secrets by name, encrypted. Names have letters, digits, ".", "-" and "_". */
export type SecureStore = {
  get(name: string): Promise<string | null>;
  set(name: string, secret: string): Promise<void>;
  remove(name: string): Promise<void>;
};
