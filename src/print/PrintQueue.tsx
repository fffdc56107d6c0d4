/*
 * Shows the queue as a strip of numbered buttons and reports a chosen photo through onSelect,
 * without keeping a selection of its own. The photo prop yields the index, which marks the current
 * button, gives the arrow keys their neighbours and makes the strip scroll. A choice therefore
 * takes effect once the parent passes the new photo back.
 */
import { memo, useEffect, useRef } from 'react';
import { PhotoThumbnail } from '../card/thumbnails/PhotoThumbnail.tsx';
import { t } from '../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { useWheelScroll } from '../ui/gestures/useWheelScroll.ts';
import { useKeys } from '../ui/navigation/useKeys.ts';
import css from './PrintQueue.module.css';

interface PrintQueueProps {
  queue: PhotoList;
  photo: StoredPhoto;
  onSelect: (photo: StoredPhoto) => void;
}

/** The numbered thumbnails of the photos to be printed. Left and Right choose a neighbour. */
export const PrintQueue = memo(function PrintQueue({ queue, photo, onSelect }: PrintQueueProps) {
  const ref = useRef<HTMLElement>(null);
  // The photo is found by identity, so it must be the very object in the queue. A copy gives -1,
  // and no button is then current or reachable with Tab.
  const index = queue.indexOf(photo);
  useWheelScroll(ref);

  const step = (by: number) => () => {
    // Past either end this is undefined and the key does nothing, so the queue does not wrap
    // around.
    const neighbour = queue[index + by];
    if (neighbour) onSelect(neighbour);
  };
  useKeys({ ArrowLeft: step(-1), ArrowRight: step(1) });

  useEffect(() => {
    const strip = ref.current as HTMLElement;
    const current = strip.children[index] as HTMLElement | undefined;
    if (!current) return;
    // Centres the button: at offset 500 and 60 wide, in a strip of 300, it scrolls to 500 + (60 -
    // 300) / 2 = 380.
    strip.scrollTo({ left: current.offsetLeft + (current.offsetWidth - strip.clientWidth) / 2 });
    // The strip is one tab stop, and the focus in it follows the shown photo.
    if (strip.contains(document.activeElement)) current.focus({ preventScroll: true });
  }, [index]);

  return (
    <nav ref={ref} className={css.queue} aria-label={t('Print queue')}>
      {queue.map((queued, position) => (
        <button
          key={queued.id}
          type="button"
          className={css.photo}
          aria-current={position === index || undefined}
          tabIndex={position === index ? 0 : -1}
          onClick={() => onSelect(queued)}
        >
          <PhotoThumbnail photo={queued} size="small" alt="" loading="lazy" />
          {position + 1}
        </button>
      ))}
    </nav>
  );
});
