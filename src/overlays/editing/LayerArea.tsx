import { memo } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { rotateIcon } from '../../ui/icons/layerIcons.ts';
import { layerName } from '../layerName.ts';
import { contentScale, frameSize, type ShownSurface } from './layerFrame.ts';
import { LAYER_KEYS } from './layerKeys.ts';
import css from './PhotoOverlayLayer.module.css';

interface LayerAreaProps {
  overlay: PhotoOverlay;
  surface: ShownSurface;
  ink: Rect;
  selected: boolean;
  onSelect: (id: string) => void;
  /** Given when the layer's picture could not be downloaded. */
  onRetry?: (id: string) => void;
}

/**
 * A layer's hit area, which also serves the keyboard and screen readers. It is separate from the
 * picture and stays still during a drag, so the browser has less to composite in each frame.
 */
export const LayerArea = memo(function LayerArea(props: LayerAreaProps) {
  const { overlay, surface, ink, selected, onSelect, onRetry } = props;
  const { id, locked, x, y, rotation } = overlay;
  const name = layerName(overlay);
  const { width, height } = frameSize(ink, contentScale(overlay, surface));
  const place = {
    left: x * surface.width * surface.unit - width / 2,
    top: y * surface.height * surface.unit - height / 2,
    width,
    height,
    rotate: `${rotation}deg`,
  };
  return (
    <>
      <button
        type="button"
        className={css.area}
        style={place}
        data-layer={id}
        data-locked={locked || undefined}
        aria-label={locked ? `${name}, ${t('Locked')}` : name}
        aria-pressed={selected}
        aria-keyshortcuts={LAYER_KEYS}
        // Pointer input is handled elsewhere. This is for the keyboard and screen readers.
        onClick={({ detail }) => detail === 0 && onSelect(id)}
      />
      {onRetry && (
        <button
          type="button"
          className={css.retry}
          style={{ left: place.left + width / 2, top: place.top + height / 2 }}
          aria-label={`${name}, ${t('Retry')}`}
          onClick={() => onRetry(id)}
        >
          <Icon icon={rotateIcon} />
        </button>
      )}
    </>
  );
});
