// The frames and papers of instant-film cards. Photos keep their keys, so a key never changes.

/** `#FF5F57` stands for the theme's colour. */
export const FRAME_THEMES = {
  BORDERLESS: {
    frameColor: 'transparent',
    photoBackgroundColor: 'transparent',
    brandTextColor: '#FF5F57',
    captionTextColor: '#6f6a60',
    dateTextColor: '#FF5F57',
    shadowIntensity: 'none',
    frameRadius: 0,
    textScale: 1,
  },
  CLASSIC_WHITE: {
    frameColor: '#FFFDFB',
    photoBackgroundColor: '#FFFDFB',
    brandTextColor: '#FF5F57',
    captionTextColor: '#6f6a60',
    dateTextColor: '#FF5F57',
    shadowIntensity: 'normal',
    frameRadius: 10,
    textScale: 1,
  },
  WARM_PAPER: {
    frameColor: '#FFF6E8',
    photoBackgroundColor: '#FFF6E8',
    brandTextColor: '#FF5F57',
    captionTextColor: '#7B6852',
    dateTextColor: '#FF5F57',
    shadowIntensity: 'normal',
    frameRadius: 10,
    textScale: 1,
  },
  GLOSSY_CLEAN: {
    frameColor: '#FFFFFF',
    photoBackgroundColor: '#FFFFFF',
    brandTextColor: '#FF5F57',
    captionTextColor: '#5D6470',
    dateTextColor: '#FF5F57',
    shadowIntensity: 'strong',
    frameRadius: 14,
    textScale: 1.02,
  },
  ARCHIVE_MATTE: {
    frameColor: '#F4F0E7',
    photoBackgroundColor: '#F4F0E7',
    brandTextColor: '#FF5F57',
    captionTextColor: '#615C55',
    dateTextColor: '#FF5F57',
    shadowIntensity: 'normal',
    frameRadius: 8,
    textScale: 1,
  },
  FROSTED_GLASS: {
    frameColor: 'rgba(255,255,255,0.34)',
    photoBackgroundColor: 'rgba(255,255,255,0.18)',
    brandTextColor: '#E85D55',
    captionTextColor: '#30343B',
    dateTextColor: '#E85D55',
    shadowIntensity: 'strong',
    frameRadius: 16,
    textScale: 1.02,
  },
} as const;

/** A pattern, or a tint in place of the frame's colour. */
export const FRAME_TEXTURES = {
  SMOOTH: { variant: 'smooth' },
  IVORY: { variant: 'smooth', paperColor: '#FCFAF0' },
  WARM: { variant: 'smooth', paperColor: '#FFF6E8' },
  BLUSH: { variant: 'smooth', paperColor: '#FFF0EE' },
  SAGE: { variant: 'smooth', paperColor: '#EEF6F0' },
  LILAC: { variant: 'smooth', paperColor: '#F3EEFB' },
  LINEN: { variant: 'linen' },
  MATTE: { variant: 'matte' },
  SPECKLE: { variant: 'speckle' },
  DOT: { variant: 'dot' },
  STICKER_GRID: { variant: 'sticker_grid' },
  BOTANICAL: { variant: 'botanical' },
} as const;

/** Printed frames use these paper colours in place of the ones shown on screen. */
export const PRINT_PAPER_COLORS: Record<keyof typeof FRAME_TEXTURES, string> = {
  SMOOTH: '#F8F8F6',
  IVORY: '#FFFBF0',
  WARM: '#F5EEE2',
  BLUSH: '#F8ECEA',
  SAGE: '#EDF2EC',
  LILAC: '#F0ECF5',
  LINEN: '#F2F0E9',
  MATTE: '#F1EFEA',
  SPECKLE: '#F2EFE8',
  DOT: '#F5F2EB',
  STICKER_GRID: '#F5F2EB',
  BOTANICAL: '#EEF2EC',
};
