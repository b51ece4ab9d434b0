import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** From Android 16 on, large displays turn an app that is made for upright ones, unless it says this. */
const withPortraitOnTablets: ConfigPlugin = (config) =>
  withAndroidManifest(config, (change) => {
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    const property = [{ $: { 'android:name': name, 'android:value': 'true' } }];
    Object.assign(AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults), { property });
    return change;
  });

export default withPortraitOnTablets;
