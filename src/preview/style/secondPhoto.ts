import type { DualLayout, PhotoList, StoredPhoto } from '../../state/storedPhoto.ts';

/** The stored photo that lies on the card as its second picture. A dual shot has its own. */
export const secondPhoto = (photo: StoredPhoto, photos: PhotoList) =>
  photos.find(({ id, path }) => id !== photo.id && path === photo.secondaryPath);

/** A card of two photos; the second keeps its dust. */
export const withSecondPhoto = (
  other: StoredPhoto,
  dualLayout: DualLayout,
): Partial<StoredPhoto> => ({
  captureMode: 'dual',
  secondaryPath: other.path,
  secondaryEffectSeed: other.effectSeed,
  dualLayout,
});

export const WITHOUT_SECOND_PHOTO: Partial<StoredPhoto> = {
  captureMode: 'single',
  secondaryPath: undefined,
  secondaryEffectSeed: undefined,
  dualLayout: undefined,
};
