import { expect, test } from 'vitest';
import type { DrawingNode, Text } from '../../drawing/drawing.ts';
import { createPainter } from '../../drawing/paint/painter.ts';
import { layoutText } from '../../drawing/paint/text/layout.ts';
import type { Ruler } from '../../drawing/paint/text/ruler.ts';
import { nodeKit } from '../../drawing/testing/nodeKit.ts';
import { type ArtworkCoverOptions, artworkCover } from './artworkCover.ts';
import type { PhotoBookCoverArtwork } from './coverArtwork.ts';
import { getPhotoBookCoverArtwork, PHOTO_BOOK_COVER_ARTWORKS } from './coverCatalog.ts';

type Changes = Partial<ArtworkCoverOptions>;

const PORTRAIT = { width: 1240, height: 1754 };
const LANDSCAPE = { width: 1754, height: 1240 };

const cover = (key: string, changes?: Changes) =>
  artworkCover({
    artwork: getPhotoBookCoverArtwork(key) as PhotoBookCoverArtwork,
    ...PORTRAIT,
    title: ' Our Summer ',
    dateRangeLabel: '06/01 – 08/31',
    showDateRange: true,
    coverYear: '2024',
    ...changes,
  });

function textsOf(node: DrawingNode): Text[] {
  if (node.kind === 'stack') return node.items.flatMap((item) => textsOf(item.node));
  return node.kind === 'text' ? [node] : [];
}

test.each<[string, string, Changes, string[]]>([
  [
    'title, year and dates',
    'ART_DEFAULT_SIGNATURE',
    {},
    ['Photo Book', 'Our Summer', '2024', '06/01 – 08/31'],
  ],
  [
    'a name for a blank title, and no dates when they are off',
    'ART_DEFAULT_SIGNATURE',
    { title: '  ', showDateRange: false },
    ['Photo Book', 'Vesklume Photo Book', '2024'],
  ],
  ['nothing over painted lettering', 'ART_POSTCARD_BLUE', {}, []],
  [
    'the portrait texts on a square cover',
    'ART_MODERN_GRID',
    { width: 1000, height: 1000 },
    ['2024', '06/01 – 08/31'],
  ],
  [
    'a fixed title, the subtitle, and the year only on its banner',
    'ART_FAMILY_HAPPY',
    { ...LANDSCAPE, subtitle: 'For Mia' },
    ['Vesklume', 'OUR HAPPY DAYS', 'For Mia', 'FAMILY 2024'],
  ],
  [
    'no dates when the year block has no year',
    'ART_MODERN_GRID',
    { ...LANDSCAPE, coverYear: '' },
    ['Photo Book', 'Our Summer'],
  ],
])('prints %s', (_, key, changes, expected) => {
  expect(
    cover(key, changes)
      .children.flatMap(textsOf)
      .map(({ text }) => text),
  ).toEqual(expected);
});

test.each<[string, Changes, string]>([
  ['ART_DEFAULT_SIGNATURE', { pixelWidth: 1799 }, 'display/default-signature-v3.jpg'],
  ['ART_DEFAULT_SIGNATURE', { pixelWidth: 1800 }, 'print/default-signature-v3.jpg'],
  ['ART_DEFAULT_BRAND', { pixelWidth: 4000 }, 'covers/default-brand-v2.jpg'],
  ['ART_YOUTH_POP', { ...LANDSCAPE, useThumbnail: true }, 'thumbs/youth-pop-landscape-v1.jpg'],
  ['ART_MOON_ARCHIVE', {}, '/documents/theme-assets-v1/'],
])('draws %s with %j from %s', (key, changes, file) => {
  expect(cover(key, changes).children[0]).toMatchObject({ source: expect.stringContaining(file) });
});

test('puts a brand mark without a frame at the default place', () => {
  expect(cover('ART_DEFAULT_CORAL', { width: 1000, height: 700 }).children[1]).toMatchObject({
    source: expect.stringContaining('camera-brand-girl'),
    x: 360,
    y: 63,
    width: 280,
  });
});

test('anchors each block at the edge or the middle that its box names', async () => {
  const painter = createPainter(nodeKit());
  const inkOfLastBlock = async (key: string, changes?: Changes) => {
    const block = cover(key, changes).children.at(-1) as DrawingNode;
    await painter.load({ ...PORTRAIT, children: [block] }, 1);
    const { x, y, width, height } = painter.inkBox(block);
    return { centre: x + width / 2, top: y, middle: y + height / 2, bottom: y + height };
  };
  const long = { title: 'A title that is long enough to take a second line' };
  const near = (value: number) => expect.closeTo(value, -1.2);

  expect(await inkOfLastBlock('ART_DEFAULT_BRAND', long)).toMatchObject({
    centre: near(620),
    top: near(0.39 * 1754),
  });
  expect(await inkOfLastBlock('ART_CN_CITY_NIGHT', long)).toMatchObject({
    bottom: near(0.9 * 1754),
  });
  expect(await inkOfLastBlock('ART_KIDS_ADVENTURE')).toMatchObject({ middle: near(0.532 * 1754) });
});

test('the longest Chinese title and dedication are whole on every cover', () => {
  const title = '那些年，我们一起走过的山川湖海。'.repeat(3);
  const subtitle = '献给教我们看见光的外婆。'.repeat(6);
  // Chinese characters are one em wide in every font, and the test machine may have no such font.
  const ruler: Ruler = {
    width: (run) => run.length,
    ink: (run) => ({ left: 0, top: -1, right: run.length, bottom: 0 }),
    middle: 0.35,
  };
  const sixByEight = [
    { width: 900, height: 1200 },
    { width: 1200, height: 900 },
  ];
  const texts = PHOTO_BOOK_COVER_ARTWORKS.flatMap(({ key }) =>
    [PORTRAIT, LANDSCAPE, ...sixByEight].flatMap((size) =>
      cover(key, { ...size, title, subtitle })
        .children.flatMap(textsOf)
        .filter(({ text }) => text === title || text === subtitle),
    ),
  );
  expect(texts).not.toEqual([]);
  for (const text of texts)
    expect(
      layoutText(text, ruler)
        .runs.map((run) => run.text)
        .join(''),
    ).toBe(text.text);
});
