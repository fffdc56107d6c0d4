import { ensureThemeAsset } from '../../downloads/ensureThemeAsset.ts';
import type { SeriesTheme } from '../catalog/seriesTheme.ts';
import type { ThemeVariant } from '../catalog/themeVariant.ts';

export interface ThemeChoiceState {
  /** The series whose artwork is being downloaded. */
  pending?: SeriesTheme;
  /** The series whose last download failed. */
  failed?: SeriesTheme;
}

/** Downloads the artwork of a chosen series before the choice counts. Only the latest choice can count. */
export function createThemeChoice(
  onChange: (state: ThemeChoiceState) => void,
  ensure = ensureThemeAsset,
) {
  let current: ThemeChoiceState = {};
  const set = (state: ThemeChoiceState) => {
    current = state;
    onChange(state);
  };

  return {
    /** Resolves true when the artwork is on the device and the user has not moved on meanwhile. */
    async choose(theme: SeriesTheme, variant: ThemeVariant | undefined): Promise<boolean> {
      if (current.pending === theme) return false;
      if (!variant) {
        set({ failed: theme });
        return false;
      }
      const attempt = { pending: theme };
      set(attempt);
      const assets = variant.decoration
        ? [variant.frame, variant.decoration.asset]
        : [variant.frame];
      const isReady = await Promise.all(assets.map((asset) => ensure(asset))).then(
        () => true,
        () => false,
      );
      if (current !== attempt) return false;
      set(isReady ? {} : { failed: theme });
      return isReady;
    },
    /** Forgets the running choice and the last failure. A running download still fills the cache. */
    drop: () => set({}),
  };
}
