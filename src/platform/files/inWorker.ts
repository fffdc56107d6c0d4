import { runWorkerJob } from '../workerJob.ts';

/** A request to the worker: list the names in a folder, or write one of its files. */
export interface FolderRequest {
  folders: string[];
  fill?: { name: string; data: Blob };
}

/** Each request gets its own worker, so the handles that it opened are released with it. */
const send = (request: FolderRequest) =>
  runWorkerJob<string[]>(
    new Worker(new URL('./files.worker.ts', import.meta.url), { type: 'module' }),
    request,
  );

export const namesInWorker = (folders: string[]) => send({ folders });

export const fillInWorker = (folders: string[], name: string, data: Blob) =>
  send({ folders, fill: { name, data } });
