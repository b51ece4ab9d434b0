import { testEveryScreen } from './phones';

testEveryScreen('android');
