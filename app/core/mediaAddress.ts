import { outsideService } from './outsideService';

/** Yoga classes and meditations name their streams by the path on the host that serves them. */
export const mediaAddress = (path: string) => `${outsideService(process.env.EXPO_PUBLIC_MEDIA, 'media')}/${path}`;
