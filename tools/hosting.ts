import { cpSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { publishMedia } from '../cloud/hosting/publish';
import { templateChanges } from '../cloud/hosting/templates';
import { publishWebsite } from '../cloud/hosting/website';
import { bundle } from './bundle';
import { loadSettings } from './settings';

/**
 * Fills the folder that Firebase hosts: the browser app with the settings of `.env`, the media, and pages for people who
 * have no website. Beside it lie the workouts for everybody, as the database takes them.
 */
async function main() {
  const { mail } = loadSettings();
  const folder = await bundle('web', undefined, {}, 'hosted');
  publishMedia(join(folder, 'media'));
  publishWebsite(join(folder, 'website'), '/website', mail);
  if (process.env.EDITION === 'halvero') {
    cpSync(join('cloud', 'hosting', 'portal', 'tiles'), join(folder, 'portal', 'tiles'), { recursive: true });
  }
  writeFileSync('dist/workouts.json', JSON.stringify(templateChanges()));
}

main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
