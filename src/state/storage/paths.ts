// Every file and folder that the app stores. Existing libraries and backups rely on these names.
import { CACHES, DOCUMENTS } from '../../platform/files/files.ts';

/** Originals and finished works. */
export const PHOTO_INDEX = `${DOCUMENTS}/polaroid-session-photos.json`;
export const DRAFT_INDEX = `${DOCUMENTS}/polaroid-draft-photos.json`;
export const PRINT_PREFERENCES_FILE = `${DOCUMENTS}/polaroid-print-preferences.json`;
export const APPEARANCE_FILE = `${DOCUMENTS}/polaroid-app-appearance.json`;
export const WATERMARK_FILE = `${DOCUMENTS}/polaroid-watermark-preferences.json`;
export const STAMPS_FILE = `${DOCUMENTS}/polaroid-handwrite-stamps.json`;
export const BOOK_DRAFT_FILE = `${DOCUMENTS}/polaroid-photo-book-draft.json`;
/** The record of the last exported photo book. */
export const LATEST_BOOK_FILE = `${DOCUMENTS}/latest-photo-book-artifact.json`;

/** The photo index as it was before the source recovery added to it. */
export const INDEX_BEFORE_RECOVERY = `${PHOTO_INDEX}.before-source-recovery.json`;

/** Exists while a restore is unfinished, and says how to undo it. */
export const RESTORE_JOURNAL = `${DOCUMENTS}/vesklume-restore-journal.json`;

/** The deletions and imports that are under way, for the next start if the app ends before they do. */
export const CLEAN_UP_FILE = `${DOCUMENTS}/vesklume-clean-up.json`;

// These three describe the installation, so they outlive "Delete Everything".
export const SOURCE_RECOVERY_MARKER = `${DOCUMENTS}/vesklume-source-recovery-v1.json`;
export const UPDATE_CHECK_FILE = `${DOCUMENTS}/free-update-check.json`;
export const CONSENT_FILE = `${DOCUMENTS}/vesklume-myapp-privacy-consent.json`;

export const CAPTURES = `${DOCUMENTS}/Kestrovan/Captures`;
/** Rendered pictures of whole cards. */
export const CARD_IMAGES = `${DOCUMENTS}/Kestrovan/CardRenders`;
/** Pictures picked from the device, and collages. */
export const IMPORTS = `${DOCUMENTS}/Kestrovan/Imports`;
/** Pictures received from other apps. */
export const EXTERNAL_SHARES = `${DOCUMENTS}/Kestrovan/ExternalShares`;
/** Pictures unpacked from a backup. */
export const RESTORED = `${DOCUMENTS}/Vesklume/Restored`;
/** Exported photo books. */
export const PHOTO_BOOKS = `${DOCUMENTS}/Vesklume/PhotoBooks`;

/** Downloaded artwork, named by its digest. */
export const THEME_ASSETS = `${DOCUMENTS}/theme-assets-v1`;
export const THUMBNAILS = `${CACHES}/thumbnails`;
/** Has a file for each folder of `THUMBNAILS` with a thumbnail that lacks a sticker or a font. */
export const INCOMPLETE_THUMBNAILS = `${CACHES}/incomplete-thumbnails`;

/** The only folders in which a photo record may name files. */
export const PICTURE_FOLDERS = [CAPTURES, CARD_IMAGES, IMPORTS, EXTERNAL_SHARES, RESTORED];

/** The files that "Delete Everything" removes, each with its `.bak` and other companions. */
export const USER_FILES = [
  PHOTO_INDEX,
  DRAFT_INDEX,
  PRINT_PREFERENCES_FILE,
  APPEARANCE_FILE,
  STAMPS_FILE,
  WATERMARK_FILE,
  BOOK_DRAFT_FILE,
  LATEST_BOOK_FILE,
  RESTORE_JOURNAL,
];

/** The folders that "Delete Everything" removes. */
export const USER_FOLDERS = [...PICTURE_FOLDERS, PHOTO_BOOKS, THUMBNAILS, INCOMPLETE_THUMBNAILS];
