import { useEffect } from 'react';
import { usePhotosContext } from '../state/contexts/photos.tsx';
import { appNavigationRef } from '../state/navigation.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { Page } from '../ui/controls/Page.tsx';
import { useScreen } from '../ui/navigation/Screens.tsx';
import { PreviewScreen } from './PreviewScreen.tsx';

/** The photo that the address names, or the newest one. Without any photo there is nothing to see. */
export function PreviewShellScreen() {
  const { key, focused } = useScreen();
  const { photoId } = useRouteParams<'Preview'>();
  const { sessionPhotos } = usePhotosContext();
  const photo = sessionPhotos.find(({ id }) => id === photoId) ?? sessionPhotos[0];

  useEffect(() => {
    if (focused && !photo) appNavigationRef.pop();
  }, [focused, photo]);

  if (!photo) return <Page>{null}</Page>;
  return (
    <PreviewScreen
      photo={photo}
      onSelect={({ id }) => appNavigationRef.setParams(key, { photoId: id })}
    />
  );
}
