import { CARD_CONTENT_KEYS } from '../../state/contentRevision.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';

/** The editor never changes these, and background work may do so while it is open. */
const FILE_KEYS: readonly string[] = ['path', 'secondaryPath', 'renderedPath', 'compositedPath'];

/**
 * Returns the fields that a save copies from the working copy. A field without a value is included as
 * `undefined`, so that a cleared crop ratio replaces the stored one.
 */
export const editedFields = (photo: StoredPhoto): Partial<StoredPhoto> =>
  Object.fromEntries(
    CARD_CONTENT_KEYS.filter((key) => !FILE_KEYS.includes(key)).map((key) => [key, photo[key]]),
  );

/** The simple values that count as edits, each with the value that its absence stands for. */
const DEFAULTS = {
  caption: '',
  markStyle: 'none',
  frameThemeKey: 'CLASSIC_WHITE',
  frameTextureKey: 'SMOOTH',
  viewfinderMode: 'square',
  customAspectRatio: undefined,
  sourceAspectRatio: undefined,
  cropScale: 1,
  cropOffsetX: 0,
  cropOffsetY: 0,
  dualLayout: undefined,
  pipCorner: undefined,
  pipShape: undefined,
  pipSize: undefined,
  pipOrientation: undefined,
  dualSwapOrder: false,
} satisfies Partial<StoredPhoto>;

/** Whether `photo` has edits that `baseline` lacks. */
export function hasEdits(photo: StoredPhoto, baseline: StoredPhoto): boolean {
  const keys = Object.keys(DEFAULTS) as (keyof typeof DEFAULTS)[];
  return (
    keys.some((key) => (photo[key] ?? DEFAULTS[key]) !== (baseline[key] ?? DEFAULTS[key])) ||
    photo.preset.id !== baseline.preset.id ||
    !areSameLayers(photo.overlays, baseline.overlays)
  );
}

/** Unchanged layers are the same objects, so long strokes are rarely turned into text. */
const areSameLayers = (a: PhotoOverlay[] = [], b: PhotoOverlay[] = []) =>
  a.length === b.length &&
  a.every(
    (layer, index) => layer === b[index] || JSON.stringify(layer) === JSON.stringify(b[index]),
  );
