import { useMemo, useRef } from 'react';
import { photoSignature } from '../film/frameStyle.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { photoCard } from './photoCard.ts';

/** The card of a stored photo, its watermark in the theme's colour. */
export function usePhotoCard(photo: StoredPhoto) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const {
    card,
    photo: pictures,
    layers,
  } = useMemo(
    () =>
      photoCard(photo, { signature: photoSignature(photo, themePalette, watermarkPreferences) }),
    [photo, themePalette, watermarkPreferences],
  );
  return { card: useSame(card), photo: useSame(pictures), layers };
}

/**
 * Returns the previous object while the value is equal, so that a change of layers repaints no
 * card.
 */
function useSame<T>(value: T): T {
  const last = useRef(value);
  if (JSON.stringify(last.current) !== JSON.stringify(value)) last.current = value;
  return last.current;
}
