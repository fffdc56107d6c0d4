import { type CSSProperties, memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { loadThumbnail } from '../card/thumbnails/loadThumbnail.ts';
import { copyTo } from '../drawing/copyTo.ts';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { t, tp } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../state/photoDisplay.ts';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { useWheelScroll } from '../ui/gestures/useWheelScroll.ts';
import css from './PhotoStrip.module.css';

/** The distance from one thumbnail to the next, in CSS pixels. */
const STEP = 50;
/** How many thumbnails are mounted beyond each visible end. The range moves in steps of this size. */
const AHEAD = 4;
/** The strip's padding at both ends, which keeps the enlarged thumbnail from being cut off. */
const MARGIN = 12;

interface PhotoStripProps {
  photos: PhotoList;
  index: number;
  /** Keep this callback the same between renders, or every thumbnail renders again. */
  onMove: (index: number) => void;
}

/** Says which photo of a queue this is, such as "Photo 3 of 6". */
export const photoPosition = (index: number, total: number) =>
  tp('Photo {current} of {total}', { current: index + 1, total });

/** Thumbnails of a queue, with the current one in the middle. Only those in view are mounted. */
export function PhotoStrip({ photos, index, onMove }: PhotoStripProps) {
  const ref = useRef<HTMLElement>(null);
  const [{ from, to }, setRange] = useState({ from: 0, to: 0 });
  useWheelScroll(ref);

  function updateRange() {
    const { scrollLeft, clientWidth } = ref.current as HTMLElement;
    const first = Math.floor(scrollLeft / STEP / AHEAD) * AHEAD;
    const next = {
      from: Math.max(0, first - AHEAD),
      to: first + Math.ceil(clientWidth / STEP) + 2 * AHEAD,
    };
    setRange((old) => (old.from === next.from && old.to === next.to ? old : next));
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new count moves the thumbnails too.
  useLayoutEffect(() => {
    const strip = ref.current as HTMLElement;
    // An observer also reports once at the start, after layout, so this forces no layout of its own.
    const observer = new ResizeObserver(() => {
      strip.scrollLeft = (index + 0.5) * STEP - (strip.clientWidth - 2 * MARGIN) / 2;
      updateRange();
    });
    observer.observe(strip);
    // The strip is one tab stop, and the focus in it follows the current photo.
    if (strip.contains(document.activeElement))
      strip.querySelector<HTMLElement>('[aria-current]')?.focus({ preventScroll: true });
    return () => observer.disconnect();
  }, [index, photos.length]);

  return (
    <nav ref={ref} className={css.strip} aria-label={t('Photos')} onScroll={updateRange}>
      <div className={css.photos} style={{ width: photos.length * STEP }}>
        {photos.slice(from, to).map((photo, offset) => (
          <Thumbnail
            key={photo.id}
            photo={photo}
            index={from + offset}
            total={photos.length}
            side={Math.sign(from + offset - index)}
            onMove={onMove}
          />
        ))}
      </div>
    </nav>
  );
}

interface ThumbnailProps extends Pick<PhotoStripProps, 'index' | 'onMove'> {
  photo: StoredPhoto;
  total: number;
  /** -1 before the current photo, 1 after it, and 0 for the current one. */
  side: number;
}

const Thumbnail = memo(function Thumbnail({ photo, index, total, side, onMove }: ThumbnailProps) {
  return (
    <button
      type="button"
      className={css.photo}
      style={{ left: index * STEP, '--side': side } as CSSProperties}
      aria-current={side === 0 || undefined}
      // Photos of the same minute differ only in their position.
      aria-label={`${formatPhotoDateTime(photo.capturedAt ?? photo.createdAt)}, ${photoPosition(index, total)}`}
      tabIndex={side === 0 ? 0 : -1}
      onClick={() => onMove(index)}
    >
      <Picture photo={photo} />
    </button>
  );
});

/** A canvas, because browsers cache every picture that an `<img>` has shown, and a queue can be long. */
function Picture({ photo }: { photo: StoredPhoto }) {
  const ref = useRef<HTMLCanvasElement>(null);
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const path = getGalleryThumbnailPath(photo, themePalette.id, watermarkPreferences);

  useEffect(() => {
    const canvas = ref.current as HTMLCanvasElement;
    return loadThumbnail(photo, path, 'small', (picture) => copyTo(canvas, picture));
  }, [photo, path]);

  // Frees the pixels on unmount, without waiting for a garbage collection.
  useEffect(() => {
    const canvas = ref.current as HTMLCanvasElement;
    return () => void Object.assign(canvas, { width: 0, height: 0 });
  }, []);

  return <canvas ref={ref} />;
}
