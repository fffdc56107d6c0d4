import type { FilmPreset } from './filmPreset.ts';
import type { PhotoOverlay } from './photoOverlay.ts';

export type PhotoSource = 'camera' | 'imported' | 'temporary';
export type PhotoAssetRole = 'original' | 'work' | 'draft';
export type PhotoRenderingMode = 'editable-recipe' | 'flattened-card';
export type GalleryCollection = 'originals' | 'works' | 'drafts';
export type CaptureMode = 'single' | 'dual';
/** 1:1, 4:5, 3:4 or the source's own ratio. */
export type ViewfinderMode = 'square' | 'wide' | 'mini' | 'full';
export type DualLayout = 'picture-in-picture' | 'split-vertical' | 'split-horizontal';
export type PipCorner = 'top-left' | 'top-right' | 'bottom-left' | 'bottom-right' | 'center';
export type PipShape = 'circle' | 'square' | 'rectangle';
export type PipSize = 'small' | 'medium' | 'large';
export type PipOrientation = 'portrait' | 'landscape';
export type MarkStyle = 'none' | 'script' | 'stamp' | 'label';

/** Everything the card's composite needs of a photo, stored or not. */
export interface PhotoImages {
  /** The rear camera's picture, or the only one. Stored paths carry no `file://`. */
  path: string;
  /** The front camera's picture of a dual shot. */
  secondaryPath?: string;
  preset: FilmPreset;
  effectSeed?: number;
  secondaryEffectSeed?: number;
  captureMode?: CaptureMode;
  viewfinderMode?: ViewfinderMode;
  /** Width divided by height. Overrides the viewfinder mode. */
  customAspectRatio?: number;
  /** Width over height of the picture file. */
  sourceAspectRatio?: number;
  /** 1 to 4. */
  cropScale?: number;
  /** Fractions of the photo's box. */
  cropOffsetX?: number;
  cropOffsetY?: number;
  dualLayout?: DualLayout;
  pipCorner?: PipCorner;
  pipShape?: PipShape;
  pipSize?: PipSize;
  pipOrientation?: PipOrientation;
  /** Swaps the two pictures. */
  dualSwapOrder?: boolean;
}

/** One photo, finished work or draft. Records are replaced, never changed in place. Times are in ms. */
export interface StoredPhoto extends PhotoImages {
  id: string;
  createdAt: number;
  /** The date on the card of a work or draft, which is created later than its photo was taken. */
  capturedAt?: number;
  completedAt?: number;
  source?: PhotoSource;
  assetRole?: PhotoAssetRole;
  renderingMode?: PhotoRenderingMode;
  /** An older rendered picture, still shown when present. */
  renderedPath?: string;
  /** The picture that combines a dual shot's two pictures. */
  compositedPath?: string;
  /** The saved picture of the whole card. */
  cardRenderedPath?: string;
  parentPhotoId?: string;
  editRevision?: number;
  overlays?: PhotoOverlay[];
  /** Width of the card on which the layers were placed. */
  overlayCanvasWidth?: number;
  caption?: string;
  markStyle?: MarkStyle;
  frameThemeKey?: string;
  frameTextureKey?: string;
  watermark_isCustomWatermarkEnabled?: boolean;
  watermark_showMascot?: boolean;
  watermark_showAppName?: boolean;
  watermark_showDate?: boolean;
  watermark_customAppName?: string;
  /** Rises with each change of what the card shows. */
  contentRevision?: number;
  savedCardRevision?: number;
  previewCardRenderVersion?: string;
  originalImportUri?: string;
}

/**
 * What each field means for the card, in the order in which changes are compared. A new field does not
 * compile until it is listed.
 *
 * - `picture`: names a picture file that the card is made from. The editor never changes it, and
 *   background work may do so meanwhile.
 * - `card-image`: names the saved picture of the whole card.
 * - `edit`: a choice of the user. Changing it is an edit that can be saved.
 * - `content`: changes the card too, but is no edit: the editor sets some of these by itself.
 * - `about`: does not change the card.
 */
const FIELD_ROLES = {
  id: 'about',
  createdAt: 'about',
  capturedAt: 'about',
  completedAt: 'about',
  source: 'about',
  assetRole: 'about',
  path: 'picture',
  secondaryPath: 'picture',
  renderedPath: 'picture',
  compositedPath: 'picture',
  cardRenderedPath: 'card-image',
  preset: 'edit',
  effectSeed: 'content',
  secondaryEffectSeed: 'content',
  captureMode: 'content',
  viewfinderMode: 'edit',
  customAspectRatio: 'edit',
  sourceAspectRatio: 'edit',
  cropScale: 'edit',
  cropOffsetX: 'edit',
  cropOffsetY: 'edit',
  dualLayout: 'edit',
  pipCorner: 'edit',
  pipShape: 'edit',
  pipSize: 'edit',
  pipOrientation: 'edit',
  dualSwapOrder: 'edit',
  overlays: 'edit',
  overlayCanvasWidth: 'content',
  caption: 'edit',
  markStyle: 'edit',
  frameThemeKey: 'edit',
  frameTextureKey: 'edit',
  renderingMode: 'content',
  watermark_isCustomWatermarkEnabled: 'content',
  watermark_showMascot: 'content',
  watermark_showAppName: 'content',
  watermark_showDate: 'content',
  watermark_customAppName: 'content',
  parentPhotoId: 'about',
  editRevision: 'about',
  contentRevision: 'about',
  savedCardRevision: 'about',
  previewCardRenderVersion: 'about',
  originalImportUri: 'about',
} as const satisfies Record<keyof StoredPhoto, string>;

type Field = keyof StoredPhoto;
type FieldRole = (typeof FIELD_ROLES)[Field];
type FieldWith<Role> = {
  [Key in Field]-?: (typeof FIELD_ROLES)[Key] extends Role ? Key : never;
}[Field];

const fieldsWith = <Role extends FieldRole>(...roles: Role[]) =>
  (Object.keys(FIELD_ROLES) as Field[]).filter((field): field is FieldWith<Role> =>
    (roles as FieldRole[]).includes(FIELD_ROLES[field]),
  );

/** The fields that name the picture files from which a card is made. */
export const CARD_PICTURE_FIELDS = fieldsWith('picture');
/** Every field that names a picture file. */
export const PICTURE_FIELDS = fieldsWith('picture', 'card-image');
/** The fields whose change is an edit that can be saved. */
export const EDIT_FIELDS = fieldsWith('edit');
/** The fields that a save copies from the editor's working copy. */
export const EDITABLE_FIELDS = fieldsWith('edit', 'content');
/** The fields that change what a card shows. */
export const CARD_CONTENT_KEYS = fieldsWith('picture', 'edit', 'content');

/** Returns these fields of the photo. One without a value is included as `undefined`. */
export const pickFields = (photo: StoredPhoto, fields: readonly Field[]): Partial<StoredPhoto> =>
  Object.fromEntries(fields.map((field) => [field, photo[field]]));

/** Immutable: a change makes a new list that shares the unchanged records. */
export type PhotoList = readonly StoredPhoto[];

/**
 * Returns what differs between two versions of a list: both without the records at the start and at the end
 * that they share. With thousands of photos, nearly every change is small.
 */
export function changedParts(before: PhotoList, after: PhotoList): [PhotoList, PhotoList] {
  let start = 0;
  while (start < before.length && before[start] === after[start]) start++;
  let [end, newEnd] = [before.length, after.length];
  while (end > start && newEnd > start && before[end - 1] === after[newEnd - 1]) {
    end--;
    newEnd--;
  }
  return [before.slice(start, end), after.slice(start, newEnd)];
}

/**
 * False for temporary working copies, which stay in memory and are never stored, listed or counted.
 */
export const isKept = ({ source }: StoredPhoto) => source !== 'temporary';
