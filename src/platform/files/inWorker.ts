/** A request to the worker: list the names in a folder, or write one of its files. */
export interface FolderOrder {
  folders: string[];
  fill?: { name: string; data: Blob };
}

export type FolderAnswer = { names: string[] } | { error: unknown };

/** Each request gets its own worker, so the handles that it opened are released with it. */
function order(message: FolderOrder): Promise<string[]> {
  const worker = new Worker(new URL('./files.worker.ts', import.meta.url), { type: 'module' });
  return new Promise<string[]>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<FolderAnswer>) =>
      'error' in data ? reject(data.error) : resolve(data.names);
    worker.onerror = (event) => reject(new Error(event.message));
    worker.postMessage(message);
  }).finally(() => worker.terminate());
}

export const namesInWorker = (folders: string[]) => order({ folders });

export const fillInWorker = (folders: string[], name: string, data: Blob) =>
  order({ folders, fill: { name, data } });
