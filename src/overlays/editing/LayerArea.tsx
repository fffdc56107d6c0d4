import { memo } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { Icon } from '../../ui/icons/Icon.tsx';
import { rotateIcon } from '../../ui/icons/layerIcons.ts';
import { layerName } from '../layerName.ts';
import { contentScale, frameSize, type ShownGround } from './layerFrame.ts';
import { LAYER_KEYS } from './layerKeys.ts';
import css from './PhotoOverlayLayer.module.css';

interface LayerAreaProps {
  overlay: PhotoOverlay;
  ground: ShownGround;
  ink: Rect;
  selected: boolean;
  onSelect: (id: string) => void;
  /** There when its picture could not be fetched. */
  onRetry?: (id: string) => void;
}

/**
 * Where a layer is touched, and what keys and screen readers find. It lies apart from the picture and rests
 * while that follows a finger: so the browser has less to put together for each frame.
 */
export const LayerArea = memo(function LayerArea(props: LayerAreaProps) {
  const { overlay, ground, ink, selected, onSelect, onRetry } = props;
  const { id, locked, x, y, rotation } = overlay;
  const name = layerName(overlay);
  const { width, height } = frameSize(ink, contentScale(overlay, ground));
  const place = {
    left: x * ground.width * ground.unit - width / 2,
    top: y * ground.height * ground.unit - height / 2,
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
        data-locked={locked}
        aria-label={locked ? `${name}, ${t('Locked')}` : name}
        aria-pressed={selected}
        aria-keyshortcuts={LAYER_KEYS}
        // Fingers are followed elsewhere: this is for keys and screen readers.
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
