import EventEmitter from 'eventemitter3';

/** What parts of the app tell each other; nothing comes with it. */
export const LISTENER_EVENTS = {
  /** The member's workouts have changed: here, or as the backend tells. */
  WORKOUTS_UPDATED: 'WORKOUTS_UPDATED',
  /** A workout was saved, changed or deleted on this device. */
  NEW_WORKOUT_TO_SYNC: 'NEW_WORKOUT_TO_SYNC',
  /** The device has no copies of pictures any more. */
  PICTURES_REMOVED: 'PICTURES_REMOVED',
  CLOSE_WEBVIEW: 'CLOSE_WEBVIEW',
  /** The member has to sign in again, and has done it. */
  REAUTH: 'REAUTH',
  REAUTH_SUCCESS: 'REAUTH_SUCCESS',
  /** The backend has refused something because the member's address isn't confirmed. */
  CONFIRM_MAIL: 'CONFIRM_MAIL',
  /** A challenge has questions to the member. */
  SHOW_ADDITIONAL_INFO_POPUP: 'SHOW_ADDITIONAL_INFO_POPUP',
} as const;

export const events = new EventEmitter<Record<keyof typeof LISTENER_EVENTS, []>>();
