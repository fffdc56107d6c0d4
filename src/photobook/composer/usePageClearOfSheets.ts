import type { RefObject } from 'react';
import { useClearOfSheets } from '../../ui/layout/useClearOfSheets.ts';
import { getPhotoBookCoverArtwork } from '../covers/coverCatalog.ts';
import { type ComposerLayout, HEADER_HEIGHT } from './composerLayout.ts';
import type { Composer } from './useComposer.ts';

/** The room that the rail or the upright dock takes at the left of the window. */
const TOOLS_WIDTH = { wide: 120, low: 88, tall: undefined };

/** Most covers have their texts within this share of their height, from the top. */
const TITLE_SHARE = 0.6;

/** Keeps the page in sight while a sheet changes it. `stage` holds the pager and fills the window. */
export function usePageClearOfSheets(
  stage: RefObject<HTMLElement | null>,
  { book, pages, pageIndex, sheet }: Composer,
  { shape, page }: ComposerLayout,
) {
  // While the title is typed, the cover stays large and only its upper part shows.
  const face = getPhotoBookCoverArtwork(book.coverLayout)?.faces[book.orientation];
  const showsTitleOnly =
    sheet === 'settings' &&
    shape === 'tall' &&
    book.orientation === 'PORTRAIT' &&
    pages[pageIndex]?.kind === 'cover' &&
    face?.titleBlock !== undefined &&
    face.titleBlock.placement !== 'BOTTOM_LEFT';

  useClearOfSheets(stage, {
    enabled: sheet !== 'cover' && sheet !== 'export',
    card: showsTitleOnly ? { ...page, height: page.height * TITLE_SHARE } : page,
    top: shape === 'tall' ? HEADER_HEIGHT + 8 : undefined,
    left: TOOLS_WIDTH[shape],
  });
}
