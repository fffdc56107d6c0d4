import { useCallback, useRef } from 'react';
import { t } from '../localization/translate.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { Modal } from '../ui/modals/Modal.tsx';
import { EditPhotoScreen, type LeaveGuard } from './EditPhotoScreen.tsx';

/**
 * The editor as a full-screen modal, for touching up one photo from another screen. A save changes the
 * photo in the library, in place. Unmount it in `onClose`, which follows a finished save or "Back".
 */
export function QuickEditor({ photo, onClose }: { photo: StoredPhoto; onClose: () => void }) {
  const guard = useRef<LeaveGuard>(undefined);
  const beforeLeave = useCallback((next: LeaveGuard) => {
    guard.current = next;
    return () => {
      guard.current = undefined;
    };
  }, []);

  async function leave() {
    if ((await guard.current?.()) ?? true) onClose();
  }

  return (
    <Modal open aria-label={t('Editing')} onClose={leave} onClosed={onClose}>
      <EditPhotoScreen
        key={photo.id}
        photo={photo}
        intent="quick"
        beforeLeave={beforeLeave}
        onBackPress={leave}
        onSaved={(_, mode) => mode === 'finish' && onClose()}
      />
    </Modal>
  );
}
