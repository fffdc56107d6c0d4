/*
 * Offers colour, width, undo, signature and done in a single dock for writing straight on the
 * card. The dock is fully controlled: it draws the pen it is given and reports choices through
 * callbacks, so nothing changes on screen until the parent passes a new pen. Colour and width are
 * changed separately, each by copying the current pen and replacing one field.
 */
import { t } from '../../localization/translate.ts';
import { HANDWRITE_STROKE_WIDTHS, hasWidth, type Pen } from '../../overlays/tools/pen.ts';
import { Chip } from '../../ui/controls/Chip.tsx';
import { writeIcon } from '../../ui/icons/editorIcons.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { undoIcon } from '../../ui/icons/workspaceIcons.ts';
import { ChipLine, ColorLine, StyleDock } from '../view/StyleDock.tsx';
import css from './HandwritingDock.module.css';

interface HandwritingDockProps {
  pen: Pen;
  /**
   * Gets a complete pen, not just the changed field, so the caller can store it as it is.
   */
  onChange: (pen: Pen) => void;
  /**
   * Decided by the caller, since the dock knows nothing of the strokes. False disables the undo
   * button.
   */
  canUndo: boolean;
  onUndo: () => void;
  onSignature: () => void;
  onDone: () => void;
}

/** The pen's dark panel in the compact layout, while the card is written on. */
export const HandwritingDock = ({ pen, onChange, ...props }: HandwritingDockProps) => (
  <StyleDock label={t('Handwriting')}>
    <ColorLine selected={pen.color} onSelect={(color) => onChange({ ...pen, color })} />
    <ChipLine label={t('Width')}>
      {HANDWRITE_STROKE_WIDTHS.map(({ label, width }) => (
        <Chip
          key={width}
          selected={hasWidth(pen, width)}
          onClick={() => onChange({ ...pen, width })}
        >
          {label}
        </Chip>
      ))}
    </ChipLine>
    <div className={css.actions}>
      <button
        type="button"
        className={css.action}
        aria-label={t('Undo drawing')}
        title={t('Undo drawing')}
        disabled={!props.canUndo}
        onClick={props.onUndo}
      >
        <Icon icon={undoIcon} size={28} />
      </button>
      <button
        type="button"
        className={css.action}
        aria-label={t('Get signature')}
        onClick={props.onSignature}
      >
        <Icon icon={writeIcon} size={20} />
        {t('Signature')}
      </button>
      <button type="button" className={css.done} onClick={props.onDone}>
        {t('Done')}
      </button>
    </div>
  </StyleDock>
);
