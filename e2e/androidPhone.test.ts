import type { Phone } from '../local/phone/Phone';
import { startPhone } from '../local/phone/startPhone';
import { LONG_TEST_MS } from '../tools/timeLimits';
import { describeScreenReader } from './screenReader';

let phone: Phone;
beforeAll(async () => {
  phone = await startPhone('android');
  await phone.signIn();
}, LONG_TEST_MS);
afterAll(() => phone?.stop());

describe('with TalkBack', () => describeScreenReader(() => phone));
