import { t } from '../../localization/translate.ts';
import css from './SheetDoneButton.module.css';

/** The "Done" button of a sheet. With `pill` it has a soft background. */
export const SheetDoneButton = ({ onPress, pill }: { onPress: () => void; pill?: boolean }) => (
  <button type="button" className={css.done} data-pill={pill || undefined} onClick={onPress}>
    {t('Done')}
  </button>
);
