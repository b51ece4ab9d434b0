import { isAddressOf } from '../../common/mailDomains';
import { APP_NAMES, env } from '../core/env';

const DOMAIN = String.raw`(\[\d{1,3}(\.\d{1,3}){3}\]|([A-Za-z\d-]+\.)+[A-Za-z]{2,})`;
const SPECIAL = String.raw`<>()[\]\\.,;:\s@"`;
/** `excluded` may not stand in front of the "@", unless that part is in quotes. */
const addressWithout = (excluded: string) =>
  new RegExp(String.raw`^([^${excluded}]+(\.[^${excluded}]+)*|".+")@${DOMAIN}$`);

const ADDRESS = addressWithout(SPECIAL);
const ADDRESS_TO_SIGN_IN = addressWithout(`${SPECIAL}äöüß`);

export type Edition = Pick<typeof env, 'name' | 'accepted_mail_domains'>;

export const isMailAddress = (text: string) => ADDRESS.test(text);

/** Whether an address may enter: the corporate edition only takes the company's own. */
export function canSignIn(address: string, { name, accepted_mail_domains }: Edition = env) {
  const isAccepted = name !== APP_NAMES.HALVERO || isAddressOf(accepted_mail_domains, address);
  return isAccepted && ADDRESS_TO_SIGN_IN.test(address);
}

/** Nobody means the blanks that keyboards put behind a completed address. */
export const withoutBlanks = (text: string) => text.replace(/\s/g, '');
