/*
 * Listens for shares while the component is mounted and hands each to `receiveShare`, whose code
 * is loaded when the first one arrives.
 */
import { useEffect } from 'react';
import { addExternalPhotoShareListener } from '../../platform/externalPhotoShare.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';

/** Turns pictures from other apps into photos, one share after the other. */
export function useIncomingPictures() {
  const { queueDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  useEffect(() => {
    const onFailure = () =>
      queueDialog('Import failed', 'The photos could not be received. Please try again.');
    // The end of the queue. A second share waits until the first is finished, including the user's
    // answer to its dialog.
    let last = Promise.resolve();
    return addExternalPhotoShareListener({
      onFailure,
      onShare(share) {
        last = last
          .then(() => import('./receiveShare.ts'))
          .then(({ receiveShare }) => receiveShare(share, { queueDialog, setToastMessage }))
          .catch((error) => {
            // Catching here also keeps the queue going: after a rejection, the next share's steps
            // would be skipped.
            console.warn('Failed to receive photos:', error);
            onFailure();
          });
      },
    });
  }, [queueDialog, setToastMessage]);
}
