import { testEveryScreen } from './phones';

testEveryScreen('ios');
