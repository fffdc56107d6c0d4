import { useEffect, useRef } from 'react';
import { useLatest } from '../ui/useLatest.ts';
import type { CameraContent } from './cameraModel.ts';

const JUMP_MS = 1200;

/** Without a camera to use, the photos are what there is to see. Goes there once; coming back stays. */
export function useJumpToGallery(
  content: CameraContent,
  isActive: boolean,
  openGallery: () => void,
) {
  const jumped = useRef(false);
  const latest = useLatest(openGallery);
  const trouble = content.kind === 'unavailable' ? content.trouble : undefined;
  const isUseless = isActive && (trouble === 'missing' || trouble === 'busy');
  useEffect(() => {
    if (!isUseless || jumped.current) return;
    jumped.current = true;
    const timer = setTimeout(() => latest.current(), JUMP_MS);
    return () => clearTimeout(timer);
  }, [isUseless]);
}
