// The editor's preset panels, which no screen of the app places. Each changes a layer of the sample.
import { type ReactNode, useMemo, useState } from 'react';
import { createRoot } from 'react-dom/client';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';
import { DrawingView } from '../../src/drawing/DrawingView.tsx';
import { trimLastHandwriteStroke } from '../../src/editor/handwriting/drawingStrokes.ts';
import { EditFrameControls } from '../../src/editor/panels/EditFrameControls.tsx';
import { EditHandwritingControls } from '../../src/editor/panels/EditHandwritingControls.tsx';
import { EditOverlayAdjustControls } from '../../src/editor/panels/EditOverlayAdjustControls.tsx';
import { EditStickerPresetControls } from '../../src/editor/panels/EditStickerPresetControls.tsx';
import { EditTextPresetControls } from '../../src/editor/panels/EditTextPresetControls.tsx';
import { EditWatermarkControls } from '../../src/editor/panels/EditWatermarkControls.tsx';
import type { FrameTextureKey, FrameThemeKey } from '../../src/film/frameStyle.ts';
import { flipPatch } from '../../src/overlays/layerStack.ts';
import { newDrawing } from '../../src/overlays/newDrawing.ts';
import { newSticker, newText } from '../../src/overlays/newLayers.ts';
import { overlayNodes } from '../../src/overlays/overlayNodes.ts';
import type { HandwriteStamp } from '../../src/state/handwriteStamps.ts';
import type { PhotoOverlay } from '../../src/state/photoOverlay.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../src/state/watermarkPreferences.ts';
import { Page, PageScroll } from '../../src/ui/controls/Page.tsx';
import css from './controls.module.css';

/**
 * The one size that the layers are made for, trimmed with and drawn on. `newDrawing`,
 * `overlayNodes`, `trimLastHandwriteStroke` and the sample itself must all get the same one, or
 * strokes measured against one card would be placed on another. The view below shows the sample at
 * a width of 300.
 */
const CARD = { width: 360, height: 360 };

/**
 * Forty points from x 0.3 to 0.69, in steps of 0.01, swinging by at most 1/30 around `y`. For
 * `wave(0.75)` the point at i = 6 is x 0.36 and y 0.75 + sin(1.5) / 30, about 0.783. The last
 * angle is 9.75 radians, so the line makes about one and a half waves.
 */
const wave = (y: number) =>
  Array.from({ length: 40 }, (_, i) => ({ x: 0.3 + i / 100, y: y + Math.sin(i / 4) / 30 }));
/**
 * Made once, outside the component, because it serves twice: as the first state of the handwriting
 * layer and as the base onto which a stamp is inserted.
 */
const ink = newDrawing(wave(0.75), { strokeColor: '#1f2937', strokeWidth: 0.012 }, [], CARD);

/**
 * Keeps one layer and changes it by patches, which is the form the panels' callbacks deliver, so
 * `change` can be passed to them directly.
 */
function useLayer<Layer extends PhotoOverlay>(first: Layer) {
  // `first` counts in the first render only. `Panels` builds a new text and sticker on each
  // render, and those later ones are dropped.
  const [layer, setLayer] = useState(first);
  // The merge is shallow and starts from the layer of the current render. Two calls in one handler
  // would both start from that same layer and the second would undo the first, so put everything
  // into one patch, as `onNudge` does with x and y.
  const change = (patch: Partial<PhotoOverlay>) => setLayer({ ...layer, ...patch });
  // Without `as const` the result would be an array of a union type, and the callers could not
  // take it apart into a layer and a function.
  return [layer, change] as const;
}

const Group = ({ name, children }: { name: string; children: ReactNode }) => (
  <section className={css.group}>
    <h2>{name}</h2>
    {children}
  </section>
);

/**
 * Only the text, the sticker and the handwriting reach the sample. Frame, texture, watermark,
 * eraser size and stamps are kept just so that their panels can show the current choice.
 */
function Panels() {
  const [text, changeText] = useLayer({ ...newText([]), text: 'Hello' });
  const [sticker, changeSticker] = useLayer(newSticker('vesklume_girl_photo_party', []));
  const [drawing, changeDrawing] = useLayer(ink);
  const [stamps, setStamps] = useState<HandwriteStamp[]>([]);
  const [eraserSize, setEraserSize] = useState(0.04);
  const [frame, setFrame] = useState<FrameThemeKey>('CLASSIC_WHITE');
  const [texture, setTexture] = useState<FrameTextureKey>('SMOOTH');
  const [watermark, setWatermark] = useState(DEFAULT_WATERMARK_PREFERENCES);
  // A new drawing is made only when one of the three layers changes, so moving the eraser slider
  // or picking a frame leaves the view with the same object. `CARD` is a constant and needs no
  // place among the dependencies.
  const sample = useMemo(
    () => ({
      ...CARD,
      background: '#8fb0c4',
      children: overlayNodes([text, sticker, drawing], CARD),
    }),
    [text, sticker, drawing],
  );

  // Copies the whole handwriting layer and puts the new stamp first. The stamp's own id, label and
  // time must follow the spread, or the layer's id would win. With two stamps in the list the next
  // is labelled "Stamp 3". Labels follow the length of the list and can repeat after a deletion,
  // so `onDeleteStamp` compares the objects and not the labels.
  function saveStamp() {
    const createdAt = Date.now();
    const label = `Stamp ${stamps.length + 1}`;
    setStamps([{ ...drawing, id: `stamp-${createdAt}`, label, createdAt }, ...stamps]);
  }

  // When undo has no drawing left to return, the layer is hidden rather than removed, as the panel
  // still needs an overlay. Inserting a stamp therefore sets `hidden` back to false; it also
  // starts from `ink`, so only strokes, colour and width come from the stamp, and earlier moves or
  // flips are dropped.
  return (
    <div className={css.groups}>
      <Group name="Sample">
        <DrawingView drawing={sample} width={300} label="Sample" />
        <EditStickerPresetControls
          overlay={sticker}
          onApplyStylePreset={changeSticker}
          onApplyLayoutPreset={changeSticker}
        />
      </Group>
      <Group name="EditTextPresetControls">
        <EditTextPresetControls
          overlay={text}
          onApplyStylePreset={changeText}
          onSelectFontFamily={(fontFamily) => changeText({ fontFamily })}
          onApplyEffectPreset={changeText}
        />
      </Group>
      <Group name="EditOverlayAdjustControls">
        <EditOverlayAdjustControls overlay={text} onChange={changeText} />
      </Group>
      <Group name="EditHandwritingControls">
        <EditHandwritingControls
          overlay={drawing}
          stamps={stamps}
          pen={{ color: drawing.strokeColor, width: drawing.strokeWidth }}
          eraserSize={eraserSize}
          onApplyLayoutPreset={changeDrawing}
          onNudge={({ x, y }) => changeDrawing({ x: drawing.x + x, y: drawing.y + y })}
          onUndoLastStroke={() =>
            changeDrawing(trimLastHandwriteStroke(drawing, CARD) ?? { hidden: true })
          }
          onMirror={(axis) => changeDrawing(flipPatch(drawing, axis))}
          onSaveStamp={saveStamp}
          onInsertStamp={({ strokes, strokeColor, strokeWidth }) =>
            changeDrawing({ ...ink, strokes, strokeColor, strokeWidth, hidden: false })
          }
          onDeleteStamp={(stamp) => setStamps(stamps.filter((other) => other !== stamp))}
          onPenChange={({ color, width }) =>
            changeDrawing({ strokeColor: color, strokeWidth: width })
          }
          onEraserSizeChange={setEraserSize}
        />
      </Group>
      <Group name="EditFrameControls">
        <EditFrameControls
          selectedFrameTheme={frame}
          selectedFrameTexture={texture}
          onSelectFrameTheme={({ key }) => setFrame(key)}
          onSelectFrameTexture={({ key }) => setTexture(key)}
        />
      </Group>
      <Group name="EditWatermarkControls">
        <div className={css.rows}>
          <EditWatermarkControls
            preferences={watermark}
            onChange={(flag, isOn) => setWatermark({ ...watermark, [flag]: isOn })}
          />
        </div>
      </Group>
    </div>
  );
}

createRoot(document.getElementById('root') as HTMLElement).render(
  <Page>
    <PageScroll>
      <Panels />
    </PageScroll>
  </Page>,
);
