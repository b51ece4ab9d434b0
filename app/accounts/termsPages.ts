import { env } from '../core/env';

const page = (path: string) => (language: string) => `${env.links.website.replace('{languageCode}', language)}/${path}`;

/** The terms on our web site */
export const termsPage = page('agb');
export const privacyPage = page('datenschutz');
