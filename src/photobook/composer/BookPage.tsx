/*
 * Renders one page of the book at a given place: its picture or artwork cover, buttons over the
 * cards that open a photo for editing, and the editable layers on top. Geometry comes in the units
 * of the design and is scaled to the width of the place. Edits to layers travel through the
 * composer's `change`, while pressed cards and placed handles are reported to the callbacks in the
 * props. Neighbouring pages are rendered too, but inert.
 */
import { type RefObject, useMemo } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { t, tp } from '../../localization/translate.ts';
import { PhotoOverlayLayer } from '../../overlays/editing/PhotoOverlayLayer.tsx';
import type { Pen } from '../../overlays/tools/pen.ts';
import { isPhotoBookArtworkCover } from '../../state/book/coverKeys.ts';
import { getPhotoBookCoverArtwork } from '../covers/coverCatalog.ts';
import { getPhotoBookContentPageNumber, type PhotoBookPage } from '../model/pages.ts';
import { pageCards, pageDrawing } from '../pages/pageDrawing.ts';
import css from './BookPage.module.css';
import { CoverPicture } from './CoverPicture.tsx';
import { closeTools } from './composerState.ts';
import { cardStyle, PagePicture } from './PagePicture.tsx';
import { type Composer, layersOnPage } from './useComposer.ts';

interface BookPageProps {
  composer: Composer;
  /**
   * A position in `composer.pages`, compared with `composer.pageIndex` to tell the current page
   * from its neighbours. It has to be in range, since the page found there is used without a
   * check.
   */
  index: number;
  /** Where the page lies in its slot, in CSS pixels. */
  place: Rect;
  pen: Pen;
  /** As in `PhotoOverlayLayer`. */
  handlesRoot: RefObject<HTMLElement | null>;
  onHandlesPlaced: (box: Rect) => void;
  /**
   * Called with the id of the photo on the pressed card. The card buttons exist only on the
   * current page, and not while it is drawn on or has a selected layer.
   */
  onEditPhoto: (photoId: string) => void;
}

/**
 * A page whose content number is not above 0 is named by its kind, and whatever is not a cover
 * then reads as the back cover.
 */
export function pageLabel(pages: readonly PhotoBookPage[], index: number): string {
  const number = getPhotoBookContentPageNumber(pages, index);
  if (number > 0) return tp('Page {number}', { number });
  return pages[index]?.kind === 'cover' ? t('Cover') : t('Back cover');
}

/** One page in the composer's pager, with its decorations laid over it. */
export function BookPage(props: BookPageProps) {
  const { composer, index, place, pen, onEditPhoto } = props;
  // `selectedLayer` and `isDrawing` belong to the composer, not to one page, so their uses below
  // are tied to `isCurrent`. Without that, the neighbours would show the selection or take up the
  // pen as well.
  const { book, pages, design, change, decorate, selectedLayer, isDrawing } = composer;
  const page = pages[index] as PhotoBookPage;
  // A number above 0 marks a content page. It is the condition for having a layer area at all, and
  // it also picks the layers that belong there.
  const number = getPhotoBookContentPageNumber(pages, index);
  const label = pageLabel(pages, index);
  const isCurrent = index === composer.pageIndex;
  // While this holds, the card buttons are left out, so they cannot take presses meant for the
  // layers or the pen.
  const isDecorating = isCurrent && (isDrawing || !!selectedLayer);
  // CSS pixels per unit of the design: a place 300 wide for a design 600 wide gives 0.5. The card
  // buttons and the layers' gestures both use it.
  const scale = place.width / design.size.width;
  // Decides how the page is painted. With artwork, `drawing` stays undefined and `CoverPicture` is
  // shown; otherwise `pageDrawing` supplies the content of `PagePicture`.
  const artwork = page.kind === 'cover' ? getPhotoBookCoverArtwork(book.coverLayout) : undefined;
  const drawing = useMemo(
    () => (artwork ? undefined : pageDrawing(page, number, design)),
    [artwork, page, number, design],
  );
  // The same rectangles serve the picture and the buttons over it, so the areas to press stay in
  // line with the photos.
  const cards = useMemo(() => pageCards(page, number, design), [page, number, design]);
  const opensEditor = isCurrent && !isDecorating && !isPhotoBookArtworkCover(book.coverLayout);

  return (
    <>
      {isDecorating && selectedLayer && (
        <button
          type="button"
          className={css.outside}
          tabIndex={-1}
          aria-label={t('Clear Selection')}
          onClick={() => change(closeTools)}
        />
      )}
      <div
        className={css.book}
        inert={!isCurrent}
        style={{ left: place.x, top: place.y, width: place.width, height: place.height }}
        data-pages-before={index > 0 || undefined}
        data-pages-after={index < pages.length - 1 || undefined}
      >
        <div className={css.page} style={{ background: drawing?.background }}>
          {artwork && (
            <CoverPicture artwork={artwork} design={design} width={place.width} label={label} />
          )}
          {drawing && (
            <PagePicture
              drawing={drawing}
              cards={cards}
              width={place.width}
              label={label}
              isCurrent={isCurrent}
            />
          )}
          {opensEditor &&
            // Of a stack on the cover, only the top card can be pressed.
            (page.kind === 'cover' ? cards.slice(-1) : cards).map((card) => (
              <button
                key={`${card.x} ${card.y}`}
                type="button"
                className={css.card}
                style={cardStyle(card, scale)}
                aria-label={t('Edit Photo')}
                onClick={() => onEditPhoto(card.photo.id)}
              />
            ))}
        </div>
        {number > 0 && (
          // The layers stay editable on the neighbours, which are inert, so a turn repaints nothing.
          <div
            className={css.layers}
            data-idle={!isDecorating || undefined}
            inert={!!composer.sheet}
          >
            <PhotoOverlayLayer
              editable
              selectionRequiresDoubleTap
              deferGestureUpdates
              overlays={layersOnPage(book, number)}
              containerWidth={design.size.width}
              containerHeight={design.size.height}
              interactionScale={scale}
              renderScale={design.unit}
              selectedOverlayId={isCurrent ? selectedLayer?.id : undefined}
              handlesRoot={props.handlesRoot}
              onHandlesPlaced={props.onHandlesPlaced}
              handwritingMode={isCurrent && isDrawing}
              draftHandwriteColor={pen.color}
              draftHandwriteStrokeWidth={pen.width}
              onSelectOverlay={(id) => change(decorate.select(id))}
              onUpdateOverlay={(id, patch) => change(decorate.update(id, patch))}
              onCommitHandwriteOverlay={(stroke) => change(decorate.addStroke(stroke))}
              onClearSelection={() => change(closeTools)}
              onDeleteOverlay={composer.requestLayerDelete}
            />
          </div>
        )}
      </div>
    </>
  );
}
