import { type RefObject, useLayoutEffect, useState } from 'react';
import { startWorker } from '../../platform/startWorker.ts';

// Cards are shown on canvases because browsers keep every picture that an `<img>` has shown. The canvases
// belong to a worker because copying a card's pixels on the page drops frames while paging. They are
// reused, because the memory of a discarded one is freed only by the worker's rare garbage collections.

export type CanvasRequest = { id: number } & (
  | { canvas: OffscreenCanvas }
  /** Replaces the canvas's picture, or clears it. */
  | { picture: ImageBitmap | undefined }
  /** Frees the pixels of an unused canvas. */
  | { shrink: true }
);

/** Canvases of one kind tend to have the same size, which spares resizing them. */
type CanvasKind = 'thumbnail' | 'card';

/** Takes over the bitmap: the caller must not use or close it afterwards. */
type ShowPicture = (picture: ImageBitmap) => void;

interface WorkerCanvas {
  id: number;
  element: HTMLCanvasElement;
}

const unused: Record<CanvasKind, WorkerCanvas[]> = { thumbnail: [], card: [] };
/** The callbacks of the canvases in use, by id. */
const onErased = new Map<number, () => void>();
let lastId = 0;

// It starts with this module, which is loaded ahead, so that the first card does not wait for it.
const send = startWorker<CanvasRequest, number>(
  () => new Worker(new URL('./canvas.worker.ts', import.meta.url), { type: 'module' }),
  (id) => onErased.get(id)?.(),
);

function createCanvas(): WorkerCanvas {
  const element = document.createElement('canvas');
  const canvas = element.transferControlToOffscreen();
  const id = ++lastId;
  send({ id, canvas }, [canvas]);
  return { id, element };
}

/**
 * Puts a canvas into `box`, and returns the function that shows a picture on it, or undefined during
 * the first render. The function changes whenever the canvas is empty and needs its picture again.
 * The canvas has the attribute `data-painted` once it has a picture; hide it until then.
 */
export function useWorkerCanvas(box: RefObject<HTMLElement | null>, kind: CanvasKind) {
  const [show, setShow] = useState<ShowPicture>();

  // A layout effect, so that the caller requests its picture before the first frame is painted.
  useLayoutEffect(() => {
    const canvas = unused[kind].shift() ?? createCanvas();
    const { id, element } = canvas;
    box.current?.append(element);

    const renew = () =>
      setShow(() => (picture: ImageBitmap) => {
        element.dataset.painted = '';
        send({ id, picture }, [picture]);
      });
    renew();
    onErased.set(id, renew);

    return () => {
      onErased.delete(id);
      element.remove();
      delete element.dataset.painted;
      send({ id, picture: undefined });
      unused[kind].push(canvas);
      if (onErased.size === 0)
        for (const other of Object.values(unused).flat()) send({ id: other.id, shrink: true });
    };
  }, [box, kind]);

  return show;
}
