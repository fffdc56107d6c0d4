/*
 * Draws a page layout as a CSS grid whose areas are named by letters, with one element for each
 * distinct letter. A letter that occurs twice, like c in TRIO_TOP, is one photo across two cells.
 */
import type {
  PhotoBookOrientation,
  PhotoBookPageLayout,
} from '../../../state/book/bookSettings.ts';
import css from './sheets.module.css';

/** One letter for each photo, as rows of a CSS grid. */
const SKETCHES: Record<PhotoBookPageLayout, { portrait: string; landscape?: string }> = {
  SINGLE: { portrait: '"a"' },
  DUO_STACK: { portrait: '"a" "b"' },
  DUO_ROW: { portrait: '"a b"' },
  TRIO_TOP: { portrait: '"a b" "c c"', landscape: '"a c" "b c"' },
  TRIO_BOTTOM: { portrait: '"a a" "b c"', landscape: '"a b" "a c"' },
  FOUR_GRID: { portrait: '"a b" "c d"' },
};

/** A small sketch of a page with this layout. */
export function LayoutPreview({
  layout,
  orientation,
}: {
  layout: PhotoBookPageLayout;
  orientation: PhotoBookOrientation;
}) {
  // Layouts without a landscape sketch use the portrait one for both orientations, so LANDSCAPE
  // changes the areas of the two trios only.
  const { portrait, landscape = portrait } = SKETCHES[layout];
  const areas = orientation === 'LANDSCAPE' ? landscape : portrait;
  return (
    <span
      className={css.sketch}
      data-orientation={orientation}
      style={{ gridTemplateAreas: areas }}
    >
      {[...new Set(areas.match(/\w/g))].map((area) => (
        <i key={area} style={{ gridArea: area }} />
      ))}
    </span>
  );
}
