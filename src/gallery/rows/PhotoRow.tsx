import { useEffect, useLayoutEffect, useRef } from 'react';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { showThumbnail } from '../../overlays/thumbnails/showThumbnail.ts';
import { thumbnailPath } from '../../overlays/thumbnails/thumbnailPath.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import type { PhotoList } from '../../state/storedPhoto.ts';
import type { GridLayout } from '../../ui/gridLayout.ts';
import { showRow } from './showRow.ts';

/** The pictures of one row of the gallery, behind its tiles. */
export function PhotoRow({
  row,
  photos,
  layout,
  showsCards,
}: {
  row: number;
  photos: PhotoList;
  layout: GridLayout;
  /** Whole cards, not photos that fill their tile. */
  showsCards: boolean;
}) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const density = usePixelRatio();
  const pictures = photos.map((photo) => {
    const shownPath = getGalleryThumbnailPath(photo, themePalette.id, watermarkPreferences);
    return { photo, shownPath, path: thumbnailPath(photo, shownPath, 'large') };
  });
  const latest = useRef(pictures);
  latest.current = pictures;
  // As one text, so that the row is painted again only when it shows something else.
  const paths = pictures.map(({ path }) => path).join('\n');

  // One canvas serves many rows: the photos of the last one must not stand in the place of others.
  useLayoutEffect(() => {
    const { dataset, style } = canvas.current as HTMLCanvasElement;
    if (dataset.row !== String(row)) style.visibility = 'hidden';
    dataset.row = String(row);
  }, [row]);

  useEffect(() => {
    const frame = showsCards ? undefined : photoFrame();
    const style = { ...layout, frame, density };
    return showRow(
      canvas.current as HTMLCanvasElement,
      paths.split('\n'),
      style,
      (path, onMade) => {
        const missing = latest.current.find((picture) => picture.path === path);
        if (!missing) return () => {};
        return showThumbnail(missing.photo, missing.shownPath, 'large', onMade);
      },
    );
  }, [paths, layout, showsCards, density]);

  // Browsers keep the pixels of a removed canvas for a while, and phones soon run out of them.
  useEffect(() => {
    const row = canvas.current as HTMLCanvasElement;
    return () => {
      row.width = 0;
    };
  }, []);

  return <canvas ref={canvas} style={{ height: layout.tileHeight }} />;
}

let frame: { radius: number; color: string } | undefined;

/** Read once: a look at the styles in each frame would cost more than the row. */
function photoFrame() {
  if (frame) return frame;
  const style = getComputedStyle(document.documentElement);
  frame = {
    radius: Number.parseFloat(style.getPropertyValue('--r-tile')),
    color: style.getPropertyValue('--well'),
  };
  return frame;
}
