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

/** Immutable: a change makes a new list that shares the unchanged records. */
export type PhotoList = readonly StoredPhoto[];

/**
 * False for temporary working copies, which stay in memory and are never stored, listed or counted.
 */
export const isKept = ({ source }: StoredPhoto) => source !== 'temporary';
