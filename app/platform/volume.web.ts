import type { Volume } from './volume.types';

export const volume: Volume = { get: async () => null, set: async () => {}, onChange: () => () => {} };
