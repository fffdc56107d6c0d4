/*
 * Lists the frame themes and paper textures that are offered for a choice, each as a key with two
 * texts. The keys are those of the style tables, from which `frameStyle.ts` gets the colours and
 * the paper variant.
 */
import { textKey } from '../localization/translate.ts';
import type { FrameTextureKey, FrameThemeKey } from './frameStyle.ts';
import { type StyleOption, styleOption } from './styleOption.ts';

/**
 * The type rejects a key that the theme table lacks, but a theme added to that table does not
 * appear here by itself.
 */
export const FRAME_THEME_OPTIONS: readonly StyleOption<FrameThemeKey>[] = [
  styleOption('BORDERLESS', textKey('Borderless'), textKey('Instax true print')),
  styleOption('CLASSIC_WHITE', textKey('Classic White'), textKey('Neutral instant card')),
  styleOption('WARM_PAPER', textKey('Warm Paper'), textKey('Creamy stock feel')),
  styleOption('GLOSSY_CLEAN', textKey('Glossy Clean'), textKey('Bright crisp card')),
  styleOption('ARCHIVE_MATTE', textKey('Archive Matte'), textKey('Softer analog board')),
];

/** The textures that can be picked directly. Style presets use some of the others. */
export const FRAME_TEXTURE_OPTIONS: readonly StyleOption<FrameTextureKey>[] = [
  styleOption('SMOOTH', textKey('Plain', 'paper'), textKey('Clean white card')),
  styleOption('IVORY', textKey('Ivory'), textKey('Classic warm white card')),
  styleOption('LINEN', textKey('Fine Linen'), textKey('Subtle woven paper')),
  styleOption('DOT', textKey('Micro Dot'), textKey('Clean modern dot paper')),
];
