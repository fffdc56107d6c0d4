import { type ReactNode, useRef, useState } from 'react';
import { PhotoThumbnail } from '../card/thumbnails/PhotoThumbnail.tsx';
import { usePhotoCard } from '../card/usePhotoCard.ts';
import type { Rect } from '../drawing/drawing.ts';
import { PolaroidFrame } from '../film/PolaroidFrame.tsx';
import { polaroidGeometry } from '../film/polaroidGeometry.ts';
import { formatPhotoDateTime } from '../localization/photoDate.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import { cardPlace } from './cardPlace.ts';
import css from './PhotoCard.module.css';

interface PhotoCardProps {
  photo: StoredPhoto;
  room: Rect;
  /** Until then the thumbnail does. From then on the card stays. */
  isWanted: boolean;
  onShown?: () => void;
  /** Lies over the card in place of its layers, to edit them. */
  children?: ReactNode;
}

/** A photo as its card, as large as the room allows. The thumbnail is there at once. */
export function PhotoCard({ photo, room, isWanted, onShown, children }: PhotoCardProps) {
  const latest = usePhotoCard(photo);
  const drawn = useRef(latest);
  // While another screen changes the photo, the card below it isn't painted each time.
  if (useIsFocused()) drawn.current = latest;
  const parts = drawn.current;
  const [isLive, setLive] = useState(isWanted);
  if (isWanted && !isLive) setLive(true);
  const [isShown, setShown] = useState(false);
  const geometry = polaroidGeometry(parts.card);
  const { width, ...place } = cardPlace(geometry, room);
  const unit = width / geometry.width;
  const { x, y, width: across, height: down } = geometry.photo;
  const label = formatPhotoDateTime(photo.createdAt);
  return (
    <div className={css.place} style={place}>
      {isLive && (
        <PolaroidFrame
          {...parts}
          layers={children ? undefined : parts.layers}
          width={width}
          label={label}
          onShown={() => {
            setShown(true);
            onShown?.();
          }}
        >
          {children}
        </PolaroidFrame>
      )}
      {!isShown && (
        <div
          className={css.blank}
          style={{
            width,
            height: geometry.height * unit,
            borderRadius: (parts.card.frameRadius ?? 0) * unit,
            backgroundColor: parts.card.frameBackgroundColor,
          }}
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
