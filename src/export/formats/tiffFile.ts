import { runWorkerJob } from '../../platform/workerJob.ts';

/** Converts a picture into a TIFF with the given resolution, in a worker. Pass a PNG to lose nothing. */
export async function tiffFile(picture: Blob, dpi: number, signal?: AbortSignal): Promise<Blob> {
  const worker = new Worker(new URL('./tiff.worker.ts', import.meta.url), { type: 'module' });
  const bytes = await runWorkerJob<BlobPart>(worker, { picture, dpi }, { signal });
  return new Blob([bytes], { type: 'image/tiff' });
}
