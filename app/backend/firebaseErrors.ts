type Failure = { code?: string | number; message?: string };

const asFailure = (error: unknown): Failure =>
  typeof error === 'object' && error ? error : { message: String(error) };

// Browsers and phones, reads and writes, each call it by another name.
const REFUSED_CODES: unknown[] = [-3, 'PERMISSION_DENIED', 'database/permission-denied'];
const REFUSED_MESSAGES: unknown[] = ['Permission denied', 'permission_denied'];

/** The database refused it: the member isn't signed in any more, or may not do this. */
export function isPermissionError(error: unknown) {
  const { code, message } = asFailure(error);
  return REFUSED_CODES.includes(code) || REFUSED_MESSAGES.includes(message);
}

/** How a function of ours failed: code and message as it gave them, the same on all devices. */
export function functionError(error: unknown) {
  const { code = 'unknown', message = '' } = asFailure(error);
  // The client puts "functions/" in front of the code and the HTTP status behind the message.
  return Object.assign(new Error(message.replace(/ \[\d+\]$/, ''), { cause: error }), {
    code: String(code).replace(/^functions\//, ''),
  });
}

/**
 * No function of ours has answered: the network is gone, the wait was too long, or something on the way was busy. Of those the
 * client knows no more than a status, and some of its codes look like a refusal of ours.
 */
export const isUnanswered = ({ code, message }: ReturnType<typeof functionError>) => message === code;

export const codeOf = (error: unknown) => asFailure(error).code;
export const messageOf = (error: unknown) => asFailure(error).message ?? '';
