/*
 * Picks the bar for decorating and its position. An open sheet hides everything, drawing brings
 * the pen bar, and otherwise a selected layer brings its actions. Presses become changes to the
 * composer, the pen belongs to the caller, and only the palette's open state is kept here.
 */
import { useState } from 'react';
import type { Rect } from '../../drawing/drawing.ts';
import { canStepOverlay } from '../../overlays/layerStack.ts';
import { LayerActionBar } from '../../overlays/tools/LayerActionBar.tsx';
import { InkPalette, PenBar } from '../../overlays/tools/PenBar.tsx';
import type { Pen } from '../../overlays/tools/pen.ts';
import { type ComposerLayout, LAYER_BAR_ROOM, movesLayerBar } from './composerLayout.ts';
import { closeTools } from './composerState.ts';
import css from './DecorationBars.module.css';
import type { Composer } from './useComposer.ts';

interface DecorationBarsProps {
  composer: Composer;
  layout: ComposerLayout;
  /** The box around the handles of the selected layer, in CSS pixels from the page's corner. */
  handles: Rect | undefined;
  pen: Pen;
  onPenChange: (pen: Pen) => void;
}

/** The pen's bar while the page is written on, or the actions on the selected layer. */
export function DecorationBars({
  composer,
  layout,
  handles,
  pen,
  onPenChange,
}: DecorationBarsProps) {
  const { layers, selectedLayer, isDrawing, canUndo, change, decorate } = composer;
  const { shape, page } = layout;
  const [isPaletteOpen, setPaletteOpen] = useState(false);
  // React renders again at once when state is set during render, and the condition keeps this from
  // looping. It has to stand before the returns below: otherwise a palette left open when drawing
  // ends would reappear with the next drawing.
  if (isPaletteOpen && !isDrawing) setPaletteOpen(false);
  if (composer.sheet) return null;

  const onUndo = () => change(decorate.undo);
  const abovePage = { top: page.y - LAYER_BAR_ROOM, bottom: 'auto' };
  if (isDrawing)
    return (
      <div className={css.bars} data-shape={shape} style={shape === 'wide' ? abovePage : undefined}>
        <PenBar
          pen={pen}
          onChange={onPenChange}
          isPaletteOpen={isPaletteOpen}
          onTogglePalette={() => setPaletteOpen(!isPaletteOpen)}
          canUndo={canUndo}
          onUndo={onUndo}
          onDone={() => change(closeTools)}
        />
        {isPaletteOpen && (
          <InkPalette
            color={pen.color}
            onSelect={(color) => {
              onPenChange({ ...pen, color });
              setPaletteOpen(false);
            }}
          />
        )}
      </div>
    );

  if (!selectedLayer) return null;
  const { id, locked } = selectedLayer;
  const isUpright = shape === 'low';
  // Until the handles have been measured, the bar keeps its usual place.
  const hasMoved = !!handles && movesLayerBar(layout, handles);
  // With the page at x 200 and 300 wide, the bar starts at 510, or at 142 once it has moved to the
  // other side.
  const besidePage = hasMoved ? { left: page.x - 58 } : { left: page.x + page.width + 10 };
  // 'low' puts the bar beside the page and 'wide' above it. Any other shape leaves the position to
  // the stylesheet unless the bar has to move, and then it goes above as well.
  return (
    <div
      className={isUpright ? css.beside : css.bars}
      data-shape={shape}
      style={isUpright ? besidePage : shape === 'wide' || hasMoved ? abovePage : undefined}
    >
      <LayerActionBar
        vertical={isUpright}
        canMoveBackward={!locked && canStepOverlay(layers, id, 'backward')}
        canMoveForward={!locked && canStepOverlay(layers, id, 'forward')}
        deleteDisabled={locked}
        canUndo={canUndo}
        onUndo={onUndo}
        onFlip={(axis) => change(decorate.flip(axis))}
        onDuplicate={() => change(decorate.duplicate)}
        onMove={(direction) => change(decorate.move(direction))}
        onDelete={composer.requestLayerDelete}
      />
    </div>
  );
}
