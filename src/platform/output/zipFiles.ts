import { runWorkerJob, type WorkerJobOptions } from '../workerJob.ts';
import type { ZipEntry } from './zipParts.ts';

/**
 * Packs files into a zip, in a worker. The result refers to the files instead of copying them, so it takes
 * neither memory nor storage, and it can be read only while they are neither deleted nor replaced.
 * `onProgress` gets the number of entries packed so far.
 */
export function zipFiles(entries: readonly ZipEntry[], options: WorkerJobOptions = {}) {
  const worker = new Worker(new URL('./zip.worker.ts', import.meta.url), { type: 'module' });
  return runWorkerJob<Blob>(worker, entries, options);
}
