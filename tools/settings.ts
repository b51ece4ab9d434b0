/*
 * Loads `.env` into the environment and checks it before a tool goes on. The first setting that
 * doesn't fit throws an error that says what to enter; otherwise the support address is returned.
 */
import { existsSync } from 'node:fs';
import { loadEnvFile } from 'node:process';
import { mailDomains } from '../common/mailDomains';

/** Takes over the settings of `.env`. A deploy ends here where people couldn't use what it would bring. */
export function loadSettings() {
  if (!existsSync('.env')) throw new Error('Copy .env.example to .env, and fill in its first two settings.');
  loadEnvFile('.env');
  const {
    EXPO_PUBLIC_FIREBASE,
    EXPO_PUBLIC_SUPPORT_MAIL_ADDRESS: mail,
    EDITION,
    EXPO_PUBLIC_MAIL_DOMAINS,
  } = process.env;
  if (!databaseOf(EXPO_PUBLIC_FIREBASE)) {
    throw new Error(
      'EXPO_PUBLIC_FIREBASE in .env has to be the JSON that `npx firebase-tools apps:sdkconfig web` prints once the ' +
        'project has a database, between single quotes.',
    );
  }
  if (!mail) throw new Error('EXPO_PUBLIC_SUPPORT_MAIL_ADDRESS is missing in .env.');
  if (EDITION !== 'halvero' && EXPO_PUBLIC_MAIL_DOMAINS) {
    throw new Error(
      'EXPO_PUBLIC_MAIL_DOMAINS in .env is only for EDITION=halvero. The other edition lets everybody in.',
    );
  }
  // An empty setting counts as unsound before mailDomains is even asked. A single malformed domain
  // spoils the whole list.
  const isSound = !!EXPO_PUBLIC_MAIL_DOMAINS && mailDomains().every((domain) => DOMAIN.test(domain));
  if (EDITION === 'halvero' && !isSound) {
    throw new Error(
      'EXPO_PUBLIC_MAIL_DOMAINS in .env has to say whose addresses are let in, as in "acme.com, acme.org": what stands ' +
        'behind the @, with commas between several.',
    );
  }
  return { mail };
}

const DOMAIN = /^([a-z\d-]+\.)+[a-z][a-z\d-]+$/;

/**
 * A missing setting becomes '', which JSON.parse rejects like any other broken text. That and JSON
 * without a databaseURL both give undefined, so the caller needs one check.
 */
function databaseOf(configuration = ''): unknown {
  try {
    return JSON.parse(configuration).databaseURL;
  } catch {
    return undefined;
  }
}
