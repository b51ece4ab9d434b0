import { defineSecret } from 'firebase-functions/params';

/**
 * For a function that can do without: whoever deploys is asked for each secret that is defined, and may not leave it empty.
 */
export const secretIf = (setting: string | undefined, name: string, description: string) =>
  setting ? [defineSecret(name, { description })] : [];
