import { translate } from '../../core/translation';
import { SystemAlert } from '../SystemAlert';

/** Says why the app needs it, before the system asks. */
export const explainPermission = (what: 'CAMERA' | 'PHOTO') =>
  new Promise<void>((resolve) => {
    const title = translate(`ALERT__ASK_PERMISSION_${what}_TITLE`);
    SystemAlert.alert(title, translate(`ALERT__ASK_PERMISSION_${what}_MESSAGE`), [
      { text: translate('OK'), onPress: () => resolve() },
    ]);
  });
