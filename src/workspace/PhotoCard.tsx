import { type CSSProperties, useState } from 'react';
import type { Rect } from '../drawing/drawing.ts';
import { PolaroidFrame } from '../film/PolaroidFrame.tsx';
import { polaroidGeometry } from '../film/polaroidGeometry.ts';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import { PhotoThumbnail } from '../overlays/thumbnails/PhotoThumbnail.tsx';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { cardPlace } from './cardPlace.ts';
import css from './PhotoCard.module.css';
import { usePhotoCard } from './usePhotoCard.ts';

interface PhotoCardProps {
  photo: StoredPhoto;
  room: Rect;
  /** Until then the thumbnail does. */
  isWanted: boolean;
  onShown?: () => void;
}

/** A photo as its card, as large as the room allows. The thumbnail is there at once. */
export function PhotoCard({ photo, room, isWanted, onShown }: PhotoCardProps) {
  const parts = usePhotoCard(photo);
  const [isShown, setShown] = useState(false);
  const geometry = polaroidGeometry(parts.card);
  const { width, ...place } = cardPlace(geometry, room);
  const unit = width / geometry.width;
  const { x, y, width: across, height: down } = geometry.photo;
  const label = formatPhotoDateTime(photo.createdAt);
  return (
    <div className={css.place} style={place}>
      {isWanted && (
        <PolaroidFrame
          {...parts}
          width={width}
          label={label}
          onShown={() => {
            setShown(true);
            onShown?.();
          }}
        />
      )}
      {!isShown && (
        <div
          className={css.blank}
          style={
            {
              width,
              height: geometry.height * unit,
              borderRadius: (parts.card.frameRadius ?? 0) * unit,
              backgroundColor: parts.card.frameBackgroundColor,
            } as CSSProperties
          }
        >
          <PhotoThumbnail
            photo={photo}
            size="large"
            alt={label}
            className={css.photo}
            style={{ left: x * unit, top: y * unit, width: across * unit, height: down * unit }}
          />
        </div>
      )}
    </div>
  );
}
