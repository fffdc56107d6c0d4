/*
 * Shows the pen's controls in a workspace panel: width chips in the header and colour swatches in
 * the body. It keeps no state of its own. Each choice goes to `onChange` as a copy of the pen with
 * one field replaced, and the marked chip and swatch follow from the `pen` passed back in.
 */
import { t, textKey } from '../localization/translate.ts';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../overlays/overlayColors.ts';
import { Chip, ChipRow } from '../ui/controls/Chip.tsx';
import { ColorSwatches } from '../ui/controls/ColorSwatches.tsx';
import { WorkspacePanel } from '../workspace/WorkspacePanel.tsx';
import type { WorkspaceShape } from '../workspace/workspaceLayout.ts';

export interface Pen {
  color: string;
  /** A fraction of the card's shorter side. */
  width: number;
}

/**
 * Neighbouring widths must stay well over 0.001 apart, the tolerance used to mark a chip. The
 * closest two here differ by 0.004, so at most one is marked.
 */
const WIDTHS = [
  { label: textKey('Fine'), width: 0.008 },
  { label: textKey('Medium'), width: 0.012 },
  { label: textKey('Bold'), width: 0.018 },
];

/** The pen, while the card is written on. */
export const WritePanel = ({
  shape,
  pen,
  onChange,
  onClose,
}: {
  shape: WorkspaceShape;
  pen: Pen;
  onChange: (pen: Pen) => void;
  onClose: () => void;
}) => (
  <WorkspacePanel
    shape={shape}
    label={t('Handwriting')}
    onClose={onClose}
    header={
      <ChipRow label={t('Width')} flat>
        {WIDTHS.map(({ label, width }) => (
          <Chip
            key={label}
            selected={Math.abs(pen.width - width) < 0.001}
            onClick={() => onChange({ ...pen, width })}
          >
            {t(label)}
          </Chip>
        ))}
      </ChipRow>
    }
  >
    <ColorSwatches
      label={t('Color')}
      options={EDITOR_OVERLAY_COLOR_OPTIONS}
      selected={pen.color}
      onSelect={(color) => onChange({ ...pen, color })}
    />
  </WorkspacePanel>
);
