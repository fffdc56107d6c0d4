import { type RefObject, useEffect } from 'react';

// Cards are shown on canvases because browsers keep every picture that an `<img>` has shown.

/** Gives the canvas the picture's size and pixels. */
export function copyToCanvas(picture: ImageBitmap, canvas: HTMLCanvasElement | null) {
  if (!canvas) return;
  canvas.width = picture.width;
  canvas.height = picture.height;
  // This flag keeps the pixels out of the GPU's memory, where a driver crash would erase them.
  canvas.getContext('2d', { willReadFrequently: true })?.drawImage(picture, 0, 0);
}

/** Frees a canvas's pixels on unmount, without waiting for the garbage collector. */
export function useReleasedCanvas(ref: RefObject<HTMLCanvasElement | null>) {
  useEffect(() => {
    const canvas = ref.current;
    return () => {
      if (canvas && !canvas.isConnected) canvas.width = 0;
    };
  }, [ref]);
}
