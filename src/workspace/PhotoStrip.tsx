import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import { PhotoThumbnail } from '../card/thumbnails/PhotoThumbnail.tsx';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { t } from '../localization/translate.ts';
import type { PhotoList } from '../state/storedPhoto.ts';
import { useWheelScroll } from '../ui/gestures/useWheelScroll.ts';
import css from './PhotoStrip.module.css';

/** From one thumbnail to the next, in CSS pixels. */
const STEP = 50;
/** How many are there beyond each end of what can be seen; the strip is filled anew after as many. */
const AHEAD = 8;
/** At both ends, so that the current one, which is larger, isn't cut off. */
const MARGIN = 12;

/** Small pictures of all photos, the current one in the middle. Thousands cost as much as a few. */
export function PhotoStrip({
  photos,
  index,
  onMove,
}: {
  photos: PhotoList;
  index: number;
  onMove: (index: number) => void;
}) {
  const ref = useRef<HTMLDivElement>(null);
  const [{ from, to }, setRange] = useState({ from: 0, to: 0 });
  useWheelScroll(ref);

  function fill() {
    const { scrollLeft, clientWidth } = ref.current as HTMLElement;
    const first = Math.floor(scrollLeft / STEP / AHEAD) * AHEAD;
    const next = {
      from: Math.max(0, first - AHEAD),
      to: first + Math.ceil(clientWidth / STEP) + 2 * AHEAD,
    };
    setRange((old) => (old.from === next.from && old.to === next.to ? old : next));
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new count moves the photos, too.
  useLayoutEffect(() => {
    const strip = ref.current as HTMLElement;
    const centre = () => {
      strip.scrollLeft = (index + 0.5) * STEP - (strip.clientWidth - 2 * MARGIN) / 2;
      fill();
    };
    centre();
    const observer = new ResizeObserver(centre);
    observer.observe(strip);
    return () => observer.disconnect();
  }, [index, photos.length]);

  return (
    <nav ref={ref} className={css.strip} aria-label={t('Photos')} onScroll={fill}>
      <div className={css.photos} style={{ width: photos.length * STEP }}>
        {photos.slice(from, to).map((photo, place) => {
          const at = from + place;
          return (
            <button
              key={photo.id}
              type="button"
              className={css.photo}
              style={{ left: at * STEP, '--side': Math.sign(at - index) } as CSSProperties}
              aria-current={at === index || undefined}
              onClick={() => onMove(at)}
            >
              <PhotoThumbnail
                photo={photo}
                size="small"
                alt={formatPhotoDateTime(photo.createdAt)}
              />
            </button>
          );
        })}
      </div>
    </nav>
  );
}
