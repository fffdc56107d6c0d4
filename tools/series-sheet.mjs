// node tools/series-sheet.mjs folder [--language=ja] [--series=neon] [photo …]
// Draws what changed and writes one contact sheet for each series into the folder: its twelve cards
// as the app exports them, with the photos in turn. The last card of each row is in black and white.
import { mkdirSync, readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import sharp from 'sharp';
import { createServer } from 'vite';
import { drawArtwork } from './artwork.mjs';

const CARD_WIDTH = 540;
const GAP = 10;
/** One row for each shape of photo. */
const ASPECTS = [1, 0.75, 0.8];
const RATIOS = ['SQUARE_1_1', 'PORTRAIT_4_5', 'PORTRAIT_3_4', 'STORY_9_16'];
const ROW_HEIGHT = Math.ceil((CARD_WIDTH * 16) / 9) + GAP;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { language: { type: 'string', default: 'en' }, series: { type: 'string', default: '' } },
});
const [folder = 'series-sheets', ...given] = positionals;
const photos = given.length
  ? given
  : ['cat', 'coffee', 'rocket'].map((name) => `e2e/pages/${name}.jpg`);

if (!(await drawArtwork())) process.exit(1);
const vite = await createServer({
  configFile: false,
  logLevel: 'warn',
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, watch: null, ws: false },
});
const load = (path) => vite.ssrLoadModule(`/src/${path}.ts`);
const { nodeKit } = await load('drawing/testing/nodeKit');
const { createPainter } = await load('drawing/paint/painter');
const { loadDictionary } = await load('localization/dictionaries');
const { setActiveLanguagePreference } = await load('localization/languages');
const { FILM_PRESETS } = await load('state/filmPresets');
const { DEFAULT_WATERMARK_PREFERENCES } = await load('state/watermarkPreferences');
const { themeSeriesDrawing } = await load('themes/card/themeSeriesDrawing');
const { getThemeVariant } = await load('themes/catalog/getThemeVariant');
const { SERIES_THEMES } = await load('themes/catalog/seriesCatalog');

await loadDictionary(values.language);
setActiveLanguagePreference(values.language);
mkdirSync(folder, { recursive: true });

for (const theme of SERIES_THEMES.filter(({ key }) => key.includes(values.series.toUpperCase()))) {
  const cards = [];
  for (const [row, aspect] of ASPECTS.entries())
    for (const [column, ratio] of RATIOS.entries()) {
      const variant = getThemeVariant(theme, aspect, ratio, values.language);
      const picture = sharp(photos[(row + column) % photos.length])
        .resize(Math.round(800 * aspect), 800)
        .greyscale(column === RATIOS.length - 1);
      const input = await paintCard(theme, variant, await picture.jpeg().toBuffer());
      cards.push({ input, left: GAP + column * (CARD_WIDTH + GAP), top: GAP + row * ROW_HEIGHT });
    }
  const size = {
    width: GAP + RATIOS.length * (CARD_WIDTH + GAP),
    height: GAP + ASPECTS.length * ROW_HEIGHT,
  };
  const path = `${folder}/${theme.key}-${values.language}.png`;
  await sharp({ create: { ...size, channels: 3, background: '#888888' } })
    .composite(cards)
    .toFile(path);
  console.log(path);
}
await vite.close();

/** Returns the card as a PNG. The artwork is read from the disk instead of being downloaded. */
async function paintCard(theme, variant, picture) {
  const photo = { id: 'sample', path: 'sample', createdAt: Date.now(), preset: FILM_PRESETS[0] };
  const appearance = {
    themePalette: { mascot: 'girl' },
    watermarkPreferences: DEFAULT_WATERMARK_PREFERENCES,
  };
  const drawing = themeSeriesDrawing({ theme, variant, photo, appearance });
  const artwork = readFileSync(`public/downloads/native-themes-v1/${variant.frame.file}`);
  const kit = nodeKit(async (source) => {
    if (source.startsWith('data:')) return (await fetch(source)).blob();
    return new Blob([source.includes(variant.frame.sha256) ? artwork : picture]);
  });
  const painter = createPainter(kit);
  const height = Math.round((CARD_WIDTH * drawing.height) / drawing.width);
  const canvas = kit.canvas(CARD_WIDTH, height);
  await painter.load(drawing, CARD_WIDTH / drawing.width);
  painter.paint(drawing, canvas.getContext('2d'), CARD_WIDTH, height);
  return canvas.encode('png');
}
