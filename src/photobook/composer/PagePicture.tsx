import { PhotoThumbnail } from '../../card/thumbnails/PhotoThumbnail.tsx';
import type { Drawing } from '../../drawing/drawing.ts';
import type { PlacedCard } from '../pages/bookCard.ts';
import css from './BookPage.module.css';
import { usePagePicture } from './usePagePicture.ts';

interface PagePictureProps {
  drawing: Drawing;
  /** The cards that are in the drawing. */
  cards: readonly PlacedCard[];
  /** In CSS pixels. */
  width: number;
  label: string;
  isCurrent: boolean;
}

/** The place of a card on a page that is shown at `scale` CSS pixels a unit. */
export const cardStyle = ({ x, y, width, height, rotation = 0 }: PlacedCard, scale: number) => ({
  left: x * scale,
  top: y * scale,
  width: width * scale,
  height: height * scale,
  rotate: `${rotation}deg`,
});

/**
 * Shows a page. Decoding its photos takes a moment, so stored thumbnails stand in for them until there is
 * a picture of these cards in these places. After any other change the old picture stays meanwhile.
 */
export function PagePicture({ drawing, cards, width, label, isCurrent }: PagePictureProps) {
  const arrangement = cards
    .map(({ photo, x, y, photoWidth }) => [photo.id, x, y, photoWidth])
    .join();
  const picture = usePagePicture(drawing, width, { tag: arrangement, isUrgent: isCurrent });
  if (picture?.tag === arrangement)
    return (
      <img
        className={css.picture}
        src={picture.url}
        alt={label}
        decoding="sync"
        draggable={false}
      />
    );

  const scale = width / drawing.width;
  return cards.map((card) => (
    <div
      key={`${card.x} ${card.y}`}
      className={css.sketchedCard}
      style={{ ...cardStyle(card, scale), padding: card.padding * scale }}
    >
      <div style={{ height: card.photoHeight * scale }}>
        <PhotoThumbnail photo={card.photo} size="large" alt="" />
      </div>
    </div>
  ));
}
