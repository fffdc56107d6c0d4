import { type RefObject, useEffect, useState } from 'react';

// Cards are shown on canvases because browsers keep every picture that an `<img>` has shown. The canvases
// belong to a worker because copying a card's pixels on the page drops frames while paging.

/** Hands over a canvas, shows a picture on it, or, with neither, closes it. */
export interface CanvasOrder {
  id: number;
  canvas?: OffscreenCanvas;
  picture?: ImageBitmap;
}

/** Takes over the bitmap: the caller must not use or close it afterwards. */
type ShowPicture = (picture: ImageBitmap) => void;

const onErased = new Map<number, () => void>();
let lastId = 0;

// It starts with this module, which is loaded ahead, so that the first card does not wait for it.
const worker = new Worker(new URL('./canvas.worker.ts', import.meta.url), { type: 'module' });
worker.onmessage = ({ data: id }: MessageEvent<number>) => onErased.get(id)?.();

const send = (order: CanvasOrder, ...transfer: Transferable[]) =>
  worker.postMessage(order, transfer);

/**
 * Puts a canvas into `box`, and returns the function that shows a picture on it, or undefined during
 * the first render. The function changes whenever the canvas is empty and needs its picture again.
 */
export function useWorkerCanvas(box: RefObject<HTMLElement | null>): ShowPicture | undefined {
  const [show, setShow] = useState<ShowPicture>();

  useEffect(() => {
    const id = ++lastId;
    // A canvas can be handed over only once, so each run of the effect makes its own.
    const element = document.createElement('canvas');
    box.current?.append(element);
    const canvas = element.transferControlToOffscreen();
    send({ id, canvas }, canvas);

    const renew = () =>
      setShow(() => (picture: ImageBitmap) => {
        // The page can't look into the canvas, so this tells that it has a picture.
        element.dataset.painted = '';
        send({ id, picture }, picture);
      });
    renew();
    onErased.set(id, renew);
    return () => {
      onErased.delete(id);
      element.remove();
      send({ id });
    };
  }, [box]);

  return show;
}
