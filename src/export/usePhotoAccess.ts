import { useState } from 'react';
import { createPhotoAccess, photoPermissionModule } from '../platform/photoAccess.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';

/**
 * Returns `ensurePhotoAccess`, which resolves to whether pictures may be saved to the photo library.
 * After a refusal it offers the system's settings, unless it is told to be quiet.
 */
export function usePhotoAccess() {
  const { showDialog } = useDialog();
  const [ensurePhotoAccess] = useState(() => {
    const hasAccess = createPhotoAccess(photoPermissionModule);
    return async (isQuiet = false) => {
      if (await hasAccess()) return true;
      if (isQuiet) return false;
      showDialog(
        'Photo Access Required',
        'Allow photo library access to save images to your system album.',
        [
          { text: 'Cancel', style: 'cancel' },
          { text: 'Open Settings', onPress: () => photoPermissionModule?.openSettings() },
        ],
      );
      return false;
    };
  });
  return ensurePhotoAccess;
}
