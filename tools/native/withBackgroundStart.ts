import { CodeGenerator, type ConfigPlugin, withAppDelegate } from 'expo/config-plugins';

const START = `    DispatchQueue.main.asyncAfter(deadline: .now() + 1) {
      guard application.connectedScenes.isEmpty else { return }
      self.reactNativeFactory?.startReactNative(withModuleName: "background", in: nil, launchOptions: nil)
    }`;

/**
 * When an iPhone has ended the app in a run, it starts it again for the next positions, and opens no scene. Nothing else would
 * start the JavaScript that keeps them: they would wait in memory, and be lost when the app is ended once more.
 */
const withBackgroundStart: ConfigPlugin = (config) =>
  withAppDelegate(config, (change) => {
    const anchor = /return super\.application\(application, didFinishLaunchingWithOptions/;
    const place = { tag: 'background-start', anchor, offset: 0, comment: '//' };
    const { contents } = CodeGenerator.mergeContents({ src: change.modResults.contents, newSrc: START, ...place });
    change.modResults.contents = contents;
    return change;
  });

export default withBackgroundStart;
