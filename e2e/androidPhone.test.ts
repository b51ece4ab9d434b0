import type { Phone } from '../local/phone/Phone';
import { startPhone } from '../local/phone/startPhone';
import { describeScreenReader } from './screenReader';

let phone: Phone;
beforeAll(async () => {
  phone = await startPhone('android');
  await phone.signIn();
});
afterAll(() => phone?.stop());

describe('with TalkBack', () => describeScreenReader(() => phone));
