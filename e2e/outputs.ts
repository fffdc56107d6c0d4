import { readFile } from 'node:fs/promises';
import { expect, type Page } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';

/** The output features of the simulated browser, and how its user responds. `change` alters them while the app runs. */
export interface OutputSettings {
  /** `navigator.share` exists. Default: true. */
  sheet?: boolean;
  /** The save and folder pickers exist. Default: true. Without them, files are downloaded. */
  pickers?: boolean;
  /** The person closes every sheet and picker without choosing. */
  cancels?: boolean;
  /** The last tap has always expired, so the app must show its "Ready" step before a sheet. */
  tapExpired?: boolean;
  /** The share sheet takes the files and never answers, as it may on an iPhone. */
  isSilent?: boolean;
  /** Writing to a picked file fails. */
  diskFull?: boolean;
}

export interface RecordedFile {
  name: string;
  bytes: Buffer;
}

declare global {
  var recordedOutputs: {
    settings: OutputSettings;
    shared: File[];
    /** The document's title at each `window.print()`. */
    printed: string[];
    /** The folder of the private file system that stands in for the person's disk. */
    disk(): Promise<FileSystemDirectoryHandle>;
  };
}

/** Runs in the page, before the app. */
function installStandIns(settings: OutputSettings) {
  const disk = async () =>
    (await navigator.storage.getDirectory()).getDirectoryHandle('picked', { create: true });
  globalThis.recordedOutputs = { settings, shared: [], printed: [], disk };
  const define = (target: object, name: string, value: unknown) =>
    Object.defineProperty(target, name, { value, configurable: true });
  const answer = () => {
    if (settings.cancels) throw new DOMException('Closed.', 'AbortError');
  };
  async function getFileHandle(name: string, options?: FileSystemGetFileOptions) {
    const handle = await (await disk()).getFileHandle(name, options);
    const write = () => Promise.reject(new DOMException('Full.', 'QuotaExceededError'));
    if (settings.diskFull) define(handle, 'createWritable', () => new WritableStream({ write }));
    return handle;
  }
  const pickFile = async ({ suggestedName }: { suggestedName: string }) => {
    answer();
    return getFileHandle(suggestedName, { create: true });
  };
  const pickFolder = async () => {
    answer();
    return { getFileHandle };
  };

  define(window, 'print', () => recordedOutputs.printed.push(document.title));
  define(window, 'showSaveFilePicker', settings.pickers === false ? undefined : pickFile);
  define(window, 'showDirectoryPicker', settings.pickers === false ? undefined : pickFolder);
  define(navigator, 'userActivation', {
    get isActive() {
      return !settings.tapExpired;
    },
  });
  if (settings.sheet === false) return;
  define(navigator, 'canShare', () => true);
  define(navigator, 'share', async ({ files = [] }: ShareData) => {
    answer();
    recordedOutputs.shared.push(...files);
    if (settings.isSilent) await new Promise(() => {});
  });
}

/** Runs in the page. Returns the names and the Base64 content of the shared or the saved files. */
async function readInPage(kind: 'shared' | 'saved') {
  const files = kind === 'shared' ? recordedOutputs.shared : [];
  if (kind === 'saved')
    for await (const handle of (await recordedOutputs.disk()).values())
      if (handle.kind === 'file' && !handle.name.endsWith('.crswap'))
        files.push(await handle.getFile());
  const base64 = (file: File) =>
    new Promise<string>((resolve) => {
      const reader = new FileReader();
      reader.onloadend = () => resolve(String(reader.result ?? '').split(',')[1] ?? '');
      reader.readAsDataURL(file);
    });
  return Promise.all(files.map(async (file) => ({ name: file.name, data: await base64(file) })));
}

/**
 * Records what the app shares, saves, downloads and prints. Call it before the page opens.
 * `shared(n)`, `saved(n)` and `downloaded(n)` wait until there are n complete files in all, and return them.
 */
export async function recordOutputs(page: Page, settings: OutputSettings = {}) {
  await page.addInitScript(installStandIns, settings);
  const downloads: Promise<RecordedFile>[] = [];
  page.on('download', (download) =>
    downloads.push(
      download.path().then(async (path) => ({
        name: download.suggestedFilename(),
        bytes: await readFile(path),
      })),
    ),
  );

  const read = async (kind: 'shared' | 'saved'): Promise<RecordedFile[]> =>
    // A file that is being written cannot be read; the next attempt finds it.
    (await page.evaluate(readInPage, kind).catch(() => [{ name: 'unreadable', data: '' }])).map(
      ({ name, data }) => ({ name, bytes: Buffer.from(data, 'base64') }),
    );

  async function waitFor(count: number, list: () => Promise<RecordedFile[]>) {
    let files: RecordedFile[] = [];
    const states = async () => {
      files = await list();
      return files.map(({ name, bytes }) => (bytes.length > 0 ? 'complete' : `${name} is empty`));
    };
    await expect.poll(states, { timeout: 45_000 }).toEqual(Array(count).fill('complete'));
    return files;
  }

  return {
    /** In the order of sharing. */
    shared: (count = 1) => waitFor(count, () => read('shared')),
    /** Through a save or folder picker, sorted by name. */
    saved: async (count = 1) =>
      (await waitFor(count, () => read('saved'))).sort((a, b) => a.name.localeCompare(b.name)),
    downloaded: (count = 1) => waitFor(count, () => Promise.all(downloads)),
    /** Waits for the print dialog, and returns its job as Chromium prints it: a PDF. Touch nothing before. */
    async printed(): Promise<RecordedFile> {
      const job = await page.waitForFunction(() => recordedOutputs.printed.shift());
      const bytes = await page.pdf({ preferCSSPageSize: true });
      return { name: String(await job.jsonValue()), bytes };
    },
    change: (changes: OutputSettings) =>
      page.evaluate((values) => void Object.assign(recordedOutputs.settings, values), changes),
  };
}

/** Reads a PDF with pdf.js. Returns the size of each page in points. */
export async function pdfPageSizes(bytes: Buffer) {
  const pdf = await getDocument({ data: new Uint8Array(bytes), verbosity: 0 }).promise;
  const sizes = [];
  for (let number = 1; number <= pdf.numPages; number++) {
    const { width, height } = (await pdf.getPage(number)).getViewport({ scale: 1 });
    sizes.push({ width, height });
  }
  await pdf.destroy();
  return sizes;
}
