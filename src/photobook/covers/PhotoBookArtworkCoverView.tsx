import { type MouseEvent, useMemo, useState } from 'react';
import { useThemeAsset } from '../../downloads/useThemeAsset.ts';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { t } from '../../localization/translate.ts';
import { useWhenOnline } from '../../ui/useWhenOnline.ts';
import { type ArtworkCoverOptions, artworkCover, coverPictureOf } from './artworkCover.ts';
import styles from './PhotoBookArtworkCoverView.module.css';

/** The short side of an A4 page of the book. */
const LAYOUT_SIDE = 1240;

/** `width` and `height` are in CSS pixels. */
export interface PhotoBookArtworkCoverViewProps extends Omit<ArtworkCoverOptions, 'pixelWidth'> {
  /** What a screen reader says. Without it, the picture is hidden from screen readers. */
  label?: string;
  /** The short side at which the cover is laid out before it is scaled to its view. */
  layoutSide?: number;
}

/** Shows an artwork cover, or a placeholder while its picture is downloading or unavailable. */
export function PhotoBookArtworkCoverView(props: PhotoBookArtworkCoverViewProps) {
  const { artwork, width, height, useThumbnail, label = '', layoutSide = LAYOUT_SIDE } = props;
  const { title, subtitle, dateRangeLabel, showDateRange, coverYear } = props;
  const pixelRatio = usePixelRatio();
  const [picture, drawing] = useMemo(() => {
    const scale = layoutSide / Math.min(width, height);
    const options: ArtworkCoverOptions = {
      artwork,
      width: width * scale,
      height: height * scale,
      pixelWidth: width * pixelRatio,
      useThumbnail,
      title,
      subtitle,
      dateRangeLabel,
      showDateRange,
      coverYear,
    };
    return [coverPictureOf(options), artworkCover(options)] as const;
  }, [
    artwork,
    width,
    height,
    layoutSide,
    pixelRatio,
    useThumbnail,
    title,
    subtitle,
    dateRangeLabel,
    showDateRange,
    coverYear,
  ]);

  const asset = typeof picture === 'string' ? undefined : picture;
  const download = useThemeAsset(asset);
  // A picture that ships with the app can fail too: it is fetched on first use, perhaps offline.
  const [failedDrawing, setFailedDrawing] = useState<typeof drawing>();
  const hasFailed = download.error !== undefined || failedDrawing === drawing;
  function retry() {
    setFailedDrawing(undefined);
    download.retry();
  }
  useWhenOnline(hasFailed, retry);

  if (!hasFailed && (!asset || download.uri))
    return (
      <DrawingView
        // Starting the worker's job for each tile of a grid would take longer than painting it here.
        inWorker={!useThumbnail}
        drawing={drawing}
        width={width}
        label={label}
        onError={() => setFailedDrawing(drawing)}
      />
    );

  const onClick = (event: MouseEvent) => {
    event.stopPropagation();
    retry();
  };
  // A thumbnail lies inside its tile's button, and buttons cannot be nested.
  const Placeholder = useThumbnail ? 'span' : 'button';
  return (
    <Placeholder className={styles.placeholder} style={{ width, height }} onClick={onClick}>
      {hasFailed ? t('Theme unavailable. Tap to retry.') : t('Preparing theme…')}
    </Placeholder>
  );
}
