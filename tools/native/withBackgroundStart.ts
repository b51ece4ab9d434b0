import { CodeGenerator, type ConfigPlugin, withAppDelegate } from 'expo/config-plugins';

const START = `    DispatchQueue.main.asyncAfter(deadline: .now() + 1) {
      let tasks = UserDefaults.standard.dictionary(forKey: "EXTaskService") ?? [:]
      guard application.connectedScenes.isEmpty, !tasks.isEmpty else { return }
      self.reactNativeFactory?.startReactNative(withModuleName: "background", in: nil, launchOptions: nil)
    }`;

/**
 * When an iPhone has ended the app in a run, it starts it again for the next positions, and opens no scene. Nothing else would
 * start the JavaScript that keeps them: they would wait in memory, and be lost when the app is ended once more.
 *
 * Only in a run, of which Expo's tasks tell. Nothing does so before an iPhone is unlocked, say after its battery was empty:
 * JavaScript that started then could not read who is signed in either, and would ask its member to log in.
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
