import { t, textKey, translateZhCN } from '../../localization/translate.ts';
import {
  generatePhotoBookDraftId,
  PHOTO_BOOK_DRAFT_SCHEMA_VERSION,
  type PhotoBookDraft,
} from '../../state/book/bookDraft.ts';
import {
  getDefaultPhotoBookCoverForKind,
  PHOTO_BOOK_KIND_PRESETS,
} from '../../state/book/bookKinds.ts';
import type { PhotoBookPageLayout } from '../../state/book/bookSettings.ts';
import {
  isPhotoBookArtworkCover,
  type PhotoBookArtworkCoverKey,
} from '../../state/book/coverKeys.ts';
import type { PhotoBookPageDecorations } from '../../state/book/pageDecorations.ts';
import { PHOTO_BOOK_COVER_ARTWORKS } from '../covers/coverCatalog.ts';
import { getPhotoBookThemePreset } from '../covers/themePresets.ts';
import { adaptPageLayoutForOrientation, getPhotoBookPageLayoutForKind } from './pageLayouts.ts';
import { isDecoratableBookPage, type PhotoBookPage } from './pages.ts';

/** The book in the composer. It is replaced at each change and saved as the draft. */
export interface Book extends PhotoBookDraft {
  pageDecorations: PhotoBookPageDecorations;
}

export const FALLBACK_TITLE_KEY = textKey('Vesklume Photo Book');

/** The titles that the app gives by itself. They follow the cover; a typed title stays. */
const BUILT_IN_TITLE_KEYS = [
  FALLBACK_TITLE_KEY,
  ...Object.values(PHOTO_BOOK_KIND_PRESETS).map(({ defaultTitleKey }) => defaultTitleKey),
  ...PHOTO_BOOK_COVER_ARTWORKS.map(({ labelKey }) => labelKey),
];

/** Recognises a built-in title in English, and in Chinese once that dictionary has been loaded. */
const isBuiltInPhotoBookTitle = (title: string) =>
  BUILT_IN_TITLE_KEYS.some((key) => [key, translateZhCN(key)].includes(title.trim()));

const isBuiltInTitleInActiveLanguage = (title: string) =>
  BUILT_IN_TITLE_KEYS.some((key) => t(key) === title.trim());

/** An artwork cover brings its own interior paper and title; under a photo cover the kind decides. */
export const presetOf = ({ coverLayout, bookKind }: Book) =>
  isPhotoBookArtworkCover(coverLayout)
    ? getPhotoBookThemePreset(coverLayout)
    : PHOTO_BOOK_KIND_PRESETS[bookKind];

/** Replaces an empty or built-in title with the default of the book's cover. */
function withFittingTitle(book: Book): Book {
  const isTyped = book.title.trim() !== '' && !isBuiltInPhotoBookTitle(book.title);
  return isTyped ? book : { ...book, title: t(presetOf(book).defaultTitleKey) };
}

/** A new journal of these photos, with the cover of the app theme. */
export function newBook(photoIds: readonly string[], paletteId: string): Book {
  const { pageThemeKey, defaultTitleKey, ...settings } = PHOTO_BOOK_KIND_PRESETS.JOURNAL;
  const now = Date.now();
  return {
    ...settings,
    schemaVersion: PHOTO_BOOK_DRAFT_SCHEMA_VERSION,
    id: generatePhotoBookDraftId(),
    bookKind: 'JOURNAL',
    coverLayout: getDefaultPhotoBookCoverForKind('JOURNAL', paletteId),
    title: t(defaultTitleKey),
    subtitle: '',
    photoIds,
    coverPhotoId: photoIds[0],
    pageLayouts: [],
    pageDecorations: {},
    createdAt: now,
    updatedAt: now,
  };
}

/** The book of a draft, with only those of its photos that are still in the library. */
export const resumedBook = (draft: PhotoBookDraft, photoIds: readonly string[]): Book =>
  withFittingTitle({
    ...draft,
    photoIds,
    coverPhotoId: photoIds.find((id) => id === draft.coverPhotoId) ?? photoIds[0],
    pageDecorations: draft.pageDecorations ?? {},
  });

/** Chooses a cover together with the settings that suit it. Orientation and decorations stay. */
export function applyArtworkTheme(book: Book, coverLayout: PhotoBookArtworkCoverKey): Book {
  const { pageThemeKey, defaultTitleKey, orientation, ...settings } =
    getPhotoBookThemePreset(coverLayout);
  return withFittingTitle({
    ...book,
    ...settings,
    title: isBuiltInTitleInActiveLanguage(book.title) ? '' : book.title,
    coverLayout,
    pageLayouts: [],
    includeCover: true,
  });
}

/** The layout of each content page as it is shown. */
export const shownPageLayouts = ({ orientation }: Book, pages: readonly PhotoBookPage[]) =>
  pages
    .filter(isDecoratableBookPage)
    .map(({ kind }) =>
      adaptPageLayoutForOrientation(getPhotoBookPageLayoutForKind(kind) ?? 'SINGLE', orientation),
    );

/** Changes one content page. The others keep their layouts, while photos shift to fill them. */
export const withPageLayout = (
  book: Book,
  pages: readonly PhotoBookPage[],
  contentIndex: number,
  layout: PhotoBookPageLayout,
): Book => ({ ...book, pageLayouts: shownPageLayouts(book, pages).with(contentIndex, layout) });
