import { memo, useCallback, useState } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { LayerView } from '../../drawing/LayerView.tsx';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { useWhenOnline } from '../../ui/useWhenOnline.ts';
import type { ShownSurface } from './layerFrame.ts';
import { useLayerNode } from './useLayerNode.ts';

/** The loading state and bounds of a layer's picture. */
export interface PictureState {
  /** Its painted bounds, in units of its content. */
  ink?: Rect;
  /** A sticker or a font could not be fetched. */
  hasFailed?: boolean;
  /** Change it to retry loading. */
  attempt?: number;
}

interface LayerPictureProps {
  overlay: PhotoOverlay;
  surface: ShownSurface;
  /** The layer is likely to be moved soon. */
  isMoving?: boolean;
  attempt?: number;
  onState?: (id: string, state: PictureState) => void;
  /** The layers' elements by id, for moving them during a gesture. */
  elements?: Map<string, HTMLElement>;
}

/** The bounds of a layer that failed to load, so that it can still be moved and deleted. */
const NOTHING: Rect = { x: -14, y: -14, width: 28, height: 28 };

/** Displays a layer. It handles no input. */
export const LayerPicture = memo(function LayerPicture(props: LayerPictureProps) {
  const { overlay, surface, isMoving, attempt, onState, elements } = props;
  const { id } = overlay;
  const [hasFailed, setFailed] = useState(false);
  const [retries, setRetries] = useState(0);
  useWhenOnline(hasFailed, () => setRetries(retries + 1));
  const report = (state: PictureState & { hasFailed: boolean }) => {
    setFailed(state.hasFailed);
    onState?.(id, state);
  };
  const ref = useCallback(
    (element: HTMLDivElement) => {
      elements?.set(id, element);
      return () => void elements?.delete(id);
    },
    [elements, id],
  );
  return (
    <LayerView
      key={`${attempt} ${retries}`}
      ref={ref}
      layer={useLayerNode(overlay, surface)}
      unit={surface.unit}
      isMoving={isMoving}
      onShown={(ink) => report({ ink, hasFailed: false })}
      onError={() => report({ ink: NOTHING, hasFailed: true })}
    />
  );
});
