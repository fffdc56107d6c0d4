// Builds variants for series that show a character with the photo. No shipped series is of this kind.
import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import {
  THEME_OUTPUT_HEIGHTS,
  THEME_WIDTH,
  type ThemeOutputShape,
  validAspect,
} from './themeShapes.ts';
import { type ThemeRect, type ThemeVariant, ZERO_RECT } from './themeVariant.ts';

interface Signature {
  dynamicBrand: boolean;
  brand: ThemeRect;
  date: ThemeRect;
}

/** A whole scene for one output shape. Its rectangle is the box for the photo, before rotation. */
export interface ThemeMascotScene extends ThemeRect, Signature {
  asset: ThemeAsset;
  /** Degrees, about the top left corner of the box. */
  angle: number;
}

/** A background and a separate picture of a character (or, for "quiet", of lettering). */
export interface ThemeLayeredMascot {
  kind: 'girl' | 'boy' | 'quiet';
  background: ThemeAsset;
  decoration: ThemeAsset;
  decorationWidth: number;
  decorationHeight: number;
  decorationCrop?: ThemeRect;
}

/** An artwork for one output shape, with an opening that takes a photo of any shape. */
export interface ThemeMascotOutput extends Signature {
  width: number;
  height: number;
  aperture: ThemeRect;
  photoTransform?: readonly number[];
  matte: string;
  frame: ThemeAsset;
  thumbnail: ThemeAsset;
}

const commonFields = ({ dynamicBrand, brand, date }: Signature) => ({
  bakedText: true,
  hideMascot: true,
  photoAboveArtwork: true,
  title: ZERO_RECT,
  greeting: ZERO_RECT,
  stamp: ZERO_RECT,
  dynamicBrand,
  brand,
  date,
  signatureY: date.y,
});

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** A photo with a mat around it, rotated about its top left corner, which lies at `x`, `y`. */
function rotatedPhoto({ x, y, width, height }: ThemeRect, degrees: number, mat: number) {
  const [cos, sin] = [Math.cos(radians(degrees)), Math.sin(radians(degrees))];
  // "0 - value" gives 0 where "-value" would give -0.
  return {
    photo: { x: 0, y: 0, width, height },
    aperture: { x: 0 - mat, y: 0 - mat, width: width + 2 * mat, height: height + 2 * mat },
    photoTransform: [cos, sin, 0, 0, 0 - sin, cos, 0, 0, 0, 0, 1, 0, x, y, 0, 1],
  };
}

/** Centres the photo in the scene's box and rotates it with the box. */
export function layoutMascotScene(
  scene: ThemeMascotScene,
  photoAspect: number,
  shape: ThemeOutputShape,
  id: string,
): ThemeVariant {
  const width = 0.9 * Math.min(scene.width, scene.height * photoAspect);
  const height = width / photoAspect;
  const [cos, sin] = [Math.cos(radians(scene.angle)), Math.sin(radians(scene.angle))];
  const [dx, dy] = [(scene.width - width) / 2, (scene.height - height) / 2];
  const [x, y] = [scene.x + cos * dx - sin * dy, scene.y + sin * dx + cos * dy];
  return {
    id,
    width: THEME_WIDTH,
    height: THEME_OUTPUT_HEIGHTS[shape],
    ...commonFields(scene),
    ...rotatedPhoto({ x, y, width, height }, scene.angle, 7),
    photoMatte: '#FFF1D7',
    artworkFit: 'contain',
    frame: scene.asset,
    thumbnail: scene.asset,
  };
}

const CHARACTERS = {
  girl: { maxWidth: 760, shift: 20, tilt: 0, x: 35, overlap: 75 },
  boy: { maxWidth: 740, shift: 52, tilt: 4, x: 24, overlap: 105 },
};

const DECORATION_WIDTHS = {
  quiet: { square: 125, classic: 145, portrait: 145, story: 145 },
  boy: { square: 360, classic: 410, portrait: 410, story: 460 },
  girl: { square: 270, classic: 330, portrait: 330, story: 380 },
};

/** Beside a character: the photo's top and greatest height, as shares of the card's height. */
const PHOTO_SHARES = {
  square: { top: 0.13, height: 0.62 },
  classic: { top: 0.13, height: 0.65 },
  portrait: { top: 0.13, height: 0.65 },
  story: { top: 0.17, height: 0.64 },
};

/** Places a character at the photo's lower left corner, or upright lettering to its right. */
export function layoutLayeredMascot(
  layered: ThemeLayeredMascot,
  photoAspect: number,
  shape: ThemeOutputShape,
  id: string,
): ThemeVariant {
  const { kind, decorationCrop: crop, decorationWidth, decorationHeight } = layered;
  const height = THEME_OUTPUT_HEIGHTS[shape];
  const shown = crop ?? { width: decorationWidth, height: decorationHeight };
  const width = DECORATION_WIDTHS[kind][shape];
  const size = { width, height: (width * shown.height) / shown.width };
  const aspect = validAspect(photoAspect);
  const { corner, ...photo } =
    kind === 'quiet'
      ? besideLettering(aspect, height, size.height)
      : besideCharacter(kind, aspect, shape, size.height);
  return {
    id,
    width: THEME_WIDTH,
    height,
    ...commonFields({
      dynamicBrand: true,
      brand: { x: kind === 'quiet' ? 65 : 604.8, y: height - 78, width: 260, height: 42 },
      date: { x: 831.6, y: height - 38, width: 210, height: 28 },
    }),
    ...photo,
    artworkFit: 'cover',
    decoration: {
      asset: layered.decoration,
      rect: { ...corner, ...size },
      behindPhoto: kind === 'boy',
      ...(crop && { crop }),
      sourceWidth: decorationWidth,
      sourceHeight: decorationHeight,
    },
    frame: layered.background,
    thumbnail: layered.decoration,
  };
}

function besideLettering(aspect: number, cardHeight: number, decorationHeight: number) {
  const width = Math.min(790, cardHeight * 0.73 * aspect);
  const height = width / aspect;
  const photo = { x: 60 + (790 - width) / 2, y: (cardHeight - height) / 2, width, height };
  return {
    ...rotatedPhoto(photo, 0, 0),
    photoMatte: '#F7F3EB',
    corner: { x: 900, y: Math.max(100, (cardHeight - decorationHeight) / 2 - 45) },
  };
}

function besideCharacter(
  kind: keyof typeof CHARACTERS,
  aspect: number,
  shape: ThemeOutputShape,
  decorationHeight: number,
) {
  const { maxWidth, shift, tilt, x, overlap } = CHARACTERS[kind];
  const cardHeight = THEME_OUTPUT_HEIGHTS[shape];
  const width = Math.min(maxWidth, cardHeight * PHOTO_SHARES[shape].height * aspect);
  const height = width / aspect;
  const top = cardHeight * PHOTO_SHARES[shape].top;
  return {
    ...rotatedPhoto({ x: (THEME_WIDTH - width) / 2 + shift, y: top, width, height }, tilt, 10),
    photoMatte: '#FFF0CC',
    corner: { x, y: Math.min(cardHeight - decorationHeight - 85, top + height - overlap) },
  };
}

/** Centres the largest photo of its shape in the output's aperture. */
export function layoutMascotTheme(
  output: ThemeMascotOutput,
  photoAspect: number,
  id: string,
): ThemeVariant {
  const { aperture, photoTransform, frame, thumbnail } = output;
  const aspect = validAspect(photoAspect);
  const width = Math.min(aperture.width, aperture.height * aspect);
  const height = width / aspect;
  return {
    id,
    width: output.width,
    height: output.height,
    ...commonFields(output),
    photo: {
      x: aperture.x + (aperture.width - width) / 2,
      y: aperture.y + (aperture.height - height) / 2,
      width,
      height,
    },
    aperture,
    photoTransform,
    photoMatte: output.matte,
    frame,
    thumbnail,
  };
}
