/*
 * A table ties each export action to a plan, and `planOf` looks the plan up by the action's key.
 * The plan's `source` decides which other fields exist: a share plan has a purpose and an image
 * kind, a print plan at most a file format. A print plan without `file` stands for real printing,
 * so the caller must check `source` first and `file` second.
 */
import { textKey } from '../localization/translate.ts';
import type { Purpose } from '../platform/output/delivery.ts';
import type { ImageKind } from './imageFile.ts';
import type { PrintFileFormat } from './paper/printFiles.ts';

/** An action exports the share card as an image, or the printed card as a file, or prints it. */
type ActionPlan = { label: string } & (
  | { source: 'share'; purpose: Purpose; image: ImageKind }
  | { source: 'print'; file?: PrintFileFormat }
);

const image = (label: string, purpose: Purpose, kind: ImageKind): ActionPlan => ({
  label,
  source: 'share',
  purpose,
  image: kind,
});

/** The label names the action in its error message. */
export const PHOTO_EXPORT_ACTIONS = {
  SHARE: image(textKey('Share'), 'share', 'social'),
  SAVE_TO_ALBUM: image(textKey('Save to Photos'), 'photos', 'social'),
  SAVE_TO_FILES: image(textKey('Save to Files'), 'files', 'social'),
  SAVE_PNG_TO_ALBUM: image(textKey('Save PNG to Photos'), 'photos', 'png'),
  SAVE_PNG_TO_FILES: image(textKey('Save PNG to Files'), 'files', 'png'),
  SAVE_JPG_TO_ALBUM: image(textKey('Save JPG to Photos'), 'photos', 'jpg'),
  SAVE_JPG_TO_FILES: image(textKey('Save JPG to Files'), 'files', 'jpg'),
  PRINT: { label: textKey('Print'), source: 'print' },
  EXPORT_PDF: { label: textKey('Export PDF'), source: 'print', file: 'pdf' },
  EXPORT_JPG: { label: textKey('Export JPG'), source: 'print', file: 'jpg' },
  EXPORT_TIFF: { label: textKey('Export TIFF'), source: 'print', file: 'tiff' },
} satisfies Record<string, ActionPlan>;

/**
 * Follows from the table's keys, which `satisfies` keeps as literals, so a new entry extends this
 * union by itself.
 */
export type PhotoExportAction = keyof typeof PHOTO_EXPORT_ACTIONS;

export const planOf = (action: PhotoExportAction): ActionPlan => PHOTO_EXPORT_ACTIONS[action];
