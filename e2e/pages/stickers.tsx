// The sheet of stickers. `?language=ja` shows it in another language, `?theme=boy` in the other theme.
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { loadDictionary } from '../../src/localization/dictionaries.ts';
import { type AppLanguage, setActiveLanguagePreference } from '../../src/localization/languages.ts';
import type { StickerGroup } from '../../src/overlays/stickers/builtinStickers.ts';
import { EditStickerSheetContent } from '../../src/overlays/stickers/EditStickerSheetContent.tsx';
import { startServiceWorker } from '../../src/platform/serviceWorker.ts';
import type { StickerOverlay } from '../../src/state/photoOverlay.ts';
import { Button } from '../../src/ui/controls/Button.tsx';
import { Page } from '../../src/ui/controls/Page.tsx';
import { AnimatedBottomSheetModal } from '../../src/ui/layers/AnimatedBottomSheetModal.tsx';
import { AdaptiveSurface } from '../../src/ui/layout/AdaptiveSurface.tsx';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';

const colors = ['#fffaf4', '#1f2937', '#e65d77', '#f2a93b', '#4b8bff', '#2f7d57', '#7c5cc4'];
const layer: StickerOverlay = {
  ...{ id: 'layer', type: 'sticker', source: 'builtin', stickerId: 'heart', tintColor: colors[2] },
  ...{ x: 0.5, y: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 1 },
};

function Stickers() {
  const [open, setOpen] = useState(false);
  const [group, setGroup] = useState<StickerGroup>('all');
  const [overlay, setOverlay] = useState<StickerOverlay>();
  const [change] = useState(() => (patch: Partial<StickerOverlay>) => {
    setOverlay((current = layer) => ({ ...current, ...patch }));
  });
  const [choose] = useState(() => (stickerId: string) => change({ stickerId }));
  return (
    <Page>
      <Button onClick={() => setOpen(true)}>{overlay?.stickerId ?? 'Sticker'}</Button>
      <AnimatedBottomSheetModal visible={open} onClose={() => setOpen(false)}>
        <EditStickerSheetContent
          onDone={() => setOpen(false)}
          activeGroup={group}
          activeStickerOverlay={overlay}
          colorOptions={colors.map((color) => ({ label: color, color }))}
          onSelectGroup={setGroup}
          onSelectSticker={choose}
          onUpdateStickerScale={(scale) => change({ scale })}
          onUpdateStickerTintColor={(tintColor) => change({ tintColor })}
        />
      </AnimatedBottomSheetModal>
    </Page>
  );
}

const search = new URLSearchParams(location.search);
const language = (search.get('language') ?? 'en') as AppLanguage;
document.documentElement.lang = language;
document.documentElement.dataset.theme = search.get('theme') ?? 'girl';
setActiveLanguagePreference(language);
await loadDictionary(language);
void startServiceWorker();
createRoot(document.getElementById('root') as HTMLElement).render(
  <AdaptiveSurface>
    <Stickers />
  </AdaptiveSurface>,
);
