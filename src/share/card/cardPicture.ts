import { layersOnCard } from '../../card/photoCard.ts';
import type { DrawingNode, Rect } from '../../drawing/drawing.ts';
import {
  type CompositeStyle,
  innerOutline,
  isDual,
  photoComposite,
} from '../../film/photoComposite.ts';
import type { Size } from '../../platform/geometry.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** A card and the size of its canvas. The card stands in the middle of the canvas. */
export interface CardPicture {
  canvas: Size;
  card: Size;
  /** Placed from the card's top left corner. */
  children: DrawingNode[];
}

/** The top left corner of the card on its canvas. */
export const cardOrigin = ({ canvas, card }: Pick<CardPicture, 'canvas' | 'card'>) => ({
  x: (canvas.width - card.width) / 2,
  y: (canvas.height - card.height) / 2,
});

/** One photo on a share card, with its film look. It fills its box unless `style` says otherwise. */
export function sharePhotoContent(
  photo: StoredPhoto,
  box: Rect,
  style: CompositeStyle = {},
): DrawingNode {
  const composite = photoComposite(photo, box, {
    fit: 'cover',
    backgroundColor: '#FFFFFF',
    ...style,
  });
  const { borderWidth, borderRadius = 0, borderColor = '#FFFFFF' } = style;
  if (!borderWidth || !isDual(photo)) return composite;
  // The composite outlines single photos only, but a collage cell has its border whatever it holds.
  return {
    kind: 'group',
    children: [composite, innerOutline(box, borderRadius, borderWidth, borderColor)],
  };
}

/** The text, stickers and handwriting of a photo that lies in `window`, cut off at the card's edge. */
export function ownLayers(photo: StoredPhoto, card: Size, window: Rect, radius = 0): DrawingNode[] {
  const children = layersOnCard(photo, card, window);
  if (children.length === 0) return [];
  return [{ kind: 'group', clip: { kind: 'rect', x: 0, y: 0, ...card, radius }, children }];
}
