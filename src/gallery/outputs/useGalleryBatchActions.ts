import { useEffect, useRef, useState } from 'react';
import { type SocialShareTargetKey, socialAppOf } from '../../export/sheets/socialTargets.ts';
import type {
  ExportContentMode,
  ExportImageFormat,
} from '../../export/sheets/UnifiedExportSheet.tsx';
import { useDelivery, wasDelivered } from '../../export/useDelivery.ts';
import { t } from '../../localization/translate.ts';
import type { OutgoingFile } from '../../platform/output/delivery.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import type { GalleryCollection, StoredPhoto } from '../../state/storedPhoto.ts';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import { addCollagePhoto } from './collagePhoto.ts';
import { type Composition, combinedFile, originalFile, separateFiles } from './selectionFiles.ts';

export type GallerySaveDestination = 'photos' | 'files';

type Operation = 'share' | 'combined' | 'separate' | 'print' | 'edit';

const processingText = (operation: Operation) =>
  ({
    share: t('Preparing Share...'),
    combined: t('Saving Layout...'),
    separate: t('Saving Photos...'),
    print: t('Preparing Print...'),
    edit: t('Applying Edits...'),
  })[operation];

/**
 * Shares and saves a selection, or makes a collage photo of it. One operation runs at a time, and a
 * second request is ignored. The handlers report their own failures and never reject; those that share
 * or save resolve to whether something was delivered.
 */
export function useGalleryBatchActions(collection: GalleryCollection) {
  const { showDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  const delivery = useDelivery();
  /** The running operation, or the last one, so that the overlay keeps its text while it fades. */
  const [operation, setOperation] = useState<Operation>('share');
  const [isMakingCollage, setMakingCollage] = useState(false);
  /** Set while a collage is made. A ref, because two quick taps arrive before the next render. */
  const collageWork = useRef<AbortController>(undefined);
  useEffect(() => () => collageWork.current?.abort(), []);

  /** Returns false while another operation runs. */
  function begin(next: Operation) {
    if (collageWork.current || delivery.isBusy) return false;
    setOperation(next);
    return true;
  }

  const showError = (message: string) => (error: unknown) => {
    console.error(message, error);
    showDialog('Error', message);
  };

  async function handleConfirmSelectionShare(file: OutgoingFile, target: SocialShareTargetKey) {
    if (!begin('share')) return false;
    const result = await delivery.send('share', [file], {
      title: 'Vesklume contact sheet',
      app: socialAppOf(target),
      onError: showError(t('Failed to share the selected photos.')),
    });
    return wasDelivered(result);
  }

  async function handleSaveSelectionAsLayout(
    composition: Composition,
    format: ExportImageFormat,
    destination: GallerySaveDestination,
  ) {
    if (!begin('combined')) return false;
    const result = await delivery.send(destination, [combinedFile(composition, format)], {
      onError: showError(t('Failed to save the selected photos.')),
    });
    return wasDelivered(result);
  }

  async function handleSaveSelectionIndividually(
    composition: Composition,
    format: ExportImageFormat,
    destination: GallerySaveDestination,
    content: ExportContentMode,
  ) {
    if (!begin('separate')) return false;
    const files =
      content === 'card'
        ? separateFiles(composition, format)
        : await Promise.all(composition.photos.map(originalFile));
    const result = await delivery.send(destination, files, {
      onError(error) {
        console.error('Batch save failed:', error);
        setToastMessage('Failed to save the selected photos.');
      },
    });
    return wasDelivered(result);
  }

  /** Makes the selection one temporary photo and passes it to `open`. */
  async function handleCollage(
    purpose: 'print' | 'edit',
    composition: Composition,
    open: (collage: StoredPhoto) => void,
  ) {
    if (!begin(purpose)) return;
    collageWork.current = new AbortController();
    const { signal } = collageWork.current;
    setMakingCollage(true);
    try {
      open(await addCollagePhoto(composition, collection, signal));
    } catch (error) {
      const message =
        purpose === 'print'
          ? t('Failed to prepare the collage for printing.')
          : t('Failed to prepare the collage.');
      if (!signal.aborted) showError(message)(error);
    }
    collageWork.current = undefined;
    setMakingCollage(false);
  }

  const { progress } = delivery;
  return {
    isBusy: delivery.isBusy || isMakingCollage,
    isSharing: delivery.isBusy && operation === 'share',
    /** True while files are being made, but not while a picker or the share sheet waits. */
    isProcessing: isMakingCollage || !!progress,
    processingMessage: processingText(operation),
    batchProgress: operation === 'separate' ? progress : undefined,
    cancel() {
      collageWork.current?.abort();
      delivery.cancel();
    },
    handleConfirmSelectionShare,
    handleSaveSelectionAsLayout,
    handleSaveSelectionIndividually,
    handleCollage,
  };
}
