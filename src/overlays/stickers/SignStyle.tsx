import { t, textKey } from '../../localization/translate.ts';
import type { StickerOverlay } from '../../state/photoOverlay.ts';
import { Chip, ChipRow } from '../../ui/controls/Chip.tsx';
import { type ColorOption, ColorSwatches } from '../../ui/controls/ColorSwatches.tsx';
import { getBuiltinSticker } from './builtinStickers.ts';
import css from './SignStyle.module.css';
import { takesTint } from './signs.ts';

const SIZES = [
  { scale: 0.72, label: textKey('Tiny') },
  { scale: 1, label: textKey('Pop') },
  { scale: 1.32, label: textKey('Hero', 'size') },
];
/** The tolerance for matching a preset size. A layer that was scaled by hand matches none. */
const SAME_SIZE = 0.02;

/** Size and colour controls for a "sign", a vector sticker. Some signs have fixed colours. */
export const SignStyle = ({
  overlay: { scale, stickerId, tintColor },
  colorOptions,
  onUpdateScale,
  onUpdateTintColor,
}: {
  overlay: StickerOverlay;
  colorOptions: readonly ColorOption[];
  onUpdateScale: (scale: number) => void;
  onUpdateTintColor: (color: string) => void;
}) => (
  <div className={css.style}>
    <ChipRow label={t('Size')} flat>
      {SIZES.map((size) => (
        <Chip
          key={size.scale}
          selected={Math.abs(scale - size.scale) < SAME_SIZE}
          onClick={() => onUpdateScale(size.scale)}
        >
          {t(size.label)}
        </Chip>
      ))}
    </ChipRow>
    {takesTint(getBuiltinSticker(stickerId)?.glyph) && (
      <ColorSwatches
        label={t('Color')}
        options={colorOptions}
        selected={tintColor}
        onSelect={onUpdateTintColor}
      />
    )}
  </div>
);
