// A card with layers to work on. What the tests need lies in the global `layers`.
import '../../src/localization/translate.ts';
import { useState } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { PolaroidFrame } from '../../src/film/PolaroidFrame.tsx';
import { photoComposite } from '../../src/film/photoComposite.ts';
import { type PolaroidCard, polaroidFrame } from '../../src/film/polaroidFrame.ts';
import { polaroidGeometry } from '../../src/film/polaroidGeometry.ts';
import { PhotoOverlayLayer } from '../../src/overlays/editing/PhotoOverlayLayer.tsx';
import type { PhotoOverlayLayerProps } from '../../src/overlays/editing/photoOverlayLayerProps.ts';
import { overlayNodes } from '../../src/overlays/overlayNodes.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import type { PhotoOverlay } from '../../src/state/photoOverlay.ts';
import { Page } from '../../src/ui/controls/Page.tsx';
import coffee from './coffee.jpg';
import { type DrawingNode, renderDrawing } from './drawingApi.ts';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';

const [preset] = FILM_PRESETS;
/**
 * The seed is fixed, so it doesn't vary between loads of the page.
 */
const photo = { path: new URL(coffee, location.href).href, preset, effectSeed: 737 };
const card: PolaroidCard = {
  preset,
  photoWidth: 314,
  photoAspectRatio: 0.75,
  signature: { brandTextColor: '#ff5f57', captionTextColor: '#6f6a60', dateTextColor: '#ff5f57' },
};
/**
 * `well` is where the photo sits; `width` and `height` are those of the whole card. The overlay
 * layer and the exported file both use this size, whatever the width on screen.
 */
const { photo: well, width, height } = polaroidGeometry(card);
/** `?plain` has no photo, for tests that compare pixels. */
const composite: DrawingNode =
  location.search === '?plain'
    ? { kind: 'rect', ...well, fill: '#ffffff' }
    : photoComposite(photo, well);

type Options = Partial<PhotoOverlayLayerProps>;

/**
 * The bridge between the tests and the component. `overlays` and `selected` are copies that `Card`
 * refreshes, and `show` does nothing until `Card` has rendered and replaced it; the empty version
 * gives the type its parameters. `file` reads the overlays when it is called, so it draws what was
 * last rendered.
 */
const api = {
  overlays: [] as readonly PhotoOverlay[],
  selected: undefined as string | undefined,
  /** Every call of the component, in order. */
  log: [] as string[],
  /** Shows other layers. */
  show(_overlays: PhotoOverlay[], _options?: Options) {},
  /** The card as a file. */
  file: (pixels: number) =>
    renderDrawing(polaroidFrame(card, composite, overlayNodes(api.overlays, { width, height })), {
      width: pixels,
      format: 'png',
    }),
};
export type LayersPage = typeof api;
Object.assign(globalThis, { layers: api });

function Card() {
  const [overlays, setOverlays] = useState<readonly PhotoOverlay[]>([]);
  const [selected, setSelected] = useState<string>();
  // Spread last over the props of the overlay layer, so a test can replace any of them. A replaced
  // handler no longer writes to the log or changes the state.
  const [options, setOptions] = useState<Options>({});
  // Runs on each render and changes the object in place, so the global shows the current state.
  Object.assign(api, { overlays, selected });
  // `flushSync` brings the new layers into the document before `show` returns, so a test can look
  // for them at once.
  api.show = (list, more = {}) =>
    flushSync(() => {
      setOverlays(list);
      // Options left out fall back to none, so those of an earlier call don't linger.
      setOptions(more);
      // The selected id may not exist in the new list.
      setSelected(undefined);
    });
  // The largest width that fits the window both ways. For a card with a ratio of 0.8, a window of
  // 1000 x 660 gives the smaller of 960 and 600 * 0.8, so 480. Divided by `width`, it is also the
  // scale given to the overlay layer.
  const shown = Math.min(innerWidth - 40, (innerHeight - 60) * (width / height));
  const heard = (name: string) => api.log.push(name);
  return (
    <PolaroidFrame card={card} photo={composite} width={shown} label="A card">
      <PhotoOverlayLayer
        editable
        deferGestureUpdates
        overlays={overlays}
        selectedOverlayId={selected}
        containerWidth={width}
        containerHeight={height}
        interactionScale={shown / width}
        onSelectOverlay={(id) => {
          heard(`select ${id}`);
          setSelected(id);
        }}
        onClearSelection={() => {
          heard('clear');
          setSelected(undefined);
        }}
        onBeginOverlayGesture={() => heard('begin')}
        onEndOverlayGesture={() => heard('end')}
        onUpdateOverlay={(id, patch) => {
          // Logs the names of the changed fields without their values: a patch of x and y to layer
          // `a` reads "update a: x,y".
          heard(`update ${id}: ${Object.keys(patch)}`);
          // Works from the list that React passes in, so several updates before the next render
          // add up instead of overwriting one another. An unknown id changes no layer.
          setOverlays((list) =>
            list.map((overlay) =>
              overlay.id === id ? ({ ...overlay, ...patch } as PhotoOverlay) : overlay,
            ),
          );
        }}
        onCommitHandwriteOverlay={(overlay) => {
          heard('commit');
          // A new drawing goes to the end of the list, after the existing layers.
          setOverlays((list) => [...list, overlay]);
        }}
        onDeleteOverlay={(id) => {
          heard(`delete ${id}`);
          setOverlays((list) => list.filter((overlay) => overlay.id !== id));
        }}
        onDoubleTapOverlay={({ id }) => heard(`double tap ${id}`)}
        {...options}
      />
    </PolaroidFrame>
  );
}

createRoot(document.getElementById('root') as HTMLElement).render(
  <Page>
    <div style={{ display: 'grid', justifyItems: 'center', paddingTop: 30 }}>
      <Card />
    </div>
  </Page>,
);
