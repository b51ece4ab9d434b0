import { bundle } from './bundle';

/** Journeys side by side would all build the app. */
export default () => process.env.WEB_APP ?? bundle('web');
