import { execFile } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';
import plist from '@expo/plist';

const SOURCES = ['app.config.ts', 'package.json', 'app/assets/img/app', 'app/core/outsideService.ts', 'tools/native'];

/** Makes the native projects of an edition in a folder of their own, as a build for the stores does. */
export async function generateProjects(edition: string) {
  const folder = mkdtempSync(join(tmpdir(), 'native-'));
  for (const source of SOURCES) cpSync(source, join(folder, source), { recursive: true });
  symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));
  writeFirebaseFiles(join(folder, 'firebase', edition), `example.${edition}`);
  const settings = { EDITION: edition, EXPO_PUBLIC_WEBSITE: 'https://website.example' };
  const env = { ...process.env, ...settings, CI: '1', EXPO_OFFLINE: '1' };
  const command = ['node_modules/expo/bin/cli', 'prebuild', '--no-install'];
  await promisify(execFile)(process.execPath, command, { cwd: folder, env });
  return folder;
}

/** What Firebase would give for a project that doesn't exist. Without them, nothing is generated. */
function writeFirebaseFiles(folder: string, app: string) {
  const client = {
    client_info: { mobilesdk_app_id: '1:1:android:1', android_client_info: { package_name: app } },
    api_key: [{ current_key: 'none' }],
  };
  const android = { project_info: { project_number: '1', project_id: 'none' }, client: [client] };
  const ios = { BUNDLE_ID: app, REVERSED_CLIENT_ID: 'com.googleusercontent.apps.1-ios' };
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'google-services.json'), JSON.stringify(android));
  writeFileSync(join(folder, 'GoogleService-Info.plist'), plist.build(ios));
}
