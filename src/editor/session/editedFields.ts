import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import {
  EDIT_FIELDS,
  EDITABLE_FIELDS,
  pickFields,
  type StoredPhoto,
} from '../../state/storedPhoto.ts';

/**
 * Returns the fields that a save copies from the working copy. A field without a value is included as
 * `undefined`, so that a cleared crop ratio replaces the stored one.
 */
export const editedFields = (photo: StoredPhoto) => pickFields(photo, EDITABLE_FIELDS);

/** What the absence of a value stands for. */
const DEFAULTS: Partial<StoredPhoto> = {
  caption: '',
  markStyle: 'none',
  frameThemeKey: 'CLASSIC_WHITE',
  frameTextureKey: 'SMOOTH',
  viewfinderMode: 'square',
  cropScale: 1,
  cropOffsetX: 0,
  cropOffsetY: 0,
  dualSwapOrder: false,
};

/** Whether `photo` has edits that `baseline` lacks. */
export const hasEdits = (photo: StoredPhoto, baseline: StoredPhoto) =>
  EDIT_FIELDS.some((field) => {
    if (field === 'preset') return photo.preset.id !== baseline.preset.id;
    if (field === 'overlays') return !areSameLayers(photo.overlays, baseline.overlays);
    return (photo[field] ?? DEFAULTS[field]) !== (baseline[field] ?? DEFAULTS[field]);
  });

/** Unchanged layers are the same objects, so long strokes are rarely turned into text. */
const areSameLayers = (a: PhotoOverlay[] = [], b: PhotoOverlay[] = []) =>
  a.length === b.length &&
  a.every(
    (layer, index) => layer === b[index] || JSON.stringify(layer) === JSON.stringify(b[index]),
  );
