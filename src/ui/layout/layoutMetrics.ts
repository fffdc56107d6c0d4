import { clamp } from '../../platform/clamp.ts';

/**
 * Whether a window has room for tools beside the photo. Media queries in the style sheets use the
 * same condition.
 */
export const isExpandedWorkspace = (width: number, height: number) =>
  width > height && width >= 700 && height >= 450;

/**
 * Whether a window is like a phone on its side, where the controls stand beside the picture. Unlike
 * `isLowWindow`, this asks for no least width: buttons fit beside the picture in every such window.
 */
export const isLowPage = (width: number, height: number) => width > height && height < 450;

/** Whether a low window also has the width for a sheet at its side, or for two columns in a sheet. */
export const isLowWindow = (width: number, height: number) => width >= 600 && height < 450;

/** The gallery passes its window's height as `minimumWidth`, so only wide windows get more than 2. */
export function galleryColumns(width: number, minimumWidth = 0) {
  if (width <= minimumWidth || width < 700) return 2;
  return clamp(Math.floor(width / 230), 3, 5);
}
