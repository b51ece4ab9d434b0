/**
 * The name of a phone in its owner's record: the end of its token, which no other has, and which reaches nobody by itself. Blanks
 * and the like make no other phone of it.
 */
export const phoneOf = (token: string) => `phone-${token.replace(/\W/g, '').slice(-40)}`;
