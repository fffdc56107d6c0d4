/*
 * Draws the photos as a horizontal strip of thumbnails that can be reordered by dragging or by
 * keyboard. Both ways end in `move`, which reports the complete new order and then animates the
 * thumbnails from their old positions. The order itself belongs to the parent: it must update
 * `photos` synchronously in `onOrderChange`, because `move` measures the DOM again straight after
 * that call.
 */
import { type KeyboardEvent, useRef } from 'react';
import { flushSync } from 'react-dom';
import { PhotoThumbnail } from '../../../card/thumbnails/PhotoThumbnail.tsx';
import { t, tp } from '../../../localization/translate.ts';
import type { PhotoList } from '../../../state/storedPhoto.ts';
import { useGesture } from '../../../ui/gestures/useGesture.ts';
import { useWheelScroll } from '../../../ui/gestures/useWheelScroll.ts';
import { playAnimation } from '../../../ui/playAnimation.ts';
import { getFilmStripTargetIndex } from './filmStripGeometry.ts';
import { liftAndDrag } from './liftAndDrag.ts';
import css from './PhotoBookFilmStrip.module.css';

export interface PhotoBookFilmStripProps {
  /** In the book's order. */
  photos: PhotoList;
  selectedPhotoId: string | undefined;
  /** Unset in a book without a cover. */
  coverPhotoId: string | undefined;
  /**
   * Receives all ids in their new order, not just the moved one.
   */
  onOrderChange: (ids: readonly string[]) => void;
  onSelectPhoto: (id: string) => void;
  onSetCoverPhoto: (id: string) => void;
}

/** Thumbnails to drag into another order. Left and Right move the focus, with Shift the photo. */
export function PhotoBookFilmStrip(props: PhotoBookFilmStripProps) {
  const { photos, selectedPhotoId, coverPhotoId } = props;
  // The root for the gesture, the wheel scrolling and the lookup of the list items.
  const strip = useRef<HTMLDivElement>(null);
  const ids = photos.map(({ id }) => id);
  // Queried anew at each call, so after a reorder the result is in the new order.
  const items = () => [...(strip.current?.querySelectorAll('li') ?? [])];

  /** Changes the order, and lets each thumbnail glide from where it was seen to its new place. */
  function move(from: number, to: number) {
    // Measured before anything changes. A dragged thumbnail still has its inline `translate` here,
    // so its glide starts where it was let go. The elements can be measured again later because
    // React moves keyed items instead of recreating them.
    const seen = items().map((item) => [item, item.getBoundingClientRect()] as const);
    // The target index counts in the list without the moved photo: from 0 to 2, a b c d becomes b
    // c d and then b c a d.
    const order = ids.toSpliced(from, 1).toSpliced(to, 0, ids[from] as string);
    // Without `flushSync` the DOM would still be in the old order when the new positions are read
    // below. An unchanged order is not reported.
    if (to !== from) flushSync(() => props.onOrderChange(order));
    // Has to come before the second measurement, which would otherwise include the drag offset.
    for (const [item] of seen) item.style.translate = '';
    for (const [item, before] of seen) {
      const { x, y } = item.getBoundingClientRect();
      if (x === before.x && y === before.y) continue;
      // Starts at the old place and ends at the new one: an item seen at x 100 that now lies at
      // 168 starts at -68px.
      const translate = [`${before.x - x}px ${before.y - y}px`, '0 0'];
      playAnimation(item, { translate }, { duration: 180, easing: 'ease-out' });
    }
  }

  useWheelScroll(strip);
  // A cancelled drag arrives with distance 0, so `move` gets the same index twice and just lets
  // the thumbnail glide back.
  useGesture(strip, liftAndDrag, {
    drop: (from, distance) => move(from, getFilmStripTargetIndex(from, distance, ids.length)),
  });

  function onKeyDown(event: KeyboardEvent, index: number) {
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return;
    event.preventDefault();
    const next = index + (event.key === 'ArrowLeft' ? -1 : 1);
    // Past either end there is no photo, so neither the focus nor the order changes.
    if (!photos[next]) return;
    if (event.shiftKey) move(index, next);
    // After a move this position already holds the moved photo, so the focus stays with it.
    const item = items()[next];
    item?.querySelector('button')?.focus();
    item?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }

  return (
    <div ref={strip} className={css.strip}>
      <ol className={css.track} aria-label={t('Photos')}>
        {photos.map((photo, index) => {
          const { id } = photo;
          // Compared by id, so a photo that is listed twice is marked in both places.
          const [isSelected, isCover] = [id === selectedPhotoId, id === coverPhotoId];
          // A draft may list a photo twice.
          const key = ids.indexOf(id) === index ? id : `${id} ${index}`;
          // `data-index` is what `liftAndDrag` looks for to find an item and to report its
          // position.
          return (
            <li key={key} className={css.item} data-index={index} data-cover={isCover || undefined}>
              <button
                type="button"
                className={css.thumbnail}
                aria-label={tp('Photo {current} of {total}', {
                  current: index + 1,
                  total: ids.length,
                })}
                aria-pressed={isSelected}
                aria-keyshortcuts="Shift+ArrowLeft Shift+ArrowRight"
                onClick={() => props.onSelectPhoto(id)}
                onKeyDown={(event) => onKeyDown(event, index)}
              >
                <PhotoThumbnail photo={photo} size="small" alt="" />
              </button>
              <span className={css.number} aria-hidden="true">
                {index + 1}
              </span>
              {isCover && <span className={css.coverBadge}>{t('Cover')}</span>}
              {isSelected && !isCover && (
                <button
                  type="button"
                  className={css.star}
                  aria-label={t('Set as cover')}
                  title={t('Set as cover')}
                  onClick={() => {
                    // The star disappears, so its thumbnail takes over the focus.
                    items()[index]?.querySelector('button')?.focus();
                    props.onSetCoverPhoto(id);
                  }}
                >
                  ★
                </button>
              )}
            </li>
          );
        })}
      </ol>
    </div>
  );
}
