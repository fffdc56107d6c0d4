import { textKey } from '../../localization/translate.ts';
import { isStorageFull } from '../../platform/files/files.ts';

/**
 * A storage failure that must be shown to the user. The texts are translated when they are shown.
 */
export interface StorageTrouble {
  title: string;
  message: string;
}

let listener: ((trouble: StorageTrouble) => void) | undefined;
let waiting: StorageTrouble[] = [];
let saveFailed = false;

/** Sets the listener, and passes it what was reported earlier. Returns the unsubscribe function. */
export function onStorageTrouble(next: (trouble: StorageTrouble) => void) {
  listener = next;
  waiting.forEach(next);
  waiting = [];
  return () => {
    if (listener === next) listener = undefined;
  };
}

function report(trouble: StorageTrouble) {
  if (listener) listener(trouble);
  else waiting.push(trouble);
}

export const reportLostList = () =>
  report({
    title: textKey('Photo List Damaged'),
    message: textKey(
      'The list of your photos was damaged and a new one was started; the old list and all pictures are still on this device.',
    ),
  });

export const reportOlderList = () =>
  report({
    title: textKey('Photo List Damaged'),
    message: textKey(
      'The latest list of your photos was damaged, so the one before is used. Your last photos or changes may be missing; the damaged list and all pictures are still on this device.',
    ),
  });

export const reportRefusedRecords = () =>
  report({
    title: textKey('Photo List Damaged'),
    message: textKey(
      'Some entries of your photo list were damaged and are not shown. The old list and all pictures are still on this device.',
    ),
  });

export const reportFailedLoad = () =>
  report({
    title: textKey('Photos Not Loaded'),
    message: textKey(
      'Your photos could not be loaded, and new ones cannot be saved. Restart the app to try again.',
    ),
  });

/** Tells the user at the first failure, and again only after a save has worked. */
export function reportSave(error?: unknown) {
  const first = error !== undefined && !saveFailed;
  saveFailed = error !== undefined;
  if (!first) return;
  report(
    isStorageFull(error)
      ? {
          title: textKey('Storage Full'),
          message: textKey(
            'Your latest changes could not be saved. Delete some photos to make room.',
          ),
        }
      : {
          title: textKey('Save Failed'),
          message: textKey('Your latest changes could not be saved.'),
        },
  );
}
