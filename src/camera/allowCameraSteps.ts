import { t } from '../localization/translate.ts';
import { device } from '../platform/device.ts';

/** No page can open the browser's settings: these are the steps there, for the browser in use. */
export function allowCameraSteps(): string {
  const installed = matchMedia('(display-mode: standalone)').matches;
  if (device.os === 'ios')
    return installed
      ? t('Open the Settings app, search for “Camera” in Safari’s settings and choose “Allow”.')
      : t('Tap the menu in the address bar, open the website settings and allow the camera.');
  return installed
    ? t('Open the app’s info from its icon or menu, then its permissions, and allow the camera.')
    : t('Open the site settings at the left of the address bar and allow the camera.');
}
