/*
 * Builds the handwriting section of the edit panel from rows of chips. Layouts and one-off actions
 * appear only with a selected layer, saved stamps only if there are some, and the pen and eraser
 * rows at all times. Some rows choose a value, which goes to a callback and is marked when it is
 * current. Others hold functions as their values, and `run` calls the chosen one. All state
 * belongs to the caller.
 */
import { t, textKey, tp } from '../../localization/translate.ts';
import type { FlipAxis } from '../../overlays/layerStack.ts';
import { EDITOR_OVERLAY_COLOR_OPTIONS } from '../../overlays/overlayColors.ts';
import { HANDWRITE_STROKE_WIDTHS, hasWidth, type Pen } from '../../overlays/tools/pen.ts';
import type { Point } from '../../platform/geometry.ts';
import type { HandwriteStamp } from '../../state/handwriteStamps.ts';
import type { HandwriteOverlay } from '../../state/photoOverlay.ts';
import { ColorSwatches } from '../../ui/controls/ColorSwatches.tsx';
import { type Choice, ChoiceChips, matchesLayer, TitledRow } from './panelRows.tsx';

/**
 * Each preset sets place, scale and rotation together and leaves the ink alone. `x` and `y` place
 * the layer's middle as fractions of the card: on a card of 360 by 520, Corner Tag is centred at
 * 86.4 and 72.8. Rotation is in degrees, and with y pointing down, -90 makes the writing run
 * upwards.
 */
const LAYOUTS: Choice<Partial<HandwriteOverlay>>[] = [
  [textKey('Signature Right'), { x: 0.74, y: 0.78, scale: 0.8, rotation: -6 }],
  [textKey('Corner Tag'), { x: 0.24, y: 0.14, scale: 0.7, rotation: -12 }],
  [textKey('Footer Sweep'), { x: 0.5, y: 0.92, scale: 1, rotation: 0 }],
  [textKey('Side Note'), { x: 0.12, y: 0.46, scale: 0.8, rotation: -90 }],
];

/** Both in fractions of the card. */
const NUDGE = 0.02;
const ERASER_SIZES: Choice<number>[] = [
  [textKey('Fine'), 0.02],
  [textKey('Medium', 'pen'), 0.04],
  [textKey('Broad'), 0.07],
];

interface EditHandwritingControlsProps {
  /** The selected handwriting layer. Without one, only stamps and the pen are offered. */
  overlay?: HandwriteOverlay;
  /**
   * An empty list hides the whole row. The ids serve as React keys, so they must be unique.
   */
  stamps: readonly HandwriteStamp[];
  pen: Pen;
  eraserSize: number;
  onApplyLayoutPreset: (preset: Partial<HandwriteOverlay>) => void;
  onNudge: (by: Point) => void;
  onUndoLastStroke: () => void;
  onMirror: (axis: FlipAxis) => void;
  onSaveStamp: () => void;
  onInsertStamp: (stamp: HandwriteStamp) => void;
  onDeleteStamp: (stamp: HandwriteStamp) => void;
  /**
   * Gets a full copy of the pen with its colour or width replaced.
   */
  onPenChange: (pen: Pen) => void;
  onEraserSizeChange: (size: number) => void;
}

/**
 * Lets a chip row act as a row of buttons: the value handed to `onChoose` is itself the action.
 */
const run = (action: () => void) => action();

/** Places and changes the selected handwriting, and offers saved stamps, the pen and the eraser. */
export function EditHandwritingControls(props: EditHandwritingControlsProps) {
  const { overlay, stamps, pen, eraserSize, onNudge, onMirror, onPenChange } = props;
  // The match is exact, so only 0.02, 0.04 and 0.07 have a name and a marked chip. For another
  // size, the `?? []` keeps the destructuring from throwing.
  const [eraser = ''] = ERASER_SIZES.find(([, size]) => size === eraserSize) ?? [];
  // Built on each render, because the entries close over the current callbacks. A nudge is the
  // same fraction on both axes but not the same distance: on a card of 360 by 520 it moves 7.2
  // units sideways or 10.4 up or down. Negative y is up.
  const actions: Choice<() => void>[] = [
    [textKey('Nudge L'), () => onNudge({ x: -NUDGE, y: 0 })],
    [textKey('Nudge R'), () => onNudge({ x: NUDGE, y: 0 })],
    [textKey('Nudge U'), () => onNudge({ x: 0, y: -NUDGE })],
    [textKey('Nudge D'), () => onNudge({ x: 0, y: NUDGE })],
    [textKey('Undo Last Stroke'), props.onUndoLastStroke],
    [textKey('Mirror LR'), () => onMirror('horizontal')],
    [textKey('Mirror TB'), () => onMirror('vertical')],
    [textKey('Save Stamp'), props.onSaveStamp],
  ];

  return (
    <>
      {overlay && (
        <>
          <ChoiceChips
            title={t('Handwrite Layouts')}
            choices={LAYOUTS}
            isChosen={matchesLayer(overlay)}
            onChoose={props.onApplyLayoutPreset}
          />
          <ChoiceChips title={t('Handwriting')} choices={actions} onChoose={run} />
        </>
      )}
      {stamps.length > 0 && (
        <TitledRow title={t('Saved Stamps')}>
          {stamps.map((stamp) => (
            <ChoiceChips
              key={stamp.id}
              title={[t('Custom Stamp'), stamp.label, percentSize(stamp)].join(' · ')}
              choices={[
                [textKey('Insert'), () => props.onInsertStamp(stamp)],
                [textKey('Delete'), () => props.onDeleteStamp(stamp)],
              ]}
              onChoose={run}
            />
          ))}
        </TitledRow>
      )}
      <ChoiceChips
        title={t('Ink Width')}
        choices={HANDWRITE_STROKE_WIDTHS.map(({ label, width }) => [label, width] as const)}
        isChosen={(width) => hasWidth(pen, width)}
        onChoose={(width) => onPenChange({ ...pen, width })}
      />
      <ChoiceChips
        title={tp('Eraser Size · {label}', { label: t(eraser) })}
        choices={ERASER_SIZES}
        isChosen={(size) => size === eraserSize}
        onChoose={props.onEraserSizeChange}
      />
      <TitledRow title={t('Ink Color')}>
        <ColorSwatches
          label={t('Ink Color')}
          options={EDITOR_OVERLAY_COLOR_OPTIONS}
          selected={pen.color}
          onSelect={(color) => onPenChange({ ...pen, color })}
        />
      </TitledRow>
    </>
  );
}

/**
 * Rounds fractions to whole percents for the stamp's title: a width of 0.333 and a height of 0.125
 * read as 33% × 13%.
 */
const percentSize = ({ width, height }: HandwriteStamp) =>
  `${Math.round(width * 100)}% × ${Math.round(height * 100)}%`;
