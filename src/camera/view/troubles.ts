/*
 * Pairs each kind of camera trouble with a title and a message. The Record type makes the compiler
 * demand an entry for every kind, so a new one needs its texts here too. The table is built once,
 * when the module loads.
 */
import { textKey } from '../../localization/translate.ts';
import type { CameraTrouble } from '../../platform/camera/cameras.ts';

/**
 * One object serves two kinds of trouble, so a change here alters both.
 */
const permission = {
  title: textKey('Camera permission required'),
  message: textKey('Grant access to capture and develop photos.'),
};

/** Why there is no picture, and what helps. */
export const TROUBLES: Record<CameraTrouble, { title: string; message: string }> = {
  refused: permission,
  blocked: permission,
  missing: {
    title: textKey('Camera unavailable'),
    message: textKey(
      'This device does not expose a usable camera preview. Open the gallery to test import, edit, share, save, and print flows.',
    ),
  },
  busy: {
    title: textKey('Camera in use'),
    message: textKey('Another app or tab has the camera. Close it there, then try again.'),
  },
  lost: {
    title: textKey('Camera disconnected'),
    message: textKey('Connect it again, and you can go on at once.'),
  },
  dark: {
    title: textKey('No picture from the camera'),
    message: textKey('Look for a closed cover or another app that uses it, then try again.'),
  },
};
