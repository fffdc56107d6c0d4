import type { StoredPhoto, ViewfinderMode } from '../storedPhoto.ts';
import {
  clamped,
  type FieldReaders,
  finite,
  flag,
  identifier,
  oneOf,
  readFields,
  tableKey,
  text,
  time,
  within,
} from './fields.ts';
import { readFilmPreset } from './readFilmPreset.ts';
import { readOverlays } from './readOverlays.ts';
import { readPicturePath } from './readPicturePath.ts';

const viewfinderMode = oneOf('square', 'wide', 'mini', 'full');

/** Also reads the names that earlier versions used. */
function normalizeLegacyViewfinderMode(mode: unknown): ViewfinderMode | undefined {
  if (mode === 'close') return 'mini';
  return mode === 'classic' ? 'square' : viewfinderMode(mode);
}

const revision = within(0, 1e9);

/** Wide enough for any panorama. A more extreme shape would leave a card without any height. */
const aspectRatio = (value: unknown) =>
  typeof value === 'number' && value > 0 ? clamped(1 / 100, 100)(value) : undefined;

const PHOTO: FieldReaders<StoredPhoto> = {
  id: identifier,
  createdAt: time,
  capturedAt: time,
  completedAt: time,
  path: readPicturePath,
  secondaryPath: readPicturePath,
  renderedPath: readPicturePath,
  compositedPath: readPicturePath,
  cardRenderedPath: readPicturePath,
  source: oneOf('camera', 'imported', 'temporary'),
  assetRole: oneOf('original', 'work', 'draft'),
  renderingMode: oneOf('editable-recipe', 'flattened-card'),
  preset: readFilmPreset,
  effectSeed: finite,
  secondaryEffectSeed: finite,
  captureMode: oneOf('single', 'dual'),
  viewfinderMode: normalizeLegacyViewfinderMode,
  customAspectRatio: aspectRatio,
  sourceAspectRatio: aspectRatio,
  cropScale: clamped(1, 4),
  cropOffsetX: within(-200, 200),
  cropOffsetY: within(-200, 200),
  dualLayout: oneOf('picture-in-picture', 'split-vertical', 'split-horizontal'),
  pipCorner: oneOf('top-left', 'top-right', 'bottom-left', 'bottom-right', 'center'),
  pipShape: oneOf('circle', 'square', 'rectangle'),
  pipSize: oneOf('small', 'medium', 'large'),
  pipOrientation: oneOf('portrait', 'landscape'),
  dualSwapOrder: flag,
  parentPhotoId: identifier,
  editRevision: revision,
  overlays: readOverlays,
  overlayCanvasWidth: within(16, 16384),
  caption: text,
  markStyle: oneOf('none', 'script', 'stamp', 'label'),
  frameThemeKey: tableKey,
  frameTextureKey: tableKey,
  watermark_isCustomWatermarkEnabled: flag,
  watermark_showMascot: flag,
  watermark_showAppName: flag,
  watermark_showDate: flag,
  watermark_customAppName: text,
  contentRevision: revision,
  savedCardRevision: revision,
  previewCardRenderVersion: text,
  originalImportUri: text,
};

/**
 * Turns anything that was stored into a photo record that every screen can use. Returns `undefined`
 * only when the record has no usable `path`: a picture is worth keeping whatever else is damaged.
 */
export function readStoredPhoto(value: unknown): StoredPhoto | undefined {
  const fields = readFields(value, PHOTO);
  const { path } = fields;
  if (!path) return undefined;
  return {
    ...fields,
    path,
    // Made from the path, so that it is the same at every start.
    id: fields.id ?? `repaired-${path.replace(/\W/g, '').slice(-60)}`,
    // Most ids begin with the time at which the photo was made.
    createdAt: fields.createdAt ?? Number(/\d{13}/.exec(fields.id ?? path)?.[0] ?? 0),
    preset: fields.preset ?? readFilmPreset(undefined),
  };
}
