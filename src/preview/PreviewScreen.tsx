import { useCallback, useDeferredValue, useEffect, useMemo, useRef, useState } from 'react';
import { t } from '../localization/translate.ts';
import type { PhotoList, StoredPhoto } from '../state/storedPhoto.ts';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { announce } from '../ui/modals/announce.ts';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import { useKeys } from '../ui/navigation/useKeys.ts';
import { PhotoPager } from '../workspace/PhotoPager.tsx';
import { PhotoStrip, photoPosition } from '../workspace/PhotoStrip.tsx';
import { photoDetails } from '../workspace/photoDetails.ts';
import { Workspace } from '../workspace/Workspace.tsx';
import { workspaceLayout } from '../workspace/workspaceLayout.ts';
import { PreviewCard } from './card/PreviewCard.tsx';
import { useCardRefresh } from './card/useCardRefresh.ts';
import { useTileTransition } from './card/useTileTransition.ts';
import { ShotDetails } from './details/ShotDetails.tsx';
import { PreviewBottomBar } from './PreviewBottomBar.tsx';
import css from './PreviewScreen.module.css';
import { useMeasuredRatio } from './useMeasuredRatio.ts';
import { usePreviewShare } from './usePreviewShare.tsx';

/** An upward swipe of this many pixels opens the details. */
const DETAILS_DISTANCE = 38;

interface PreviewScreenProps {
  photo: StoredPhoto;
  /** The photos to page through. `photo` is one of them. */
  queuePhotos: PhotoList;
  /** Opens the share panel at once. Closing the panel then leaves the screen. */
  initialShare: boolean;
  onSelectQueuePhoto: (photo: StoredPhoto) => void;
  onEditPress: () => void;
  onPrintPress: () => void;
  onDeletePress: () => void;
}

/** Shows the photos of a queue one at a time as cards, with the actions on the shown one. */
export function PreviewScreen(props: PreviewScreenProps) {
  const { photo, queuePhotos, onSelectQueuePhoto } = props;
  const index = queuePhotos.indexOf(photo);
  useMeasuredRatio(photo);
  const dimensions = useAppWindowDimensions();
  const { shape, room } = useMemo(() => workspaceLayout(dimensions), [dimensions]);
  const [areDetailsVisible, setDetailsVisible] = useState(false);
  const share = usePreviewShare(photo, props.initialShare);

  const shownPicture = useRef<HTMLDivElement>(null);
  useTileTransition(shownPicture, photo.id);

  // The first render holds only the shown card, so that it appears as soon as possible.
  const hasOpened = useDeferredValue(true, false);

  // The render worker takes one job at a time, so the shown card goes before all other work.
  const [settledId, setSettledId] = useState<string>();
  const isInFront = useIsFocused() && !share.isPanelOpen;
  const isSettled = isInFront && settledId === photo.id;
  useCardRefresh(queuePhotos, index, isSettled && !share.isSaving && !share.isPanelOpen);
  const hasShownCard = settledId !== undefined;
  useEffect(() => {
    if (hasShownCard) share.preloadPanel();
  }, [hasShownCard, share.preloadPanel]);

  const goToPreviewIndex = useCallback(
    (next: number) => {
      const other = queuePhotos[next];
      if (other) onSelectQueuePhoto(other);
    },
    [queuePhotos, onSelectQueuePhoto],
  );
  useSpokenPosition(photo.id, photoPosition(index, queuePhotos.length));
  const showDetails = () => setDetailsVisible(true);
  useKeys({ ArrowUp: showDetails });

  return (
    <Workspace
      shape={shape}
      title={t('Preview')}
      detail={photoDetails(photo)}
      shelf={
        hasOpened &&
        queuePhotos.length > 1 &&
        !areDetailsVisible && (
          <PhotoStrip photos={queuePhotos} index={index} onMove={goToPreviewIndex} />
        )
      }
      actions={
        <PreviewBottomBar
          expanded={shape !== 'tall'}
          isSaving={share.isSaving}
          onShare={share.openPanel}
          onEditPress={props.onEditPress}
          onSaveToAlbum={share.saveToAlbum}
          onPrintPress={props.onPrintPress}
          onDeletePress={props.onDeletePress}
        />
      }
    >
      <PhotoPager
        photos={queuePhotos}
        index={index}
        label={t('Photos')}
        onMove={goToPreviewIndex}
        onVerticalSwipe={(distance) => distance <= -DETAILS_DISTANCE && showDetails()}
      >
        {(other, distance) =>
          (hasOpened || distance === 0) && (
            <PreviewCard
              photo={other}
              room={room}
              isWanted={distance === 0 ? isInFront : distance === 1 && isSettled}
              onSettled={distance === 0 ? setSettledId : undefined}
              pictureRef={distance === 0 ? shownPicture : undefined}
            />
          )
        }
      </PhotoPager>
      <button
        type="button"
        className={css.detailsButton}
        style={{ left: room.x + room.width / 2 }}
        onClick={showDetails}
      >
        {t('Shot Details')}
      </button>
      <ShotDetails
        visible={areDetailsVisible}
        photo={photo}
        current={index + 1}
        total={queuePhotos.length}
        onClose={() => setDetailsVisible(false)}
      />
      {share.panel}
    </Workspace>
  );
}

/** Tells screen readers which photo is shown after a change, unless the focus follows it in the strip. */
function useSpokenPosition(photoId: string, position: string) {
  const shownId = useRef(photoId);
  useEffect(() => {
    if (shownId.current === photoId) return;
    shownId.current = photoId;
    if (!document.activeElement?.closest('nav')) announce(position);
  }, [photoId, position]);
}
