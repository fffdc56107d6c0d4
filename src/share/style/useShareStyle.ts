import { useState } from 'react';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { initialShareStyle } from './shareStyleSelection.ts';

/**
 * Holds a screen's share style, like `useState`. The frame and its paper follow the shown photo: each
 * resets when the photo's own value changes. Every other choice carries over from photo to photo.
 */
export function useShareStyle(photo?: Pick<StoredPhoto, 'frameThemeKey' | 'frameTextureKey'>) {
  const own = initialShareStyle(photo);
  const [style, setStyle] = useState(own);
  const [before, setBefore] = useState(own);

  for (const key of ['frameThemeKey', 'frameTextureKey'] as const) {
    if (own[key] === before[key]) continue;
    setBefore(own);
    setStyle((current) => ({ ...current, [key]: own[key] }));
  }
  return [style, setStyle] as const;
}
