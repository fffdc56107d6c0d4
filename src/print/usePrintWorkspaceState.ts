/*
 * Gathers all that shapes a printed card into one `style` object and offers the tools that change
 * it. Format and crop are kept here and copied to the shared preferences, the paper style stays
 * local, and the border is read from the selected printer. Each tool passes a partial change to
 * `apply`, which sends every part to its owner, and then shows a toast.
 */
import { useEffect, useMemo, useState } from 'react';
import type { PrintCardStyle } from '../export/paper/printCard.ts';
import { isFilmPrinter, printerOfKind } from '../export/paper/printers.ts';
import { PRINT_FORMAT_OPTIONS } from '../export/paper/printFormats.ts';
import type { FrameTextureKey } from '../film/frameStyle.ts';
import { tp } from '../localization/translate.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { usePrintWorkflowContext } from '../state/contexts/printWorkflow.tsx';
import { useToastActionsContext } from '../state/contexts/toast.tsx';
import type { PrintFormat } from '../state/printPreferences.ts';
import type { StoredPhoto } from '../state/storedPhoto.ts';
import { useIsFocused } from '../ui/navigation/Screens.tsx';
import { initialPrintChoices, withPrintChoices } from './printChoices.ts';
import { cropChange, formatChange, marginChange, type StyleChange } from './printTools.ts';

export type PrintWorkspaceState = ReturnType<typeof usePrintWorkspaceState>;

/**
 * How the photos of a queue are printed, and the tools that change it. `firstPhoto` suggests the format,
 * once. Only Border or Borderless outlasts the screen.
 */
export function usePrintWorkspaceState(firstPhoto: StoredPhoto) {
  const { themePalette, watermarkPreferences } = useAppearanceContext();
  const { printPreferences, setPrintPreferences } = usePrintWorkflowContext();
  const { setToastMessage } = useToastActionsContext();
  const isFocused = useIsFocused();
  const [paperStyle, setPaperStyle] = useState<FrameTextureKey>('SMOOTH');
  // Derived from the printer on each render and not held as state, so a printer chosen elsewhere
  // changes the style too.
  const isBorderless = isFilmPrinter(printPreferences.selectedPrinter);
  // The initializer runs on the first render alone. A later change of `firstPhoto` or of the
  // border leaves the choices as they are.
  const [choices, setChoices] = useState(() => initialPrintChoices(firstPhoto, isBorderless));

  // Only the screen in front stores its choices, or two print screens would overwrite each other forever.
  useEffect(() => {
    // The effect depends on the preferences that it writes. It comes to rest only when
    // `withPrintChoices` returns the same object for choices that are already stored, since a new
    // object would start it again.
    if (isFocused) setPrintPreferences(withPrintChoices(printPreferences, choices));
  }, [isFocused, choices, printPreferences, setPrintPreferences]);

  const { format, cropMode } = choices;
  // Keeps one reference while its parts are unchanged, because drawings of whole sheets are
  // memoized on it.
  const style: PrintCardStyle = useMemo(
    () => ({ format, cropMode, isBorderless, paperStyle, themePalette, watermarkPreferences }),
    [format, cropMode, isBorderless, paperStyle, themePalette, watermarkPreferences],
  );

  // What is left after the border and the paper style goes into `choices`. The border is compared
  // with undefined because false is a real value: it selects the 'system-printer', while a missing
  // one leaves the printer alone.
  function apply({ isBorderless: borderless, paperStyle: paper, ...chosen }: StyleChange) {
    setChoices({ ...choices, ...chosen });
    if (paper) setPaperStyle(paper);
    if (borderless === undefined) return;
    const selectedPrinter = printerOfKind(borderless ? 'film-printer' : 'system-printer');
    setPrintPreferences({ ...printPreferences, selectedPrinter });
  }

  return {
    style,
    selectPaperStyle: (key: FrameTextureKey) => apply({ paperStyle: key }),
    selectFormat(key: PrintFormat) {
      apply(formatChange(key));
      const label = PRINT_FORMAT_OPTIONS.find((option) => option.key === key)?.label ?? key;
      setToastMessage(tp('{label} selected', { label }));
    },
    // `cropMode` still holds the value from before the change here, so 'fit' announces the switch
    // to fill.
    toggleCrop() {
      apply(cropChange(style));
      setToastMessage(cropMode === 'fit' ? 'Switched to fill' : 'Switched to fit');
    },
    // Reads the old value as well: a borderless style is on its way to the system printer.
    toggleMargin() {
      apply(marginChange(style));
      setToastMessage(isBorderless ? 'Switched to system print/export' : 'Switched to film paper');
    },
  };
}
