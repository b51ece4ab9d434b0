import { CodeGenerator, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';

const METHODS = `
  override fun onPostCreate(savedInstanceState: Bundle?) {
    super.onPostCreate(savedInstanceState)
    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = android.content.Intent()
  }

  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/**
 * When Android has ended the app in the background, it starts it again with the link or message that opened it first.
 * React Native leaves out the one that was pressed now: members would miss invitations, or go to teams that they left.
 */
const withPressedLink: ConfigPlugin = (config) =>
  withMainActivity(config, (change) => {
    const place = { tag: 'pressed-link', anchor: /override fun onCreate/, offset: 0, comment: '//' };
    const { contents } = CodeGenerator.mergeContents({ src: change.modResults.contents, newSrc: METHODS, ...place });
    change.modResults.contents = contents;
    return change;
  });

export default withPressedLink;
