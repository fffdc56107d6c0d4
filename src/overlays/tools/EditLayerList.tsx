/*
 * Lists layers as buttons and shows, under the selected one, the actions whose callbacks were
 * given. It keeps no layer state: clicks report an id, a direction or a wish to the owner, whose
 * new props bring the result back. The place in the sorted stack, not the raw `zIndex`, decides
 * the position labels, which arrows are disabled and when the list scrolls.
 */
import { useEffect, useRef } from 'react';
import { t, textKey, tp } from '../../localization/translate.ts';
import type { Size } from '../../platform/geometry.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { IconShape } from '../../ui/icons/iconShape.ts';
import { arrowDownIcon, arrowUpIcon, lockIcon, unlockIcon } from '../../ui/icons/layerIcons.ts';
import { trashIcon } from '../../ui/icons/workspaceIcons.ts';
import { layerName } from '../layerName.ts';
import type { StackDirection } from '../layerStack.ts';
import { getBuiltinSticker } from '../stickers/builtinStickers.ts';
import css from './EditLayerList.module.css';
import { LayerThumbnail } from './LayerThumbnail.tsx';

interface EditLayerListProps {
  /** In any order. */
  overlays: readonly PhotoOverlay[];
  /** The size of the card or page that they lie on, in any unit. */
  surface: Size;
  activeOverlayId?: string;
  onSelectOverlay: (id: string) => void;
  /** These three act on the selected layer. A button without its callback is left out. */
  onMove?: (direction: StackDirection) => void;
  onToggleLock?: () => void;
  onDelete?: () => void;
}

/** The layers of a card or page, topmost first, with actions under the selected one. It scrolls. */
export function EditLayerList(props: EditLayerListProps) {
  const { overlays, surface, activeOverlayId, onSelectOverlay, onMove, onToggleLock, onDelete } =
    props;
  // toSorted makes a copy, so reversing leaves the owner's array alone. Sorting up and then
  // reversing also settles ties: layers a, b, c with `zIndex` 1, 2, 2 are listed as c, b, a. This
  // matches the drawing order, where the later of two equals is painted on top. Sorting downwards
  // would list b above c.
  const stack = overlays.toSorted((a, b) => a.zIndex - b.zIndex).reverse();

  const activeRow = useRef<HTMLLIElement>(null);
  // This is -1 when nothing is selected or the id is not in the list. Then no row is active and
  // nothing scrolls.
  const activeIndex = stack.findIndex(({ id }) => id === activeOverlayId);
  // Runs when the selected layer's place changes, so the list follows a layer that is moved as
  // well as a new selection. With `nearest`, a row that is already in view stays where it is.
  useEffect(() => {
    if (activeIndex >= 0) activeRow.current?.scrollIntoView({ block: 'nearest' });
  }, [activeIndex]);

  // This return must stay below the hooks, because React needs them called in the same order in
  // each render, even when the list is empty.
  if (stack.length === 0) return null;
  return (
    <ul className={css.list} aria-label={t('Layer Stack')}>
      {stack.map((overlay, index) => {
        // A locked layer can't be moved or deleted from here, but its lock button stays enabled,
        // as the way to unlock it.
        const { id, locked } = overlay;
        const isActive = index === activeIndex;
        return (
          <li key={id} ref={isActive ? activeRow : undefined}>
            <button
              type="button"
              className={css.row}
              aria-label={layerName(overlay)}
              aria-description={`${positionLabel(index, stack.length)}, ${statusLabel(overlay)}`}
              aria-pressed={isActive}
              onClick={() => onSelectOverlay(id)}
            >
              <LayerThumbnail overlay={overlay} surface={surface} />
              <span className={css.words}>
                <span className={css.position}>{positionLabel(index, stack.length)}</span>
                <span className={css.title}>{title(overlay)}</span>
                <span className={css.status}>{statusLabel(overlay)}</span>
              </span>
            </button>
            {isActive && (onMove || onToggleLock || onDelete) && (
              <div className={css.actions}>
                <Action
                  icon={arrowUpIcon}
                  label={t('Move forward')}
                  disabled={locked || index === 0}
                  onClick={onMove && (() => onMove('forward'))}
                />
                <Action
                  icon={arrowDownIcon}
                  label={t('Move backward')}
                  disabled={locked || index === stack.length - 1}
                  onClick={onMove && (() => onMove('backward'))}
                />
                <Action
                  icon={locked ? unlockIcon : lockIcon}
                  label={locked ? t('Unlock layer') : t('Lock layer')}
                  onClick={onToggleLock}
                />
                <Action
                  icon={trashIcon}
                  label={t('Delete')}
                  isDanger
                  disabled={locked}
                  onClick={onDelete}
                />
              </div>
            )}
          </li>
        );
      })}
    </ul>
  );
}

interface ActionProps {
  icon: IconShape;
  label: string;
  isDanger?: boolean;
  disabled?: boolean;
  onClick?: () => void;
}

/**
 * The list wraps `onMove` in a function only if it was given. A wrapper made regardless would be
 * truthy and show an arrow that does nothing.
 */
const Action = ({ icon, label, isDanger, disabled, onClick }: ActionProps) =>
  onClick && (
    <button
      type="button"
      className={css.action}
      data-danger={isDanger}
      aria-label={label}
      title={label}
      disabled={disabled}
      onClick={onClick}
    >
      <Icon icon={icon} size={22} />
    </button>
  );

/**
 * Counts from 1 at the top: four layers read Top, Layer 2, Layer 3, Back. The test for 0 comes
 * first, so a single layer is Top, not Back.
 */
function positionLabel(index: number, count: number) {
  if (index === 0) return t(textKey('Top', 'layer'));
  if (index < count - 1) return tp('Layer {index}', { index: index + 1 });
  return t(textKey('Back', 'layer'));
}

/**
 * Puts the glyph before a sticker's name, or * if there is none. This is only for the visible
 * text; the button's accessible name is the plain layerName.
 */
function title(overlay: PhotoOverlay) {
  if (overlay.type !== 'sticker') return layerName(overlay);
  return `${getBuiltinSticker(overlay.stickerId)?.glyph ?? '*'} ${layerName(overlay)}`;
}

/**
 * Hidden wins over locked: a layer that is both reads as Hidden, though its lock still disables
 * the actions.
 */
function statusLabel({ hidden, locked }: PhotoOverlay) {
  if (hidden) return t('Hidden');
  return locked ? t('Locked') : t('Editable');
}
