/** "wifi" also stands for a cable: whatever costs nothing by the amount. */
export type Connection = { isConnected: boolean; type: 'wifi' | 'cellular' | 'none' | 'other' };

export type Network = {
  current(): Promise<Connection>;
  /** Tells the present state first, then every change. Returns the function that ends the subscription. */
  onChange(listener: (connection: Connection) => void): () => void;
};
