import * as v from 'valibot';
import type { PhotoList, StoredPhoto } from '../storedPhoto.ts';
import { inferPhotoBookKind } from './bookKinds.ts';
import {
  PHOTO_BOOK_KIND_ORDER,
  PHOTO_BOOK_LAYOUTS,
  PHOTO_BOOK_MARGIN_KEYS,
  PHOTO_BOOK_ORIENTATIONS,
  PHOTO_BOOK_PAGE_LAYOUTS,
  PHOTO_BOOK_PAPER_KEYS,
  PHOTO_BOOK_STYLE_KEYS,
  PHOTO_BOOK_TEMPLATE_KEYS,
  type PhotoBookKind,
  type PhotoBookPageLayout,
  type PhotoBookSettings,
} from './bookSettings.ts';
import { PHOTO_BOOK_ARTWORK_COVER_KEYS, PHOTO_BOOK_PHOTO_COVER_KEYS } from './coverKeys.ts';
import { normalizePhotoBookDecorations, type PhotoBookPageDecorations } from './pageDecorations.ts';
import { recordId } from './recordId.ts';

/** Drafts of any other version are discarded. */
export const PHOTO_BOOK_DRAFT_SCHEMA_VERSION = 8;

/** The one book that is being composed. Times are in ms. */
export interface PhotoBookDraft extends PhotoBookSettings {
  schemaVersion: typeof PHOTO_BOOK_DRAFT_SCHEMA_VERSION;
  pageDecorations?: PhotoBookPageDecorations;
  id: string;
  title: string;
  /** The dedication on the cover. */
  subtitle: string;
  photoIds: readonly string[];
  coverPhotoId?: string;
  bookKind: PhotoBookKind;
  /** Entry i is the layout of content page i. Pages beyond the list follow `layout`. */
  pageLayouts: readonly PhotoBookPageLayout[];
  createdAt: number;
  updatedAt: number;
}

export const generatePhotoBookDraftId = () => recordId('draft');

const oneOf = <const T extends readonly string[]>(values: T, otherwise: T[number]) =>
  v.fallback(v.picklist(values), otherwise);

/** Keeps the entries of a list that match `entry`. */
const listOf = <T>(entry: v.GenericSchema<T>) =>
  v.fallback(
    v.pipe(
      v.array(v.unknown()),
      v.transform((list) => list.filter((item) => v.is(entry, item))),
    ),
    [],
  );

const text = v.fallback(v.string(), '');
const onByDefault = v.fallback(v.boolean(), true);
const time = v.fallback(v.pipe(v.number(), v.finite()), () => Date.now());

// The fields are listed in the order in which they are written.
const draftSchema = v.object({
  schemaVersion: v.literal(PHOTO_BOOK_DRAFT_SCHEMA_VERSION),
  pageDecorations: v.optional(v.pipe(v.unknown(), v.transform(normalizePhotoBookDecorations))),
  id: v.fallback(v.pipe(v.string(), v.regex(/\S/)), generatePhotoBookDraftId),
  title: text,
  subtitle: text,
  photoIds: listOf(v.string()),
  coverPhotoId: v.fallback(v.optional(v.string()), undefined),
  layout: oneOf(PHOTO_BOOK_LAYOUTS, 'MAGAZINE'),
  paperKey: oneOf(PHOTO_BOOK_PAPER_KEYS, 'A4'),
  includeCover: onByDefault,
  orientation: oneOf(PHOTO_BOOK_ORIENTATIONS, 'PORTRAIT'),
  styleKey: oneOf(PHOTO_BOOK_STYLE_KEYS, 'CLASSIC'),
  marginKey: oneOf(PHOTO_BOOK_MARGIN_KEYS, 'BALANCED'),
  showPageNumbers: onByDefault,
  showDateRange: onByDefault,
  templateKey: oneOf(PHOTO_BOOK_TEMPLATE_KEYS, 'NONE'),
  coverLayout: oneOf([...PHOTO_BOOK_PHOTO_COVER_KEYS, ...PHOTO_BOOK_ARTWORK_COVER_KEYS], 'STACK'),
  bookKind: v.fallback(v.nullable(v.picklist(PHOTO_BOOK_KIND_ORDER)), () => null),
  pageLayouts: listOf(v.picklist(PHOTO_BOOK_PAGE_LAYOUTS)),
  createdAt: time,
  updatedAt: time,
});

/**
 * Reads a draft from a file or a backup. A damaged field gets its default; anything that is not a
 * record of the current version gives null.
 */
export function migratePhotoBookDraft(value: unknown): PhotoBookDraft | null {
  const { success, output } = v.safeParse(draftSchema, value);
  return success ? { ...output, bookKind: output.bookKind ?? inferPhotoBookKind(output) } : null;
}

export interface ResolvedPhotoBookDraftPhotos {
  /** In the draft's order. */
  photos: StoredPhoto[];
  missingCount: number;
}

/** Looks the draft's photos up in `library`. An id that is listed twice gives its photo twice. */
export function resolvePhotoBookDraftPhotos(
  draft: Pick<PhotoBookDraft, 'photoIds'> | null | undefined,
  library: PhotoList,
): ResolvedPhotoBookDraftPhotos {
  const ids = draft?.photoIds ?? [];
  const byId = new Map(library.map((photo) => [photo.id, photo]));
  const photos = ids.flatMap((id) => byId.get(id) ?? []);
  return { photos, missingCount: ids.length - photos.length };
}
