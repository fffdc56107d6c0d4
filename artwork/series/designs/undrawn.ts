// Plain mounts for the series whose designs are still being drawn. This file goes when they are done.
import { at, flat } from '../../kit/parts.ts';
import { grown, outline, type Rect } from '../../press/plate.ts';
import { setLine } from '../../press/type.ts';
import { largestWindow, rect } from '../layout.ts';
import type { Collection, FramedSeries, LetteredSeries } from '../series.ts';
import { seriesTexts } from '../texts.ts';

const margins = { top: 200, side: 140, bottom: 220 };
const mount = ({ window }: { window: Rect }) => [
  { parts: flat(outline(grown(window, 14)), '#FFFFFF') },
];

const lettered = (stem: string, texts: LetteredSeries['texts'], paper: string): LetteredSeries => ({
  stem,
  texts,
  paper,
  colours: 16,
  margins,
  signature: (height) => ({
    greeting: rect(240, height - 190, 600, 48),
    brand: rect(90, height - 90, 170, 30),
    date: rect(831.6, height - 95, 183.6, 40),
  }),
  ground: mount,
  lettering: (_card, language) => [
    {
      parts: at(
        setLine(texts[language].title, '#777777', {
          face: language === 'zh-CN' ? 'chineseBrush' : 'japanesePen',
          size: 70,
        }),
        540,
        100,
      ),
    },
  ],
});

const collection = (slug: string, paper: string): Collection => ({
  slug,
  paper,
  fileNames: {},
  card: (_shape, aspect, height) => ({
    window: largestWindow(margins, aspect, height),
    date: rect(440, height - 100, 200, 42),
  }),
  plates: mount,
});

export const littleExplorer = lettered('explorer-baked-v1', seriesTexts.littleExplorer, '#F5EEDF');
export const pocketAutumn = lettered('pocket-baked-v1', seriesTexts.pocketAutumn, '#E8DEC9');
export const everydayCinema = lettered(
  'everyday-cinema-baked-v1',
  seriesTexts.everydayCinema,
  '#183333',
);
export const littleWorld = lettered('little-world-baked-v1', seriesTexts.littleWorld, '#F6F0DE');
export const pocketCollection = lettered(
  'pocket-collection-baked-v1',
  seriesTexts.pocketCollection,
  '#EAE2D7',
);
export const cosmicPlayground = lettered(
  'cosmic-baked-v3',
  seriesTexts.cosmicPlayground,
  '#95ABFC',
);
export const joyStride = collection('joy-stride', '#FFF0B9');
export const seaLetter = collection('sea-letter', '#DCEFE7');

export const osmanthusLetter: FramedSeries = {
  slug: 'osmanthus-letter',
  bookName: 'osmanthus',
  title: { x: 370, width: 340 },
  greeting: { x: 520, width: 480 },
  rows: {
    'square-square': [235, 223, 610, 610, 63, 963],
    'square-classic': [207, 353, 667, 667, 175, 1223],
    'square-portrait': [212, 310, 656, 656, 144, 1166],
    'square-story': [182, 559, 717, 717, 388, 1483],
    'classic-square': [313, 216, 453, 604, 66, 942],
    'classic-classic': [235, 271, 610, 813, 116, 1276],
    'classic-portrait': [238, 255, 603, 804, 100, 1205],
    'classic-story': [187, 452, 706, 941, 283, 1641],
    'portrait-square': [281, 203, 517, 646, 59, 956],
    'portrait-classic': [233, 288, 615, 769, 124, 1259],
    'portrait-portrait': [240, 257, 600, 750, 104, 1186],
    'portrait-story': [175, 488, 730, 913, 320, 1564],
  },
  card: (card) => ({ ...card, paper: '#F8F3E9', plates: mount(card) }),
  cover: (page) => ({ ...page, paper: '#F8F3E9', plates: [] }),
  backCover: (page) => ({ ...page, paper: '#F6F0E4', plates: [] }),
};
