/*
 * Turns the manifest text of a backup into typed values, or throws before anything is restored.
 * readManifest checks the format first, then passes each record to readRecord and the settings to
 * readPreferences. One malformed record therefore rejects the whole backup, whereas a damaged
 * picture is only counted later, in unpackRecords.
 */
import { readAppAppearance } from '../../state/appAppearance.ts';
import { migratePhotoBookDraft } from '../../state/book/bookDraft.ts';
import { readLatestPhotoBookArtifact } from '../../state/book/latestBook.ts';
import { readHandwriteStamps } from '../../state/handwriteStamps.ts';
import { isObject, oneOf, time } from '../../state/records/fields.ts';
import { readPrintPreferences } from '../../state/storedPrintPreferences.ts';
import { readWatermarkPreferences } from '../../state/watermarkPreferences.ts';
import type { WorkspacePreferences } from '../../state/workspacePreferences.ts';

/**
 * A function, so that each throw gets an error with its own stack trace.
 */
const invalid = () => new Error('Backup contents are invalid');

/** Its other fields are checked when it is restored, once its files have their new paths. */
export interface BackupRecord extends Record<string, unknown> {
  /**
   * Compared with the ids in the library, to skip photos that are already there.
   */
  id: string;
  /**
   * Leads to the picture inside the archive, and is replaced by a new path when unpacked.
   */
  path: string;
}

/**
 * Checks only the type of id and path. An empty path passes here, and makes unpackRecords throw.
 */
function readRecord(value: unknown): BackupRecord {
  if (!isObject(value)) throw invalid();
  const { id, path, createdAt, preset, ...others } = value;
  if (typeof id !== 'string' || typeof path !== 'string') throw invalid();
  if (typeof createdAt !== 'number' || preset == null) throw invalid();
  // The checked fields were taken out of the others, so the spread cannot overwrite them.
  return { id, path, createdAt, preset, ...others };
}

function readPreferences(value: unknown): WorkspacePreferences {
  // Anything but an object becomes {}, whose missing appearance then fails the next check.
  const { appearance, print, watermark, handwriteStamps } = isObject(value) ? value : {};
  if (!isObject(appearance) || !oneOf('girl', 'boy')(appearance.theme)) throw invalid();
  // An empty list of stamps is valid, a missing one is not.
  if (print == null || watermark == null || !Array.isArray(handwriteStamps)) throw invalid();
  return {
    appearance: readAppAppearance(appearance),
    print: readPrintPreferences(print),
    watermark: readWatermarkPreferences(watermark),
    handwriteStamps: readHandwriteStamps(handwriteStamps),
  };
}

export type CheckedManifest = ReturnType<typeof readManifest>;

/** Throws when the text is not the manifest of a backup that this version can restore. */
export function readManifest(text: string) {
  // Text that is not JSON throws a SyntaxError here, before the checks below.
  const stored: unknown = JSON.parse(text);
  if (!isObject(stored)) throw new Error('Backup manifest is invalid');
  const { app, formatVersion, createdAt, photos, drafts, preferences } = stored;
  // The version must be the number 2; the text "2" is refused. Preferences of a wrong type pass
  // this line and fail in readPreferences.
  const isSupported = app === 'Vesklume' && formatVersion === 2 && preferences != null;
  if (!isSupported || !Array.isArray(photos) || !Array.isArray(drafts))
    throw new Error('Backup version is not supported');
  return {
    /** Undefined when the date is unreadable, which does not make the backup unusable. */
    createdAt: typeof createdAt === 'string' ? time(Date.parse(createdAt)) : undefined,
    photos: photos.map(readRecord),
    drafts: drafts.map(readRecord),
    preferences: readPreferences(preferences),
    photoBookDraft: migratePhotoBookDraft(stored.photoBookDraft),
    latestPhotoBook: readLatestPhotoBookArtifact(stored.latestPhotoBook),
  };
}
