import { Path2D } from '@napi-rs/canvas';
import { outlineOf } from './curves.ts';
import { type Area, areaOf, common, paintedAreas } from './geometry.ts';
import { flat, flatten, type Part, type Parts, type PathPart } from './parts.ts';

/**
 * The same picture with its marks cut to size. Clipping costs the painter a layer of its own each
 * time; here it is done once. The ink line covers the cuts.
 */
export function withoutClips(parts: Parts): Part[] {
  return flatten(parts).map((part): Part => {
    if (!('parts' in part)) return part;
    const { clip, ...group } = part;
    const marks = withoutClips(part.parts);
    return { ...group, parts: clip ? cutToSize(marks, areaOf(new Path2D(clip))) : marks };
  });
}

function cutToSize(marks: Part[], outline: Area): PathPart[] {
  return paintedAreas(marks).flatMap(({ part, fill, line }) => [
    ...patch(fill, outline, part.fill, part.opacity),
    ...patch(line, outline, part.stroke, part.opacity),
  ]);
}

function patch(area: Area | undefined, outline: Area, colour = '', opacity?: number): PathPart[] {
  if (!area) return [];
  const d = outlineOf(common(area, outline), { tolerance: 0.4 });
  return d ? [flat(d, colour, { opacity })] : [];
}
