import { type Ref, useLayoutEffect, useMemo, useRef, useState } from 'react';
import type { Drawing, DrawingError, Group, Rect } from './drawing.ts';
import { layerTransform } from './layerTransform.ts';
import { pagePainter } from './pagePainter.ts';
import { StillView } from './StillView.tsx';
import { usePixelRatio } from './usePixelRatio.ts';

export interface LayerViewProps {
  /** Its children are painted again only when their list is another object. */
  layer: Group;
  /** CSS pixels per unit. */
  unit: number;
  pixelRatio?: number;
  /** It may be moved at any moment: the browser keeps it ready on its own. Costs memory and time for each. */
  isMoving?: boolean;
  /** The element that carries `layerTransform`. */
  ref?: Ref<HTMLDivElement>;
  /** Other content has appeared, and here it leaves ink, in units of the layer. */
  onShown?(ink: Rect): void;
  /** The content cannot be shown; what was there before stays. */
  onError?(error: DrawingError): void;
}

/** A drawing that was enlarged beyond the card: more pixels than this would only cost memory. */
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
  const { layer, unit, pixelRatio, isMoving, ref } = props;
  const { children: content, scale = 1, opacity } = layer;
  const deviceRatio = usePixelRatio();
  const size = typeof scale === 'number' ? Math.abs(scale) : Math.max(...scale.map(Math.abs));
  // Painted for the next power of two, so that it is painted again only when it has grown a lot.
  const step = 2 ** Math.ceil(Math.log2(Math.max(size, 0.01)));
  const density = step * unit * (pixelRatio ?? deviceRatio);

  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });

  // The old content keeps its place and size until the new one has its fonts and pictures.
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
      {canvas && <StillView {...canvas} pixelRatio={pixelRatio} />}
    </div>
  );
}

/**
 * The content on a canvas of whole CSS pixels, or browsers would stretch it to them. The free pixel around it
 * smooths the edges of a turned layer.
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
