import { type CSSProperties, memo, useCallback, useReducer, useState } from 'react';
import type { Rect } from '../drawing/drawing.ts';
import { LayerView } from '../drawing/LayerView.tsx';
import { t } from '../localization/translate.ts';
import type { PhotoOverlay } from '../state/photoOverlay.ts';
import { Icon } from '../ui/icons/Icon.tsx';
import { rotateIcon } from '../ui/icons/layerIcons.ts';
import { contentScale, frameSize, type ShownGround } from './layerFrame.ts';
import { LAYER_KEYS } from './layerKeys.ts';
import { layerName } from './layerName.ts';
import css from './PhotoOverlayLayer.module.css';
import { useLayerNode } from './useLayerNode.ts';

interface LayerProps {
  overlay: PhotoOverlay;
  ground: ShownGround;
}

/** A layer that can only be looked at. */
export const StillLayer = memo(function StillLayer({ overlay, ground }: LayerProps) {
  return <LayerView layer={useLayerNode(overlay, ground)} unit={ground.unit} />;
});

interface OverlayLayerProps extends LayerProps {
  selected: boolean;
  /** Where its content leaves ink; unknown until it has appeared. */
  ink: Rect | undefined;
  onInk: (id: string, ink: Rect) => void;
  /** Those that follow the finger, by id. */
  elements: Map<string, HTMLElement>;
  onSelect: (id: string) => void;
}

/** Stands for a sticker or a font that could not be fetched. */
const NOTHING: Rect = { x: -14, y: -14, width: 28, height: 28 };

/** A layer with the area to touch it by. */
export const OverlayLayer = memo(function OverlayLayer(props: OverlayLayerProps) {
  const { overlay, ground, selected, ink, onInk, elements, onSelect } = props;
  const { id, locked } = overlay;
  const ref = useCallback(
    (element: HTMLDivElement) => {
      elements.set(id, element);
      return () => void elements.delete(id);
    },
    [elements, id],
  );
  const [hasFailed, setFailed] = useState(false);
  const [attempt, tryAgain] = useReducer((count: number) => count + 1, 0);
  const name = layerName(overlay);
  const scale = contentScale(overlay, ground);
  return (
    <LayerView
      key={attempt}
      ref={ref}
      layer={useLayerNode(overlay, ground)}
      unit={ground.unit}
      onShown={(shown) => {
        setFailed(false);
        onInk(id, shown);
      }}
      onError={() => {
        setFailed(true);
        // It can still be moved and deleted.
        if (!ink) onInk(id, NOTHING);
      }}
    >
      {ink && (
        <button
          type="button"
          className={css.touch}
          style={touchArea(ink, scale, ground.unit)}
          data-layer={id}
          data-locked={locked}
          aria-label={locked ? `${name}, ${t('Locked')}` : name}
          aria-pressed={selected}
          aria-keyshortcuts={LAYER_KEYS}
          // Fingers are followed elsewhere: this is for keys and screen readers.
          onClick={({ detail }) => detail === 0 && onSelect(id)}
        />
      )}
      {hasFailed && (
        <button
          type="button"
          className={css.retry}
          style={{ scale: ground.unit / scale }}
          aria-label={`${name}, ${t('Retry')}`}
          onClick={tryAgain}
        >
          <Icon icon={rotateIcon} />
        </button>
      )}
    </LayerView>
  );
});

/** As large as the layer's frame, in the pixels of the layer itself, which is scaled as a whole. */
function touchArea(ink: Rect, scale: number, unit: number): CSSProperties {
  const { width, height } = frameSize(ink, scale);
  const shrink = unit / scale;
  return {
    left: (-width / 2) * shrink,
    top: (-height / 2) * shrink,
    width: width * shrink,
    height: height * shrink,
    '--pixel': `${shrink}px`,
  } as CSSProperties;
}
