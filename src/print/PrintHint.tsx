import { deliveryHint } from '../export/deliveryText.ts';
import { t } from '../localization/translate.ts';
import css from './PrintHint.module.css';

/**
 * Says what to choose after the tap: the scale, because print dialogs tend to fit a page to the paper,
 * and on iOS the entry of the share sheet.
 */
export const PrintHint = ({ purpose }: { purpose: 'print' | 'files' }) => (
  <p className={css.hint}>
    {[deliveryHint(purpose), t('For true size, print at 100% scale')].filter(Boolean).join(' · ')}
  </p>
);
