/*
 * Mounts the sheets together and opens the one whose name equals `composer.sheet`. What a sheet
 * reports becomes a change to the composer's state: book edits go through `edit`, closing through
 * `onClose`, and a chosen photo also turns the page. The decoration panel differs, as it receives
 * the whole composer and no `visible` flag.
 */
import { useState } from 'react';
import { applyArtworkTheme, shownPageLayouts, withPageLayout } from '../model/book.ts';
import { findPhotoBookPageIndex } from '../model/pages.ts';
import { closeSheet, editBook, showCover, turnTo } from './composerState.ts';
import { PhotoBookCoverPickerSheet } from './sheets/PhotoBookCoverPickerSheet.tsx';
import { PhotoBookDecorationPanel } from './sheets/PhotoBookDecorationPanel.tsx';
import { PhotoBookPageQuickSheet } from './sheets/PhotoBookPageQuickSheet.tsx';
import { PhotoBookSettingsSheet } from './sheets/PhotoBookSettingsSheet.tsx';
import { PhotoManagerSheet } from './sheets/PhotoManagerSheet.tsx';
import type { Composer } from './useComposer.ts';

/** Connects the sheets that change the book to the composer's state. */
export function ComposerSheets({ composer, isWide }: { composer: Composer; isWide: boolean }) {
  const { book, photos, pages, design, sheet, change } = composer;
  // Taken once, at mount. There is no setter, so it keeps that order however `photoIds` changes
  // later.
  const [orderAtOpen] = useState(book.photoIds);
  const [selectedPhotoId, setSelectedPhotoId] = useState(book.photoIds[0]);
  // Accepts what `editBook` accepts: a set of fields, or a function of the old book. The function
  // form is used where the result builds on the book as it is, as with themes and page layouts.
  const edit = (changes: Parameters<typeof editBook>[0]) => change(editBook(changes));
  const onClose = () => change(closeSheet);
  // Counts from zero, so page number 3 gives 2. On a page numbered 0 the result would be -1;
  // `Math.max` makes it 0, and the page sheet then works on content page 1.
  const contentIndex = Math.max(0, composer.pageNumber - 1);

  // Keeps the sheet's selection and the page behind it in step, so that the chosen photo is the
  // one in view.
  function jumpToPhoto(id: string) {
    setSelectedPhotoId(id);
    change(turnTo(findPhotoBookPageIndex(pages, id)));
  }

  return (
    <>
      <PhotoBookSettingsSheet
        visible={sheet === 'settings'}
        book={book}
        onChange={edit}
        onCoverTextFocus={() => change(showCover)}
        onClose={onClose}
      />
      <PhotoBookCoverPickerSheet
        visible={sheet === 'cover'}
        design={design}
        onCoverLayoutChange={(key) => edit((old) => applyArtworkTheme(old, key))}
        onOrientationChange={(orientation) => edit({ orientation })}
        onClose={onClose}
      />
      <PhotoBookPageQuickSheet
        visible={sheet === 'page'}
        paperKey={book.paperKey}
        orientation={book.orientation}
        currentPageNumber={contentIndex + 1}
        currentPageLayout={shownPageLayouts(book, pages)[contentIndex] ?? 'SINGLE'}
        onCurrentPageLayoutChange={(layout) =>
          edit((old) => withPageLayout(old, pages, contentIndex, layout))
        }
        onPaperKeyChange={(paperKey) => edit({ paperKey })}
        onClose={onClose}
      />
      <PhotoManagerSheet
        visible={sheet === 'photos'}
        photos={photos}
        orderAtOpen={orderAtOpen}
        selectedPhotoId={selectedPhotoId}
        coverPhotoId={book.includeCover ? book.coverPhotoId : undefined}
        onOrderChange={(photoIds) => edit({ photoIds })}
        onSelectPhoto={jumpToPhoto}
        onSetCoverPhoto={(coverPhotoId) => edit({ coverPhotoId, includeCover: true })}
        onClose={onClose}
      />
      <PhotoBookDecorationPanel composer={composer} isWide={isWide} />
    </>
  );
}
