import { flatten, type Part, type Parts } from '../kit/parts.ts';

/** The same parts with every fill and line in one colour, for a shadow or a glaze. */
export function inOneInk(parts: Parts, ink: string): Part[] {
  return flatten(parts).map((part) =>
    'parts' in part
      ? { ...part, parts: inOneInk(part.parts, ink) }
      : { ...part, fill: part.fill && ink, stroke: part.stroke && ink },
  );
}
