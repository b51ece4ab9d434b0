import { getRemoteConfig as remoteConfig } from 'firebase-admin/remote-config';
import { onCall } from 'firebase-functions/v2/https';
import type { CallableAnswer } from '../../common/callables';

/** Firebase's own client needs a database that phones don't have. Asked before anyone has signed in. */
export const getRemoteConfig = onCall(async (): Promise<CallableAnswer<'getRemoteConfig'>> => {
  const { parameters } = await remoteConfig().getTemplate();
  const values: Record<string, string> = {};
  for (const [key, { defaultValue }] of Object.entries(parameters)) {
    if (defaultValue && 'value' in defaultValue) values[key] = defaultValue.value;
  }
  return values;
});
