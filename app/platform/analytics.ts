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
      await amplitude.init(apiKey).promise;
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
