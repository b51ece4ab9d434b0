import { join } from 'node:path';
import { loadEnvFile } from 'node:process';
import { bundle } from './bundle';
import { publishMedia } from './media/publish';

/** Fills the folder that Firebase hosts: the browser app with the settings of `.env`, and all media. */
async function main() {
  loadEnvFile('.env');
  const { databaseURL } = JSON.parse(process.env.EXPO_PUBLIC_FIREBASE || '{}');
  if (!databaseURL) throw new Error('EXPO_PUBLIC_FIREBASE in .env has to name a database.');
  const folder = await bundle('web', undefined, {}, 'hosted');
  publishMedia(join(folder, 'media'));
}

main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
