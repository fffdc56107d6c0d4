// Every layout, backdrop and collage style of the share card. `?section=layouts` shows one section,
// `?name=` one card, `?theme=boy` and `?language=ja` the other app theme and languages, `?sort` sort mode.
import { useMemo, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { renderDrawing } from '../../src/drawing/renderDrawing.ts';
import { imageFile } from '../../src/export/imageFile.ts';
import { loadDictionary } from '../../src/localization/dictionaries.ts';
import { type AppLanguage, setActiveLanguagePreference } from '../../src/localization/languages.ts';
import { files } from '../../src/platform/files/files.ts';
import { SharePolaroidCard } from '../../src/share/card/SharePolaroidCard.tsx';
import { shareCardDrawing } from '../../src/share/card/shareCardDrawing.ts';
import { useShareCard } from '../../src/share/card/useShareCard.ts';
import { DEFAULT_SHARE_STYLE } from '../../src/share/style/shareStyleSelection.ts';
import { SHARE_THEMES } from '../../src/share/style/shareThemes.ts';
import { appearanceStore, DEFAULT_APP_APPEARANCE } from '../../src/state/appAppearance.ts';
import { AppearanceProvider } from '../../src/state/contexts/appearance.tsx';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import { type AppTheme, getThemePalette } from '../../src/state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../src/state/watermarkPreferences.ts';
import css from './cards.module.css';
import cat from './cat.jpg';
import coffee from './coffee.jpg';
import rocket from './rocket.jpg';
import { type Sample, shareCardSamples } from './shareCardSamples.ts';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';

const query = new URLSearchParams(location.search);
const theme = (query.get('theme') ?? 'girl') as AppTheme;
const language = (query.get('language') ?? 'en') as AppLanguage;
const width = Number(query.get('width') ?? 240);
/**
 * An absent filter is replaced by the value itself, so the comparison holds and everything passes.
 * A filter that is present must match exactly.
 */
const isWanted = (filter: string, value: string) => (query.get(filter) ?? value) === value;

function Card({ name, photos, ...content }: Sample) {
  // Only the ids are state. The photos are looked up on each render, so a new picture under the
  // same id appears while the chosen order is kept.
  const [order, setOrder] = useState(photos.map(({ id }) => id));
  const card = useShareCard({
    ...content,
    photos: order.flatMap((id) => photos.filter((photo) => photo.id === id)),
  });
  // The hooks stand above this return, because React needs them in the same order on each render.
  if (!card) return null;
  const { drawing } = card;
  // Each card replaces this global when it renders, so with several cards it belongs to the last
  // one. Filter down to one card before calling it. `pixels` is the width of the PNG.
  if (drawing)
    globalThis.renderCard = (pixels) => renderDrawing(drawing, { width: pixels, format: 'png' });
  // `data-order` exposes the current order to the tests, for example `photo-0,photo-1`.
  return (
    <figure style={{ margin: 0, font: 'var(--t-small)' }} data-order={order.join()}>
      <SharePolaroidCard
        card={card}
        width={width}
        label={name}
        isSortModeEnabled={query.has('sort')}
        onOrderChange={setOrder}
      />
      <figcaption>{name}</figcaption>
    </figure>
  );
}

function Page() {
  // The addresses are made absolute against the page, and are replaced by blob addresses once
  // files are chosen. An empty choice is ignored, since the samples need at least one picture.
  const [pictures, setPictures] = useState(
    [cat, coffee, rocket].map((file) => new URL(file, location.href).href),
  );
  // Sorting a card or rendering again does not rebuild the samples; only new pictures do.
  const sections = useMemo(() => Object.entries(shareCardSamples(pictures)), [pictures]);
  return (
    <main style={{ height: '100%', overflow: 'auto' }}>
      <label className={css.sheet}>
        Use your own photos
        <input
          type="file"
          accept="image/*"
          multiple
          onChange={({ target: { files: chosen } }) =>
            chosen?.length && setPictures([...chosen].map((file) => URL.createObjectURL(file)))
          }
        />
      </label>
      {sections
        .filter(([title]) => isWanted('section', title))
        .map(([title, samples]) => (
          <section key={title} className={css.sheet}>
            <h2>{title}</h2>
            {samples
              .filter(({ name }) => isWanted('name', name))
              .map((sample) => (
                <Card key={sample.name} {...sample} />
              ))}
          </section>
        ))}
    </main>
  );
}

// For the tests and benchmarks.
const api = {
  shareCardDrawing,
  imageFile,
  files,
  FILM_PRESETS,
  SHARE_THEMES,
  DEFAULT_SHARE_STYLE,
  appearance: {
    themePalette: getThemePalette(theme),
    watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
  },
};
/**
 * It has to be `var`: TypeScript does not add a global `let` or `const` to the type of
 * `globalThis`.
 */
declare global {
  var shareCards: typeof api;
}

// The tests' global is set only after this wait, so whoever finds `shareCards` can rely on the
// texts being loaded. Theme and language follow before the first render, so no card is drawn with
// other settings first.
await loadDictionary(language);
globalThis.shareCards = api;
setActiveLanguagePreference(language);
document.documentElement.dataset.theme = theme;
appearanceStore.set({ ...DEFAULT_APP_APPEARANCE, theme, languagePreference: language });
createRoot(document.getElementById('root') as HTMLElement).render(
  <AppearanceProvider>
    <Page />
  </AppearanceProvider>,
);
