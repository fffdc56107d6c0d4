import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

export const openPreview = ({ id }: StoredPhoto) =>
  appNavigationRef.navigate('Preview', { photoId: id });

/** A draft is there to be worked on. */
export const openDraft = ({ id }: StoredPhoto) =>
  appNavigationRef.navigate('Edit', {
    photoId: id,
    origin: 'gallery',
    isDraft: true,
    intent: 'full',
  });
