import { t } from '../localization/translate.ts';
import { Button } from '../ui/controls/Button.tsx';

/** Reloads the app at the camera, because the screen that failed might fail again. */
function restart() {
  history.replaceState(null, '', location.pathname + location.search);
  location.reload();
}

export const RestartButton = ({ quiet }: { quiet?: boolean }) => (
  <Button quiet={quiet} aria-label={t('Restart Vesklume')} onClick={restart}>
    {t('Restart App')}
  </Button>
);
