import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { DrawingView } from './DrawingView.tsx';
import type { Drawing } from './drawing.ts';
import { usePixelRatio } from './usePixelRatio.ts';

/** The delay between painting and making the image, so that rapid edits make no images. */
const SETTLE_MS = 300;

interface StillViewProps {
  drawing: Drawing;
  /** In CSS pixels. */
  width: number;
  style: CSSProperties;
}

interface Painted {
  drawing: Drawing;
  ratio: number;
}

/** The image that replaces the canvas, and its position. */
interface Still extends Painted {
  url: string;
  style: CSSProperties;
}

/**
 * Shows a small drawing that rarely changes. Soon after painting, an image replaces the canvas,
 * because browsers composite every canvas separately and iPhones have memory for only a few.
 */
export function StillView({ drawing, width, style }: StillViewProps) {
  const ratio = usePixelRatio();
  const box = useRef<HTMLDivElement>(null);
  const [painted, setPainted] = useState<Painted>();
  const [still, setStill] = useState<Still>();
  const isOf = (state?: Painted) => state?.drawing === drawing && state.ratio === ratio;
  const [isPainted, isStill] = [isOf(painted), isOf(still)];

  useEffect(() => {
    if (!isPainted || isStill) return;
    const leaving = new AbortController();
    const timer = setTimeout(async () => {
      const canvas = box.current?.querySelector('canvas');
      const url = canvas && (await imageOf(canvas));
      if (!url) return;
      if (leaving.signal.aborted) URL.revokeObjectURL(url);
      else setStill({ drawing, ratio, url, style: { ...style, display: 'block', width } });
    }, SETTLE_MS);
    return () => {
      clearTimeout(timer);
      leaving.abort();
    };
  }, [isPainted, isStill, drawing, ratio, width, style]);

  useEffect(() => () => void (still && URL.revokeObjectURL(still.url)), [still]);

  return (
    <div ref={box}>
      {!isStill && (
        <DrawingView
          drawing={drawing}
          width={width}
          label=""
          style={{ ...style, position: 'absolute' }}
          onShown={() => setPainted({ drawing, ratio })}
        />
      )}
      {still && (isStill || !isPainted) && (
        <img src={still.url} alt="" decoding="sync" style={still.style} />
      )}
    </div>
  );
}

/** Returns the URL of an image of the canvas that is ready to display, or undefined if there is none. */
async function imageOf(canvas: HTMLCanvasElement): Promise<string | undefined> {
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!file) return undefined;
  const image = new Image();
  image.src = URL.createObjectURL(file);
  try {
    await image.decode();
    return image.src;
  } catch {
    URL.revokeObjectURL(image.src);
    return undefined;
  }
}
