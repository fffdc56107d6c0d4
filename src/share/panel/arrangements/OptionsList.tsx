/*
 * Lays out the style controls as one list, mixing choices that act in place with rows that open a
 * sheet. The presets, ratios and card layouts are components from the sheet modules, so the list
 * and the sheets share them. Rows for the theme, the stickers and the details take their action
 * from `panelTools`, and the sheets they open are rendered by PanelSheets. No state is kept here:
 * a press goes to the panel, whose next render brings the new values.
 */
import { t } from '../../../localization/translate.ts';
import { ListRow } from '../../../ui/controls/ListRow.tsx';
import { GroupLabel, OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { nextIcon } from '../../../ui/icons/icons.ts';
import { panelTools } from '../panelTools.ts';
import { CardLayoutChoices, PresetChoices } from '../sheets/SharePresetSheet.tsx';
import { RatioChoices } from '../sheets/ShareRatioSheet.tsx';
import { resized, rotated } from '../stickers/shareStickers.ts';
import type { SharePanel } from '../useSharePanel.ts';
import css from './OptionsList.module.css';

/** All style choices in one scrolling list, for saving a single photo. */
export function OptionsList({ panel }: { panel: SharePanel }) {
  // A tool that is not offered is false, so its row is left out. The details row keeps the branch
  // inside `onPress`: with an imported photo it calls `openSheet`, otherwise `openStyleSheet`.
  const { theme, sticker, details } = panelTools(panel);
  // Without a selected sticker the size and rotation tiles are absent. Each tile computes its
  // change from the sticker of this render and hands the result to `update` under that sticker's
  // id.
  const { selected, update } = panel.shareStickers;
  return (
    <div className={css.list}>
      {theme && <ListRow title={theme.label} mark={nextIcon} onClick={theme.onPress} />}
      <GroupLabel>
        {t('Vesklume Picks')}
        <span className={css.tag}>{t('OFFICIAL')}</span>
      </GroupLabel>
      <PresetChoices panel={panel} />
      <GroupLabel>{t('Canvas Ratio')}</GroupLabel>
      <RatioChoices panel={panel} />
      <GroupLabel>{t('Sticker')}</GroupLabel>
      <div className={css.group}>
        <p className={css.hint}>
          {t('Share-only decoration. It is cleared when this share closes.')}
        </p>
        {sticker && (
          <ListRow
            title={t('Choose Sticker')}
            detail={t('Uses the same sticker library as Edit')}
            mark={nextIcon}
            onClick={sticker.onPress}
          />
        )}
        {selected && (
          <OptionGroup label={t('Sticker')}>
            <OptionTile onClick={() => update(selected.id, resized(selected, -1))}>
              {t('Smaller')}
            </OptionTile>
            <OptionTile onClick={() => update(selected.id, resized(selected, 1))}>
              {t('Larger')}
            </OptionTile>
            <OptionTile onClick={() => update(selected.id, rotated(selected))}>
              {t('Rotate')}
            </OptionTile>
          </OptionGroup>
        )}
      </div>
      <GroupLabel>{t('Card Layout')}</GroupLabel>
      <div className={css.group}>
        <CardLayoutChoices panel={panel} />
        {details && (
          <ListRow
            title={details.label}
            detail={t('Background, frame and watermark')}
            mark={nextIcon}
            onClick={details.onPress}
          />
        )}
      </div>
    </div>
  );
}
