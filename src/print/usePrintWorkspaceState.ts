import { useEffect, useMemo, useState } from 'react';
import type { PrintCardStyle } from '../export/paper/printCard.ts';
import { isFilmPrinter, printerOfKind } from '../export/paper/printers.ts';
import { PRINT_FORMAT_OPTIONS } from '../export/paper/printFormats.ts';
import type { PrintChoices } from '../export/singlePrint.ts';
import type { FrameTextureKey } from '../film/frameStyle.ts';
import { tp } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { usePrintWorkflowContext } from '../state/contexts/printWorkflow.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import type { PrintFormat } from '../state/printPreferences.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import { initialPrintChoices, withPrintChoices } from './printChoices.ts';

export type PrintWorkspaceState = ReturnType<typeof usePrintWorkspaceState>;

/**
 * How the shown photo is printed, and the tools that change it. Format and crop start afresh for each
 * photo, the paper style lasts as long as the screen, and Border or Borderless is stored.
 */
export function usePrintWorkspaceState(photo: StoredPhoto) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const { printPreferences, setPrintPreferences } = usePrintWorkflowContext();
  const { setToastMessage } = useToastActionsContext();
  const isFocused = useIsFocused();
  const [paperStyle, setPaperStyle] = useState<FrameTextureKey>('SMOOTH');
  const [state, setState] = useState(() => ({ photo, choices: initialPrintChoices(photo) }));
  if (state.photo !== photo) setState({ photo, choices: initialPrintChoices(photo) });
  const { choices } = state;
  const change = (changes: Partial<PrintChoices>) =>
    setState({ photo, choices: { ...choices, ...changes } });

  // Only the screen in front stores its choices, or two print screens would overwrite each other forever.
  useEffect(() => {
    if (isFocused) setPrintPreferences(withPrintChoices(printPreferences, choices));
  }, [isFocused, choices, printPreferences, setPrintPreferences]);

  const { format, cropMode } = choices;
  const isBorderless = isFilmPrinter(printPreferences.selectedPrinter);
  const style: PrintCardStyle = useMemo(
    () => ({ format, cropMode, isBorderless, paperStyle, themePalette, watermarkPreferences }),
    [format, cropMode, isBorderless, paperStyle, themePalette, watermarkPreferences],
  );

  return {
    style,
    setPaperStyle,
    selectFormat(key: PrintFormat) {
      change({ format: key, cropMode: 'fill' });
      const label = PRINT_FORMAT_OPTIONS.find((option) => option.key === key)?.label ?? key;
      setToastMessage(tp('{label} selected', { label }));
    },
    toggleCrop() {
      change({ cropMode: cropMode === 'fit' ? 'fill' : 'fit' });
      setToastMessage(cropMode === 'fit' ? 'Switched to fill' : 'Switched to fit');
    },
    toggleMargin() {
      const selectedPrinter = printerOfKind(isBorderless ? 'system-printer' : 'film-printer');
      change({ cropMode: 'fit' });
      setPrintPreferences({ ...printPreferences, selectedPrinter });
      setToastMessage(isBorderless ? 'Switched to system print/export' : 'Switched to film paper');
    },
  };
}
