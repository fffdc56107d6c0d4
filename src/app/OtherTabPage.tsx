/*
 * Tells the user that another tab holds the library and offers one button that starts the takeover
 * through `onTakeOver`.
 */
import { useState } from 'react';
import { t } from '../localization/translate.ts';
import { Button } from '../ui/controls/Button.tsx';
import { NoticePage } from './NoticePage.tsx';
import { withDictionary } from './withDictionary.tsx';

/** Shown while another tab owns the library. */
export const OtherTabPage = withDictionary(({ onTakeOver }: { onTakeOver: () => void }) => {
  const [asking, setAsking] = useState(false);
  return (
    <NoticePage
      title={t('Vesklume is open in another tab')}
      message={t('Your photos can be used in one tab at a time.')}
    >
      <Button
        busy={asking}
        onClick={() => {
          // Nothing here sets this back to false, so the button stays busy until the caller
          // renders something else in place of the page.
          setAsking(true);
          onTakeOver();
        }}
      >
        {t('Use Here')}
      </Button>
    </NoticePage>
  );
});
