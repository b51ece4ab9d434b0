type Library = typeof import('@amplitude/analytics-react-native');
type Properties = Record<string, unknown>;

let library: Promise<Library> | undefined;

const tell = (step: (amplitude: Library) => void) => {
  library?.then(step).catch((error) => console.warn('Analytics:', error));
};

/** What people do in the app, for those who build it. Without a key nothing leaves the device. */
export const analytics = {
  start(apiKey: string | undefined) {
    if (!apiKey) return;
    library = import('@amplitude/analytics-react-native').then(async (amplitude) => {
      // In a browser it would tell from which address the page was opened, with all that stands there.
      await amplitude.init(apiKey, undefined, { attribution: { disabled: true } }).promise;
      return amplitude;
    });
  },
  setUser: (id: string) => tell((amplitude) => amplitude.setUserId(id)),
  event: (name: string, properties?: Properties) => tell((amplitude) => amplitude.track(name, properties)),
  setUserProperties: (properties: Properties) =>
    tell((amplitude) => {
      const change = new amplitude.Identify();
      for (const [name, value] of Object.entries(properties)) change.set(name, value as string);
      amplitude.identify(change);
    }),
};
