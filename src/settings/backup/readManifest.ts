import * as v from 'valibot';
import { readAppAppearance } from '../../state/appAppearance.ts';
import { migratePhotoBookDraft } from '../../state/book/bookDraft.ts';
import { readLatestPhotoBookArtifact } from '../../state/book/latestBook.ts';
import { readHandwriteStamps } from '../../state/handwriteStamps.ts';
import { isObject, time } from '../../state/records/fields.ts';
import { readPrintPreferences } from '../../state/storedPrintPreferences.ts';
import { readWatermarkPreferences } from '../../state/watermarkPreferences.ts';
import type { WorkspacePreferences } from '../../state/workspacePreferences.ts';

const present = v.nonNullish(v.unknown());

const versionSchema = v.object({
  app: v.literal('Vesklume'),
  formatVersion: v.literal(2),
  photos: v.array(v.unknown()),
  drafts: v.array(v.unknown()),
  preferences: present,
});

/** A record's other fields are checked when it is restored, once its files have their new paths. */
const recordSchema = v.looseObject({
  id: v.string(),
  path: v.string(),
  createdAt: v.number(),
  preset: present,
});
export type BackupRecord = v.InferOutput<typeof recordSchema>;

const contentSchema = v.object({
  photos: v.array(recordSchema),
  drafts: v.array(recordSchema),
  preferences: v.object({
    appearance: v.looseObject({ theme: v.picklist(['girl', 'boy']) }),
    print: present,
    watermark: present,
    handwriteStamps: v.array(v.unknown()),
  }),
});

export type CheckedManifest = ReturnType<typeof readManifest>;

/** Throws when the text is not the manifest of a backup that this version can restore. */
export function readManifest(text: string) {
  const stored: unknown = JSON.parse(text);
  if (!isObject(stored)) throw new Error('Backup manifest is invalid');
  const { createdAt, photoBookDraft, latestPhotoBook } = stored;
  if (!v.is(versionSchema, stored)) throw new Error('Backup version is not supported');
  const { success, output } = v.safeParse(contentSchema, stored, { abortEarly: true });
  if (!success) throw new Error('Backup contents are invalid');

  const preferences: WorkspacePreferences = {
    appearance: readAppAppearance(output.preferences.appearance),
    print: readPrintPreferences(output.preferences.print),
    watermark: readWatermarkPreferences(output.preferences.watermark),
    handwriteStamps: readHandwriteStamps(output.preferences.handwriteStamps),
  };
  return {
    /** Undefined when the date is unreadable, which does not make the backup unusable. */
    createdAt: typeof createdAt === 'string' ? time(Date.parse(createdAt)) : undefined,
    photos: output.photos,
    drafts: output.drafts,
    preferences,
    photoBookDraft: migratePhotoBookDraft(photoBookDraft),
    latestPhotoBook: readLatestPhotoBookArtifact(latestPhotoBook),
  };
}
