// The choices of the text style dock: what each writes into a text layer, and when it shows as chosen.
import { textKey } from '../../localization/translate.ts';
import { isBoldTextWeight } from '../../overlays/layerContent.ts';
import type { TextOverlay } from '../../state/photoOverlay.ts';

/**
 * Holds just the fields that a choice changes, so the rest of the layer stays out of the patch.
 */
export type TextPatch = Partial<TextOverlay>;

export interface TextChoice {
  /** In English. */
  label: string;
  /**
   * Worked out from the layer's current values on each call, so a choice holds no state of its
   * own.
   */
  isChosen: boolean;
  patch: TextPatch;
}

/**
 * The `as const` keeps each key a literal, from which `TextTab` below takes its union. A new entry
 * here widens that type and also adds a button to the context toolbar.
 */
export const TEXT_TABS = [
  { key: 'font', label: textKey('Font') },
  { key: 'color', label: textKey('Color') },
  { key: 'outline', label: textKey('Outline') },
  { key: 'background', label: textKey('Background') },
] as const;

export type TextTab = (typeof TEXT_TABS)[number]['key'];

/**
 * Must stay in lower case, because `outlineChoices` lowers the text colour before it compares the
 * two.
 */
const IVORY = '#fffaf4';
const INK = '#1f2937';
/** A background at least this opaque counts as "Solid". */
const SOLID_FROM = 0.72;

/**
 * Weight and alignment share one list, but their patches touch different fields, so one choice
 * from each group can be chosen at once. A layer without `align` counts as centred.
 */
export function styleChoices({ fontWeight, align = 'center' }: TextOverlay): TextChoice[] {
  const isBold = isBoldTextWeight(fontWeight);
  const aligned = (label: string, value: TextOverlay['align']) => ({
    label,
    isChosen: align === value,
    patch: { align: value },
  });
  return [
    { label: textKey('Regular'), isChosen: !isBold, patch: { fontWeight: '500' } },
    { label: textKey('Bold'), isChosen: isBold, patch: { fontWeight: '800' } },
    aligned(textKey('Align Left'), 'left'),
    aligned(textKey('Align Center'), 'center'),
    aligned(textKey('Align Right'), 'right'),
  ];
}

/**
 * Widths are matched exactly, and a missing width counts as 0, which chooses "None".
 */
export function outlineChoices({ color, strokeColor, strokeWidth = 0 }: TextOverlay): TextChoice[] {
  // The outline colour for a layer that has none yet: ivory text gets ink, and text of another
  // colour gets ivory.
  const contrast = color.toLowerCase() === IVORY ? INK : IVORY;
  // At width 0 the spread of `false` adds nothing, so "None" leaves `strokeColor` alone and a
  // later "Thin" brings the same colour back.
  const choice = (label: string, width: number) => ({
    label,
    isChosen: strokeWidth === width,
    patch: { strokeWidth: width, ...(width > 0 && { strokeColor: strokeColor ?? contrast }) },
  });
  return [choice(textKey('None'), 0), choice(textKey('Thin'), 2), choice(textKey('Thick'), 4)];
}

/** The outline's colour while there is an outline. */
export const outlineColor = ({ strokeColor, strokeWidth }: TextOverlay) =>
  strokeWidth ? strokeColor : undefined;

/**
 * Picking a colour with no outline, where the width is 0 or missing, also turns the outline on at
 * 2, the width of "Thin". An existing width of 4 stays 4.
 */
export const outlineColorPatch = ({ strokeWidth }: TextOverlay, strokeColor: string) => ({
  strokeColor,
  strokeWidth: strokeWidth || 2,
});

/** The opacity with which the background is drawn. */
export const plateOpacity = ({ backgroundColor, backgroundOpacity = 0.9 }: TextOverlay) =>
  backgroundColor ? backgroundOpacity : 0;

/**
 * The three ranges do not overlap, so one choice is chosen for a given opacity. A layer with a
 * colour but no stored opacity counts as 0.9 and shows "Solid", while one without a colour counts
 * as 0 and shows "None".
 */
export function backgroundChoices(layer: TextOverlay): TextChoice[] {
  const opacity = plateOpacity(layer);
  // "None" writes only the opacity, so a colour picked earlier is still here when "Soft" or
  // "Solid" is chosen again.
  const backgroundColor = layer.backgroundColor ?? INK;
  return [
    { label: textKey('None'), isChosen: opacity <= 0, patch: { backgroundOpacity: 0 } },
    {
      label: textKey('Soft'),
      isChosen: opacity > 0 && opacity < SOLID_FROM,
      patch: { backgroundOpacity: 0.56, backgroundColor },
    },
    {
      label: textKey('Solid'),
      isChosen: opacity >= SOLID_FROM,
      patch: { backgroundOpacity: 0.88, backgroundColor },
    },
  ];
}

/** The background's colour while there is a background. */
export const plateColor = (layer: TextOverlay) =>
  plateOpacity(layer) > 0 ? layer.backgroundColor : undefined;

/**
 * A layer with no visible background gets 0.84, which is above `SOLID_FROM` and so shows as
 * "Solid". A visible one keeps its opacity, for example 0.56.
 */
export const plateColorPatch = (layer: TextOverlay, backgroundColor: string) => ({
  backgroundColor,
  backgroundOpacity: plateOpacity(layer) || 0.84,
});
