/*
 * Paints a pane in a layer of its own: the pixels the surface already shows are read and bent into
 * a blank image, mist goes over them, and the layer is trimmed to the pane's outline before it is
 * put back.
 */
import type { Glass } from '../drawing.ts';
import {
  boundsOf,
  grow,
  intersect,
  invert,
  type Matrix,
  mapBounds,
  wholePixels,
} from './geometry.ts';
import { addMist, glassReach, refract } from './glass.ts';
import { cutOut } from './shapes.ts';
import type { Studio } from './studio.ts';
import { dropLayer, intoLayer, openLayer, putLayer, type Surface, viewOf } from './surface.ts';

/** Paints glass over what the surface already shows. */
export function paintGlass({ kit }: Studio, surface: Surface, glass: Glass, matrix: Matrix): void {
  const toUnits = invert(matrix);
  // Whatever lies below has cast the shadow already.
  if (surface.silhouette || !toUnits) return;
  const area = (reach: number) =>
    intersect(mapBounds(matrix, grow(boundsOf(glass), reach)), viewOf(surface));
  const layer = openLayer(kit, area(0), surface);
  if (!layer) return;

  const target = {
    ...layer.area,
    pixels: layer.context.createImageData(layer.width, layer.height),
  };
  if (glass.strength > 0 || glass.frosted) {
    // Refraction looks up pixels beside the pane, so the area read extends past the layer by the
    // reach, but ends at the surface's edge.
    const seen = wholePixels(area(glassReach(glass)));
    const { left, top, right, bottom } = seen;
    const pixels = surface.context.getImageData(left, top, right - left, bottom - top);
    refract(glass, { ...seen, pixels }, target, matrix, toUnits);
  }
  if (glass.mist && glass.mist > 0) addMist(glass, target, toUnits);
  layer.context.putImageData(target.pixels, 0, 0);
  // putImageData replaces pixels regardless of any clip, so the outline has to be cut afterwards.
  cutOut(kit, layer, { ...glass, kind: 'rect' }, intoLayer(layer, matrix));
  putLayer(surface, layer);
  dropLayer(layer);
}
