import { render } from '@testing-library/react';
import { setLocale } from '../core/translation';
import { SelectorBottom, type SelectorEntry } from './SelectorBottom';

beforeAll(() => setLocale('fr-FR'));

const nobody = () => {};

test.each<[string, SelectorEntry, string]>([
  ['a translation key', 'POSITION', 'POSITION'],
  ['the key within a record, before its other names', { I18nKey: 'KEY', nameI18n: { default: 'Name' } }, 'KEY'],
  ['a name in the language of the member', { nameI18n: { default: 'Run', fr: 'Course' } }, 'Course'],
  ['an answer that has no text in this language', { answer: { default: 'Yes', de: 'Ja' } }, 'Yes'],
  ['a name in several languages', { name: { default: 'North', fr: 'Nord' } }, 'Nord'],
  ['a name as it is', { name: 'Early birds' }, 'Early birds'],
])('an entry shows %s', (_what, entry, label) => {
  render(<SelectorBottom visible items={[entry]} onSelect={nobody} onCancel={nobody} />);
  expect(document.querySelector('[role=button]')?.textContent).toBe(label);
});
