import { brandMarks } from '../../../generated/bookArtwork.ts';
import { themeAssetSource } from '../../downloads/ensureThemeAsset.ts';
import type { Drawing, DrawingNode, Picture } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import {
  type CoverBrandMark,
  type CoverPicture,
  getPhotoBookArtworkSource,
  getPhotoBookArtworkThumbnailSource,
  type PhotoBookCoverArtwork,
} from './coverArtwork.ts';
import { type CoverTexts, titleBlock, yearBlock } from './coverTextBlocks.ts';
import { orientationOf } from './pageOrientation.ts';

export interface ArtworkCoverOptions extends CoverTexts, Size {
  artwork: PhotoBookCoverArtwork;
  /** The width of the output in pixels, which chooses the picture. Without it, one for each unit. */
  pixelWidth?: number;
  /** Draws the small picture, for a grid of covers. */
  useThumbnail?: boolean;
}

const DEFAULT_MARK_FRAME = { top: 9, left: 36, width: 28 };
const MARK_HEIGHT_PER_WIDTH = 293 / 425;

/**
 * An artwork cover with the book's texts on it. Painting a series cover downloads its picture first,
 * and fails with a `DrawingError` when that is not possible.
 */
export function artworkCover(options: ArtworkCoverOptions): Drawing {
  const { artwork, width, height, coverYear } = options;
  const size = { width, height };
  const face = artwork.faces[orientationOf(size)];
  const picture = coverPictureOf(options);
  const source = typeof picture === 'string' ? picture : themeAssetSource(picture);

  const children: DrawingNode[] = [{ kind: 'image', source, x: 0, y: 0, ...size, fit: 'cover' }];
  if (face.brandMark) children.push(brandMark(face.brandMark, size));
  if (face.titleBlock) children.push(titleBlock(face.titleBlock, options, size, !face.yearBlock));
  if (face.yearBlock && coverYear) children.push(yearBlock(face.yearBlock, options, size));
  return { ...size, children };
}

/** Returns the picture that `artworkCover` draws with these options. */
export function coverPictureOf(options: ArtworkCoverOptions): CoverPicture {
  const { artwork, width, pixelWidth = width, useThumbnail } = options;
  const orientation = orientationOf(options);
  return useThumbnail
    ? getPhotoBookArtworkThumbnailSource(artwork, orientation)
    : getPhotoBookArtworkSource(artwork, orientation, pixelWidth);
}

function brandMark({ child, frame = DEFAULT_MARK_FRAME }: CoverBrandMark, cover: Size): Picture {
  const width = (cover.width * frame.width) / 100;
  return {
    kind: 'image',
    source: brandMarks[child],
    x: (cover.width * frame.left) / 100,
    y: (cover.height * frame.top) / 100,
    width,
    height: width * MARK_HEIGHT_PER_WIDTH,
  };
}
