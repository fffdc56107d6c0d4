/*
 * Shows the canvas ratios as tiles and stores the key of the chosen one in the share style. Both
 * the list and the hint below it depend on whether the card layout is a full-photo one, so a
 * change of layout can change what is offered here.
 */
import { getShareCanvasRatioOptions } from '../../../card/canvasRatios.ts';
import { t } from '../../../localization/translate.ts';
import { OptionGroup, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { RatioShape } from '../../../ui/controls/RatioShape.tsx';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { isFullPhotoShareLayout } from '../../style/shareCardLayouts.ts';
import type { SharePanel } from '../useSharePanel.ts';
import css from './sheets.module.css';

export const ShareRatioSheet = ({ panel }: { panel: SharePanel }) => (
  <CardSheet
    visible={panel.sheet === 'ratio'}
    onClose={panel.closeSheet}
    title={t('Ratio')}
    detail={t('Canvas Ratio')}
  >
    <RatioChoices panel={panel} />
  </CardSheet>
);

/**
 * The shape on each tile is drawn from width divided by height, so an option of 4 by 5 gives 0.8.
 * The 'ORIGINAL' tile spans both columns of the grid.
 */
export function RatioChoices({ panel: { style, changeStyle } }: { panel: SharePanel }) {
  const isFullPhoto = isFullPhotoShareLayout(style.shareCardLayoutKey);
  const options = getShareCanvasRatioOptions(isFullPhoto);
  // If the stored key is not in the list for this layout, `selected` is undefined: no tile is
  // marked and the hint stays empty, but the stored key is left as it is.
  const selected = options.find(({ key }) => key === style.shareCanvasRatioKey);
  return (
    <div className={css.group}>
      <OptionGroup label={t('Canvas Ratio')} columns={2}>
        {options.map(({ key, label, width, height }) => (
          <OptionTile
            key={key}
            inline
            selected={key === selected?.key}
            picture={<RatioShape ratio={width / height} />}
            style={key === 'ORIGINAL' ? { gridColumn: '1 / -1' } : undefined}
            onClick={() => changeStyle((current) => ({ ...current, shareCanvasRatioKey: key }))}
          >
            {label}
          </OptionTile>
        ))}
      </OptionGroup>
      <p className={css.hint}>
        {selected &&
          (isFullPhoto && selected.key !== 'ORIGINAL'
            ? t('Fill the frame without stretching; photo edges may be cropped')
            : `${selected.label} · ${selected.description}`)}
      </p>
    </div>
  );
}
