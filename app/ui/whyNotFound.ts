import { isConnectionFailure } from '../backend/noConnection';
import type { TranslationKey } from '../core/translation';
import { network } from '../platform/network';

/** What to tell whose code led nowhere: without a connection nobody knows whether it is right. */
export async function whyNotFound(error: unknown, wrongCode: TranslationKey): Promise<TranslationKey> {
  const hasLooked = !isConnectionFailure(error) && (await network.current()).isConnected;
  return hasLooked ? wrongCode : 'NO_INTERNET_GENERAL_DESC';
}
