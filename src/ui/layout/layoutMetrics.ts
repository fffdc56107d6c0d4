import { clamp } from '../../platform/clamp.ts';

/**
 * Whether a window has room for tools beside the photo. Media queries in the style sheets use the
 * same condition.
 */
export const isExpandedWorkspace = (width: number, height: number) =>
  width > height && width >= 700 && height >= 450;

/** Whether a window is like a phone on its side, where the controls stand beside the picture. */
export const isLowWindow = (width: number, height: number) => width >= 600 && height < 450;

/** The gallery passes its window's height as `minimumWidth`, so only wide windows get more than 2. */
export function galleryColumns(width: number, minimumWidth = 0) {
  if (width <= minimumWidth || width < 700) return 2;
  return clamp(Math.floor(width / 230), 3, 5);
}
