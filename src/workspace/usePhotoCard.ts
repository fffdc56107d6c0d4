import { useMemo } from 'react';
import { photoSignature } from '../film/frameStyle.ts';
import { photoCard } from '../overlays/photoCard.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import type { StoredPhoto } from '../state/storedPhoto.ts';

/** The card of a stored photo, its watermark in the theme's colour. */
export function usePhotoCard(photo: StoredPhoto) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  return useMemo(
    () =>
      photoCard(photo, { signature: photoSignature(photo, themePalette, watermarkPreferences) }),
    [photo, themePalette, watermarkPreferences],
  );
}
