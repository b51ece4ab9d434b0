/** What messages of errors might give away, and what takes its place. Most come from elsewhere, such as the browser. */
const SECRETS: [RegExp, string][] = [
  // A picture that was just taken in a browser
  [/\bdata:[^\s"')]+/g, 'data:…'],
  // Services put the keys to files and trackers behind their addresses.
  [/\b([a-z][-+.\w]*:\/\/[^\s"?#]*)[?#][^\s"]*/gi, '$1'],
  // What could not be read, as it was written
  [/".*"/gs, '"…"'],
  [/[^\s(<:/]+@[^\s)>:/]+/g, '…@…'],
];

/** For those who build the app: without people's mail addresses, their texts, and keys to what is theirs */
export function withoutSecrets<Value>(value: Value): Value;
export function withoutSecrets(value: unknown): unknown {
  if (typeof value === 'string') return SECRETS.reduce((text, [secret, mark]) => text.replace(secret, mark), value);
  if (Array.isArray(value)) return value.map(withoutSecrets);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [name, withoutSecrets(member)]));
}
