import { SHARE_CANVAS_LOGICAL_WIDTH } from '../../card/canvasRatios.ts';
import { flattenedPicture } from '../../card/photoCard.ts';
import type { DrawingNode, Group } from '../../drawing/drawing.ts';
import { containedPhotoBox } from '../../film/viewfinderAspect.ts';
import type { Point, Size } from '../../platform/geometry.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { type ShareCardGeometry, shareCardGeometry } from '../card/cardGeometry.ts';
import { cardPaper } from '../card/cardPaper.ts';
import { type CardPicture, cardOrigin, sharePhotoContent } from '../card/cardPicture.ts';
import type { CardStyle } from '../card/cardStyle.ts';
import { photoStrip, photoStripGeometry } from '../card/photoStrip.ts';
import { shareSignature } from '../card/signature/shareSignature.ts';
import type { CollageStyleKey } from '../style/collageStyles.ts';
import { type CollageFrame, getCollageFrames } from './collageFrames.ts';
import { type CardCollageLayout, getTwoPhotoAdaptiveLayout, pipInset } from './twoPhotoLayouts.ts';

export interface CollageCell {
  photo: StoredPhoto;
  frame: CollageFrame;
}

export interface CollagePicture extends CardPicture {
  /** Measured from the top left corner of the canvas. */
  cells: CollageCell[];
}

/** Several photos on one card, signed for the first of them. The photos' own layers are left out. */
export function collageCard(
  style: CardStyle,
  photos: readonly StoredPhoto[],
  collageStyle: CollageStyleKey = 'GRID',
): CollagePicture {
  const { layout, canvas, card, window, paper, signature } = (
    style.isPhotoStrip ? stripCollage : framedCollage
  )(style, photos, collageStyle);
  const { frames, fit, ...area } = layout;
  const cells = photos.map((photo, index) => ({
    photo,
    frame: { fit, ...(frames[index] as CollageFrame) },
  }));

  const whole = { kind: 'rect', x: 0, y: 0, ...area } as const;
  const photoArea: Group = {
    kind: 'group',
    x: window.x,
    y: window.y,
    clip: whole,
    // A bare collage is laid on other papers later, so it has no ground of its own.
    children: [...(style.stripCard ? [] : [{ ...whole, fill: '#FFFFFF' }]), ...cells.map(cellNode)],
  };
  const origin = cardOrigin({ canvas, card });
  return {
    canvas,
    card,
    children: [...paper, photoArea, ...signature],
    cells: cells.map(({ photo, frame }) => ({
      photo,
      frame: moved(frame, origin.x + window.x, origin.y + window.y),
    })),
  };
}

interface CollageParts extends Omit<CardPicture, 'children'> {
  layout: CardCollageLayout;
  /** The top left corner of the photo area on the card. */
  window: Point;
  /** Lies below the photos. */
  paper: DrawingNode[];
  /** Lies above the photos. */
  signature: DrawingNode[];
}

/** A cell's photo with its border, at 0, 0 and without the cell's rotation and shadow. */
export function cellPhoto({ photo, frame }: CollageCell): DrawingNode {
  const { width, height, fit, borderRadius, borderWidth, borderColor } = frame;
  const box = { x: 0, y: 0, width, height };
  if (fit === 'contain') {
    if (photo.renderingMode === 'flattened-card') return flattenedPicture(photo, box);
    // What is contained is the photo as it was framed or cropped, not its whole file.
    return sharePhotoContent(photo, containedPhotoBox(photo, box));
  }
  return sharePhotoContent(photo, box, { borderRadius, borderWidth, borderColor });
}

function cellNode(cell: CollageCell): Group {
  const { x, y, width, height, rotation, shadow, borderRadius: radius } = cell.frame;
  const children = [cellPhoto(cell)];
  if (shadow) {
    const sheet = { kind: 'rect', x: 0, y: 0, width, height, radius, fill: '#FFFFFF' } as const;
    children.unshift({ kind: 'group', shadows: [shadow], children: [sheet] });
  }
  return { kind: 'group', x, y, rotation, pivot: [width / 2, height / 2], children };
}

const moved = (frame: CollageFrame, dx: number, dy: number): CollageFrame => ({
  ...frame,
  x: frame.x + dx,
  y: frame.y + dy,
});

function arrange(
  photos: readonly StoredPhoto[],
  style: CollageStyleKey,
  width: number,
): CardCollageLayout {
  const count = photos.length;
  const gap = count >= 7 ? 2 : 1.5;
  const adaptive =
    count === 2 && getTwoPhotoAdaptiveLayout({ style, maxWidth: width, gap, photos });
  return (
    adaptive || {
      ...getCollageFrames({ style, count, width, gap }),
      width,
      fit: count === 2 ? 'contain' : 'cover',
    }
  );
}

/** The collage in a frame, or without one and with the signature over its lower edge. */
function framedCollage(
  style: CardStyle,
  photos: readonly StoredPhoto[],
  collageStyle: CollageStyleKey,
): CollageParts {
  const geometry = shareCardGeometry(style);
  const layout = fitArrangement(style, geometry, photos, collageStyle);
  const { canvas, card, window } = collageBoxes(style, geometry, layout);
  return {
    layout,
    canvas,
    card,
    window,
    paper: style.stripCard || style.isBorderless ? [] : cardPaper(style.paper, card),
    signature: style.stripCard ? [] : shareSignature(style, geometry, window, card),
  };
}

/** The collage across the whole card, above a white signature strip. */
function stripCollage(
  style: CardStyle,
  photos: readonly StoredPhoto[],
  collageStyle: CollageStyleKey,
): CollageParts {
  const shape = arrange(photos, collageStyle, SHARE_CANVAS_LOGICAL_WIDTH);
  const strip = photoStripGeometry(style, shape.width / shape.height);
  const fitted = arrange(photos, collageStyle, strip.width);
  const layout =
    style.spec && style.isFullPhoto
      ? filled(fitted, { width: strip.width, height: strip.photoHeight }, photos, collageStyle)
      : { ...fitted, height: Math.ceil(fitted.height) };
  return {
    layout,
    ...photoStrip(style, { ...strip, photoHeight: layout.height }),
    window: { x: 0, y: 0 },
    paper: [],
  };
}

/** Finds the widest arrangement that fits the card, and adapts it to a photo area whose size is fixed. */
function fitArrangement(
  style: CardStyle,
  geometry: ShareCardGeometry,
  photos: readonly StoredPhoto[],
  collageStyle: CollageStyleKey,
): CardCollageLayout {
  const { spec, isInstantFilm } = style;
  const arrangeAt = (width: number) => arrange(photos, collageStyle, width);
  const cardWidth = spec && !isInstantFilm ? spec.targetCardWidth : geometry.cardWidth;
  const innerWidth = cardWidth - 2 * geometry.sideInset;
  const chromeHeight = (style.stripCard ? 0 : geometry.topInset) + footHeight(style, geometry);
  const maxHeight = isInstantFilm
    ? geometry.compositeHeight
    : Math.max(80, (spec?.maxCardHeight ?? Infinity) - chromeHeight);

  const widest = arrangeAt(innerWidth);
  const fittedWidth = innerWidth * Math.min(1, maxHeight / widest.height);
  const layout = innerWidth - fittedWidth > 0.5 ? arrangeAt(fittedWidth) : widest;

  if (spec && style.isFullPhoto) return filled(layout, spec, photos, collageStyle);
  return isInstantFilm ? centred(layout, { width: innerWidth, height: maxHeight }) : layout;
}

/** Stretches an arrangement until it fills an area. */
function filled(
  layout: CardCollageLayout,
  { width, height }: Size,
  photos: readonly StoredPhoto[],
  collageStyle: CollageStyleKey,
): CardCollageLayout {
  const across = width / layout.width;
  const down = height / layout.height;
  const frames = layout.frames.map(
    (frame): CollageFrame => ({
      ...frame,
      x: frame.x * across,
      y: frame.y * down,
      width: frame.width * across,
      height: frame.height * down,
      fit: 'cover',
    }),
  );
  // Stretching makes a round inset oval and moves it out of its corner, so it is placed again.
  if (collageStyle === 'PIP' && photos.length === 2)
    frames[1] = pipInset({ width, height }, photos[0]);
  return { ...layout, frames, width, height };
}

function centred(layout: CardCollageLayout, area: Size): CardCollageLayout {
  const dx = Math.max(0, (area.width - layout.width) / 2);
  const dy = Math.max(0, (area.height - layout.height) / 2);
  return { ...layout, ...area, frames: layout.frames.map((frame) => moved(frame, dx, dy)) };
}

/** The signature strip and the frame below it. */
const footHeight = ({ isBorderless, photo }: CardStyle, { signatureHeight }: ShareCardGeometry) =>
  isBorderless ? 0 : signatureHeight + photo.preset.borderWidth;

function collageBoxes(style: CardStyle, geometry: ShareCardGeometry, area: Size) {
  if (style.stripCard) return { canvas: area, card: area, window: { x: 0, y: 0, ...area } };
  const { sideInset, topInset } = geometry;
  const foot = footHeight(style, geometry);
  const card = style.isInstantFilm
    ? { width: geometry.cardWidth, height: geometry.cardHeight }
    : { width: area.width + 2 * sideInset, height: topInset + area.height + foot };
  const contentHeight = style.isInstantFilm ? card.height : sideInset + area.height + foot;
  return {
    canvas: {
      width: geometry.canvas.width,
      height: style.spec?.height ?? contentHeight + 2 * style.marginY,
    },
    card,
    window: { x: sideInset, y: topInset, ...area },
  };
}
