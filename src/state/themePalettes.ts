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
  backgroundBase: string;
  overlayMask: string;
  accent: string;
  accentStrong: string;
  accentSoft: string;
  accentMuted: string;
  accentText: string;
  surfaceGlow: string;
  previewGlow: string;
  gradientStart: string;
  gradientEnd: string;
}

const surfaces = {
  statusBarColor: '#FBFBFB',
  backgroundBase: '#FBFBFB',
  overlayMask: 'rgba(0,0,0,0.06)',
};

const girl: AppThemePalette = {
  ...surfaces,
  id: 'girl',
  label: textKey('Girl'),
  iconVariant: 'default',
  mascot: 'girl',
  accent: '#ff8e88',
  accentStrong: '#ff5f57',
  accentSoft: 'rgba(255,95,87,0.12)',
  accentMuted: 'rgba(255,95,87,0.08)',
  accentText: '#ff5f57',
  surfaceGlow: 'rgba(255,95,87,0.05)',
  previewGlow: '#ff5f57',
  gradientStart: '#e26354ff',
  gradientEnd: '#faeae9',
};

const boy: AppThemePalette = {
  ...surfaces,
  id: 'boy',
  label: textKey('Boy'),
  iconVariant: 'boy',
  mascot: 'boy',
  accent: '#4a72c0',
  accentStrong: '#5461a5',
  accentSoft: 'rgba(74,114,192,0.12)',
  accentMuted: 'rgba(74,114,192,0.08)',
  accentText: '#4a72c0',
  surfaceGlow: 'rgba(74,114,192,0.05)',
  previewGlow: '#4a72c0',
  gradientStart: '#5461a5',
  gradientEnd: '#d0d8f2',
};

export const APP_THEME_PALETTES: Record<AppTheme, AppThemePalette> = {
  girl: translateOnRead(girl, 'label'),
  boy: translateOnRead(boy, 'label'),
};

/** Any other id gets the default theme's colours. */
export const getThemePalette = (id: string): AppThemePalette =>
  id === 'boy' ? APP_THEME_PALETTES.boy : APP_THEME_PALETTES.girl;
