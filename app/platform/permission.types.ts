/** "blocked": refused for good, only the system's settings can change it. "unavailable": this device doesn't have it. */
export type Permission = 'granted' | 'denied' | 'blocked' | 'unavailable';
