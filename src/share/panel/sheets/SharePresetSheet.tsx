/*
 * Offers whole looks and card layouts as tiles, each with a preview on the person's own card. A
 * preview is worked out here, by applying the change to the current style and spreading the result
 * over `content`, while a tap only hands a key to the panel. Presets, layouts and the full-photo
 * switch all read the same `panel.style`, so a choice in one group shows in the others.
 */
import { t } from '../../../localization/translate.ts';
import { SwitchRow } from '../../../ui/controls/ListRow.tsx';
import { GroupLabel, OptionTile } from '../../../ui/controls/OptionTile.tsx';
import { CardSheet } from '../../../ui/modals/CardSheet.tsx';
import { suitableCollageStyle } from '../../style/collageStyles.ts';
import {
  getBaseShareCardLayout,
  isFullPhotoShareLayout,
  SELECTABLE_SHARE_CARD_LAYOUT_OPTIONS,
  type ShareCardLayoutKey,
  withFullPhotoShareLayout,
} from '../../style/shareCardLayouts.ts';
import { SHARE_STYLE_PRESETS, type ShareStylePresetKey } from '../../style/shareStylePresets.ts';
import {
  activePreset,
  applyOfficialPreset,
  changeCardLayout,
  layoutOfButton,
  OFFICIAL_SHARE_PRESET_KEYS,
} from '../../style/styleChanges.ts';
import type { SharePanel } from '../useSharePanel.ts';
import { SampleTiles } from './SampleTiles.tsx';
import { ShareCardSample } from './ShareCardSample.tsx';
import css from './sheets.module.css';

export const SharePresetSheet = ({ panel }: { panel: SharePanel }) => (
  <CardSheet
    visible={panel.sheet === 'preset'}
    onClose={panel.closeSheet}
    title={t('Style')}
    detail={t('Vesklume Picks')}
  >
    <PresetChoices panel={panel} />
    <GroupLabel>{t('Card Layout')}</GroupLabel>
    <CardLayoutChoices panel={panel} />
  </CardSheet>
);

export function PresetChoices({ panel }: { panel: SharePanel }) {
  const { style, content, framedRatio, photos } = panel;
  // The marked tile is derived from the style and the number of photos, not remembered from the
  // last tap. It can therefore change when the style is edited elsewhere.
  const active = activePreset(style, photos.length);
  // Builds the card content that a preset would give. `applyOfficialPreset` is not told the number
  // of photos, so the collage style is fitted to it afterwards. The order of the spreads matters:
  // the preset's style replaces that of `content`, and the fitted collage style replaces the
  // preset's.
  const cardWith = (key: ShareStylePresetKey) => {
    const styled = applyOfficialPreset(style, key, framedRatio);
    const collageStyleKey = suitableCollageStyle(styled.collageStyleKey, photos.length);
    return { ...content, ...styled, collageStyleKey };
  };
  return (
    <SampleTiles label={t('Vesklume Picks')}>
      {OFFICIAL_SHARE_PRESET_KEYS.map((key) => (
        <OptionTile
          key={key}
          selected={key === active}
          picture={<ShareCardSample content={cardWith(key)} />}
          onClick={() => panel.selectPreset(key)}
        >
          {SHARE_STYLE_PRESETS[key].label}
        </OptionTile>
      ))}
    </SampleTiles>
  );
}

/**
 * A tile's key is not applied as it stands: `layoutOfButton` turns it into the layout, for the
 * preview and the tap alike. If only one of them used it, the preview could show a different card
 * from the one that the tap gives.
 */
export function CardLayoutChoices({ panel }: { panel: SharePanel }) {
  const { style, content, framedRatio } = panel;
  // The stored key can be the full-photo form of a layout, so the tiles are compared with its base
  // form. The tile stays marked whichever way the switch below is set.
  const selected = getBaseShareCardLayout(style.shareCardLayoutKey);
  return (
    <div className={css.group}>
      <SampleTiles label={t('Card Layout')}>
        {SELECTABLE_SHARE_CARD_LAYOUT_OPTIONS.map(({ key, label }) => (
          <OptionTile
            key={key}
            selected={key === selected}
            picture={
              <ShareCardSample
                content={{
                  ...content,
                  ...changeCardLayout(style, layoutOfButton(key), framedRatio),
                }}
              />
            }
            onClick={() => panel.selectCardLayout(layoutOfButton(key))}
          >
            {label}
          </OptionTile>
        ))}
      </SampleTiles>
      <FullPhotoToggle value={style.shareCardLayoutKey} onChange={panel.selectCardLayout} />
    </div>
  );
}

/** Only the borderless layouts have both forms. The brand layouts always fill the canvas. */
function FullPhotoToggle({
  value,
  onChange,
}: {
  value: ShareCardLayoutKey;
  onChange: (key: ShareCardLayoutKey) => void;
}) {
  // The base key decides whether the switch is drawn, but `value` itself must tell whether it is
  // on, because the base form no longer holds that difference.
  const base = getBaseShareCardLayout(value);
  if (base !== 'PHOTO_STRIP' && base !== 'GLASS_BORDERLESS') return null;
  return (
    <SwitchRow
      title={t('Full Photo')}
      detail={t('Remove the outer background; choose the ratio separately')}
      checked={isFullPhotoShareLayout(value)}
      onChange={(isFull) => onChange(withFullPhotoShareLayout(value, isFull))}
    />
  );
}
