// Cards of every kind, to look at: all film looks on three photographs, papers, dual shots, samples.
import '../../src/localization/translate.ts';
import { type ReactNode, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { cardSignature } from '../../src/film/cardSignature.ts';
import { CARD_WIDTH } from '../../src/film/cardWidth.ts';
import { FilmSample } from '../../src/film/FilmSample.tsx';
import type { FrameTextureVariant } from '../../src/film/framePaperTexture.ts';
import { PolaroidFrame } from '../../src/film/PolaroidFrame.tsx';
import { photoComposite } from '../../src/film/photoComposite.ts';
import { type PolaroidCard, polaroidFrame } from '../../src/film/polaroidFrame.ts';
import { getPolaroidSideInset, polaroidGeometry } from '../../src/film/polaroidGeometry.ts';
import { getViewfinderAspectRatio } from '../../src/film/viewfinderAspect.ts';
import { FILM_PRESETS } from '../../src/state/filmPresets.ts';
import type { PhotoImages } from '../../src/state/storedPhoto.ts';
import { type AppTheme, getThemePalette } from '../../src/state/themePalettes.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../src/state/watermarkPreferences.ts';
import css from './cards.module.css';
import cat from './cat.jpg';
import coffee from './coffee.jpg';
import { renderDrawing } from './drawingApi.ts';
import rocket from './rocket.jpg';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';

/**
 * Everything is optional, and `makeCard` lays `photo` and `card` over its defaults; an empty
 * sample is the coffee picture with the first film preset.
 */
interface Sample {
  photo?: Partial<PhotoImages>;
  card?: Partial<PolaroidCard>;
  theme?: AppTheme;
  caption?: string;
}

const [plain] = FILM_PRESETS;
/**
 * Resolves an imported file against the page's own address; one that is already complete stays as
 * it is.
 */
const address = (file: string) => new URL(file, location.href).href;

/**
 * Turns a sample into what `PolaroidFrame` takes. The seed and the moment of capture are fixed, so
 * these inputs are the same on each load. `frame` is spread last and therefore wins over the
 * computed values, `photoWidth` included.
 */
function makeCard({ photo: changes, card: frame, theme = 'girl', caption }: Sample) {
  const photo = {
    path: address(coffee),
    preset: plain,
    effectSeed: 737,
    viewfinderMode: 'mini',
    ...changes,
  };
  // Read after the merge, so that a preset given by the sample also decides the width of the
  // borders.
  const { preset } = photo as PhotoImages;
  // The photo gets what the two side borders leave of `CARD_WIDTH`, or all of it on a borderless
  // card.
  const borders = frame?.isBorderless ? 0 : 2 * getPolaroidSideInset(preset.borderWidth);
  const card: PolaroidCard = {
    preset,
    photoWidth: CARD_WIDTH - borders,
    photoAspectRatio: getViewfinderAspectRatio(photo as PhotoImages, 1.5),
    signature: cardSignature({
      preferences: DEFAULT_WATERMARK_PREFERENCES,
      palette: getThemePalette(theme),
      capturedAt: new Date(2026, 6, 24, 14, 5).getTime(),
      caption,
    }),
    ...frame,
  };
  // The card must be complete first, because its geometry gives the box the photo is composed for.
  return { card, photo: photoComposite(photo as PhotoImages, polaroidGeometry(card).photo) };
}

function Card({ width = 200, ...sample }: Sample & { width?: number }) {
  // The initialiser runs once per mounted card, so later changes of the props have no effect; a
  // different sample needs a different key.
  const [parts] = useState(() => makeCard(sample));
  return <PolaroidFrame {...parts} width={width} label="A card" />;
}

const Sheet = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={css.sheet}>
    <h2>{title}</h2>
    {children}
  </section>
);

const papers: FrameTextureVariant[] = [
  'smooth',
  'matte',
  'linen',
  'dot',
  'speckle',
  'sticker_grid',
  'botanical',
  'sticker_diagonal',
];

/**
 * The common part of the dual shots. Each entry of `dualShots` is spread over it.
 */
const dual = {
  path: address(rocket),
  secondaryPath: address(cat),
  captureMode: 'dual',
} as const;
/**
 * The text of an entry serves as its React key, so no two may be equal.
 */
const dualShots: Partial<PhotoImages>[] = [
  { dualLayout: 'picture-in-picture' },
  { dualLayout: 'picture-in-picture', pipShape: 'rectangle', pipCorner: 'bottom-left' },
  { dualLayout: 'picture-in-picture', pipShape: 'square', dualSwapOrder: true },
  { dualLayout: 'split-horizontal', viewfinderMode: 'square' },
  { dualLayout: 'split-vertical', viewfinderMode: 'square' },
];

const Samples = () =>
  FILM_PRESETS.map((preset) => <FilmSample key={preset.id} preset={preset} size={62} />);

/**
 * Made once at module level and shared by the `?one` view and `renderCard`, so the card on the
 * screen and the one in the file come from the same data.
 */
const single = makeCard({ photo: { preset: FILM_PRESETS[7] }, caption: 'Morning' });

// Only the exact query `?one` shows the single card, which leaves one picture named "A card" to
// find; anything else shows all the sheets.
createRoot(document.getElementById('root') as HTMLElement).render(
  location.search === '?one' ? (
    <PolaroidFrame {...single} width={300} label="A card" />
  ) : (
    <>
      <Sheet title="Samples">
        <Samples />
      </Sheet>
      <Sheet title="Both mascots, borderless">
        <Card width={300} caption="Good morning" />
        <Card width={300} theme="boy" photo={{ path: address(cat) }} />
        <Card width={300} card={{ isBorderless: true }} photo={{ path: address(rocket) }} />
      </Sheet>
      <Sheet title="Dual shots">
        {dualShots.map((photo) => (
          <Card key={JSON.stringify(photo)} photo={{ ...dual, ...photo }} />
        ))}
      </Sheet>
      <Sheet title="Papers">
        {papers.map((frameTexture) => (
          <Card key={frameTexture} card={{ frameTexture }} />
        ))}
      </Sheet>
      {[cat, coffee, rocket].map((file) => (
        <Sheet key={file} title="Film looks">
          {FILM_PRESETS.map((preset) => (
            <Card key={preset.id} photo={{ path: address(file), preset }} />
          ))}
        </Sheet>
      ))}
    </>
  ),
);

/** The card of `?one` as a file. */
globalThis.renderCard = (width) =>
  renderDrawing(polaroidFrame(single.card, single.photo), { width, format: 'png' });

/**
 * It has to be `var`: TypeScript does not make a global `let` or `const` a property of
 * `globalThis`, and the assignment above would not compile.
 */
declare global {
  var renderCard: (width: number) => Promise<Blob>;
}
