import type { PhotoBookLayout, PhotoBookPageLayout } from '../../state/book/bookSettings.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import {
  type ContentPageKind,
  getPhotoBookPageKindForLayout,
  getPhotoBookPageLayoutPhotoCount,
  type PhotoBookPageKind,
  resolvePhotoBookPageLayoutForCount,
} from './pageLayouts.ts';

export interface PhotoBookPage {
  kind: PhotoBookPageKind;
  /** One to four on a content page; the cover photo on the cover; none on the back cover. */
  photos: PhotoList;
}

/** What decides how photos are spread over pages. */
export interface PageRules {
  layout: PhotoBookLayout;
  /** Entry i is the layout of content page i. Pages beyond the list follow `layout`. */
  pageLayouts: readonly PhotoBookPageLayout[];
  /** Adds the cover and the back cover. */
  includeCover: boolean;
  coverPhotoId?: string;
}

/** The layouts through which the pages of a book cycle. */
const CYCLES: Record<PhotoBookLayout, readonly PhotoBookPageLayout[]> = {
  MAGAZINE: ['FOUR_GRID', 'TRIO_TOP', 'DUO_STACK', 'SINGLE'],
  ONE_PER_PAGE: ['SINGLE'],
  TWO_UP: ['DUO_STACK'],
};

const layoutAt = (layout: PhotoBookLayout, index: number) =>
  CYCLES[layout][index % CYCLES[layout].length] as PhotoBookPageLayout;

/** The photo with this id, else the first one. */
export const resolvePhotoBookCoverPhoto = (
  photos: PhotoList,
  coverPhotoId: string | undefined,
): StoredPhoto | undefined => photos.find(({ id }) => id === coverPhotoId) ?? photos[0];

/** Every photo lies on exactly one content page, the cover photo too. No photos give no pages. */
export function buildPhotoBookPages(photos: PhotoList, rules: PageRules): PhotoBookPage[] {
  const coverPhoto = resolvePhotoBookCoverPhoto(photos, rules.coverPhotoId);
  const isMagazine = rules.layout === 'MAGAZINE' && rules.pageLayouts.length === 0;
  const content = isMagazine ? magazinePages(photos) : pagesByLayout(photos, rules);
  if (!rules.includeCover || !coverPhoto) return content;
  return [{ kind: 'cover', photos: [coverPhoto] }, ...content, { kind: 'back-cover', photos: [] }];
}

function pagesByLayout(photos: PhotoList, { layout, pageLayouts }: PageRules): PhotoBookPage[] {
  const pages: PhotoBookPage[] = [];
  const rest = [...photos];
  while (rest.length > 0) {
    const requested = pageLayouts[pages.length] ?? layoutAt(layout, pages.length);
    const taken = rest.splice(0, getPhotoBookPageLayoutPhotoCount(requested));
    const fitting = resolvePhotoBookPageLayoutForCount(taken.length, requested);
    pages.push({ kind: getPhotoBookPageKindForLayout(fitting), photos: taken });
  }
  return pages;
}

/** Follows the magazine's cycle, but alternates its trios and keeps the last two photos together. */
function magazinePages(photos: PhotoList): PhotoBookPage[] {
  const pages: PhotoBookPage[] = [];
  const rest = [...photos];
  let trios = 0;
  while (rest.length > 0) {
    const aim = getPhotoBookPageLayoutPhotoCount(layoutAt('MAGAZINE', pages.length));
    const taken = rest.splice(0, rest.length <= 2 ? rest.length : aim);
    let kind: ContentPageKind = 'four-grid';
    if (taken.length === 1) kind = 'hero';
    if (taken.length === 2) kind = 'duo';
    if (taken.length === 3) kind = trios++ % 2 === 0 ? 'trio-top' : 'trio-bottom';
    pages.push({ kind, photos: taken });
  }
  return pages;
}

/** Only content pages take stickers and handwriting. */
export const isDecoratableBookPage = (page: PhotoBookPage | undefined) =>
  !!page && page.kind !== 'cover' && page.kind !== 'back-cover';

/** The index of the content page that holds the photo, or -1. */
export const findPhotoBookPageIndex = (pages: readonly PhotoBookPage[], photoId: string) =>
  pages.findIndex(
    (page) => isDecoratableBookPage(page) && page.photos.some(({ id }) => id === photoId),
  );

/** The printed page number, from 1. It is 0 for the covers. */
export const getPhotoBookContentPageNumber = (pages: readonly PhotoBookPage[], index: number) =>
  isDecoratableBookPage(pages[index])
    ? pages.slice(0, index + 1).filter(isDecoratableBookPage).length
    : 0;
