import { type Ref, useLayoutEffect, useMemo, useState } from 'react';
import { DrawingView } from './DrawingView.tsx';
import type { Drawing, Group, Rect } from './drawing.ts';
import { layerTransform } from './layerTransform.ts';
import { pagePainter } from './pagePainter.ts';

export interface LayerViewProps {
  /** Its children are painted again only when their list is another object. */
  layer: Group;
  /** CSS pixels per unit. */
  unit: number;
  pixelRatio?: number;
  /** The element that carries `layerTransform`. */
  ref?: Ref<HTMLDivElement>;
}

/**
 * One movable layer over a card, on a canvas just large enough for it. Place it in a positioned
 * element that covers the card. Moving, turning and scaling the layer change only CSS.
 */
export function LayerView({ layer, unit, pixelRatio, ref }: LayerViewProps) {
  const { children, scale = 1, opacity } = layer;
  const size = typeof scale === 'number' ? Math.abs(scale) : Math.max(...scale.map(Math.abs));
  // Painted for the next power of two, so that it is painted again only when it has grown a lot.
  const step = 2 ** Math.ceil(Math.log2(Math.max(size, 0.01)));

  const [box, setBox] = useState<Rect>();
  useLayoutEffect(() => {
    const leaving = new AbortController();
    pagePainter()
      .load({ width: 1, height: 1, children }, 1, leaving.signal)
      .then(
        () => leaving.signal.aborted || setBox(pagePainter().inkBox({ kind: 'group', children })),
        () => {},
      );
    return () => leaving.abort();
  }, [children]);

  const drawing = useMemo<Drawing | undefined>(
    () =>
      box && {
        width: box.width * step,
        height: box.height * step,
        children: [{ kind: 'group', x: -box.x * step, y: -box.y * step, scale: step, children }],
      },
    [box, step, children],
  );

  return (
    <div
      ref={ref}
      style={{
        position: 'absolute',
        left: 0,
        top: 0,
        transformOrigin: '0 0',
        willChange: 'transform',
        opacity,
        transform: layerTransform(layer, unit),
      }}
    >
      {box && drawing && (
        <DrawingView
          drawing={drawing}
          width={drawing.width * unit}
          label=""
          pixelRatio={pixelRatio}
          style={{
            transformOrigin: '0 0',
            transform: `translate(${box.x * unit}px,${box.y * unit}px) scale(${1 / step})`,
          }}
        />
      )}
    </div>
  );
}
