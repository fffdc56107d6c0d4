import { t } from '../localization/translate.ts';
import { NoticePage } from './NoticePage.tsx';
import { translated } from './translated.tsx';

/** This browser, or this address, gives the app no place for photos. */
export const UnsupportedPage = translated(() => (
  <NoticePage
    title={t('Vesklume cannot start here')}
    message={t(
      'Open it in a current browser, at an address that begins with https://. A private window may not work.',
    )}
  />
));
