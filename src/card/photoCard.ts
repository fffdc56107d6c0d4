import type { Drawing, DrawingNode, Group, Rect } from '../drawing/drawing.ts';
import { CARD_WIDTH } from '../film/cardWidth.ts';
import { toDisplayImageUri } from '../film/displayImageUri.ts';
import { frameStyle } from '../film/frameStyle.ts';
import { photoComposite } from '../film/photoComposite.ts';
import { type PolaroidCard, polaroidFrame } from '../film/polaroidFrame.ts';
import { getPolaroidSideInset, layerScale, polaroidGeometry } from '../film/polaroidGeometry.ts';
import { getViewfinderAspectRatio } from '../film/viewfinderAspect.ts';
import { separateWritings } from '../overlays/layersForCard.ts';
import { overlayNodes } from '../overlays/overlayNodes.ts';
import type { Size } from '../platform/geometry.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

const NOTHING_SIGNED = { brandTextColor: '', captionTextColor: '', dateTextColor: '' };

/** The card's signature, and any overrides of the photo's own frame. */
export type CardStyle = Partial<PolaroidCard> & Pick<PolaroidCard, 'signature'>;

/**
 * A stored photo as a card, with everything that is on it: `<PolaroidFrame {...photoCard(photo, style)}>`.
 * Without sizes of its own it is laid out as on every screen. The picture of a "flattened-card" photo
 * already shows its frame, signature and layers, so it is fitted into the card's box as it is.
 */
export function photoCard(photo: StoredPhoto, changes: CardStyle) {
  const card = framed(photo, changes);
  const { width, height, photo: well } = polaroidGeometry(card);
  if (photo.renderingMode === 'flattened-card') {
    const picture = flattenedPicture(photo, { x: 0, y: 0, width, height });
    const whole: Group = { kind: 'group', children: [picture] };
    return { card: { ...card, isFlattened: true }, photo: whole, layers: [] };
  }
  const scale = layerScale(width, photo.overlayCanvasWidth);
  return {
    card,
    photo: photoComposite(photo, well),
    layers: overlayNodes(photo.overlays, { width, height, layerScale: scale }),
  };
}

/** The whole picture of a "flattened-card" photo, as large as it fits into `box`. */
export const flattenedPicture = ({ path }: StoredPhoto, box: Rect): DrawingNode => ({
  kind: 'image',
  source: toDisplayImageUri(path) ?? '',
  ...box,
  fit: 'contain',
});

/** The card's frame, paper and measures, without the picture and the layers. */
function framed(photo: StoredPhoto, changes: CardStyle): PolaroidCard {
  const { preset } = photo;
  const style = { ...frameStyle(photo), ...changes };
  const { isBorderless, sideInset = getPolaroidSideInset(preset.borderWidth) } = style;
  return {
    preset,
    photoWidth: CARD_WIDTH - (isBorderless ? 0 : 2 * sideInset),
    photoAspectRatio: getViewfinderAspectRatio(photo, photo.sourceAspectRatio),
    ...style,
  };
}

/** The size of the card on screen, on which the photo's layers were placed. */
export const screenCardSize = (photo: StoredPhoto): Size =>
  polaroidGeometry(framed(photo, { signature: NOTHING_SIGNED }));

/** Returns the same card as a drawing, for rendering to a file. */
export function photoCardDrawing(photo: StoredPhoto, style: CardStyle): Drawing {
  const { card, photo: composite, layers } = photoCard(photo, style);
  return polaroidFrame(card, composite, layers);
}

/** The layers of a photo that is shown without its card, in `box`: what lies on the frame is cut off. */
export function photoLayers(photo: StoredPhoto, box: Rect): Group {
  const { well, layers } = placedLayers(photo);
  return { kind: 'group', ...coverTransform(well, box), children: layers };
}

/**
 * The layers of a photo on a card with another frame, whose photo fills `window`. A sticker, text or written
 * word on the photo keeps its place on the picture, and one on the frame keeps its place on the card.
 */
export function layersOnCard(photo: StoredPhoto, card: Size, window: Rect): Group[] {
  const placedOn = screenCardSize(photo);
  const overlays = photo.overlays?.flatMap((layer) => separateWritings(layer, placedOn));
  const { well, layers, width, height } = placedLayers({ ...photo, overlays });
  const onPhoto = coverTransform(well, window);
  const scale = card.width / width;
  return layers.map((layer) => {
    const { x = 0, y = 0 } = layer;
    const isOnPhoto =
      x >= well.x && x <= well.x + well.width && y >= well.y && y <= well.y + well.height;
    const onFrame = { y: y * (card.height / height - scale), scale };
    return { kind: 'group', ...(isOnPhoto ? onPhoto : onFrame), children: [layer] };
  });
}

/** The layers on the photo's own card, its size, and the box of the photo on it. */
function placedLayers(photo: StoredPhoto) {
  const { card, layers } = photoCard(photo, { signature: NOTHING_SIGNED });
  const { photo: well, width, height } = polaroidGeometry(card);
  return { layers, well, width, height };
}

/** Enlarges `from` until it covers `to`, and centres it there. */
function coverTransform(from: Rect, to: Rect) {
  const scale = Math.max(to.width / from.width, to.height / from.height);
  return {
    x: to.x + to.width / 2 - (from.x + from.width / 2) * scale,
    y: to.y + to.height / 2 - (from.y + from.height / 2) * scale,
    scale,
  };
}
