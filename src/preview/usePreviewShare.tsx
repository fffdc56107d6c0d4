import { useEffect } from 'react';
import { usePhotoShare } from '../share/panel/usePhotoShare.tsx';
import { useShareStyle } from '../share/style/useShareStyle.ts';
import { appNavigationRef } from '../state/navigation.ts';
import { photoLibrary } from '../state/photoLibrary.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/**
 * The preview's share panel and its exports. Render `panel`. The chosen style lasts as long as the
 * screen. With `initialShare` the panel starts open, and closing it leaves the screen.
 */
export function usePreviewShare(photo: StoredPhoto, initialShare: boolean) {
  const [style, onStyleChange] = useShareStyle(photo);
  const share = usePhotoShare({
    photo,
    style,
    onStyleChange,
    onUpdatePhoto: photoLibrary.operations.updatePhoto,
    startsOpen: initialShare,
  });

  // Leaving the screen would cancel an export, so that has to end first.
  const isDone = initialShare && share.hasPanelClosed && !share.isSaving;
  useEffect(() => {
    if (isDone) void appNavigationRef.pop();
  }, [isDone]);

  return share;
}
