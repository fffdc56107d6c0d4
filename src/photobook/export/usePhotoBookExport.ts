import { useEffect, useState } from 'react';
import { renderDrawing } from '../../drawing/renderDrawing.ts';
import { useDelivery } from '../../export/useDelivery.ts';
import { t, tp } from '../../localization/translate.ts';
import { keepScreenAwake } from '../../platform/keepScreenAwake.ts';
import { browserOutputDevice } from '../../platform/output/outputDevice.ts';
import { useToastActionsContext } from '../../state/contexts/toast.tsx';
import { useDialog } from '../../ui/modals/DialogProvider.tsx';
import {
  bookOutput,
  type ExportedBook,
  type PhotoBookExportOptions,
  type PhotoBookExportProgress,
} from './bookOutput.ts';
import { PageExportError } from './renderPages.ts';

/** Exports a book, one job at a time, and tells the person how it went. Closing the composer cancels. */
export function usePhotoBookExport() {
  const delivery = useDelivery();
  const { showDialog } = useDialog();
  const { setToastMessage } = useToastActionsContext();
  const [progress, setProgress] = useState<PhotoBookExportProgress>();

  const isRendering = progress !== undefined;
  useEffect(() => (isRendering ? keepScreenAwake() : undefined), [isRendering]);

  function onError(error: unknown) {
    console.error('Photo book export failed:', error);
    showDialog(
      'Error',
      error instanceof PageExportError
        ? tp('Could not export page {page}. Please retry.', { page: error.position })
        : 'Failed to export the photo book.',
    );
  }

  /** Call it straight from the tap: a save picker cannot open later. */
  async function createAndDeliver(book: ExportedBook, options: PhotoBookExportOptions) {
    let isStored = false;
    const { title, files, printJob } = bookOutput(book, options, {
      render: renderDrawing,
      onProgress: setProgress,
      onStored: () => {
        isStored = true;
      },
    });
    const { destination } = options;
    // Without a share sheet, "Share or Save to Files" saves.
    const shareOrSave = browserOutputDevice().sheet ? 'share' : 'files';
    const delivered = await (destination === 'print'
      ? delivery.print(printJob, { onError })
      : delivery.send(destination === 'album' ? 'photos' : shareOrSave, files, {
          title,
          savedText: savedText(options),
          onError,
        }));
    if (delivered?.method === 'print-dialog' && !delivered.cancelled)
      setToastMessage('Photo book print dialog opened');
    // The book is in the settings now, whatever the person did with the share sheet.
    else if (delivered?.method === 'sheet' && isStored) setToastMessage('Photo book saved');
  }

  function cancel() {
    delivery.cancel();
    setProgress(undefined);
  }

  return { progress, isExporting: delivery.isBusy, createAndDeliver, cancel };
}

function savedText({ format, range }: PhotoBookExportOptions): string {
  if (format !== 'pdf') return t('Photo book images ready');
  return range === 'all' ? t('Photo book saved') : t('Photo book PDF ready');
}
