/*
 * Wraps an icon button in elements whose data attributes tell the styles whether the watermark is
 * on and whether a label is shown. The on state comes from the appearance context, so the dot
 * follows the setting without a prop.
 */
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import { watermarkIcon } from '../../ui/icons/editorIcons.ts';
import css from './WatermarkButton.module.css';

/** Opens the watermark settings. A green dot shows that the watermark is on. */
export function WatermarkButton({ hasLabel, onClick }: { hasLabel: boolean; onClick: () => void }) {
  const isOn = useAppearanceContext().watermarkPreferences.isCustomWatermarkEnabled;
  // False is turned into undefined because React would write it out as "false", and a selector for
  // the bare attribute would still match.
  return (
    <div className={css.watermark} data-labelled={hasLabel || undefined}>
      <span className={css.button} data-on={isOn || undefined}>
        <IconButton icon={watermarkIcon} label={t('Watermark Settings')} onClick={onClick} />
      </span>
      {hasLabel && <span aria-hidden="true">{t('Watermark')}</span>}
    </div>
  );
}
