import { layersOnCard } from '../../card/photoCard.ts';
import { type BoxShadow, boxShadow } from '../../drawing/boxShadow.ts';
import type { DrawingNode, Group, Rect } from '../../drawing/drawing.ts';
import { toDisplayImageUri } from '../../film/displayImageUri.ts';
import { photoComposite } from '../../film/photoComposite.ts';
import { getViewfinderAspectRatio } from '../../film/viewfinderAspect.ts';
import { formatPhotoDateTime } from '../../localization/photoDate.ts';
import { getPhotoDisplayPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { getPhotoBookCardMetrics, type PhotoBookCardMetrics } from './cardGeometry.ts';

/** One photo as the plain instant-film card of a book. Its size is known before its picture loads. */
export interface BookCard extends PhotoBookCardMetrics {
  photo: StoredPhoto;
  photoWidth: number;
}

/** A card with its top left corner on the page. It is turned about its centre. */
export interface PlacedCard extends BookCard, Rect {
  rotation?: number;
}

const RADIUS = 3;
/** Can still be read in print: a page has 150 units an inch, so this is 5.3 points high. */
const SMALLEST_DATE = 11;
const PAGE_SHADOW: BoxShadow = { dx: 0, dy: 2, blur: 10, spread: 0, color: 'rgba(21,21,21,0.08)' };

export const aspectOf = (photo: StoredPhoto) =>
  getViewfinderAspectRatio(photo, photo.sourceAspectRatio);

export function bookCard(
  photo: StoredPhoto,
  photoWidth: number,
  { compact, withDate }: { compact: boolean; withDate: boolean },
): BookCard {
  const metrics = getPhotoBookCardMetrics(photoWidth, aspectOf(photo), compact, withDate);
  return { ...metrics, photo, photoWidth };
}

/** Draws a card. With `dateColor`, the time of the capture stands in its footer. */
export function bookCardNode(
  card: PlacedCard,
  { dateColor, shadow = PAGE_SHADOW }: { dateColor?: string; shadow?: BoxShadow },
): Group {
  const { x, y, width, height, rotation, padding, photoWidth, photoHeight } = card;
  const paper = { kind: 'rect', x: 0, y: 0, width, height, radius: RADIUS } as const;
  const well = { x: padding, y: padding, width: photoWidth, height: photoHeight };
  const layers = isFlattened(card.photo) ? [] : layersOnCard(card.photo, card, well);
  return {
    kind: 'group',
    x,
    y,
    rotation,
    pivot: [width / 2, height / 2],
    children: [
      boxShadow(paper, RADIUS, shadow),
      { ...paper, fill: '#fffdfa' },
      {
        kind: 'group',
        clip: { kind: 'rect', ...well, radius: 1.5 },
        children: [{ kind: 'rect', ...well, fill: '#ece9e4' }, pictureOf(card.photo, well)],
      },
      ...(dateColor ? [dateOf(card, dateColor)] : []),
      ...(layers.length > 0 ? [{ kind: 'group', clip: paper, children: layers } as const] : []),
      { ...paper, stroke: { paint: '#e8e4df', width: 0.5 } },
    ],
  };
}

/** A flattened card's picture has its film look and its layers already. */
const isFlattened = (photo: StoredPhoto) => photo.renderingMode === 'flattened-card';

function pictureOf(photo: StoredPhoto, well: Rect): DrawingNode {
  if (!isFlattened(photo)) return photoComposite(photo, well, { fit: 'cover' });
  const source = toDisplayImageUri(getPhotoDisplayPath(photo)) ?? '';
  return { kind: 'image', source, fit: 'cover', ...well };
}

function dateOf(card: BookCard, color: string): DrawingNode {
  const { photo, padding, photoWidth, photoHeight, footer } = card;
  const inset = Math.max(2, photoWidth * 0.012);
  return {
    kind: 'text',
    text: formatPhotoDateTime(photo.capturedAt ?? photo.createdAt),
    x: padding + inset,
    y: padding + photoHeight,
    width: photoWidth - 2 * inset,
    height: footer,
    place: 'middle',
    align: 'right',
    maxLines: 1,
    // A date that is wider than its photo shrinks, because half a date is no date.
    minScale: 0.1,
    font: {
      family: 'system',
      size: Math.max(SMALLEST_DATE, photoWidth * 0.024),
      weight: 700,
      letterSpacing: Math.max(0.2, photoWidth * 0.0015),
    },
    color,
  };
}
