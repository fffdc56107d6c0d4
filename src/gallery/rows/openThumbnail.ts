import { forgetFolder, knownFolder } from '../../platform/files/knownFolders.ts';
import { open, parse } from '../../platform/files/opfs.ts';

/** Through known folders: a flick opens a hundred files a second, and this halves the time for each. */
export async function openThumbnail(path: string): Promise<File> {
  const [folders, name] = parse(path);
  try {
    return await (await (await knownFolder(folders)).getFileHandle(name)).getFile();
  } catch {
    // The page may have removed a folder and made it anew.
    forgetFolder();
    return open(path);
  }
}
