import { createHmac, randomBytes } from 'node:crypto';

type Parameters = Record<string, string>;
/** Who we are to the other service */
export type Consumer = { key: string; secret: string };

/** The `authorization` header of a POST request by OAuth 1.0a. */
export function authorize(url: string, { key, secret }: Consumer, more: Parameters, tokenSecret: string) {
  const parameters: Parameters = {
    oauth_consumer_key: key,
    oauth_nonce: randomBytes(16).toString('hex'),
    oauth_signature_method: 'HMAC-SHA1',
    oauth_timestamp: `${Math.floor(Date.now() / 1000)}`,
    oauth_version: '1.0',
    ...more,
  };
  parameters.oauth_signature = sign(url, parameters, secret, tokenSecret);
  const parts = Object.entries(parameters).map(([name, value]) => `${name}="${encode(value)}"`);
  return `OAuth ${parts.join(', ')}`;
}

export function sign(url: string, parameters: Parameters, secret: string, tokenSecret: string) {
  const sorted = Object.entries(parameters)
    .map(([name, value]) => `${encode(name)}=${encode(value)}`)
    .sort();
  const text = ['POST', encode(url), encode(sorted.join('&'))].join('&');
  return createHmac('sha1', `${encode(secret)}&${encode(tokenSecret)}`)
    .update(text)
    .digest('base64');
}

/** These signs too, which the browser's own function leaves as they are. */
const encode = (text: string) =>
  encodeURIComponent(text).replace(/[!'()*]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);
