import type { DrawingNode } from '../../drawing/drawing.ts';
import type { Size } from '../../platform/geometry.ts';
import { getPhotoBookInteriorSource, type PhotoBookInteriorThemeKey } from './interiorThemes.ts';
import { orientationOf } from './pageOrientation.ts';

/** The paper of an interior theme, stretched over a whole page. Empty for the theme `NONE`. */
export function interiorLayer(
  themeKey: PhotoBookInteriorThemeKey,
  { width, height }: Size,
  opacity = 1,
): DrawingNode[] {
  const source = getPhotoBookInteriorSource(themeKey, orientationOf({ width, height }));
  if (!source) return [];
  const paper: DrawingNode = { kind: 'image', source, x: 0, y: 0, width, height, fit: 'stretch' };
  return [{ kind: 'group', opacity, children: [paper] }];
}
