import { existsSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { loadEnvFile } from 'node:process';
import { ownWorkoutChanges } from '../local/demonstration/templates';
import { publishWebsite } from '../local/services/website';
import { bundle } from './bundle';
import { publishMedia } from './media/publish';

/**
 * Fills the folder that Firebase hosts: the browser app with the settings of `.env`, the media, and pages for people who
 * have no website. Beside it lie the workouts for everybody, as the database takes them.
 */
async function main() {
  if (!existsSync('.env')) throw new Error('Copy .env.example to .env, and fill in its first two settings.');
  loadEnvFile('.env');
  const { EXPO_PUBLIC_FIREBASE: firebase, EXPO_PUBLIC_SUPPORT_MAIL_ADDRESS: mail } = process.env;
  if (!databaseOf(firebase)) {
    throw new Error(
      'EXPO_PUBLIC_FIREBASE in .env has to be the JSON that `npx firebase-tools apps:sdkconfig web` prints once the ' +
        'project has a database, between single quotes.',
    );
  }
  if (!mail) throw new Error('EXPO_PUBLIC_SUPPORT_MAIL_ADDRESS is missing in .env.');
  const folder = await bundle('web', undefined, {}, 'hosted');
  publishMedia(join(folder, 'media'));
  publishWebsite(join(folder, 'website'), '/website', mail);
  writeFileSync(
    'dist/workouts.json',
    JSON.stringify({ ...ownWorkoutChanges(), 'versions/workoutsByPulsaro': Date.now() }),
  );
}

function databaseOf(configuration = ''): unknown {
  try {
    return JSON.parse(configuration).databaseURL;
  } catch {
    return undefined;
  }
}

main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
