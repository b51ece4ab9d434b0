import type { UserRecord } from '../../common/records';
import type { GENDERS } from '../ui/Choices';

export type Gender = (typeof GENDERS)[number]['value'];
type Stored = Pick<UserRecord, 'gender' | 'genderD'>;

// Records store the third gender as "f" with a mark of its own.

export const genderOf = ({ gender, genderD }: Stored): Gender => (genderD ? 'd' : gender);

export const storedGender = (gender: Gender): Stored =>
  gender === 'd' ? { gender: 'f', genderD: true } : { gender, genderD: undefined };
