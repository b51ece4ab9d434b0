import { setPhone } from './phones';
import { describeScreenReader } from './screenReader';

describeScreenReader(setPhone('android'));
