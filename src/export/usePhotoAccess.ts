import { useState } from 'react';
import { t } from '../localization/translate.ts';
import { createPhotoAccess, photoPermissionModule } from '../platform/photoAccess.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';

/**
 * Returns `ensurePhotoAccess`, which resolves to whether pictures may be saved to the photo library.
 * After a refusal it offers the system's settings, with `reason` as the dialog's message.
 */
export function usePhotoAccess() {
  const { showDialog } = useDialog();
  const [ensurePhotoAccess] = useState(() => {
    const hasAccess = createPhotoAccess(photoPermissionModule);
    return async (
      reason = t('Allow photo library access to save images to your system album.'),
    ) => {
      if (await hasAccess()) return true;
      showDialog('Photo Access Required', reason, [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Open Settings', onPress: () => photoPermissionModule?.openSettings() },
      ]);
      return false;
    };
  });
  return ensurePhotoAccess;
}
