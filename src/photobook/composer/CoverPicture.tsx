import { useThemeAsset } from '../../downloads/useThemeAsset.ts';
import { files } from '../../platform/files/files.ts';
import { coverPictureOf } from '../covers/artworkCover.ts';
import type { PhotoBookCoverArtwork } from '../covers/coverArtwork.ts';
import { PhotoBookArtworkCoverView } from '../covers/PhotoBookArtworkCoverView.tsx';
import type { BookDesign } from '../pages/bookDesign.ts';
import css from './BookPage.module.css';

interface CoverPictureProps {
  artwork: PhotoBookCoverArtwork;
  design: BookDesign;
  /** In CSS pixels. */
  width: number;
  label: string;
}

/** Shows an artwork cover over its thumbnail, which stands in while the large picture loads. */
export function CoverPicture({ artwork, design, width, label }: CoverPictureProps) {
  const { size } = design;
  const small = coverPictureOf({ ...design, ...size, artwork, useThumbnail: true });
  const { uri } = useThemeAsset(typeof small === 'string' ? undefined : small);
  const thumbnail = typeof small === 'string' ? small : uri && files.displayUrl(uri);
  return (
    <>
      {thumbnail && <img key={thumbnail} className={css.sketchedCover} src={thumbnail} alt="" />}
      <div className={css.picture}>
        <PhotoBookArtworkCoverView
          // Another cover starts from an empty canvas, through which its thumbnail shows.
          key={`${artwork.key} ${design.isLandscape}`}
          {...design}
          artwork={artwork}
          width={width}
          height={(width * size.height) / size.width}
          layoutSide={Math.min(size.width, size.height)}
          label={label}
        />
      </div>
    </>
  );
}
