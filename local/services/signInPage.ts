import type { Request } from 'express';
import { html, page } from '../../cloud/hosting/page';
import { wearers } from './days';

/** Lets people choose an account, and leads back to the app with what `answerFor` gives for it. */
export const signInPage = (service: string, answerFor: (wearer: string | null) => string) =>
  page(
    `Connect ${service}`,
    html`<p class="quiet">This page stands in for ${service}. Choose whose days Pulsaro may read.</p>
    ${Object.entries(wearers).map(
      ([id, { name }]) => html`<p><a class="button" href="${answerFor(id)}">${name}</a></p>`,
    )}
    <p><a href="${answerFor(null)}">Don’t allow</a></p>`,
  );

/** Only the app may get what a sign-in gave: on a phone by its own address, in a browser on the same computer. */
export function isOurApp(address: string, { hostname }: Request) {
  if (!URL.canParse(address)) return false;
  const target = new URL(address);
  const isOnPhone = ['pulsaro:', 'halvero:'].includes(target.protocol);
  return isOnPhone || (/^https?:$/.test(target.protocol) && [hostname, 'localhost'].includes(target.hostname));
}

/** What a sign-in gives the app, with the `state` by which the app knows that it has asked */
export function answer({ query: { state } }: Request, fields: Record<string, string>) {
  return new URLSearchParams(state ? { ...fields, state: `${state}` } : fields);
}
