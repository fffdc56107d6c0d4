import { t } from '../../localization/translate.ts';
import { ColorSwatches } from '../../ui/controls/ColorSwatches.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import { undoIcon } from '../../ui/icons/workspaceIcons.ts';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../overlayColors.ts';
import { ContextBar, ContextButton } from './ContextBar.tsx';
import css from './PenBar.module.css';
import { HANDWRITE_STROKE_WIDTHS, hasWidth, type Pen } from './pen.ts';

interface PenBarProps {
  pen: Pen;
  onChange: (pen: Pen) => void;
  /** Whether the caller shows the `InkPalette`. */
  isPaletteOpen: boolean;
  onTogglePalette: () => void;
  /** When given, the bar has an Undo button. */
  onUndo?: () => void;
  canUndo?: boolean;
  onDone: () => void;
}

/** The colour and width of the pen in one row, shown while a card or page is written on. */
export function PenBar({ pen, onChange, onUndo, ...props }: PenBarProps) {
  return (
    <ContextBar label={t('Handwriting')}>
      <ContextButton
        aria-label={t('Color')}
        aria-expanded={props.isPaletteOpen}
        title={t('Color')}
        onClick={props.onTogglePalette}
      >
        <span className={css.dot} style={{ backgroundColor: pen.color }} />
      </ContextButton>
      {HANDWRITE_STROKE_WIDTHS.map(({ label, width }) => (
        <ContextButton
          key={width}
          aria-pressed={hasWidth(pen, width)}
          onClick={() => onChange({ ...pen, width })}
        >
          {label}
        </ContextButton>
      ))}
      {onUndo && (
        <ContextButton
          aria-label={t('Undo')}
          title={t('Undo')}
          disabled={!props.canUndo}
          onClick={onUndo}
        >
          <Icon icon={undoIcon} size={22} />
        </ContextButton>
      )}
      <ContextButton isDone onClick={props.onDone}>
        {t('Done')}
      </ContextButton>
    </ContextBar>
  );
}

/** The ink colours on a small card, which the caller places near the `PenBar`. */
export const InkPalette = ({
  color,
  onSelect,
}: {
  color: string;
  onSelect: (color: string) => void;
}) => (
  <div className={css.palette}>
    <ColorSwatches
      label={t('Color')}
      options={EDITOR_OVERLAY_COLOR_OPTIONS}
      selected={color}
      onSelect={onSelect}
    />
  </div>
);
