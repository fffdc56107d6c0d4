import { thisBrowser } from '../browser.ts';
import type { PrintJob } from './delivery.ts';
import { downloadFile } from './downloadFile.ts';
import { openPrintDialog } from './printDialog.ts';
import { zipFiles } from './zipFiles.ts';

/** A file outside the app that the person has chosen. */
export interface TargetFile {
  createWritable(): Promise<WritableStream>;
  remove?(): Promise<void>;
}

export interface TargetFolder {
  getFileHandle(name: string, options?: { create: boolean }): Promise<TargetFile>;
}

/**
 * The output features that a browser offers; those it lacks are absent. Tests supply their own
 * device.
 */
export interface OutputDevice {
  system: 'ios' | 'android' | 'desktop';
  /** Opened from the home screen. */
  isInstalled: boolean;
  /** Whether the last tap is recent enough to open a sheet or a picker. */
  hasTap(): boolean;
  sheet?: {
    accepts(files: File[]): boolean;
    /** Resolves to "unanswered" when the sheet has closed without saying how. */
    open(data: { files: File[]; title?: string }): Promise<unknown>;
  };
  /** Sharing straight into another app, by its package name. No browser offers this. */
  apps?: {
    isInstalled(app: string): Promise<boolean>;
    share(app: string, data: { files: File[]; title?: string }): Promise<void>;
  };
  pickFile?(name: string, type: string): Promise<TargetFile>;
  pickFolder?(): Promise<TargetFolder>;
  download(file: Blob, name: string): void;
  zip(files: readonly File[], signal: AbortSignal): Promise<Blob>;
  printDialog(pages: readonly Blob[], job: Omit<PrintJob, 'pages'>): Promise<void>;
}

/** Only Android lets one app share straight into another. */
export const directShareOf = ({ system, apps }: OutputDevice) =>
  system === 'android' ? apps : undefined;

/** The File System Access pickers, which are not in TypeScript's DOM types. */
interface Pickers {
  showSaveFilePicker?(options: object): Promise<TargetFile>;
  showDirectoryPicker?(options: object): Promise<TargetFolder>;
}

export function browserOutputDevice(): OutputDevice {
  const { system, isInstalled } = thisBrowser();
  const { showSaveFilePicker, showDirectoryPicker } = window as Pickers;
  return {
    system,
    isInstalled,
    hasTap: () => navigator.userActivation?.isActive ?? true,
    sheet:
      'share' in navigator
        ? {
            accepts: (files) => navigator.canShare?.({ files }) ?? false,
            open: (data) => (system === 'ios' ? shareOnIos(data) : navigator.share(data)),
          }
        : undefined,
    pickFile:
      showSaveFilePicker &&
      ((name, type) => showSaveFilePicker({ suggestedName: name, types: fileTypes(name, type) })),
    pickFolder: showDirectoryPicker && (() => showDirectoryPicker({ mode: 'readwrite' })),
    download: downloadFile,
    zip: (files, signal) =>
      zipFiles(
        files.map((file) => [file.name, file]),
        { signal },
      ),
    printDialog: openPrintDialog,
  };
}

/** The picker throws on a malformed type or extension, so an unusual file gets no filter. */
function fileTypes(name: string, type: string) {
  const ending = /\.[a-z0-9]{1,15}$/i.exec(name)?.[0];
  return ending && /^\w+\/[\w.+-]+$/.test(type) ? [{ accept: { [type]: [ending] } }] : undefined;
}

/** On iOS the promise may never settle. A touch on the page shows that the sheet has closed. */
async function shareOnIos(data: ShareData) {
  const listening = new AbortController();
  const touched = new Promise<'unanswered'>((resolve) =>
    addEventListener('pointerdown', () => resolve('unanswered'), {
      capture: true,
      signal: listening.signal,
    }),
  );
  try {
    return await Promise.race([navigator.share(data), touched]);
  } finally {
    listening.abort();
  }
}
