/** At these names, the database's client would stop for good, and all functions with it. */
const fatal = ['__proto__', 'hasOwnProperty'];

/** Whether an id can be part of a path in the database, and leads nowhere else. Anybody can write a link, or type a code. */
export const isKey = (value: unknown): value is string =>
  typeof value === 'string' && value.length <= 200 && /^[^\p{Cc}.#$[\]/]+$/u.test(value) && !fatal.includes(value);
