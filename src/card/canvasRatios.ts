import type { StyleOption } from '../film/styleOption.ts';
import { textKey } from '../localization/translate.ts';
import { translateOnRead } from '../localization/translateOnRead.ts';

/** The shape of a share canvas. With "ORIGINAL" the canvas takes the shape of the photo or collage. */
export type ShareCanvasRatioKey =
  'ORIGINAL' | 'PORTRAIT_4_5' | 'PORTRAIT_3_4' | 'SQUARE_1_1' | 'STORY_9_16';

export interface ShareCanvasRatioOption extends StyleOption<ShareCanvasRatioKey> {
  /** The two terms of the ratio. */
  readonly width: number;
  readonly height: number;
}

/** The width, in drawing units, at which every canvas with a fixed ratio is laid out. */
export const SHARE_CANVAS_LOGICAL_WIDTH = 360;

const ratio = (
  key: ShareCanvasRatioKey,
  width: number,
  height: number,
  description: string,
  label = `${width}:${height}`,
): ShareCanvasRatioOption =>
  translateOnRead({ key, label, description, width, height }, 'label', 'description');

export const SHARE_CANVAS_RATIO_OPTIONS = [
  ratio('PORTRAIT_4_5', 4, 5, textKey('Instagram, Weibo and social feed posts')),
  ratio('PORTRAIT_3_4', 3, 4, textKey('REDnote, WeChat Moments and portrait sharing')),
  ratio('SQUARE_1_1', 1, 1, textKey('Square feeds and avatars')),
  ratio('STORY_9_16', 9, 16, textKey('Stories, Reels and full-screen sharing')),
] as const;

/** Its 1:1 terms only serve to draw its icon. */
const ORIGINAL = ratio(
  'ORIGINAL',
  1,
  1,
  textKey('Keep the complete photo or collage'),
  textKey('Original Ratio'),
);

export const getShareCanvasRatioOptions = (
  includeOriginal = false,
): readonly ShareCanvasRatioOption[] =>
  includeOriginal ? [ORIGINAL, ...SHARE_CANVAS_RATIO_OPTIONS] : SHARE_CANVAS_RATIO_OPTIONS;

/** Returns the 4:5 entry for "ORIGINAL" and for an unknown key. */
export const getShareCanvasRatioConfig = (key?: ShareCanvasRatioKey): ShareCanvasRatioOption =>
  SHARE_CANVAS_RATIO_OPTIONS.find((option) => option.key === key) ?? SHARE_CANVAS_RATIO_OPTIONS[0];

/** The size of a canvas with a fixed ratio at a given width, by default in pixels of a shared file. */
export function getShareCanvasExportSize(key: ShareCanvasRatioKey, width = 1080) {
  const terms = getShareCanvasRatioConfig(key);
  return { width, height: Math.round((width * terms.height) / terms.width) };
}
