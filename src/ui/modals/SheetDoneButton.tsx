import { t } from '../../localization/translate.ts';
import css from './SheetDoneButton.module.css';

/** Ends a sheet; with `pill` it lies on a soft fill. */
export const SheetDoneButton = ({ onPress, pill }: { onPress: () => void; pill?: boolean }) => (
  <button type="button" className={css.done} data-pill={pill || undefined} onClick={onPress}>
    {t('Done')}
  </button>
);
