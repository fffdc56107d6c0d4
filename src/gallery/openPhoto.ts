/*
 * Opens the screens for a single photo, handing over its id rather than the record.
 */
import { appNavigationRef } from '../state/navigation.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';

export const openPreview = ({ id }: StoredPhoto) =>
  appNavigationRef.navigate('Preview', { photoId: id });

export const openEdit = ({ id, assetRole }: StoredPhoto) =>
  appNavigationRef.navigate('Edit', {
    photoId: id,
    origin: 'gallery',
    isDraft: assetRole === 'draft',
    intent: 'full',
  });

/**
 * Without a queue, the photo itself is the whole queue.
 */
export const openPrintSetup = ({ id }: StoredPhoto, queuePhotoIds = [id]) =>
  appNavigationRef.navigate('Print', { photoId: id, origin: 'gallery', queuePhotoIds });
