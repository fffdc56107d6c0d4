import type { Rect } from '../../drawing/drawing.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { resolvePhotoBookCoverPhoto } from '../model/pages.ts';
import { aspectOf, bookCard, type PlacedCard } from './bookCard.ts';
import type { BookDesign } from './bookDesign.ts';
import { estimatePolaroidPhotoWidth, fitRotatedPolaroid } from './cardGeometry.ts';

/** Where the parts of a photo cover lie. */
export interface PhotoCoverLayout {
  /** The lowest first. The last one shows the cover photo. */
  cards: PlacedCard[];
  /** The column that holds the texts, with the footer at its bottom. */
  column: Rect;
  /** Whether the texts stand at the top, in the middle or at the bottom of the column. */
  textAnchor: 'start' | 'middle' | 'end';
}

/** The height of the footer with the free room above it. */
export const coverFooterHeight = (unit: number) => 10 + 12 * unit;

export function photoCoverLayout(design: BookDesign): PhotoCoverLayout {
  const { inner, isLandscape, coverLayout, unit, subtitle } = design;
  const { width, height } = inner;
  const photo = resolvePhotoBookCoverPhoto(design.photos, design.coverPhotoId);
  if (!photo) return { cards: [], column: inner, textAnchor: 'start' };

  // The cards are centred under texts of one line each. There is room for the longest texts as well.
  const textHeight = (subtitle ? 100 : 66) * unit;
  const underTexts = {
    ...inner,
    y: inner.y + textHeight,
    height: height - textHeight - coverFooterHeight(unit),
  };
  if (coverLayout === 'STACK') {
    const [across, down] = isLandscape ? [0.58, 0.52] : [0.9, 0.56];
    const stage = centred(underTexts, width * across, height * down);
    return { cards: stack(photo, stage, design), column: inner, textAnchor: 'start' };
  }

  const isHero = coverLayout === 'HERO';
  if (isLandscape) {
    const half = { ...inner, width: width / 2 };
    const column = { ...inner, x: inner.x + half.width + 18, width: half.width - 18 };
    const card = isHero
      ? single(photo, centred(half, half.width, height * 0.78), -1.8)
      : single(photo, centred(half, half.width * 0.86, height * 0.72 * 0.9), -3.2);
    return { cards: [card], column, textAnchor: isHero ? 'middle' : 'start' };
  }
  const card = isHero
    ? single(photo, { ...inner, width: width * 0.9, height: height * 0.58 }, -1.8)
    : single(photo, centred(underTexts, width * 0.82, height * 0.58 * 0.92), -2.6);
  return { cards: [card], column: inner, textAnchor: isHero ? 'end' : 'start' };
}

const centred = (box: Rect, width: number, height: number): Rect => ({
  x: box.x + (box.width - width) / 2,
  y: box.y + (box.height - height) / 2,
  width,
  height,
});

function single(photo: StoredPhoto, stage: Rect, rotation: number): PlacedCard {
  const aspect = aspectOf(photo);
  const upright = estimatePolaroidPhotoWidth(stage, aspect);
  const { photoWidth } = fitRotatedPolaroid(upright, aspect, rotation, stage);
  const card = bookCard(photo, photoWidth, { compact: false, withDate: false });
  return { ...card, ...centred(stage, card.width, card.height), rotation };
}

/** By the number of cards, the lowest card first. */
const STACK_ANGLES = [[0], [-7, 2], [-9, 8, -1.5]];

/** The cover photo on top of the first two other photos. */
function stack(coverPhoto: StoredPhoto, stage: Rect, { photos, unit }: BookDesign): PlacedCard[] {
  const stacked = [...photos.filter(({ id }) => id !== coverPhoto.id).slice(0, 2), coverPhoto];
  return stacked.map((photo, index) => {
    const isTop = photo === coverPhoto;
    const rotation = STACK_ANGLES[stacked.length - 1]?.[index] ?? 0;
    const dx = (index - (stacked.length - 1) / 2) * 26 * unit;
    const dy = (isTop ? 10 : index * 8) * unit;
    const aspect = aspectOf(photo);
    const upright = estimatePolaroidPhotoWidth(
      { width: stage.width * 0.9, height: stage.height * 0.88 },
      aspect,
    );
    const { photoWidth, frame } = fitRotatedPolaroid(
      upright * (isTop ? 1 : 0.92),
      aspect,
      rotation,
      { width: stage.width - 2 * Math.abs(dx), height: stage.height },
    );
    const { x, y } = centred(stage, frame.width, frame.height);
    const card = bookCard(photo, photoWidth, { compact: true, withDate: false });
    return { ...card, x: x + dx, y: y + dy, rotation };
  });
}
