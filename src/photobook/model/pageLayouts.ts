import type { PhotoBookOrientation, PhotoBookPageLayout } from '../../state/book/bookSettings.ts';

/** How the photos of a content page are arranged. A "hero" is a lone photo in a magazine. */
export type ContentPageKind =
  'single' | 'hero' | 'duo' | 'duo-row' | 'trio-top' | 'trio-bottom' | 'four-grid';

export type PhotoBookPageKind = ContentPageKind | 'cover' | 'back-cover';

const LAYOUTS: Record<PhotoBookPageLayout, { photoCount: number; kind: ContentPageKind }> = {
  SINGLE: { photoCount: 1, kind: 'single' },
  DUO_STACK: { photoCount: 2, kind: 'duo' },
  DUO_ROW: { photoCount: 2, kind: 'duo-row' },
  TRIO_TOP: { photoCount: 3, kind: 'trio-top' },
  TRIO_BOTTOM: { photoCount: 3, kind: 'trio-bottom' },
  FOUR_GRID: { photoCount: 4, kind: 'four-grid' },
};

const LAYOUT_OF_KIND: Record<PhotoBookPageKind, PhotoBookPageLayout | null> = {
  single: 'SINGLE',
  hero: 'SINGLE',
  duo: 'DUO_STACK',
  'duo-row': 'DUO_ROW',
  'trio-top': 'TRIO_TOP',
  'trio-bottom': 'TRIO_BOTTOM',
  'four-grid': 'FOUR_GRID',
  cover: null,
  'back-cover': null,
};

export const getPhotoBookPageLayoutPhotoCount = (layout: PhotoBookPageLayout) =>
  LAYOUTS[layout].photoCount;

export const getPhotoBookPageKindForLayout = (layout: PhotoBookPageLayout) => LAYOUTS[layout].kind;

/** Null for the covers. */
export const getPhotoBookPageLayoutForKind = (kind: PhotoBookPageKind) => LAYOUT_OF_KIND[kind];

/** The layout for this many photos, which is `requested` where that fits. */
export function resolvePhotoBookPageLayoutForCount(
  photoCount: number,
  requested?: PhotoBookPageLayout,
): PhotoBookPageLayout {
  if (requested && LAYOUTS[requested].photoCount === photoCount) return requested;
  if (photoCount === 1) return 'SINGLE';
  if (photoCount === 2) return 'DUO_STACK';
  return photoCount === 3 ? 'TRIO_TOP' : 'FOUR_GRID';
}

/** A landscape page has no room to stack two photos. */
export const adaptPageLayoutForOrientation = (
  layout: PhotoBookPageLayout,
  orientation: PhotoBookOrientation,
) => (layout === 'DUO_STACK' && orientation === 'LANDSCAPE' ? 'DUO_ROW' : layout);
