/** The name of a phone in its owner's record: the end of its token, which no other has, and which reaches nobody by itself. */
export const phoneOf = (token: string) => `phone-${token.slice(-40).replace(/[^\w-]/g, '_')}`;
