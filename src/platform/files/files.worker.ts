import type { FolderAnswer, FolderOrder } from './inWorker.ts';
import { folder } from './opfs.ts';

const STEP = 8 << 20;

async function fill(handle: FileSystemFileHandle, data: Blob) {
  const file = await handle.createSyncAccessHandle();
  try {
    for (let at = 0; at < data.size; at += STEP)
      file.write(new Uint8Array(await data.slice(at, at + STEP).arrayBuffer()), { at });
    file.flush();
  } finally {
    file.close();
  }
}

async function carryOut(order: FolderOrder): Promise<FolderAnswer> {
  const directory = await folder(order.folders);
  const names: string[] = [];
  if (order.fill) await fill(await directory.getFileHandle(order.fill.name), order.fill.data);
  else for await (const name of directory.keys()) names.push(name);
  return { names };
}

addEventListener('message', async ({ data }: MessageEvent<FolderOrder>) =>
  postMessage(await carryOut(data).catch((error) => ({ error }))),
);
