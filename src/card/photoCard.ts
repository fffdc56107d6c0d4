import type { Drawing, DrawingNode, Group, Rect } from '../drawing/drawing.ts';
import { CARD_WIDTH } from '../film/cardWidth.ts';
import { toDisplayImageUri } from '../film/displayImageUri.ts';
import { frameStyle } from '../film/frameStyle.ts';
import { photoComposite } from '../film/photoComposite.ts';
import { type PolaroidCard, polaroidFrame } from '../film/polaroidFrame.ts';
import { getPolaroidSideInset, layerScale, polaroidGeometry } from '../film/polaroidGeometry.ts';
import { getViewfinderAspectRatio } from '../film/viewfinderAspect.ts';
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
    const source = toDisplayImageUri(photo.path) ?? '';
    const picture: DrawingNode = {
      kind: 'image',
      source,
      x: 0,
      y: 0,
      width,
      height,
      fit: 'contain',
    };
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
  const { card, layers } = photoCard(photo, { signature: NOTHING_SIGNED });
  const { photo: well } = polaroidGeometry(card);
  const scale = Math.max(box.width / well.width, box.height / well.height);
  return {
    kind: 'group',
    x: box.x + box.width / 2 - (well.x + well.width / 2) * scale,
    y: box.y + box.height / 2 - (well.y + well.height / 2) * scale,
    scale,
    children: layers,
  };
}
