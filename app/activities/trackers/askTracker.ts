import { Logger } from '../../core/Logger';

/** A synchronisation waits for the answer. */
const TIME_LIMIT_MS = 20_000;

export const JSON_TYPE = 'application/json';

/** Who hears of it may be a synchronisation that goes on without it. */
function reported(error: unknown): never {
  Logger.logError(error);
  throw error;
}

/** Asks a tracker's service. Some of its answers are only a status. */
export async function askTracker(address: string, request?: RequestInit) {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), TIME_LIMIT_MS);
  try {
    const response = await fetch(address, { ...request, signal: limit.signal });
    const text = await response.text();
    return {
      status: response.status,
      read<Answer>(): Answer {
        try {
          return JSON.parse(text);
        } catch (error) {
          return reported(error);
        }
      },
    };
  } catch (error) {
    return reported(error);
  } finally {
    clearTimeout(timer);
  }
}

/** There is no connection, or the tracker no longer accepts it. */
export const missingTokens = () => new Error('missing tokens');
