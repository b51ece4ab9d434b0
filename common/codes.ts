const CHARACTERS = '1234567890ABCDEFGHIJKLMNOPQRSTUVWXYZ';
const TRIES = 6;

/** Length of the codes by which others find a team or a challenge */
export const CODE_LENGTH = 6;

/** People pass a challenge's code on with this before it. When they enter it, any two characters will do. */
export const CHALLENGE_PREFIX = 'CC';
export const CHALLENGE_CODE_LENGTH = CHALLENGE_PREFIX.length + CODE_LENGTH;

/** Draws codes until `claim` gets one that is free; null if that takes too long. */
export async function claimNewCode(claim: (code: string) => Promise<boolean>) {
  for (let attempt = 0; attempt < TRIES; attempt++) {
    const characters = Array.from({ length: CODE_LENGTH }, () => CHARACTERS[Math.floor(Math.random() * 36)]);
    const code = characters.join('');
    if (await claim(code)) return code;
  }
  return null;
}
