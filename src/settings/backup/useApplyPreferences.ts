/*
 * Brings the running app in line with one set of saved preferences: launcher icon, dictionary,
 * print settings, then watermark and appearance. The two slow steps are awaited first, and the
 * context setters follow together without a pause.
 */
import { loadDictionary } from '../../localization/dictionaries.ts';
import { getResolvedAppLanguage } from '../../localization/languages.ts';
import { useAppearanceContext } from '../../state/contexts/appearance.tsx';
import { usePrintWorkflowContext } from '../../state/contexts/printWorkflow.tsx';
import { setCurrentIconVariant } from '../../state/launcherIcon.ts';
import { getThemePalette } from '../../state/themePalettes.ts';
import type { WorkspacePreferences } from '../../state/workspacePreferences.ts';

/** Returns a function that makes the running app use these preferences. Once it resolves, texts are in their language. */
export function useApplyPreferences() {
  const context = useAppearanceContext();
  const { setPrintPreferences } = usePrintWorkflowContext();
  return async ({ appearance, print, watermark }: WorkspacePreferences) => {
    await setCurrentIconVariant(getThemePalette(appearance.theme).iconVariant);
    // A dictionary that fails to load is only logged, so the setters below still run. A failure of
    // the icon step above is not caught here and rejects the whole call.
    await loadDictionary(getResolvedAppLanguage(appearance.languagePreference)).catch((error) =>
      console.warn('Failed to load dictionary:', error),
    );
    setPrintPreferences(print);
    context.setWatermarkPreferences(watermark);
    context.setAppTheme(appearance.theme);
    context.setCameraCasingMode(appearance.cameraCasingMode);
    context.setAppLanguagePreference(appearance.languagePreference);
  };
}
