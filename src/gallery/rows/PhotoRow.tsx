import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { showThumbnail } from '../../card/thumbnails/showThumbnail.ts';
import { thumbnailPath } from '../../card/thumbnails/thumbnailPath.ts';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { GridRow } from '../../ui/Grid.tsx';
import { useIsFocused } from '../../ui/navigation/Screens.tsx';
import { useLatest } from '../../ui/useLatest.ts';
import css from './PhotoRow.module.css';
import { openRowCanvas } from './rowCanvas.ts';
import { isMoreVisible, rowDetail, thumbnailPriority } from './rowDetail.ts';

/**
 * The pictures of one row of the gallery, behind its tiles. They are painted from the thumbnails that every
 * photo has, and at the screen's full resolution once the row is in view.
 */
export function PhotoRow({
  row,
  items: photos,
  layout,
  visibility,
  showsCards,
}: GridRow<StoredPhoto> & {
  /** Whole cards, not photos that fill their tile. */
  showsCards: boolean;
}) {
  const box = useRef<HTMLDivElement>(null);
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const isFocused = useIsFocused();
  const pixelRatio = usePixelRatio();
  const { columns, tileWidth, tileHeight, columnStep } = layout;

  // A row keeps the highest detail that it has reached.
  const highest = useRef({ row, visibility });
  if (
    highest.current.row !== row ||
    (isFocused && isMoreVisible(visibility, highest.current.visibility))
  )
    highest.current = { row, visibility };
  const { sizes, density } = rowDetail(highest.current.visibility, tileWidth, pixelRatio);

  const thumbnails = photos.map((photo) => {
    const shownPath = getGalleryThumbnailPath(photo, themePalette.id, watermarkPreferences);
    return sizes.map((size) => ({
      photo,
      shownPath,
      size,
      path: thumbnailPath(photo, shownPath, size),
    }));
  });
  const latestVisibility = useLatest(visibility);
  const make = useEffectEvent((path: string, onMade: () => void) => {
    const missing = thumbnails.flat().find((thumbnail) => thumbnail.path === path);
    if (!missing) return () => {};
    const priority = () => thumbnailPriority(latestVisibility.current, missing.size);
    return showThumbnail(missing.photo, missing.shownPath, missing.size, onMade, priority);
  });
  // It is a string, so that the row is repainted only when its content changes.
  const content = JSON.stringify({
    row,
    tiles: thumbnails.map((tile) => tile.map(({ path }) => path)),
    style: { columns, tileWidth, tileHeight, columnStep, showsCards, density },
  });

  const [painter, setPainter] = useState<ReturnType<typeof openRowCanvas>>();
  // Not in the layout phase: the rows of a gallery that is being prepared would hold up the camera in one task.
  useEffect(() => {
    const opened = openRowCanvas(box.current as HTMLElement);
    setPainter(opened);
    return opened.close;
  }, []);

  // While the gallery is hidden, only the rows in the window are painted, and only once, because each new
  // shot moves all the other photos.
  const seen = useRef<string>(undefined);
  if (isFocused || (visibility === 'visible' && !seen.current)) seen.current = content;
  const shown = seen.current === content ? content : undefined;
  useLayoutEffect(() => {
    if (shown) return painter?.show(JSON.parse(shown), make);
    painter?.wipe();
  }, [painter, shown]);

  return (
    <>
      {!showsCards &&
        photos.map((_, column) => (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: the well stays while the photos change.
            key={column}
            className={css.well}
            style={{ left: column * columnStep, width: tileWidth, height: tileHeight }}
          />
        ))}
      <div
        ref={box}
        className={css.pictures}
        style={{ width: (columns - 1) * columnStep + tileWidth, height: tileHeight }}
      />
    </>
  );
}
