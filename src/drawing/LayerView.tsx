import { type Ref, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { Drawing, DrawingError, Group, Rect } from './drawing.ts';
import { layerTransform } from './layerTransform.ts';
import { pagePainter } from './pagePainter.ts';
import { StillView } from './StillView.tsx';
import { usePixelRatio } from './usePixelRatio.ts';

export interface LayerViewProps {
  /** Its children are repainted only when the `children` array is a new object. */
  layer: Group;
  /** CSS pixels per unit. */
  unit: number;
  /** Promotes the layer to its own compositor layer so it moves smoothly. This costs memory. */
  isMoving?: boolean;
  /** The element that carries `layerTransform`. */
  ref?: Ref<HTMLDivElement>;
  /** Called after new content was painted, with its bounding box in the layer's units. */
  onShown?(ink: Rect): void;
  /** Called when the content cannot be painted. The previous content stays visible. */
  onError?(error: DrawingError): void;
}

/** Limits the canvas of a layer enlarged beyond the card, where more pixels only cost memory. */
const MAX_PIXELS = 8_000_000;

interface Shown {
  content: Group['children'];
  ink: Rect;
}

/**
 * One movable layer over a card, on a canvas just large enough for it. Place it in a positioned
 * element that covers the card. Moving, turning and scaling the layer change only CSS.
 */
export function LayerView(props: LayerViewProps) {
  const { layer, unit, isMoving, ref } = props;
  const { children: content, scale = 1, opacity } = layer;
  const pixelRatio = usePixelRatio();
  const size = typeof scale === 'number' ? Math.abs(scale) : Math.max(...scale.map(Math.abs));
  // The resolution is rounded up to a power of two, so that small changes of scale need no repaint.
  const step = 2 ** Math.ceil(Math.log2(Math.max(size, 0.01)));
  const density = step * unit * pixelRatio;

  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });

  // The old content keeps its place and size until the new content's fonts and pictures have
  // loaded.
  const [shown, setShown] = useState<Shown>();
  useLayoutEffect(() => {
    const leaving = new AbortController();
    const painter = pagePainter();
    const show = () => {
      if (leaving.signal.aborted) return;
      const ink = painter.inkBox({ kind: 'group', children: content });
      setShown((before) => (before?.content === content ? before : { content, ink }));
      latest.current.onShown?.(ink);
    };
    const needed = { width: 1, height: 1, children: content };
    if (painter.loaded(needed, density)) show();
    else
      painter.load(needed, density, leaving.signal).then(show, (error: DrawingError) => {
        if (!leaving.signal.aborted) latest.current.onError?.(error);
      });
    return () => leaving.abort();
  }, [content, density]);

  const pixels = shown ? shown.ink.width * shown.ink.height * density ** 2 : 0;
  const fine = step * Math.min(1, Math.sqrt(MAX_PIXELS / pixels));
  const canvas = useMemo(() => shown && canvasOf(shown, fine, unit), [shown, fine, unit]);

  return (
    <div
      ref={ref}
      style={{
        position: 'absolute',
        left: 0,
        top: 0,
        transformOrigin: '0 0',
        willChange: isMoving ? 'transform' : undefined,
        opacity,
        transform: layerTransform(layer, unit),
      }}
    >
      {canvas && <StillView {...canvas} />}
    </div>
  );
}

/**
 * Places the content on a canvas with a whole number of CSS pixels, so that the browser does not
 * stretch it. A one-pixel margin smooths the edges of a rotated layer.
 */
function canvasOf({ content, ink }: Shown, scale: number, unit: number) {
  const pixel = 1 / (scale * unit);
  const x = ink.x - pixel;
  const y = ink.y - pixel;
  const group: Group = { kind: 'group', x: -x * scale, y: -y * scale, scale, children: content };
  const drawing: Drawing = {
    width: (Math.ceil(ink.width / pixel) + 2) / unit,
    height: (Math.ceil(ink.height / pixel) + 2) / unit,
    children: [group],
  };
  const style = {
    transformOrigin: '0 0',
    transform: `translate(${x * unit}px,${y * unit}px) scale(${1 / scale})`,
  };
  return { drawing, width: drawing.width * unit, style };
}
