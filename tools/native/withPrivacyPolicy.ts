/*
 * Gives the Android app an activity that opens the privacy policy on the website, and tells Health
 * Connect where to find it. One change writes the Java class beside the main activity, the other
 * declares it in the manifest, with an alias for newer Android versions. The class name, the file
 * name and '.PrivacyPolicy' in the manifest have to stay the same.
 */
import { writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { AndroidConfig, type ConfigPlugin, withAndroidManifest, withMainActivity } from 'expo/config-plugins';
import { require as load } from 'tsx/cjs/api';

/**
 * tsx compiles the TypeScript module while loading it, and finds it relative to this file. The
 * address in the Java code is thus the one that the app itself uses.
 */
const { website }: typeof import('../../app/core/outsideService') = load(
  '../../app/core/outsideService.ts',
  __filename,
);

/** It opens a browser: the app itself would close Health Connect's question for access, which lies above it. */
const activity = (packageName?: string) => `package ${packageName};

import android.app.Activity;
import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.net.Uri;
import android.os.Bundle;
import java.util.Locale;

public class PrivacyPolicy extends Activity {
  @Override
  protected void onCreate(Bundle state) {
    super.onCreate(state);
    String language = Locale.getDefault().getLanguage().equals("de") ? "de" : "en";
    Intent page = new Intent(Intent.ACTION_VIEW, Uri.parse("${website}/" + language + "/datenschutz"));
    try {
      startActivity(page);
    } catch (ActivityNotFoundException noBrowser) {
      // Android then says that no app can open it. A crash would end a run that is being recorded.
      startActivity(Intent.createChooser(page, null));
    }
    finish();
  }
}
`;

/**
 * Elements of the manifest are lists of objects whose `$` holds the attributes: as `action`, this
 * becomes <action android:name="…"/>.
 */
const named = (name: string) => [{ $: { 'android:name': name } }];

/** Health Connect links to the privacy policy of each app. Its library's own plugin would lead to the start page. */
const withPrivacyPolicy: ConfigPlugin = (config) => {
  // Only the path of the main activity is used, and its contents stay as they are. Its folder is
  // where the new class goes.
  const withActivity = withMainActivity(config, (change) => {
    const folder = dirname(change.modResults.path);
    writeFileSync(join(folder, 'PrivacyPolicy.java'), activity(config.android?.package));
    return change;
  });
  return withAndroidManifest(withActivity, (change) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults);
    // Health Connect is outside the app, so the activity has to be exported. Theme.NoDisplay
    // demands that an activity finishes before it is shown, which the Java code does at the end of
    // onCreate.
    app.activity?.push({
      $: {
        'android:name': '.PrivacyPolicy',
        'android:exported': 'true',
        'android:theme': '@android:style/Theme.NoDisplay',
      },
      'intent-filter': [{ action: named('androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE') }],
    });
    // From Android 14 on
    const alias = {
      $: {
        'android:name': '.ViewPermissionUsage',
        'android:exported': 'true' as const,
        'android:targetActivity': '.PrivacyPolicy',
        'android:permission': 'android.permission.START_VIEW_PERMISSION_USAGE',
      },
      'intent-filter': [
        {
          action: named('android.intent.action.VIEW_PERMISSION_USAGE'),
          category: named('android.intent.category.HEALTH_PERMISSIONS'),
        },
      ],
    };
    // Keeps aliases that are already declared, and starts the list where there is none.
    app['activity-alias'] = [...(app['activity-alias'] ?? []), alias];
    return change;
  });
};

export default withPrivacyPolicy;
