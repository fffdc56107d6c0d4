import { SHARE_CANVAS_LOGICAL_WIDTH } from '../../card/canvasRatios.ts';
import { getFrameTextureConfig, getFrameThemeConfig } from '../../film/frameStyle.ts';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import {
  getBaseShareCardLayout,
  isFullPhotoShareLayout,
  type ShareCardLayoutKey,
} from '../style/shareCardLayouts.ts';
import type { ShareCardOptions } from './shareCardOptions.ts';
import { getShareCanvasCompositionSpec } from './shareGeometry.ts';
import { type SignatureStyle, signatureContent } from './signature/signatureContent.ts';

const CANVAS_MARGIN = 16;
/** Instant film always has a frame, even when the frame theme has none. */
const FILM_PAPER = '#F7F7F5';

const SIGNATURE_STYLES: Partial<Record<ShareCardLayoutKey, SignatureStyle>> = {
  GLASS_BORDERLESS: 'glass',
  BRAND_GLASS: 'brand-glass',
  BRAND_FROSTED_GLASS: 'brand-frosted-glass',
  BRAND_BORDERLESS: 'brand',
};

/** A photo shot in the viewfinder mode "full" has the shape of its own picture. */
const sharePhotoAspect = (photo: StoredPhoto) =>
  getViewfinderAspectRatio(photo, photo.sourceAspectRatio);

export type CardStyle = ReturnType<typeof resolveCardStyle>;

/** Turns the style keys of a share card into colours, sizes and flags. `photo` is the card's first photo. */
export function resolveCardStyle(options: ShareCardOptions, photo: StoredPhoto) {
  const {
    shareCardLayoutKey = 'POLAROID',
    shareCanvasRatioKey = 'ORIGINAL',
    stripCard = false,
  } = options;
  const isFullPhoto = isFullPhotoShareLayout(shareCardLayoutKey);
  // A bare photo has none of its layout's frame or signature.
  const layout = stripCard ? 'POLAROID' : getBaseShareCardLayout(shareCardLayoutKey);
  const frame = getFrameThemeConfig(options.frameThemeKey);
  const texture = getFrameTextureConfig(options.frameTextureKey);

  const isInstantFilm = layout === 'INSTANT_FILM';
  const isPhotoStrip = layout === 'PHOTO_STRIP';
  const isFrosted = options.frameThemeKey === 'FROSTED_GLASS';
  const signatureStyle = SIGNATURE_STYLES[layout] ?? 'classic';
  const isBorderless =
    !isInstantFilm &&
    (isPhotoStrip || signatureStyle !== 'classic' || frame.frameColor === 'transparent');

  const paperColor = isFrosted ? frame.frameColor : (texture.paperColor ?? frame.frameColor);
  const maxRadius = isBorderless || layout === 'POLAROID_SQUARE' ? 0 : isInstantFilm ? 5 : Infinity;
  const margin = (padding = CANVAS_MARGIN) => (isFullPhoto ? 0 : padding);

  return {
    photo,
    photoAspect: sharePhotoAspect(photo),
    stripCard,
    isFullPhoto,
    isInstantFilm,
    isPhotoStrip,
    isBorderless,
    hasBackdrop: !options.transparentBackground && !isFullPhoto,
    marginX: margin(options.paddingHorizontal),
    marginY: margin(options.paddingVertical),
    /** Present when the canvas has a fixed ratio. */
    spec:
      shareCanvasRatioKey === 'ORIGINAL'
        ? undefined
        : getShareCanvasCompositionSpec(
            shareCanvasRatioKey,
            SHARE_CANVAS_LOGICAL_WIDTH,
            isFullPhoto,
          ),
    paper: {
      color: isInstantFilm && paperColor === 'transparent' ? FILM_PAPER : paperColor,
      texture: texture.variant,
      isFrosted,
      radius: Math.min(frame.frameRadius, maxRadius),
      // Without a backdrop, there is nothing for the shadow to fall on.
      shadowIntensity: options.transparentBackground ? 'none' : frame.shadowIntensity,
    },
    signatureStyle,
    signature: signatureContent(photo, options.appearance, frame.captionTextColor),
  };
}
