import { useEffect, useState } from 'react';
import { browserCameras } from '../platform/camera/browserCameras.ts';

/** Whether the device has a camera, allowed or not. It is true until the browser has answered. */
export function useHasCamera(): boolean {
  const [hasCamera, setHasCamera] = useState(true);
  useEffect(() => {
    const check = () =>
      browserCameras.positions().then(
        (sides) => setHasCamera(sides.length > 0),
        (error) => console.warn('Failed to list the cameras:', error),
      );
    void check();
    return browserCameras.onChange(check);
  }, []);
  return hasCamera;
}
