/*
 * Each export starts in `captureAndAct`, which lets one action through at a time, and `act` then
 * turns the action's plan into a file or a print job for `useDelivery`. Sharing uses the file that
 * `prepareShare` began earlier, if there is one. Printing first asks for confirmation and, after a
 * certain delivery, records the print in the preferences. Failures reach the user through the
 * request's `onError`, and callers see only true or false.
 */
import { useCallback, useRef, useState } from 'react';
import type { FrameTextureKey } from '../film/frameStyle.ts';
import { t, tp } from '../localization/translate.ts';
import { fileStem } from '../platform/output/fileNames.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { usePrintWorkflowContext } from '../state/contexts/printWorkflow.tsx';
import { getFilmPresetDisplayName } from '../state/filmPresets.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useDialog } from '../ui/modals/DialogProvider.tsx';
import { useConfirm } from '../ui/modals/useConfirm.ts';
import { useLatest } from '../ui/useLatest.ts';
import { type ImageKind, imageFile, type MakeDrawing, prepareFile } from './imageFile.ts';
import { printCardDrawing, turnedCard } from './paper/printCard.ts';
import { isFilmPrinter } from './paper/printers.ts';
import {
  type CardPage,
  cardPrintFile,
  cardPrintJob,
  type PrintFileFormat,
} from './paper/printFiles.ts';
import { getPrintPdfPageSize } from './paper/printFormats.ts';
import { type PhotoExportAction, planOf } from './photoExportActions.ts';
import { type SocialShareTargetKey, socialAppOf } from './sheets/socialTargets.ts';
import { confirmPrintText, type PrintChoices, withSinglePrint } from './singlePrint.ts';
import { type DeliveryRequest, useDelivery, wasDelivered } from './useDelivery.ts';

export interface PhotoExportOptions {
  /** Names the files, and is the photo that the print actions draw. */
  photo: StoredPhoto;
  /** Returns the card that is shared or saved. If it throws, the action fails with its dialog. */
  shareDrawing: MakeDrawing;
  /** False refuses every action with a dialog. */
  isDeveloped?: boolean;
  printChoices?: PrintChoices;
  /**
   * Applies to the "PRINT" action only; the exported print files need no printer.
   */
  requiresSelectedPrinter?: boolean;
  /**
   * Goes into the preferences after a delivered print. When it is missing, the last preset key
   * stays.
   */
  activePrintPresetKey?: string;
}

const DEFAULT_PRINT_CHOICES: PrintChoices = {
  format: 'INSTAX_MINI',
  cropMode: 'fill',
  orientation: 'portrait',
  marginMode: 'safe',
};

export type PhotoExport = ReturnType<typeof usePhotoExport>;

/** Shares, saves and prints one photo's card, with all the toasts and dialogs that belong to it. */
export function usePhotoExport(options: PhotoExportOptions) {
  const { photo, printChoices = DEFAULT_PRINT_CHOICES } = options;
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const { printPreferences, setPrintPreferences } = usePrintWorkflowContext();
  const { showDialog } = useDialog();
  const confirm = useConfirm();
  const delivery = useDelivery();
  // Lets `prepareShare` read the newest options and still keep its identity. `PhotoExportSheets`
  // has it as an effect dependency, so a changing function would drop the file and make it again
  // after renders.
  const latest = useLatest(options);
  // Holds the share file that was started early. Whoever empties this ref takes over the file.
  const prepared = useRef<ReturnType<typeof prepareFile>>(undefined);
  // A ref, because two quick taps arrive before the next render.
  const isRunning = useRef(false);
  // Covers the time the confirm dialog is open, when the delivery isn't busy yet.
  const [isConfirming, setConfirming] = useState(false);
  const preset = getFilmPresetDisplayName(photo.preset);

  /** Starts making the file of "SHARE". Returns a function that drops it, if it has not been shared. */
  const prepareShare = useCallback(() => {
    const preparing = prepareFile(cardImage(latest.current, 'social'));
    prepared.current = preparing;
    return () => {
      // The ref differs when `share` has taken the file or a later call has replaced it, and then
      // this cleanup must not discard anything. When a target is tapped, `share` empties the ref
      // before the sheet closes, so the file being sent survives the closing.
      if (prepared.current !== preparing) return;
      prepared.current = undefined;
      preparing.discard();
    };
  }, []);

  function share(target: SocialShareTargetKey, request: DeliveryRequest) {
    // Without a prepared file, a new one is described here from the current options.
    const file = prepared.current?.file ?? cardImage(options, 'social');
    // Cleared before sending, so the file is used for one share only and the cleanup of
    // `prepareShare` leaves it alone.
    prepared.current = undefined;
    const title = tp('{preset} from Vesklume', { preset });
    return delivery.send('share', [file], {
      ...request,
      title,
      app: socialAppOf(target),
    });
  }

  const cardPage = (title: string): CardPage => ({
    title,
    size: getPrintPdfPageSize(printChoices.format, printChoices.orientation),
    // A function, so describing the page draws nothing yet. It uses the choices and preferences of
    // the render in which the action began.
    drawing() {
      const card = printCardDrawing(photo, {
        ...printChoices,
        isBorderless: isFilmPrinter(printPreferences.selectedPrinter),
        // Nothing here asks for a paper, so the card keeps its own.
        paperStyle: (photo.frameTextureKey ?? 'SMOOTH') as FrameTextureKey,
        themePalette,
        watermarkPreferences,
      });
      // The page size above already follows the orientation, so a landscape card is turned to go
      // with its page.
      return printChoices.orientation === 'landscape' ? turnedCard(card) : card;
    },
  });

  function exportPrintFile(fileFormat: PrintFileFormat, request: DeliveryRequest) {
    // 'tiff' becomes 'TIFF', which appears in both the title and the "TIFF exported" toast.
    const format = fileFormat.toUpperCase();
    const title = tp('{preset} print {format}', { preset, format });
    const file = cardPrintFile(cardPage(title), fileFormat, `vesklume-print-${fileStem(photo.id)}`);
    const savedText = tp('{format} exported', { format });
    return delivery.send('files', [file], { ...request, title, savedText });
  }

  async function print(request: DeliveryRequest) {
    // A selected printer without a `url` counts as no printer here.
    if (options.requiresSelectedPrinter && !printPreferences.selectedPrinter?.url) {
      showDialog('Printer Required', 'Select a printer before printing this photo.');
      return undefined;
    }
    setConfirming(true);
    const text = confirmPrintText(preset, printChoices, printPreferences);
    const isConfirmed = await confirm(t('Confirm Print'), text, t('Print'));
    setConfirming(false);
    if (!isConfirmed) return undefined;
    const result = await delivery.print(cardPrintJob(cardPage(`${preset} Print`)), request);
    // A cancelled, failed or unanswered print changes neither the history nor the remembered
    // choices.
    if (wasDelivered(result)) {
      const presetKey = options.activePrintPresetKey;
      const entry = { photoId: photo.id, printedAt: Date.now(), presetKey };
      // The updater form builds on the preferences as they are now, since they may have changed
      // while the dialog was open or the print was running.
      setPrintPreferences((current) => withSinglePrint(current, printChoices, entry));
    }
    return result;
  }

  // `target` matters only for "SHARE"; the other actions ignore it.
  function act(action: PhotoExportAction, target: SocialShareTargetKey) {
    const plan = planOf(action);
    const request: DeliveryRequest = {
      accessReason: t('Allow photo library access to save this polaroid to your system album.'),
      // `useDelivery` calls this and then resolves to undefined, so a failure shows its dialog
      // here and ends as false in `captureAndAct`.
      onError(error) {
        console.error(`Failed to ${action} photo:`, error);
        showDialog('Error', tp('"{action}" didn\'t work.', { action: t(plan.label) }));
      },
    };
    // This check comes first because `purpose` and `image` exist only on share plans.
    if (plan.source === 'print')
      return plan.file ? exportPrintFile(plan.file, request) : print(request);
    // Sharing takes its own path, because it needs the target's app and may have a prepared file.
    // The saving actions describe a new image in the plan's kind.
    if (plan.purpose === 'share') return share(target, request);
    return delivery.send(plan.purpose, [cardImage(options, plan.image)], request);
  }

  /**
   * Runs one action from start to end; call it straight from the tap. It never rejects, and resolves to
   * whether the card was delivered. While one action runs, further calls do nothing.
   */
  async function captureAndAct(action: PhotoExportAction, target: SocialShareTargetKey = 'system') {
    if (isRunning.current) return false;
    // Only an explicit false refuses; a missing `isDeveloped` counts as developed.
    if (options.isDeveloped === false) {
      showDialog(
        'Still Developing',
        'Wait for the photo to finish developing before exporting it.',
      );
      return false;
    }
    // Set before anything is awaited, so a second tap already finds it true.
    isRunning.current = true;
    try {
      return wasDelivered(await act(action, target));
    } finally {
      // In `finally`, so an action that throws can't leave the later ones blocked.
      isRunning.current = false;
    }
  }

  return { isSaving: delivery.isBusy || isConfirming, captureAndAct, prepareShare };
}

/**
 * `shareDrawing` is passed on and not called here. The preset's id is part of the name, so one
 * photo exported with two presets gets two names.
 */
const cardImage = ({ photo, shareDrawing }: PhotoExportOptions, kind: ImageKind) =>
  imageFile(fileStem(`vesklume-${photo.preset.id}-${photo.id}`), kind, shareDrawing);
