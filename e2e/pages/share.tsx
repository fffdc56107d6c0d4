// The share panel in every mode, without a library: `?action=print&photos=4&theme=boy&lang=ja`.
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { loadDictionary } from '../../src/localization/dictionaries.ts';
import { setActiveLanguagePreference } from '../../src/localization/languages.ts';
import { ShareSheet } from '../../src/share/panel/ShareSheet.tsx';
import type { SharePanelAction } from '../../src/share/panel/sharePanelProps.ts';
import { useShareStyle } from '../../src/share/style/useShareStyle.ts';
import { appearanceStore, DEFAULT_APP_APPEARANCE } from '../../src/state/appAppearance.ts';
import { AppearanceProvider } from '../../src/state/contexts/appearance.tsx';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import type { PhotoOverlay } from '../../src/state/photoOverlay.ts';
import type { StoredPhoto } from '../../src/state/storedPhoto.ts';
import { Button } from '../../src/ui/controls/Button.tsx';
import { AdaptiveSurface } from '../../src/ui/layout/AdaptiveSurface.tsx';
import { DialogProvider } from '../../src/ui/modals/DialogProvider.tsx';
import cat from './cat.jpg';
import coffee from './coffee.jpg';
import rocket from './rocket.jpg';

const query = new URLSearchParams(location.search);
/**
 * The cast checks nothing. The value has to be a key of `OUTPUTS`, because `Share` looks up its
 * buttons by it while rendering.
 */
const action = (query.get('action') ?? 'share') as SharePanelAction;
const theme = query.get('theme') === 'boy' ? 'boy' : 'girl';
const language = (query.get('lang') ?? 'en') as 'en' | 'ja' | 'zh-CN';

/**
 * The order matters: each label after the first becomes a primary button. For `save`, Download
 * Combined is primary and Download Separately is not; a lone label never is.
 */
const OUTPUTS = {
  share: ['Share Now'],
  save: ['Download Separately', 'Download Combined'],
  print: ['Each Photo', 'One Layout'],
  edit: ['Continue Editing'],
};

/**
 * With `photos=4` the pictures are cat, coffee, rocket and cat again, under the ids '1' to '4'.
 * Photos beyond the last preset fall back to the first one. Months count from 0, so 11 is
 * December.
 */
const samples = Array.from(
  { length: Number(query.get('photos') ?? 1) },
  (_, index): StoredPhoto => ({
    id: String(index + 1),
    path: new URL([cat, coffee, rocket][index % 3] as string, location.href).href,
    preset: FILM_PRESETS[index] ?? FILM_PRESETS[0],
    createdAt: Date.UTC(2026, 11, 26, 14, 32),
    source: 'imported',
    viewfinderMode: 'mini',
    sourceAspectRatio: 1.5,
  }),
);

function Share() {
  const [visible, setVisible] = useState(true);
  const [photos, setPhotos] = useState(samples);
  const [style, setStyle] = useShareStyle();
  const [stickers, setStickers] = useState<PhotoOverlay[]>([]);
  // Closing only hides the panel. Photos, style and stickers live here, so they are still there
  // when it is opened again.
  const close = () => setVisible(false);
  // The browser tests read what the owner of the panel holds.
  Object.assign(window, { owner: { photos, style, stickers } });
  // The panel reports changes and this component applies them. Shuffling simply reverses the
  // photos, which gives a predictable result, and is not offered for a single photo. A new order
  // arrives as ids: ['2', '1'] puts the second photo first, and an id without a photo adds
  // nothing.
  return (
    <>
      <Button onClick={() => setVisible(true)}>Open</Button>
      <ShareSheet
        visible={visible}
        onClose={close}
        title="Preview"
        action={action}
        photos={photos}
        style={style}
        onStyleChange={setStyle}
        stickers={stickers}
        onStickersChange={setStickers}
        onUpdatePhoto={(id, patch) =>
          setPhotos(photos.map((photo) => (photo.id === id ? { ...photo, ...patch } : photo)))
        }
        onShuffleLayout={photos.length > 1 ? () => setPhotos([...photos].reverse()) : undefined}
        onOrderChange={(ids) =>
          setPhotos(ids.flatMap((id) => photos.filter((photo) => photo.id === id)))
        }
        outputs={OUTPUTS[action].map((label, index) => ({
          label,
          primary: index > 0,
          onPress: close,
        }))}
        onDownload={action === 'share' ? close : undefined}
      />
    </>
  );
}

document.documentElement.dataset.theme = theme;
// Language and appearance are set after the texts have arrived and before the first render, so the
// panel is not first drawn with other settings.
await loadDictionary(language);
setActiveLanguagePreference(language);
appearanceStore.set({ ...DEFAULT_APP_APPEARANCE, theme, languagePreference: language });
createRoot(document.getElementById('root') as HTMLElement).render(
  <AdaptiveSurface>
    <AppearanceProvider>
      <DialogProvider>
        <Share />
      </DialogProvider>
    </AppearanceProvider>
  </AdaptiveSurface>,
);
