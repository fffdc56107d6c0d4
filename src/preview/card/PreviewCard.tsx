import { memo, type Ref, useEffect, useMemo, useRef, useState } from 'react';
import { photoCard } from '../../card/photoCard.ts';
import { loadThumbnail } from '../../card/thumbnails/loadThumbnail.ts';
import { PhotoThumbnail } from '../../card/thumbnails/PhotoThumbnail.tsx';
import { thumbnailPart } from '../../card/thumbnails/thumbnailPart.ts';
import { DrawingView } from '../../drawing/DrawingView.tsx';
import type { Rect } from '../../drawing/drawing.ts';
import { usePixelRatio } from '../../drawing/usePixelRatio.ts';
import { photoSignature } from '../../film/frameStyle.ts';
import { type PolaroidCard, polaroidFoot } from '../../film/polaroidFrame.ts';
import { polaroidGeometry } from '../../film/polaroidGeometry.ts';
import { formatPhotoDateTime } from '../../localization/photoDate.ts';
import { t } from '../../localization/translate.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { getGalleryThumbnailPath } from '../../state/photoDisplay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { useFrameCount } from '../../ui/useFrameCount.ts';
import { cardPlace } from '../../workspace/cardPlace.ts';
import type { CardRoom } from '../../workspace/workspaceLayout.ts';
import css from './PreviewCard.module.css';
import { useCardPicture } from './useCardPicture.ts';
import { useWorkerCanvas } from './useWorkerCanvas.ts';
import { isWarmedUp } from './warmUpCards.ts';

interface PreviewCardProps {
  photo: StoredPhoto;
  room: CardRoom;
  /** Whether to paint the full card. The thumbnail shows until that is done. */
  isWanted: boolean;
  /** Called while the card is wanted and has been painted, or has failed. */
  onSettled?: (photoId: string) => void;
  /** The part of the card that the photo's thumbnails show. */
  pictureRef?: Ref<HTMLDivElement>;
}

/** One page of the preview: a photo as its card, as large as the room allows. */
export const PreviewCard = memo(function PreviewCard(props: PreviewCardProps) {
  const { photo, room, isWanted, onSettled } = props;
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const { card } = useMemo(
    () =>
      photoCard(photo, { signature: photoSignature(photo, themePalette, watermarkPreferences) }),
    [photo, themePalette, watermarkPreferences],
  );
  const geometry = polaroidGeometry(card);
  const place = cardPlace(geometry, room);
  const unit = place.width / geometry.width;
  const picture = useRef<HTMLDivElement>(null);
  const pixels = Math.round(place.width * usePixelRatio());
  const status = useCardPicture(picture, photo, pixels, isWanted);
  useEffect(() => {
    if (status !== 'waiting') onSettled?.(photo.id);
  }, [status, onSettled, photo.id]);

  // An `<img>` loads sooner than the placeholder's canvas, but the browser keeps its picture. So only a
  // card that is opened directly gets one; the pages of a swipe have been mounted ahead.
  const [isOpenedDirectly] = useState(isWanted);
  // After a fresh start the card takes a while, so its signature joins the thumbnail, one frame later so as
  // not to delay it. Later on, painting the signature first would only hold up the card.
  const [needsSignature, setNeedsSignature] = useState(false);
  const showsSignature = useFrameCount(0, needsSignature) > 0;

  const toPixels = ({ x, y, width, height }: Rect) => ({
    left: x * unit,
    top: y * unit,
    width: width * unit,
    height: height * unit,
  });
  const whole = toPixels({ x: 0, y: 0, width: geometry.width, height: geometry.height });
  const well = toPixels(geometry.photo);
  const thumbnailPath = getGalleryThumbnailPath(photo, themePalette.id, watermarkPreferences);
  const isWholeCard = card.isFlattened || thumbnailPath === photo.cardRenderedPath;
  return (
    <div
      className={css.card}
      data-status={status}
      style={{
        ...place,
        height: whole.height,
        borderRadius: (card.frameRadius ?? 10) * unit,
        backgroundColor: card.frameBackgroundColor,
      }}
    >
      <div
        ref={props.pictureRef}
        className={css.well}
        style={isWholeCard ? whole : toPixels(thumbnailPart(geometry.photo))}
      >
        {status !== 'missing' && isOpenedDirectly && (
          <PhotoThumbnail
            photo={photo}
            size="small"
            alt=""
            onLoadCapture={() => setNeedsSignature(!isWarmedUp)}
          />
        )}
        {status !== 'missing' && <Placeholder photo={photo} path={thumbnailPath} />}
      </div>
      {showsSignature && !isWholeCard && <Signature card={card} width={place.width} />}
      <div
        ref={picture}
        className={css.picture}
        role="img"
        aria-label={formatPhotoDateTime(photo.capturedAt ?? photo.createdAt)}
      />
      {!card.isBorderless && !card.isFlattened && <div className={css.edge} style={well} />}
      {(status === 'missing' || status === 'incomplete') && (
        <div className={css.trouble} style={well} role="status">
          <p>
            {status === 'missing'
              ? t('This photo’s file is missing or can’t be read.')
              : t('Something on this card could not be loaded. Please try again.')}
          </p>
        </div>
      )}
    </div>
  );
});

/** The card's signature, which shows until the card has been painted. */
function Signature({ card, width }: { card: PolaroidCard; width: number }) {
  const foot = useMemo(() => polaroidFoot(card), [card]);
  return <DrawingView drawing={foot} width={width} label="" className={css.foot} />;
}

/** The photo's thumbnail, which shows until the card has been painted. */
function Placeholder({ photo, path }: { photo: StoredPhoto; path: string }) {
  const box = useRef<HTMLDivElement>(null);
  const show = useWorkerCanvas(box, 'thumbnail');
  useEffect(
    // `loadThumbnail` only lends its bitmap, so the worker gets a clone.
    () => show && loadThumbnail(photo, path, 'large', (picture) => show(structuredClone(picture))),
    [photo, path, show],
  );
  return <div ref={box} />;
}
