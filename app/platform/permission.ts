import type { Permission } from './permission.types';

type Response = { granted: boolean; canAskAgain: boolean };

export const toPermission = ({ granted, canAskAgain }: Response): Permission => {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};
