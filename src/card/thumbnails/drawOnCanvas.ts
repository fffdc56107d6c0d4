/** Resizes a canvas to a thumbnail and draws it, in main memory, where a GPU crash cannot erase it. */
export function drawOnCanvas(canvas: HTMLCanvasElement, picture: ImageBitmap) {
  const { width, height } = picture;
  Object.assign(canvas, { width, height })
    .getContext('2d', { willReadFrequently: true })
    ?.drawImage(picture, 0, 0);
}
