import { reported } from '../../core/reported';
import { withTimeLimit } from '../../core/withTimeLimit';

/** A synchronisation waits for the answer. */
const TIME_LIMIT_MS = 20_000;

export const JSON_TYPE = 'application/json';

/** Asks a tracker's service. Some of its answers are only a status. */
export async function askTracker(address: string, request?: RequestInit) {
  const { status, text } = await withTimeLimit(TIME_LIMIT_MS, async (signal) => {
    const response = await fetch(address, { ...request, signal });
    return { status: response.status, text: await response.text() };
  }).catch(reported);
  return {
    status,
    read<Answer>(): Answer {
      try {
        return JSON.parse(text);
      } catch (error) {
        return reported(error);
      }
    },
  };
}

/** There is no connection, or the tracker no longer accepts it. */
const MISSING_TOKENS = 'missing tokens';
export const missingTokens = () => new Error(MISSING_TOKENS);
export const isMissingTokens = (error: unknown) => error instanceof Error && error.message === MISSING_TOKENS;
