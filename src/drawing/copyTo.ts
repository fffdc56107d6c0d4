import type { Size } from '../platform/geometry.ts';

/** Makes a canvas on the page show exactly this picture, pixel by pixel. */
export function copyTo(canvas: HTMLCanvasElement, picture: CanvasImageSource & Size) {
  // This flag keeps the pixels out of GPU memory, where a driver crash would leave an empty card.
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (canvas.width !== picture.width) canvas.width = picture.width;
  if (canvas.height !== picture.height) canvas.height = picture.height;
  if (context) {
    context.globalCompositeOperation = 'copy';
    context.drawImage(picture, 0, 0);
  }
}
