import { useEffect, useRef } from 'react';
import { useLatest } from '../ui/useLatest.ts';
import type { CameraContent } from './cameraModel.ts';

const JUMP_MS = 1200;

/**
 * Opens the gallery once if the device has no camera. Other troubles stay on the screen, because the
 * user can end them and must be able to read how.
 */
export function useJumpToGallery(
  content: CameraContent,
  isActive: boolean,
  openGallery: () => void,
) {
  const jumped = useRef(false);
  const latest = useLatest(openGallery);
  const isMissing = isActive && content.kind === 'unavailable' && content.trouble === 'missing';
  useEffect(() => {
    if (!isMissing || jumped.current) return;
    jumped.current = true;
    const timer = setTimeout(() => latest.current(), JUMP_MS);
    return () => clearTimeout(timer);
  }, [isMissing]);
}
