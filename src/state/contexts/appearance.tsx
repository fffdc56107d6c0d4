/*
 * Joins the appearance store and the watermark store into one context value. The provider
 * subscribes to both, passes the language preference through a hook that yields the language in
 * use, and derives the palette from the theme. Setters write to the stores, whose notifications
 * bring the new values back through the provider, so no appearance state is held in the component
 * itself.
 */
import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  useMemo,
  useSyncExternalStore,
} from 'react';
import type { AppLanguage, AppLanguagePreference } from '../../localization/languages.ts';
import { useAppLanguagePreference } from '../../localization/useAppLanguagePreference.ts';
import { type AppAppearance, appearanceStore, type CameraCasingMode } from '../appAppearance.ts';
import { type AppTheme, type AppThemePalette, getThemePalette } from '../themePalettes.ts';
import { type WatermarkPreferences, watermarkStore } from '../watermarkPreferences.ts';
import { requireContext } from './requireContext.ts';

interface AppearanceContextValue {
  appTheme: AppTheme;
  setAppTheme: (theme: AppTheme) => void;
  cameraCasingMode: CameraCasingMode;
  setCameraCasingMode: (mode: CameraCasingMode) => void;
  /** The language of all texts. It follows the device while the preference is "system". */
  appLanguage: AppLanguage;
  appLanguagePreference: AppLanguagePreference;
  setAppLanguagePreference: (preference: AppLanguagePreference, onUnavailable?: () => void) => void;
  themePalette: AppThemePalette;
  watermarkPreferences: WatermarkPreferences;
  setWatermarkPreferences: Dispatch<SetStateAction<WatermarkPreferences>>;
}

const AppearanceContext = createContext<AppearanceContextValue | undefined>(undefined);

/**
 * The store takes a whole record, so the changes are merged into the one current at the time of
 * the call. Passing only the changes would lose the other fields.
 */
const change = (changes: Partial<AppAppearance>) =>
  appearanceStore.set({ ...appearanceStore.get(), ...changes });

/**
 * Created once outside the component, so these setters keep their identity and need no place in
 * the dependency list of the memo.
 */
const setters = {
  setAppTheme: (theme: AppTheme) => change({ theme }),
  setCameraCasingMode: (cameraCasingMode: CameraCasingMode) => change({ cameraCasingMode }),
  setWatermarkPreferences: watermarkStore.set,
};

/**
 * Kept out of `setters` because consumers get the hook's `setAppLanguagePreference` instead, which
 * also accepts an `onUnavailable` callback.
 */
const setLanguagePreference = (languagePreference: AppLanguagePreference) =>
  change({ languagePreference });

export function AppearanceProvider({ children }: { children: ReactNode }) {
  const appearance = useSyncExternalStore(appearanceStore.subscribe, appearanceStore.get);
  const watermarkPreferences = useSyncExternalStore(watermarkStore.subscribe, watermarkStore.get);
  const { theme, cameraCasingMode, languagePreference } = appearance;
  const { appLanguage, setAppLanguagePreference } = useAppLanguagePreference(
    languagePreference,
    setLanguagePreference,
  );

  // Consumers render again only when one of the listed values changes, not whenever the provider's
  // parent renders.
  const value = useMemo(
    () => ({
      ...setters,
      appTheme: theme,
      cameraCasingMode,
      appLanguage,
      appLanguagePreference: languagePreference,
      setAppLanguagePreference,
      themePalette: getThemePalette(theme),
      watermarkPreferences,
    }),
    [
      theme,
      cameraCasingMode,
      appLanguage,
      languagePreference,
      setAppLanguagePreference,
      watermarkPreferences,
    ],
  );
  return <AppearanceContext value={value}>{children}</AppearanceContext>;
}

export const useAppearanceContext = () =>
  requireContext(
    AppearanceContext,
    'useAppearanceContext must be used within an AppearanceProvider',
  );
