import { serveOneJob } from '../workerJob.ts';
import type { FolderRequest } from './inWorker.ts';
import { folder } from './opfs.ts';

/** Bytes that are copied at a time. */
const CHUNK_BYTES = 8 << 20;

async function fill(handle: FileSystemFileHandle, data: Blob) {
  const file = await handle.createSyncAccessHandle();
  try {
    for (let at = 0; at < data.size; at += CHUNK_BYTES)
      file.write(new Uint8Array(await data.slice(at, at + CHUNK_BYTES).arrayBuffer()), { at });
    file.flush();
  } finally {
    file.close();
  }
}

serveOneJob(async (request: FolderRequest) => {
  const directory = await folder(request.folders);
  const names: string[] = [];
  if (request.fill) await fill(await directory.getFileHandle(request.fill.name), request.fill.data);
  else for await (const name of directory.keys()) names.push(name);
  return names;
});
