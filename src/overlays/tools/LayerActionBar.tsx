/*
 * Draws a toolbar of icon buttons for one layer: an optional Undo, two flips, duplicate, two moves
 * through the stack and delete. It holds no state. Each click goes straight to a callback from the
 * props, and the flags in the props decide which buttons are disabled.
 */
import { t } from '../../localization/translate.ts';
import { IconButton } from '../../ui/controls/IconButton.tsx';
import {
  duplicateIcon,
  flipHorizontalIcon,
  flipVerticalIcon,
  moveBackwardIcon,
  moveForwardIcon,
} from '../../ui/icons/layerIcons.ts';
import { trashIcon, undoIcon } from '../../ui/icons/workspaceIcons.ts';
import type { FlipAxis, StackDirection } from '../layerStack.ts';
import css from './LayerActionBar.module.css';

interface LayerActionBarProps {
  /**
   * The bar does not know the stack, so the caller works out both move flags anew whenever the
   * order or the selection changes.
   */
  canMoveBackward: boolean;
  canMoveForward: boolean;
  deleteDisabled?: boolean;
  /** Stands upright, beside the card in a low window. */
  vertical?: boolean;
  onFlip: (axis: FlipAxis) => void;
  onDuplicate: () => void;
  onMove: (direction: StackDirection) => void;
  onDelete: () => void;
  /** When given, an Undo button leads the bar. */
  onUndo?: () => void;
  /**
   * Counts only together with `onUndo`. Left out, it reads as false, so the Undo button is shown
   * but disabled.
   */
  canUndo?: boolean;
}

/** The dark pill of actions on the selected layer. The caller places it and applies the changes. */
export function LayerActionBar(props: LayerActionBarProps) {
  // `vertical` reaches the DOM only as `aria-orientation`. Without it the attribute is omitted,
  // which for a toolbar means horizontal.
  const { vertical, onFlip, onMove, onUndo } = props;
  return (
    <div
      className={css.bar}
      role="toolbar"
      aria-label={t('Layer')}
      aria-orientation={vertical ? 'vertical' : undefined}
    >
      {onUndo && (
        <IconButton icon={undoIcon} label={t('Undo')} disabled={!props.canUndo} onClick={onUndo} />
      )}
      <IconButton
        icon={flipHorizontalIcon}
        label={t('Flip horizontally')}
        onClick={() => onFlip('horizontal')}
      />
      <IconButton
        icon={flipVerticalIcon}
        label={t('Flip vertically')}
        onClick={() => onFlip('vertical')}
      />
      <IconButton icon={duplicateIcon} label={t('Duplicate')} onClick={props.onDuplicate} />
      <IconButton
        icon={moveBackwardIcon}
        label={t('Move backward')}
        disabled={!props.canMoveBackward}
        onClick={() => onMove('backward')}
      />
      <IconButton
        icon={moveForwardIcon}
        label={t('Move forward')}
        disabled={!props.canMoveForward}
        onClick={() => onMove('forward')}
      />
      <IconButton
        icon={trashIcon}
        tone="danger"
        label={t('Delete')}
        disabled={props.deleteDisabled}
        onClick={props.onDelete}
      />
    </div>
  );
}
