import { textKey } from '../localization/translate.ts';
import { translateOnRead } from '../localization/translateOnRead.ts';

export type AppTheme = 'girl' | 'boy';

/** Launcher icons. The last three belong to earlier versions. */
export type AppIconVariant = 'default' | 'boy' | 'girlBlue' | 'boyBlue' | 'girlPink';

/** The colours of a theme for drawings and the browser's own bars; screens take theirs from tokens.css. */
export interface AppThemePalette {
  id: AppTheme;
  /** Translated at each read. */
  label: string;
  iconVariant: AppIconVariant;
  mascot: AppTheme;
  statusBarColor: string;
  accent: string;
  accentStrong: string;
}

const girl: AppThemePalette = {
  id: 'girl',
  label: textKey('Girl'),
  iconVariant: 'default',
  mascot: 'girl',
  statusBarColor: '#FBFBFB',
  accent: '#ff8e88',
  accentStrong: '#ff5f57',
};

const boy: AppThemePalette = {
  id: 'boy',
  label: textKey('Boy'),
  iconVariant: 'boy',
  mascot: 'boy',
  statusBarColor: '#FBFBFB',
  accent: '#4a72c0',
  accentStrong: '#5461a5',
};

export const APP_THEME_PALETTES: Record<AppTheme, AppThemePalette> = {
  girl: translateOnRead(girl, 'label'),
  boy: translateOnRead(boy, 'label'),
};

/** Any other id gets the default theme's colours. */
export const getThemePalette = (id: string): AppThemePalette =>
  id === 'boy' ? APP_THEME_PALETTES.boy : APP_THEME_PALETTES.girl;
