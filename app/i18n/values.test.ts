/*
 * Searches the app's source for calls of translate whose text needs a value that the call doesn't
 * give. It works on plain text with a regular expression, and a sample proves first that it finds
 * what it should.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import english from './catalogues/en.json';

/** What `translate('KEY', { … })` leaves unfilled. A call that gets its values from elsewhere can't be told. */
function unfilled(source: string) {
  // Matches a literal key with, at most, one flat object; a call with nested braces is passed
  // over.
  const calls = source.matchAll(/\btranslate\(\s*'([^']+)'(?:,\s*\{([^{}]*)\})?,?\s*\)/g);
  return [...calls].flatMap(([, key, values = '']) => {
    // Both "name" and "count: 6" give the bare name.
    const given = values.split(',').map((value) => value.split(':')[0].trim());
    const taken = (english as Record<string, string | undefined>)[key]?.matchAll(/[{%]\{(\w+)\}/g) ?? [];
    // The three names added here count as given in every call.
    return [...taken]
      .map(([, name]) => name)
      .filter((name) => ![...given, 'appName', 'supportMail', 'mailDomain'].includes(name))
      .map((name) => `${key} needs ${name}`);
  });
}

test('a call without the values of its text is found', () => {
  expect(unfilled("translate('OK'); translate('HELLO_USER'); translate('DAYS_AGO', { day: 1 })")).toEqual([
    'HELLO_USER needs name',
    'DAYS_AGO needs count',
  ]);
  expect(unfilled("translate('HELLO_USER', { name }) + translate('DAYS_AGO', { count: 6, })")).toEqual([]);
});

test('whoever shows a text gives it its values', () => {
  const app = join(__dirname, '..');
  const files = readdirSync(app, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /^(?!.*\.test\.).*\.tsx?$/.test(file),
  );
  const wrong = files.flatMap((file) =>
    unfilled(readFileSync(join(app, file), 'utf8')).map((text) => `${file}: ${text}`),
  );
  expect(wrong).toEqual([]);
});
