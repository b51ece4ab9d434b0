import { DeviceStore } from '../../backend/DeviceStore';

const KEY = 'HYDRATE::PROFILE_IS_OPEN';

/** A newcomer has an account before they say who they are: only this tells the next start that they haven't yet. */
class OpenProfile extends DeviceStore {
  isOf = async (userId: string) => (await this.read<string>(KEY)) === userId;
  begin = (userId: string) => this.write(KEY, userId);
  end = () => this.remove(KEY);
}

export const openProfile = new OpenProfile();
