import type { ShareCanvasRatioKey } from '../../card/canvasRatios.ts';
import type { FrameTextureKey, FrameThemeKey } from '../../film/frameStyle.ts';
import { FRAME_TEXTURES, FRAME_THEMES } from '../../film/frameStyleTable.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { CollageStyleKey } from './collageStyles.ts';
import type { ShareCardLayoutKey } from './shareCardLayouts.ts';
import type { ShareBackgroundStyleKey, ShareThemeKey } from './shareThemes.ts';

/**
 * Everything a person can choose about a share card. It lives as long as the screen that holds it and
 * is never stored. Spread it into the options of `shareCardDrawing`.
 */
export interface ShareStyleSelection {
  shareThemeKey: ShareThemeKey;
  shareBackgroundStyleKey: ShareBackgroundStyleKey;
  shareCardLayoutKey: ShareCardLayoutKey;
  shareCanvasRatioKey: ShareCanvasRatioKey;
  frameThemeKey: FrameThemeKey;
  frameTextureKey: FrameTextureKey;
  collageStyleKey: CollageStyleKey;
  /** Replaces the share theme's colours and drops its decoration. */
  customBackgroundColor?: string;
}

export const DEFAULT_SHARE_STYLE: ShareStyleSelection = {
  shareThemeKey: 'VESK_LIGHT',
  shareBackgroundStyleKey: 'SOFT_GRADIENT',
  shareCardLayoutKey: 'POLAROID',
  shareCanvasRatioKey: 'PORTRAIT_4_5',
  frameThemeKey: 'CLASSIC_WHITE',
  frameTextureKey: 'SMOOTH',
  collageStyleKey: 'GRID',
};

/** The style that a screen starts with: the default one, with the photo's own frame and paper. */
export function initialShareStyle(
  photo?: Pick<StoredPhoto, 'frameThemeKey' | 'frameTextureKey'>,
): ShareStyleSelection {
  return {
    ...DEFAULT_SHARE_STYLE,
    frameThemeKey:
      knownKey(FRAME_THEMES, photo?.frameThemeKey) ?? DEFAULT_SHARE_STYLE.frameThemeKey,
    frameTextureKey:
      knownKey(FRAME_TEXTURES, photo?.frameTextureKey) ?? DEFAULT_SHARE_STYLE.frameTextureKey,
  };
}

const knownKey = <Key extends string>(table: Record<Key, unknown>, key: string | undefined) =>
  key !== undefined && Object.hasOwn(table, key) ? (key as Key) : undefined;
