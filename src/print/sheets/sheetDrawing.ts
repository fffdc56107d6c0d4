import type { Drawing } from '../../drawing/drawing.ts';
import {
  PAPER_WHITE,
  type PrintCardStyle,
  placeCard,
  printCardDrawing,
} from '../../export/paper/printCard.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import {
  getPaperCardPositions,
  getPaperGridLayout,
  PAPER_SIZES,
  type SheetLayout,
} from './paperLayouts.ts';

/** One sheet of paper with a card for each photo, one unit for each print pixel. Spare slots stay white. */
export function sheetDrawing(
  photos: PhotoList,
  layout: SheetLayout,
  style: PrintCardStyle,
): Drawing {
  const { width, height } = PAPER_SIZES[layout.paper];
  const { rotate } = getPaperGridLayout(layout);
  const children = getPaperCardPositions(layout).flatMap(({ x, y }, index) => {
    const photo = photos[index];
    // On whole pixels, a card has the same pixels as in its own file.
    return photo
      ? placeCard(printCardDrawing(photo, style), Math.round(x), Math.round(y), rotate)
      : [];
  });
  return { width, height, background: PAPER_WHITE, children };
}
