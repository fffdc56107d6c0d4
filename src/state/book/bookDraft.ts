import { finite, flag, isObject, listOf, oneOf, text } from '../records/fields.ts';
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

const coverLayout = oneOf(...PHOTO_BOOK_PHOTO_COVER_KEYS, ...PHOTO_BOOK_ARTWORK_COVER_KEYS);

const readSettings = (stored: Record<string, unknown>): PhotoBookSettings => ({
  layout: oneOf(...PHOTO_BOOK_LAYOUTS)(stored.layout) ?? 'MAGAZINE',
  paperKey: oneOf(...PHOTO_BOOK_PAPER_KEYS)(stored.paperKey) ?? 'A4',
  includeCover: flag(stored.includeCover) ?? true,
  orientation: oneOf(...PHOTO_BOOK_ORIENTATIONS)(stored.orientation) ?? 'PORTRAIT',
  styleKey: oneOf(...PHOTO_BOOK_STYLE_KEYS)(stored.styleKey) ?? 'CLASSIC',
  marginKey: oneOf(...PHOTO_BOOK_MARGIN_KEYS)(stored.marginKey) ?? 'BALANCED',
  showPageNumbers: flag(stored.showPageNumbers) ?? true,
  showDateRange: flag(stored.showDateRange) ?? true,
  templateKey: oneOf(...PHOTO_BOOK_TEMPLATE_KEYS)(stored.templateKey) ?? 'NONE',
  coverLayout: coverLayout(stored.coverLayout) ?? 'STACK',
});

/**
 * Reads a draft from a file or a backup. A damaged field gets its default; anything that is not a
 * record of the current version gives null.
 */
export function migratePhotoBookDraft(value: unknown): PhotoBookDraft | null {
  if (!isObject(value) || value.schemaVersion !== PHOTO_BOOK_DRAFT_SCHEMA_VERSION) return null;
  const { pageDecorations } = value;
  const settings = readSettings(value);
  const id = text(value.id);
  return {
    schemaVersion: PHOTO_BOOK_DRAFT_SCHEMA_VERSION,
    pageDecorations:
      pageDecorations === undefined ? undefined : normalizePhotoBookDecorations(pageDecorations),
    id: id?.trim() ? id : generatePhotoBookDraftId(),
    title: text(value.title) ?? '',
    subtitle: text(value.subtitle) ?? '',
    photoIds: listOf(text)(value.photoIds) ?? [],
    coverPhotoId: text(value.coverPhotoId),
    ...settings,
    bookKind: oneOf(...PHOTO_BOOK_KIND_ORDER)(value.bookKind) ?? inferPhotoBookKind(settings),
    pageLayouts: listOf(oneOf(...PHOTO_BOOK_PAGE_LAYOUTS))(value.pageLayouts) ?? [],
    createdAt: finite(value.createdAt) ?? Date.now(),
    updatedAt: finite(value.updatedAt) ?? Date.now(),
  };
}

/** Returns the book with the new ids of photos that other records have replaced, by the former ids. */
export function withNewPhotoIds<Book extends PhotoBookDraft>(
  book: Book,
  newIds: ReadonlyMap<string, string>,
): Book {
  const newIdOf = (id: string) => newIds.get(id) ?? id;
  const { photoIds, coverPhotoId } = book;
  return {
    ...book,
    photoIds: photoIds.map(newIdOf),
    coverPhotoId: coverPhotoId && newIdOf(coverPhotoId),
  };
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
