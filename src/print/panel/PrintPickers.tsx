/*
 * Draws the choices of the two pickers: paper sizes as miniature cards, and paper styles as
 * swatches of their colour and texture. Both are given the selected key and report a tap through
 * onSelect, with no state of their own.
 */
import {
  getPhysicalCardLayout,
  getPrintFormatBadge,
  PRINT_FORMAT_OPTIONS,
} from '../../export/paper/printFormats.ts';
import { FramePaperTexture } from '../../film/FramePaperTexture.tsx';
import { FRAME_TEXTURE_OPTIONS } from '../../film/frameOptions.ts';
import {
  type FrameTextureKey,
  getFrameTextureConfig,
  getPrintFramePaperColor,
} from '../../film/frameStyle.ts';
import { t } from '../../localization/translate.ts';
import type { PrintFormat } from '../../state/printPreferences.ts';
import { OptionGroup, OptionTile } from '../../ui/controls/OptionTile.tsx';
import { Swatch, SwatchRow } from '../../ui/controls/SwatchRow.tsx';
import css from './PrintPanel.module.css';

/** CSS pixels for each print pixel of a card's miniature. */
const MINIATURE_SCALE = 0.04;
const SWATCH_SIZE = { width: 76, height: 46 };

export function FormatPicker({
  formats,
  selected,
  onSelect,
}: {
  formats: readonly PrintFormat[];
  selected: PrintFormat;
  onSelect: (format: PrintFormat) => void;
}) {
  // The tiles follow the order of PRINT_FORMAT_OPTIONS, while formats only decides which of them
  // are shown. A format that is missing from the options gets no tile.
  return (
    <OptionGroup label={t('Paper Size')}>
      {PRINT_FORMAT_OPTIONS.filter(({ key }) => formats.includes(key)).map(
        ({ key, description }) => (
          <OptionTile
            key={key}
            selected={key === selected}
            title={description}
            picture={<CardMiniature format={key} />}
            onClick={() => onSelect(key)}
          >
            {getPrintFormatBadge(key)}
          </OptionTile>
        ),
      )}
    </OptionGroup>
  );
}

function CardMiniature({ format }: { format: PrintFormat }) {
  const layout = getPhysicalCardLayout(format);
  const scaled = (length: number) => Math.round(length * MINIATURE_SCALE);
  // Each card is pushed down by what it lacks of the Mini's height, so that all end on one line.
  // Both heights are rounded before they are subtracted: 1010 and 640 give 40 - 26 = 14, while
  // their rounded difference would be 15, a pixel off. A paper taller than the Mini would get a
  // negative margin.
  const tallest = getPhysicalCardLayout('INSTAX_MINI').paperHeight;
  // The side inset serves as the top one too. The window's own height decides where it ends, so
  // the bottom border is what remains of the paper.
  const inset = scaled(layout.sideInset);
  return (
    <span
      className={css.card}
      style={{
        width: scaled(layout.paperWidth),
        height: scaled(layout.paperHeight),
        marginTop: scaled(tallest) - scaled(layout.paperHeight),
      }}
    >
      <span className={css.window} style={{ inset, height: scaled(layout.photoSizeHeight) }} />
    </span>
  );
}

export function PaperStylePicker({
  selected,
  onSelect,
}: {
  selected: FrameTextureKey;
  onSelect: (paperStyle: FrameTextureKey) => void;
}) {
  // Colour and texture are looked up by the same key, and the colour lies behind the texture.
  return (
    <SwatchRow label={t('Paper Style')} bleed>
      {FRAME_TEXTURE_OPTIONS.map(({ key, label }) => (
        <Swatch key={key} name={label} selected={key === selected} onClick={() => onSelect(key)}>
          <span style={{ backgroundColor: getPrintFramePaperColor(key) }}>
            <FramePaperTexture variant={getFrameTextureConfig(key).variant} {...SWATCH_SIZE} />
          </span>
        </Swatch>
      ))}
    </SwatchRow>
  );
}
