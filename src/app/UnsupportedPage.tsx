import { t } from '../localization/translate.ts';
import { NoticePage } from './NoticePage.tsx';
import { withDictionary } from './withDictionary.tsx';

/** Shown when the browser or the address does not let the app store photos. */
export const UnsupportedPage = withDictionary(() => (
  <NoticePage
    title={t('Vesklume cannot start here')}
    message={t(
      'Open it in a current browser, at an address that begins with https://. A private window may not work.',
    )}
  />
));
