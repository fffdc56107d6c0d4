import { useEffect } from 'react';
import { t } from '../localization/translate.ts';
import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useAppWindowDimensions } from '../ui/layout/AdaptiveSurface.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { PhotoCard } from './PhotoCard.tsx';
import { photoDetails } from './photoDetails.ts';
import { Workspace } from './Workspace.tsx';
import { workspaceLayout } from './workspaceLayout.ts';

/** One photo as its card, and the way back. Without a photo there is only the way back. */
export function PhotoPage({ photo }: { photo: StoredPhoto | undefined }) {
  const { focused } = useScreen();
  const { shape, room } = workspaceLayout(useAppWindowDimensions());
  useEffect(() => {
    if (focused && !photo) appNavigationRef.pop();
  }, [focused, photo]);

  if (!photo) return <Page>{null}</Page>;
  return (
    <Workspace shape={shape} title={t('Preview')} detail={photoDetails(photo)}>
      <PhotoCard photo={photo} room={room} isWanted />
    </Workspace>
  );
}
