/*
 * Shows the watermark switch, the borderless choice and the papers as one row of tiles. What is
 * active is derived from the photo on each render, and a tap only reports changed fields through
 * `onChange`, so no tile keeps state of its own.
 */
import type { ReactNode } from 'react';
import { FrameTextureSwatch } from '../../film/FrameTextureSwatch.tsx';
import { type FrameTextureKey, getFrameThemeConfig } from '../../film/frameStyle.ts';
import { t, textKey } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { resolvePhotoWatermarkPreferences } from '../../state/watermarkPreferences.ts';
import { watermarkIcon } from '../../ui/icons/editorIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { ChoiceRow } from './ChoiceRow.tsx';
import css from './StylePanel.module.css';
import type { StyleChoiceProps } from './StylePanel.tsx';

/**
 * The order of the entries is the order of the tiles. The Record type demands a name for each
 * texture key.
 */
const PAPERS: Record<FrameTextureKey, string> = {
  SMOOTH: textKey('Smooth'),
  IVORY: textKey('Ivory'),
  WARM: textKey('Warm'),
  BLUSH: textKey('Blush'),
  SAGE: textKey('Sage'),
  LILAC: textKey('Lilac'),
  LINEN: textKey('Linen'),
  MATTE: textKey('Matte'),
  SPECKLE: textKey('Speckled'),
  DOT: textKey('Dots'),
  STICKER_GRID: textKey('Squares'),
  BOTANICAL: textKey('Leaves'),
};

export function PaperChoice({ photo, onChange }: StyleChoiceProps) {
  const { watermarkPreferences } = useAppearanceContext();
  // The state is resolved from the photo together with the app's preferences, but a tap writes the
  // opposite value to the photo alone.
  const { isCustomWatermarkEnabled: isSigned } = resolvePhotoWatermarkPreferences(
    photo,
    watermarkPreferences,
  );
  // Judged by the theme's resolved frame colour, not by its key. While it is true, no paper tile
  // is marked, although the photo may still have a texture key.
  const isBorderless = getFrameThemeConfig(photo.frameThemeKey).frameColor === 'transparent';
  const paper = photo.frameTextureKey ?? 'SMOOTH';
  // Choosing a paper on a borderless card also sets the theme to 'CLASSIC_WHITE'; otherwise the
  // theme stays. Choosing borderless leaves the texture key alone.
  return (
    <ChoiceRow>
      <Tile
        name={t('Watermark')}
        isActive={isSigned}
        onPress={() => onChange({ watermark_isCustomWatermarkEnabled: !isSigned })}
      >
        <Icon icon={watermarkIcon} size={24} />
      </Tile>
      <Tile
        name={t('Borderless')}
        isActive={isBorderless}
        onPress={() => onChange({ frameThemeKey: 'BORDERLESS' })}
      >
        <span className={css.borderless} />
      </Tile>
      {(Object.entries(PAPERS) as [FrameTextureKey, string][]).map(([key, name]) => (
        <Tile
          key={key}
          name={t(name)}
          isActive={!isBorderless && key === paper}
          onPress={() =>
            onChange({
              frameTextureKey: key,
              frameThemeKey: isBorderless ? 'CLASSIC_WHITE' : photo.frameThemeKey,
            })
          }
        >
          <FrameTextureSwatch textureKey={key} width={70} height={54} showBorder={false} />
        </Tile>
      ))}
    </ChoiceRow>
  );
}

/**
 * `aria-pressed` also serves `ChoiceRow`, which scrolls to the first pressed element when it
 * mounts.
 */
const Tile = ({
  name,
  isActive,
  onPress,
  children,
}: {
  name: string;
  isActive: boolean;
  onPress: () => void;
  children: ReactNode;
}) => (
  <button type="button" className={css.tile} aria-pressed={isActive} onClick={onPress}>
    <span className={css.sample}>{children}</span>
    <span className={css.name}>{name}</span>
  </button>
);
