/*
 * Stores grants under `services/<service>/<token>`, so that the token is enough to find one again,
 * and `bearer` takes a token out of a header.
 */
import { randomBytes } from 'node:crypto';
import type { Store } from '../store';
import { fromJson } from '../tree';
import type { Wearer } from './days';

type Grant = { wearer: Wearer; [more: string]: unknown };

/** What a service has given out, by its token */
export function tokens(store: Store, service: string) {
  const set = (token: string, grant: object | null) =>
    store.commit([{ path: ['services', service, token], value: fromJson(grant) }]);
  return {
    set,
    create(grant: object) {
      const token = randomBytes(16).toString('hex');
      set(token, grant);
      return token;
    },
    // Anything but a non-empty string, such as a query parameter that came twice, gives null
    // without a read of the store.
    find: <Found extends object = Grant>(token: unknown): Found | null =>
      typeof token === 'string' && token ? JSON.parse(JSON.stringify(store.read('services', service, token))) : null,
  };
}

export const bearer = (authorization = '') => /^Bearer (.+)$/.exec(authorization)?.[1];
