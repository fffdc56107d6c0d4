/*
 * Joins the state from useComposer to the screen: controls, pager, bars, sheets and export all
 * read that one object and send edits back as functions through its change callback. Only what is
 * not part of the book is held here, namely the pen, the photo being edited, the box around the
 * handles and whether the modal is open. Closing takes two steps, since the modal first leaves and
 * then reports through onClosed.
 */
import { lazy, useEffect, useRef, useState } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { t } from '../../localization/translate.ts';
import type { Pen } from '../../overlays/tools/pen.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import { useAppWindowDimensions } from '../../ui/layout/AdaptiveSurface.tsx';
import { LazySheet } from '../../ui/modals/LazySheet.tsx';
import { Modal } from '../../ui/modals/Modal.tsx';
import { PhotoPager } from '../../workspace/PhotoPager.tsx';
import type { PhotoBookExportOptions } from '../export/bookOutput.ts';
import { PhotoBookExportOverlay } from '../export/PhotoBookExportOverlay.tsx';
import { PhotoBookExportSheet } from '../export/PhotoBookExportSheet.tsx';
import { usePhotoBookExport } from '../export/usePhotoBookExport.ts';
import type { Book } from '../model/book.ts';
import { resolvePhotoBookCoverPhoto } from '../model/pages.ts';
import { BookPage, pageLabel } from './BookPage.tsx';
import { ComposerControls } from './ComposerControls.tsx';
import { ComposerSheets } from './ComposerSheets.tsx';
import { composerLayout } from './composerLayout.ts';
import { closeSheet, closeTools, turnTo } from './composerState.ts';
import { DecorationBars } from './DecorationBars.tsx';
import css from './PhotoBookComposer.module.css';
import { useComposer } from './useComposer.ts';
import { usePageClearOfSheets } from './usePageClearOfSheets.ts';

/**
 * React's lazy needs a module with a default export, so the named export is wrapped in one. The
 * editor's code is fetched when a photo is first opened in it.
 */
const QuickEditor = lazy(async () => ({
  default: (await import('../../editor/index.ts')).QuickEditor,
}));

interface PhotoBookComposerProps {
  /** The book to start from. It is read once; from then on the composer owns the book. */
  book: Book;
  /** The composer has slid away; its owner now removes it. */
  onClosed: () => void;
}

/** The full-screen editor of a photo book. Every change is saved as the draft. */
export function PhotoBookComposer({ book: openedBook, onClosed }: PhotoBookComposerProps) {
  const composer = useComposer(openedBook);
  const { book, photos, pages, design, pageIndex, sheet, isDrawing, change } = composer;
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const exporter = usePhotoBookExport();
  // Setting this to false only starts the closing. The component stays mounted until Modal calls
  // onClosed, so unmounting it earlier would cut the transition short.
  const [isOpen, setOpen] = useState(true);
  const [pen, setPen] = useState<Pen>({ color: '#1f2937', width: 0.008 });
  // Only the id is kept. The photo is looked up in the latest list on each render, so the editor
  // gets its current data, and is no longer rendered if the photo leaves the book.
  const [editingPhotoId, setEditingPhotoId] = useState<string>();
  const closeEditor = () => setEditingPhotoId(undefined);
  const editingPhoto = photos.find(({ id }) => id === editingPhotoId);
  // True while the pen is active or a layer is selected. It locks the pager, so that a drag on the
  // page does not turn it, and makes going back leave the tools first.
  const isDecorating = isDrawing || !!composer.selectedLayer;

  const aspect = design.size.width / design.size.height;
  // The pen matters to the layout in a low window, where its bar takes 52 pixels from the height
  // left for the page.
  const layout = composerLayout(useAppWindowDimensions(), aspect, isDrawing);
  const stage = useRef<HTMLDivElement>(null);
  const handlesRoot = useRef<HTMLDivElement>(null);
  /** The box around the handles of the selected layer, in CSS pixels from the page's corner. */
  const [handles, setHandles] = useState<Rect>();
  usePageClearOfSheets(stage, composer, layout);

  // The pen bar and the layer bar disappear while one of their buttons has the focus.
  useEffect(() => {
    // When a focused element is removed, the browser drops the focus to the body. Testing for that
    // leaves the focus alone if it has already moved to another control.
    if (!isDecorating && document.activeElement === document.body)
      stage.current?.querySelector<HTMLElement>('[tabindex]')?.focus({ preventScroll: true });
  }, [isDecorating]);

  // Going back while decorating drops the pen, the selection and any sheet, and only the next call
  // closes the composer. During an export that second step does nothing.
  function goBack() {
    if (isDecorating) change(closeTools);
    else if (!exporter.isExporting) setOpen(false);
  }

  // The cover photo is resolved at the moment of export from the current photos. Without one the
  // thumbnail path is undefined. The promise is not awaited, as progress reaches the overlay
  // through the exporter.
  function exportBook(options: PhotoBookExportOptions) {
    const photo = resolvePhotoBookCoverPhoto(photos, book.coverPhotoId);
    const coverThumbnailPath =
      photo && getGalleryThumbnailPath(photo, themePalette.id, watermarkPreferences);
    void exporter.createAndDeliver({ book, pages, design, coverThumbnailPath }, options);
  }

  // The pager mounts the current page and its direct neighbours only. The element for the handles
  // lies outside the pager, at the page's corner, and is inert under an open sheet so that it
  // takes neither focus nor clicks.
  return (
    <Modal open={isOpen} onClose={goBack} onClosed={onClosed} aria-label={t('Photo Book')}>
      <div className={css.screen}>
        <ComposerControls
          composer={composer}
          shape={layout.shape}
          isExporting={exporter.isExporting}
          onBack={() => setOpen(false)}
        />
        <div ref={stage} className={css.stage}>
          <PhotoPager
            // Pages are keyed by index, so that a page keeps its old picture until the new one is ready.
            photos={pages.map((_, index) => ({ id: String(index), index }))}
            index={pageIndex}
            label={t('Pages')}
            locked={isDecorating || !!sheet || exporter.isExporting}
            onMove={(index) => change(turnTo(index))}
          >
            {({ index }, distance) =>
              distance <= 1 && (
                <BookPage
                  composer={composer}
                  index={index}
                  place={layout.page}
                  pen={pen}
                  handlesRoot={handlesRoot}
                  onHandlesPlaced={setHandles}
                  onEditPhoto={setEditingPhotoId}
                />
              )
            }
          </PhotoPager>
          <div
            ref={handlesRoot}
            className={css.handles}
            style={{ left: layout.page.x, top: layout.page.y }}
            inert={!!sheet}
          />
        </div>
        <p className={css.spoken} role="status">
          {pageLabel(pages, pageIndex)}
        </p>
        <DecorationBars
          composer={composer}
          layout={layout}
          handles={handles}
          pen={pen}
          onPenChange={setPen}
        />
        <ComposerSheets composer={composer} isWide={layout.shape === 'wide'} />
        <PhotoBookExportSheet
          visible={sheet === 'export'}
          pageCount={pages.length}
          currentPageIndex={pageIndex}
          onClose={() => change(closeSheet)}
          onExport={exportBook}
        />
        <PhotoBookExportOverlay progress={exporter.progress} onCancel={exporter.cancel} />
        <LazySheet onClose={closeEditor}>
          {editingPhoto && <QuickEditor photo={editingPhoto} onClose={closeEditor} />}
        </LazySheet>
      </div>
    </Modal>
  );
}
