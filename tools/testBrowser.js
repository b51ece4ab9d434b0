// What every browser has, and the one that component tests run in lacks.
const { TextDecoder, TextEncoder } = require('node:util');

globalThis.TextEncoder ??= TextEncoder;
globalThis.TextDecoder ??= TextDecoder;
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

// The real module would wait for the files of the icon fonts.
jest.mock('expo-font', () => ({ isLoaded: () => true, loadAsync: async () => {} }));
