// The sheet of stickers, and the chosen one on the page and in a file. `?sticker=festival_zongzi` begins
// with one, `?language=ja` and `?theme=boy` show it in another language and theme.
import { useEffect, useMemo, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { loadDictionary } from '../../src/localization/dictionaries.ts';
import { type AppLanguage, setActiveLanguagePreference } from '../../src/localization/languages.ts';
import type { StickerGroup } from '../../src/overlays/stickers/builtinStickers.ts';
import { EditStickerSheetContent } from '../../src/overlays/stickers/EditStickerSheetContent.tsx';
import { stickerNode } from '../../src/overlays/stickers/stickerNode.ts';
import { startServiceWorker } from '../../src/platform/serviceWorker.ts';
import type { StickerOverlay } from '../../src/state/photoOverlay.ts';
import { Button } from '../../src/ui/controls/Button.tsx';
import { Page } from '../../src/ui/controls/Page.tsx';
import { AdaptiveSurface } from '../../src/ui/layout/AdaptiveSurface.tsx';
import { AnimatedBottomSheetModal } from '../../src/ui/modals/AnimatedBottomSheetModal.tsx';
import { type Drawing, DrawingView, renderDrawing } from './drawingApi.ts';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';

const search = new URLSearchParams(location.search);
/**
 * Without the parameter, or with an empty one, the page begins with no sticker chosen.
 */
const start = search.get('sticker') ?? undefined;
const colors = ['#fffaf4', '#1f2937', '#e65d77', '#f2a93b', '#4b8bff', '#2f7d57', '#7c5cc4'];
/**
 * The base for the first change when nothing is chosen yet. The inner spreads only group the
 * fields; the result is one flat object.
 */
const layer: StickerOverlay = {
  ...{ id: 'layer', type: 'sticker', source: 'builtin', stickerId: 'heart', tintColor: colors[2] },
  ...{ x: 0.5, y: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 1 },
};

function Chosen({ stickerId, tintColor = '' }: StickerOverlay) {
  // The drawing must keep its identity while sticker and tint stay the same. The effect below
  // depends on it and sets state, so a new object on each render would start the export again
  // without end. Only these two fields matter here: a change of scale alters neither picture.
  const drawing = useMemo<Drawing>(
    () => ({
      ...{ width: 150, height: 150 },
      children: [
        { kind: 'group', x: 75, y: 75, children: [stickerNode(stickerId, tintColor, 90)] },
      ],
    }),
    [stickerId, tintColor],
  );
  const [file, setFile] = useState('');
  useEffect(() => {
    // The file is rendered 300 pixels wide from a drawing of 150 and shown at 150, so it has two
    // pixels for each unit. A failure ends up as text in the `src` of the image, where it can be
    // read.
    renderDrawing(drawing, { width: 300, format: 'png' }).then(
      (blob) => setFile(URL.createObjectURL(blob)),
      (error) => setFile(String(error)),
    );
  }, [drawing]);
  return (
    <div style={{ display: 'flex' }}>
      <DrawingView drawing={drawing} width={150} label="On the page" />
      <img src={file} alt="In a file" width={150} />
    </div>
  );
}

function Stickers() {
  const [open, setOpen] = useState(false);
  const [group, setGroup] = useState<StickerGroup>('all');
  // Undefined means that nothing has been chosen; the button then shows its general label and no
  // preview appears.
  const [overlay, setOverlay] = useState<StickerOverlay | undefined>(
    start ? { ...layer, stickerId: start } : undefined,
  );
  // The default parameter steps in while there is no overlay, so choosing a tint first yields a
  // heart in that tint. The updater form makes quick changes build on one another instead of on an
  // outdated render.
  const change = (patch: Partial<StickerOverlay>) =>
    setOverlay((current = layer) => ({ ...current, ...patch }));
  return (
    <Page>
      <div style={{ display: 'grid', justifyItems: 'start', gap: 20, padding: 20 }}>
        <Button onClick={() => setOpen(true)}>{overlay?.stickerId ?? 'Sticker'}</Button>
        {overlay && <Chosen {...overlay} />}
      </div>
      <AnimatedBottomSheetModal visible={open} onClose={() => setOpen(false)}>
        <EditStickerSheetContent
          onDone={() => setOpen(false)}
          activeGroup={group}
          activeStickerOverlay={overlay}
          colorOptions={colors.map((color) => ({ label: color, color }))}
          onSelectGroup={setGroup}
          onSelectSticker={(stickerId) => change({ stickerId })}
          onUpdateStickerScale={(scale) => change({ scale })}
          onUpdateStickerTintColor={(tintColor) => change({ tintColor })}
        />
      </AnimatedBottomSheetModal>
    </Page>
  );
}

const language = (search.get('language') ?? 'en') as AppLanguage;
document.documentElement.lang = language;
document.documentElement.dataset.theme = search.get('theme') ?? 'girl';
setActiveLanguagePreference(language);
// Rendering waits for the texts of the chosen language.
await loadDictionary(language);
// Deliberately not awaited: the page appears whether or not the worker has started.
void startServiceWorker();
createRoot(document.getElementById('root') as HTMLElement).render(
  <AdaptiveSurface>
    <Stickers />
  </AdaptiveSurface>,
);
