import { mkdirSync, writeFileSync } from 'node:fs';
import { accessRules } from '../cloud/rules/edition';
import { database, storage } from '../firebase.json';
import { loadSettings } from './settings';

/** Writes the access rules that Firebase gets, for the edition that `.env` names. */
try {
  loadSettings();
  const rules = accessRules();
  mkdirSync('dist', { recursive: true });
  writeFileSync(database.rules, rules.database);
  writeFileSync(storage.rules, rules.storage);
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}
