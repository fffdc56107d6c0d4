import { t } from '../localization/translate.ts';
import css from './PrintSetupScreen.module.css';

/** Print dialogs tend to fit a page to the paper, and a web page cannot stop them. */
export const TrueSizeHint = () => (
  <p className={css.hint}>{t('For true size, print at 100% scale')}</p>
);
