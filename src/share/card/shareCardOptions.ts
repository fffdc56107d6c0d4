import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import type { AppThemePalette } from '../../state/themePalettes.ts';
import type { WatermarkPreferences } from '../../state/watermarkPreferences.ts';
import type { ShareStyleSelection } from '../style/shareStyleSelection.ts';

/** What a share card shows. Without a canvas ratio, the canvas follows the card. */
export interface ShareCardContent extends Partial<ShareStyleSelection> {
  /** The first photo gives the signature its date, caption and watermark settings. */
  photos: readonly StoredPhoto[];
  /** The number of collage slots. With it, two or more photos become a collage of the first `layout`. */
  layout?: number;
  /** Leaves out the backdrop. */
  transparentBackground?: boolean;
  /** The margins around the card on a canvas without a fixed ratio; 16 by default. */
  paddingHorizontal?: number;
  paddingVertical?: number;
  /** Draws the bare photo or collage: no frame, margin, shadow, signature or series artwork. */
  stripCard?: boolean;
  /** Layers that belong to this share only, placed in fractions of the whole canvas. */
  shareOverlays?: readonly PhotoOverlay[];
}

export interface ShareCardOptions extends ShareCardContent {
  /** The value of `useAppearanceContext()` fits. */
  appearance: {
    themePalette: Pick<AppThemePalette, 'mascot' | 'accentStrong'>;
    watermarkPreferences: WatermarkPreferences;
  };
}
