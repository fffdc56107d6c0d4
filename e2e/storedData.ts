import type { Page } from '@playwright/test';
import type { StoredPhoto } from '../src/state/storedPhoto.ts';

/** Returns the sorted file names in a folder of the app's documents; none when it doesn't exist. */
export const storedFiles = (page: Page, path: string) =>
  page.evaluate(async (names) => {
    let folder: FileSystemDirectoryHandle | undefined = await navigator.storage.getDirectory();
    for (const name of names)
      folder = await folder?.getDirectoryHandle(name).catch(() => undefined);
    const files = [];
    for await (const name of folder?.keys() ?? []) files.push(name);
    return files.sort();
  }, `documents/${path}`.split('/'));

/** Returns the records of the photo index, or of the drafts' index, as they are on disk; none while it is being replaced. */
export const storedPhotos = (page: Page, list: 'session' | 'draft' = 'session') =>
  page.evaluate(async (name): Promise<StoredPhoto[]> => {
    try {
      const documents = await (await navigator.storage.getDirectory()).getDirectoryHandle(
        'documents',
      );
      const index = await documents.getFileHandle(`polaroid-${name}-photos.json`);
      return JSON.parse(await (await index.getFile()).text());
    } catch {
      return [];
    }
  }, list);

/** Returns the content of a stored file, such as "/documents/Kestrovan/Captures/1.jpg". */
export async function storedFile(page: Page, path: string) {
  const address = await page.evaluate(async (names) => {
    let folder = await navigator.storage.getDirectory();
    for (const name of names.slice(0, -1)) folder = await folder.getDirectoryHandle(name);
    const file = await (await folder.getFileHandle(names.at(-1) ?? '')).getFile();
    const reader = new FileReader();
    reader.readAsDataURL(file);
    await new Promise((resolve) => reader.addEventListener('loadend', resolve));
    return reader.result as string;
  }, path.split('/').slice(1));
  return Buffer.from(address.split(',')[1] ?? '', 'base64');
}
