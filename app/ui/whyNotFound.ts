import { isConnectionFailure } from '../backend/noConnection';
import type { TranslationKey } from '../core/translation';
import { network } from '../platform/network';

/** What to tell whose code or tracker led nowhere: without a connection nobody knows whether anything is wrong with it. */
export async function whyNotFound(error: unknown, fault: TranslationKey): Promise<TranslationKey> {
  const hasLooked = !isConnectionFailure(error) && (await network.current()).isConnected;
  return hasLooked ? fault : 'NO_INTERNET_GENERAL_DESC';
}
