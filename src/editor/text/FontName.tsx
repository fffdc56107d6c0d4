import names from '../../../generated/fontNames.json';
import type { OverlayFontOption } from '../../overlays/tools/overlayFonts.ts';
import css from './FontName.module.css';

/** The name of a font, drawn in that font, so that the picker needs none of the fonts themselves. */
export function FontName({ label, family }: OverlayFontOption) {
  if (!family) return label;
  const { path, width } = names[family];
  return (
    // Capitals are 70 units high, and their middle is the picture's.
    <svg className={css.name} viewBox={`0 -115 ${width} 160`} role="img" aria-label={label}>
      <path d={path} fill="currentColor" />
    </svg>
  );
}
