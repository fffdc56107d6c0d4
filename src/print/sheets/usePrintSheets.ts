import { useMemo, useState } from 'react';
import type { PrintFormat } from '../../state/printPreferences.ts';
import type { PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';
import {
  getPaperGridLayout,
  PAPER_SIZE_KEYS,
  type PaperSizeKey,
  type PrintCollageMode,
  paginatePaperItems,
} from './paperLayouts.ts';

/** Each queued photo once, on as many sheets as it takes; or one sheet full of the shown photo. */
export type PrintContentMode = 'selected-pages' | 'repeat-current';

export type PrintSheets = ReturnType<typeof usePrintSheets>;

/** The settings of the print collage, and the photos of each sheet that follow from them. */
export function usePrintSheets(photo: StoredPhoto, queue: PhotoList, format: PrintFormat) {
  const [content, setContent] = useState<PrintContentMode>('selected-pages');
  const [paper, setPaper] = useState<PaperSizeKey>('A4');
  const [mode, setMode] = useState<PrintCollageMode>('default');
  const [pageIndex, setPageIndex] = useState(0);

  const layout = useMemo(() => ({ paper, format, mode }), [paper, format, mode]);
  const { capacity } = getPaperGridLayout(layout);
  const repeated = queue.length === 1 || content === 'repeat-current' ? photo : undefined;
  const pages = useMemo(
    () =>
      paginatePaperItems<StoredPhoto>(repeated ? Array(capacity).fill(repeated) : queue, capacity),
    [repeated, queue, capacity],
  );
  if (pageIndex >= pages.length) setPageIndex(pages.length - 1);

  return {
    layout,
    pages,
    pageIndex,
    chooseContent(chosen: PrintContentMode) {
      setContent(chosen);
      setPageIndex(0);
    },
    nextPaper: () => setPaper(PAPER_SIZE_KEYS[PAPER_SIZE_KEYS.indexOf(paper) + 1] ?? 'A4'),
    toggleMode: () => setMode(mode === 'default' ? 'dense' : 'default'),
    nextPage: () => setPageIndex((pageIndex + 1) % pages.length),
  };
}
