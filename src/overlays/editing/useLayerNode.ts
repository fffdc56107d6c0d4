import { useRef } from 'react';
import type { Group } from '../../drawing/drawing.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { layerContent } from '../layerContent.ts';
import { layerPose } from '../overlayNodes.ts';
import type { ShownSurface } from './layerFrame.ts';

/**
 * Returns a layer's drawing node. Its content keeps its identity while the layer only moves, which
 * avoids repaints.
 */
export function useLayerNode(overlay: PhotoOverlay, surface: ShownSurface): Group {
  const last = useRef<{
    overlay: PhotoOverlay;
    surface: ShownSurface;
    children: Group['children'];
  }>(undefined);
  if (
    !last.current ||
    last.current.surface !== surface ||
    !looksLike(last.current.overlay, overlay)
  )
    last.current = { overlay, surface, children: layerContent(overlay, surface) };
  const { children } = last.current;
  return { kind: 'group', ...layerPose(overlay, surface), children };
}

/** The fields that do not affect the content: those that `layerPose` reads, and invisible ones. */
const PLACE = new Set([
  ...['x', 'y', 'scale', 'rotation', 'flipX', 'flipY', 'opacity'],
  ...['id', 'zIndex', 'locked', 'hidden'],
]);

function looksLike(one: PhotoOverlay, other: PhotoOverlay): boolean {
  if (one === other) return true;
  const values = (overlay: PhotoOverlay) => new Map(Object.entries(overlay));
  const [a, b] = [values(one), values(other)];
  return [...a.keys(), ...b.keys()].every((key) => PLACE.has(key) || a.get(key) === b.get(key));
}
