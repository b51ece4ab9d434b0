import type { UserRecord } from '../../common/records';
import type { GENDERS } from '../ui/Choices';

export type Gender = (typeof GENDERS)[number]['value'];
type Stored = Pick<UserRecord, 'gender' | 'genderD'>;

// In records, the third gender stands beside the other two.

export const genderOf = ({ gender, genderD }: Stored): Gender => (genderD ? 'd' : gender);

export const storedGender = (gender: Gender): Stored =>
  gender === 'd' ? { gender: 'f', genderD: true } : { gender, genderD: undefined };
