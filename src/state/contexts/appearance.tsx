import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  useMemo,
  useState,
} from 'react';
import type { AppLanguage, AppLanguagePreference } from '../../localization/languages.ts';
import { useAppLanguagePreference } from '../../localization/useAppLanguagePreference.ts';
import type { AppAppearance, CameraCasingMode } from '../appAppearance.ts';
import { type AppTheme, type AppThemePalette, getThemePalette } from '../themePalettes.ts';
import type { WatermarkPreferences } from '../watermarkPreferences.ts';
import { requireContext } from './requireContext.ts';

interface AppearanceContextValue {
  appTheme: AppTheme;
  setAppTheme: (theme: AppTheme) => void;
  cameraCasingMode: CameraCasingMode;
  setCameraCasingMode: (mode: CameraCasingMode) => void;
  /** The language of all texts. It follows the device while the preference is "system". */
  appLanguage: AppLanguage;
  appLanguagePreference: AppLanguagePreference;
  setAppLanguagePreference: (preference: AppLanguagePreference) => void;
  themePalette: AppThemePalette;
  watermarkPreferences: WatermarkPreferences;
  setWatermarkPreferences: Dispatch<SetStateAction<WatermarkPreferences>>;
}

const AppearanceContext = createContext<AppearanceContextValue | undefined>(undefined);

export function AppearanceProvider({
  initial,
  initialWatermark,
  children,
}: {
  initial: AppAppearance;
  initialWatermark: WatermarkPreferences;
  children: ReactNode;
}) {
  const [appTheme, setAppTheme] = useState(initial.theme);
  const [cameraCasingMode, setCameraCasingMode] = useState(initial.cameraCasingMode);
  const { appLanguage, appLanguagePreference, setAppLanguagePreference } = useAppLanguagePreference(
    initial.languagePreference,
  );
  const [watermarkPreferences, setWatermarkPreferences] = useState(initialWatermark);

  const value = useMemo(
    () => ({
      appTheme,
      setAppTheme,
      cameraCasingMode,
      setCameraCasingMode,
      appLanguage,
      appLanguagePreference,
      setAppLanguagePreference,
      themePalette: getThemePalette(appTheme),
      watermarkPreferences,
      setWatermarkPreferences,
    }),
    [
      appTheme,
      cameraCasingMode,
      appLanguage,
      appLanguagePreference,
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
