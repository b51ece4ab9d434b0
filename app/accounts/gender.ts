import type { UserRecord } from '../../common/records';
import type { GENDERS } from '../ui/Choices';

export type Gender = (typeof GENDERS)[number]['value'];
type Stored = Pick<UserRecord, 'gender' | 'genderD'>;

// Records have known a third gender since later than the other two.

export const genderOf = ({ gender, genderD }: Stored): Gender => (genderD ? 'd' : gender);

export const storedGender = (gender: Gender): Stored =>
  gender === 'd' ? { gender: 'f', genderD: true } : { gender, genderD: undefined };
