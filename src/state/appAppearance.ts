import type { AppLanguagePreference } from '../localization/languages.ts';
import type { AppTheme } from './themePalettes.ts';

/** Kept with the appearance; no screen reads it yet. */
export type CameraCasingMode = 'light' | 'dark' | 'system';

export interface AppAppearance {
  theme: AppTheme;
  cameraCasingMode: CameraCasingMode;
  languagePreference: AppLanguagePreference;
}

export const DEFAULT_APP_APPEARANCE: AppAppearance = {
  theme: 'girl',
  cameraCasingMode: 'light',
  languagePreference: 'system',
};
