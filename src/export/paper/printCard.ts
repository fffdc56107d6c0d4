import { layersOnCard, photoCard } from '../../card/photoCard.ts';
import type { Drawing, Group, Rect } from '../../drawing/drawing.ts';
import { toDisplayImageUri } from '../../film/displayImageUri.ts';
import {
  type FrameTextureKey,
  getFrameTextureConfig,
  getPrintFramePaperColor,
  photoSignature,
} from '../../film/frameStyle.ts';
import { hasKnownShape, photoComposite } from '../../film/photoComposite.ts';
import { polaroidFrame } from '../../film/polaroidFrame.ts';
import { polaroidGeometry } from '../../film/polaroidGeometry.ts';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import type { PrintCropMode, PrintFormat } from '../../state/printPreferences.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { AppThemePalette } from '../../state/themePalettes.ts';
import type { WatermarkPreferences } from '../../state/watermarkPreferences.ts';
import { getPhysicalCardLayout } from './printFormats.ts';

export interface PrintCardStyle {
  format: PrintFormat;
  cropMode: PrintCropMode;
  /** For a film printer, whose paper has its own frame: the photo covers the whole card. */
  isBorderless: boolean;
  paperStyle: FrameTextureKey;
  themePalette: Pick<AppThemePalette, 'mascot' | 'accentStrong'>;
  /** The app's preferences. Those of the photo win over them. */
  watermarkPreferences: WatermarkPreferences;
}

/** Unprinted paper. */
export const PAPER_WHITE = '#ffffff';

/** The text scale that suits a signature strip of 120 print pixels. */
const TEXT_SCALE_PER_STRIP_PIXEL = 1.81 / 120;

/** The printed card, one unit for each print pixel. The proof, the card's file and the sheets all show it. */
export function printCardDrawing(photo: StoredPhoto, style: PrintCardStyle): Drawing {
  const layout = getPhysicalCardLayout(style.format);
  const size = { width: layout.paperWidth, height: layout.paperHeight };
  const fit = style.cropMode === 'fill' ? 'cover' : 'contain';
  if (photo.renderingMode === 'flattened-card') {
    const source = toDisplayImageUri(photo.path) ?? '';
    const picture = { kind: 'image', source, x: 0, y: 0, ...size, fit } as const;
    return { ...size, background: PAPER_WHITE, children: [picture] };
  }

  const { isBorderless, paperStyle } = style;
  const { photoSize, photoSizeHeight, sideInset, topInset, signatureHeight, bottomPadding } =
    layout;
  const measures = isBorderless
    ? { photoWidth: size.width, photoAspectRatio: size.width / size.height }
    : {
        photoWidth: photoSize,
        photoAspectRatio: photoSize / photoSizeHeight,
        sideInset,
        topInset,
        signatureHeight,
        bottomPadding,
      };
  const paper = isBorderless ? PAPER_WHITE : getPrintFramePaperColor(paperStyle);
  // A print has the colours of the classic frame, whichever frame the photo has on screen.
  const printed = { ...photo, frameThemeKey: undefined };
  const { card } = photoCard(printed, {
    ...measures,
    isBorderless,
    signature: photoSignature(printed, style.themePalette, style.watermarkPreferences),
    frameRadius: 0,
    frameBackgroundColor: paper,
    // White beside a fitted photo would stand out on the coloured papers.
    photoBackgroundColor: 'transparent',
    frameTexture: getFrameTextureConfig(paperStyle).variant,
    textScale: TEXT_SCALE_PER_STRIP_PIXEL * signatureHeight,
  });
  const window = polaroidGeometry(card).photo;
  const box = fit === 'contain' ? fittedBox(photo, window) : undefined;
  const picture: Group = {
    kind: 'group',
    clip: { kind: 'rect', ...window },
    children: [photoComposite(photo, box ?? window, { fit: box ? 'cover' : fit })],
  };
  const layers = layersOnCard(photo, size, box ?? window);
  // The Wide frame is one pixel narrower than its paper; the background fills that pixel.
  return { ...size, background: paper, children: polaroidFrame(card, picture, layers).children };
}

/**
 * The box in which a photo, as its card on screen shows it, fits into the window. It has the photo's own shape,
 * because a film look would tint the paper beside it. Returns nothing when that shape is not known.
 */
function fittedBox(photo: StoredPhoto, window: Rect): Rect | undefined {
  if (!hasKnownShape(photo)) return undefined;
  const ratio = getViewfinderAspectRatio(photo, photo.sourceAspectRatio);
  const width = Math.ceil(Math.min(window.width, window.height * ratio));
  const height = Math.ceil(width / ratio);
  return {
    x: window.x + Math.round((window.width - width) / 2),
    y: window.y + Math.round((window.height - height) / 2),
    width,
    height,
  };
}

/** A card as a part of a larger drawing, with its top left corner at x, y after any quarter turn clockwise. */
export function placeCard(card: Drawing, x: number, y: number, isTurned: boolean): Group {
  const area = { kind: 'rect', x: 0, y: 0, width: card.width, height: card.height } as const;
  return {
    kind: 'group',
    x: isTurned ? x + card.height : x,
    y,
    rotation: isTurned ? 90 : 0,
    pivot: [0, 0],
    children: [{ ...area, fill: card.background }, ...card.children],
  };
}

/** The card turned a quarter, for a page in landscape. */
export const turnedCard = (card: Drawing): Drawing => ({
  width: card.height,
  height: card.width,
  children: [placeCard(card, 0, 0, true)],
});
