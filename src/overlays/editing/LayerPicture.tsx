import { memo, useCallback } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { LayerView } from '../../drawing/LayerView.tsx';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { ShownGround } from './layerFrame.ts';
import { useLayerNode } from './useLayerNode.ts';

/** What the page knows of a layer's picture. */
export interface PictureState {
  /** Where it leaves ink, in units of its content. */
  ink?: Rect;
  /** A sticker or a font could not be fetched. */
  hasFailed?: boolean;
  /** Another number is another try. */
  attempt?: number;
}

interface LayerPictureProps {
  overlay: PhotoOverlay;
  ground: ShownGround;
  /** Somebody is about to move it. */
  isMoving?: boolean;
  attempt?: number;
  onState?: (id: string, state: PictureState) => void;
  /** Those that follow a finger, by id. */
  elements?: Map<string, HTMLElement>;
}

/** Stands for what could not be fetched: it can still be moved and deleted. */
const NOTHING: Rect = { x: -14, y: -14, width: 28, height: 28 };

/** A layer to look at. */
export const LayerPicture = memo(function LayerPicture(props: LayerPictureProps) {
  const { overlay, ground, isMoving, attempt, onState, elements } = props;
  const { id } = overlay;
  const ref = useCallback(
    (element: HTMLDivElement) => {
      elements?.set(id, element);
      return () => void elements?.delete(id);
    },
    [elements, id],
  );
  return (
    <LayerView
      key={attempt}
      ref={ref}
      layer={useLayerNode(overlay, ground)}
      unit={ground.unit}
      isMoving={isMoving}
      onShown={(ink) => onState?.(id, { ink, hasFailed: false })}
      onError={() => onState?.(id, { ink: NOTHING, hasFailed: true })}
    />
  );
});
