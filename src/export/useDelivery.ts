import { useEffect, useState } from 'react';
import { t, tp } from '../localization/translate.ts';
import { createDelivery } from '../platform/output/createDelivery.ts';
import type {
  Delivered,
  Delivery,
  DeliveryOptions,
  OutgoingFile,
  PrintJob,
  Purpose,
} from '../platform/output/delivery.ts';
import { browserOutputDevice } from '../platform/output/outputDevice.ts';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import { useConfirm } from '../ui/modals/useConfirm.ts';
import { useLatest } from '../ui/useLatest.ts';
import { type DeliveryTexts, deliveryHint, deliveryToast } from './deliveryText.ts';
import { picturePdf } from './formats/picturePdf.ts';
import { usePhotoAccess } from './usePhotoAccess.ts';

export interface DeliveryRequest extends DeliveryTexts {
  /** Nothing could be delivered: log the error and show the screen's own text. A cancel never gets here. */
  onError(error: unknown): void;
  /** The title in the share sheet. */
  title?: string;
  /** The social app to share straight into: `socialAppOf(target)`. */
  app?: string;
  /** Replaces the dialog's usual message when access to the photo library is refused. */
  accessReason?: string;
  /** A share sheet is opening. It may never answer, and then only `cancel` or a touch ends the job. */
  onSheetOpen?(isLast: boolean): void;
}

export interface DeliveryProgress {
  made: number;
  total: number;
}

/**
 * Shares, saves and prints files, one job at a time. It shows the "Ready" step when the browser needs a
 * new tap, and the toast that fits the result. Leaving the screen cancels the job.
 *
 * Call `send` and `print` straight from the tap, and do slow work in the files' `make`. They never reject:
 * they resolve to undefined after a failure or a refused permission, or when another job is running.
 * The functions keep their identity.
 */
export function useDelivery() {
  const { setToastMessage } = useToastActionsContext();
  const confirm = useLatest(useConfirm());
  const ensurePhotoAccess = usePhotoAccess();
  const [isBusy, setBusy] = useState(false);
  /** Set while files are being made. */
  const [progress, setProgress] = useState<DeliveryProgress>();

  const [actions] = useState(() => {
    let running: AbortController | undefined;

    async function run(
      purpose: Purpose | 'print',
      total: number,
      request: DeliveryRequest,
      start: (delivery: Delivery, options: DeliveryOptions) => Promise<Delivered>,
    ) {
      if (running) return undefined;
      running = new AbortController();
      setBusy(true);
      try {
        if (purpose === 'photos' && !(await ensurePhotoAccess(request.accessReason)))
          return undefined;
        const delivered = await start(createDelivery(browserOutputDevice(), picturePdf), {
          signal: running.signal,
          title: request.title,
          app: request.app,
          onProgress: (made, total) => setProgress({ made, total }),
          askForTap(round, rounds) {
            setProgress(undefined);
            return confirm.current(t('Ready'), readyText(purpose, round, rounds), t('Continue'));
          },
          // The sheet's promise may never settle on iOS, so the controls are released now.
          onSheetOpen(isLast) {
            showIdle();
            request.onSheetOpen?.(isLast);
          },
        });
        setToastMessage(deliveryToast(purpose, delivered, total, request));
        return delivered;
      } catch (error) {
        setToastMessage('');
        request.onError(error);
        return undefined;
      } finally {
        running = undefined;
        showIdle();
      }
    }

    function showIdle() {
      setBusy(false);
      setProgress(undefined);
    }

    return {
      send: (purpose: Purpose, files: readonly OutgoingFile[], request: DeliveryRequest) =>
        run(purpose, files.length, request, (delivery, options) =>
          delivery.send(purpose, files, options),
        ),
      print: (job: PrintJob, request: DeliveryRequest) =>
        run('print', 1, request, (delivery, options) => delivery.print(job, options)),
      cancel: () => running?.abort(),
    };
  });

  useEffect(() => actions.cancel, [actions]);
  return { ...actions, isBusy, progress };
}

function readyText(purpose: Purpose | 'print', round: number, rounds: number) {
  const text =
    rounds > 1
      ? tp('Part {round} of {rounds} is ready.', { round, rounds })
      : t('Everything is prepared.');
  return [text, deliveryHint(purpose)].filter(Boolean).join('\n');
}

/** Whether something was delivered for certain, so that its sheet may close. */
export const wasDelivered = (result: Delivered | undefined) =>
  !!result && result.done > 0 && !result.cancelled && !result.isUnanswered;
