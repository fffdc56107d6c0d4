/*
 * Flattens a picture onto white inside a worker and answers with the bytes of an RGB TIFF that
 * states the given resolution.
 */
import { serveOneJob } from '../../platform/workerJob.ts';
import { tiffBytes } from './tiffBytes.ts';

serveOneJob(async ({ picture, dpi }: { picture: Blob; dpi: number }) => {
  const bitmap = await createImageBitmap(picture);
  const { width, height } = bitmap;
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('No canvas is available.');
  // The TIFF has no alpha channel, so transparent pixels would turn black.
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, width, height);
  // Drawn second, because the white fill would otherwise cover it.
  context.drawImage(bitmap, 0, 0);
  return tiffBytes(context.getImageData(0, 0, width, height), dpi);
});
