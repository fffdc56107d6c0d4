/*
 * Turns the selected layer's current values into rows of ready-made patches, one per chip. Size
 * and rotation are computed from the layer on every render, whereas the other rows offer fixed
 * values. Text layers get five further rows after the four common ones. A click only passes the
 * patch to `onChange`, so the next step starts from whatever layer the caller passes back.
 */
import { t, textKey } from '../../localization/translate.ts';
import {
  clampOverlayGestureScale,
  normalizeOverlayRotation,
} from '../../overlays/editing/layerLimits.ts';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../../overlays/overlayColors.ts';
import type { PhotoOverlay } from '../../state/photoOverlay.ts';
import { type Choice, ChoiceChips, matchesLayer } from './panelRows.tsx';

type Patch = Partial<PhotoOverlay>;
/**
 * The title is already translated here and doubles as the row's React key, so no two rows may
 * share one in any language.
 */
type Row = [title: string, choices: Choice<Patch>[]];

/** Adjusts the selected layer in steps. Each chip hands its change to `onChange`. */
export function EditOverlayAdjustControls(props: {
  overlay: PhotoOverlay;
  onChange: (patch: Patch) => void;
}) {
  const { overlay, onChange } = props;
  return [...layerRows(overlay), ...(overlay.type === 'text' ? textRows() : [])].map(
    ([title, choices]) => (
      <ChoiceChips
        key={title}
        title={title}
        choices={choices}
        isChosen={matchesLayer(overlay)}
        onChoose={onChange}
      />
    ),
  );
}

function layerRows({ type, scale, rotation }: PhotoOverlay): Row[] {
  // The patch holds the resulting scale, not the factor. Growing from 2 gives 2.2, and shrinking
  // by 1 / 1.1 leads back to 2, unless the limit for the layer's type cuts in.
  const scaled = (factor: number) => ({ scale: clampOverlayGestureScale(scale * factor, type) });
  // Likewise an absolute angle: from 10 degrees, the two chips ask for 2 and 18 before
  // normalizing.
  const turned = (degrees: number) => ({ rotation: normalizeOverlayRotation(rotation + degrees) });
  const size: Choice<Patch>[] = [
    [textKey('Shrink'), scaled(1 / 1.1)],
    [textKey('Grow'), scaled(1.1)],
  ];
  const opacity: Choice<Patch>[] = [
    [textKey('Solid', 'opacity'), { opacity: 1 }],
    [textKey('Soft'), { opacity: 0.75 }],
    [textKey('Fade'), { opacity: 0.45 }],
  ];
  const turns: Choice<Patch>[] = [
    [textKey('Rotate -8'), turned(-8)],
    [textKey('Rotate +8'), turned(8)],
  ];
  // Every entry sets both axes, so Left also centres the layer vertically and Top centres it
  // horizontally.
  const position: Choice<Patch>[] = [
    [textKey('Top'), { x: 0.5, y: 0.16 }],
    [textKey('Center'), { x: 0.5, y: 0.5 }],
    [textKey('Bottom'), { x: 0.5, y: 0.84 }],
    [textKey('Left'), { x: 0.24, y: 0.5 }],
    [textKey('Right'), { x: 0.76, y: 0.5 }],
  ];
  return [
    [t('Size'), size],
    [t('Opacity'), opacity],
    [t('Rotation'), turns],
    [t('Position'), position],
  ];
}

const FONT_SIZES: Choice<Patch>[] = [
  [textKey('Small'), { fontSize: 18 }],
  [textKey('Medium'), { fontSize: 24 }],
  [textKey('Large'), { fontSize: 32 }],
];
const ALIGNMENTS: Choice<Patch>[] = [
  [textKey('Left'), { align: 'left' }],
  [textKey('Center'), { align: 'center' }],
  [textKey('Right'), { align: 'right' }],
];
const WEIGHTS: Choice<Patch>[] = [
  [textKey('Medium', 'weight'), { fontWeight: '500' }],
  [textKey('Bold'), { fontWeight: '800' }],
];
/**
 * No Fill changes the opacity alone, so the layer keeps its background colour. The other entries
 * set both, as a colour would stay invisible at opacity 0.
 */
const FILLS: Choice<Patch>[] = [
  [textKey('No Fill'), { backgroundOpacity: 0 }],
  [textKey('Ink Fill'), { backgroundColor: '#1f2937', backgroundOpacity: 0.88 }],
  [textKey('Ivory Fill'), { backgroundColor: '#fffaf4', backgroundOpacity: 0.88 }],
  [textKey('Rose Fill'), { backgroundColor: '#e65d77', backgroundOpacity: 0.88 }],
];

/**
 * A function, so that the titles are translated at each render and not once when the module loads.
 */
const textRows = (): Row[] => [
  [t('Font Size'), FONT_SIZES],
  [t('Alignment'), ALIGNMENTS],
  [t(textKey('Style', 'text')), WEIGHTS],
  [t('Color'), EDITOR_OVERLAY_COLOR_OPTIONS.map(({ label, color }) => [label, { color }])],
  [t('Background'), FILLS],
];
