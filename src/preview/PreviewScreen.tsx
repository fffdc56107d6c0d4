import { useCallback, useEffect, useMemo, useState } from 'react';
import { t } from '../localization/translate.ts';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { ActionCapsule } from '../ui/controls/Capsule.tsx';
import { IconButton } from '../ui/controls/IconButton.tsx';
import { customIcon } from '../ui/icons/editorIcons.ts';
import { downloadIcon, editIcon, trashIcon } from '../ui/icons/workspaceIcons.ts';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { PhotoCard } from '../workspace/PhotoCard.tsx';
import { PhotoPager } from '../workspace/PhotoPager.tsx';
import { PhotoStrip } from '../workspace/PhotoStrip.tsx';
import { photoDetails } from '../workspace/photoDetails.ts';
import { Workspace } from '../workspace/Workspace.tsx';
import { MARGINS_BESIDE_PANEL, workspaceLayout } from '../workspace/workspaceLayout.ts';
import { afterDeletion, previewQueue } from './previewQueue.ts';
import { StylePanel } from './style/StylePanel.tsx';
import { useCardFile } from './useCardFile.ts';

/** One photo as its card, and the way to the ones before and after it. */
export function PreviewScreen({
  photo,
  onSelect,
}: {
  photo: StoredPhoto;
  onSelect: (photo: StoredPhoto) => void;
}) {
  const { sessionPhotos, deletePhoto, updatePhoto } = usePhotosContext();
  const { showDialog } = useDialog();
  const [isStyling, setStyling] = useState(false);
  const { shape, room } = workspaceLayout(
    useAppWindowDimensions(),
    isStyling ? MARGINS_BESIDE_PANEL : {},
  );
  const queue = useMemo(() => previewQueue(sessionPhotos, photo), [sessionPhotos, photo]);
  const index = queue.indexOf(photo);
  const { isBusy, askForFormat } = useCardFile(photo);
  const isResting = useResting(photo.id);
  /** Ids of the cards that have appeared. Neighbours wait for the current one. */
  const [shown, setShown] = useState<ReadonlySet<string>>(new Set());

  const moveTo = useCallback(
    (next: number) => {
      const other = queue[next];
      if (other) onSelect(other);
    },
    [queue, onSelect],
  );

  const confirmDelete = () =>
    showDialog(
      'Delete Photo',
      'Are you sure you want to delete this photo? This action cannot be undone.',
      [
        { text: 'Cancel', style: 'cancel' },
        {
          text: 'Delete',
          style: 'destructive',
          async onPress() {
            const next = afterDeletion(queue, photo);
            if (next) onSelect(next);
            else await appNavigationRef.pop();
            await deletePhoto(photo);
          },
        },
      ],
    );

  const edit = () =>
    appNavigationRef.navigate('Edit', { photoId: photo.id, origin: 'preview', intent: 'full' });
  const middle = (
    <>
      <IconButton size="bar" icon={editIcon} label={t('Edit')} onClick={edit} />
      <IconButton
        size="bar"
        icon={downloadIcon}
        label={t('Download')}
        busy={isBusy}
        onClick={askForFormat}
      />
    </>
  );
  return (
    <Workspace
      shape={shape}
      title={t('Preview')}
      detail={photoDetails(photo)}
      shelf={queue.length > 1 && <PhotoStrip photos={queue} index={index} onMove={moveTo} />}
      actions={
        <>
          <IconButton
            size="bar"
            icon={customIcon}
            label={t('Film & Paper')}
            selected={isStyling}
            onClick={() => setStyling(!isStyling)}
          />
          {shape === 'tall' ? <ActionCapsule>{middle}</ActionCapsule> : middle}
          <IconButton
            size="bar"
            icon={trashIcon}
            tone="danger"
            label={t('Delete Photo')}
            onClick={confirmDelete}
          />
        </>
      }
      panel={
        isStyling && (
          <StylePanel
            photo={photo}
            photos={sessionPhotos}
            shape={shape}
            onChange={(changes) => updatePhoto(photo.id, changes)}
            onClose={() => setStyling(false)}
          />
        )
      }
    >
      <PhotoPager photos={queue} index={index} onMove={moveTo}>
        {(other, isCurrent) => (
          <PhotoCard
            photo={other}
            room={room}
            isWanted={isResting && (isCurrent || shown.has(photo.id))}
            onShown={() =>
              setShown((ids) => (ids.has(other.id) ? ids : new Set(ids).add(other.id)))
            }
          />
        )}
      </PhotoPager>
    </Workspace>
  );
}

/** From the opening of the screen, or a move to another photo, until it stands still. */
const MOVE_MS = 250;

/** Painting a card takes a moment, in which nothing should be moving. */
function useResting(photoId: string): boolean {
  const [restingId, setRestingId] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(setRestingId, MOVE_MS, photoId);
    return () => clearTimeout(timer);
  }, [photoId]);
  return restingId === photoId;
}
