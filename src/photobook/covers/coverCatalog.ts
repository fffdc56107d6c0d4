// The 27 artwork covers. `artwork/covers/` draws their pictures and keeps the places of the text boxes
// free of detail, so when you move a box here, change the picture too.
import { coverPictures } from '../../../generated/bookArtwork.ts';
import PHOTO_BOOK_REMOTE_ASSETS from '../../../generated/seriesCovers.json';
import { textKey } from '../../localization/translate.ts';
import { FRAMED_SERIES } from '../../themes/catalog/framedSeries.ts';
import type { SeriesTheme } from '../../themes/catalog/seriesTheme.ts';
import type {
  CoverBrandMark,
  CoverFace,
  PhotoBookCoverArtwork,
  PhotoBookCoverDateOverlay,
  PhotoBookCoverTextOverlay,
} from './coverArtwork.ts';

type Printing = Omit<CoverFace, 'pictures'>;
/** What is printed on a cover: in portrait, and in landscape unless that is the same. */
type Printings = [portrait: Printing, landscape?: Printing];
type Inks = Pick<PhotoBookCoverTextOverlay, 'textColor' | 'mutedColor'>;
type Child = CoverBrandMark['child'];

const inks = (textColor: string, mutedColor: string): Inks => ({ textColor, mutedColor });
const BLUE = inks('#5367a4', '#df655e');
const CORAL = inks('#df655e', '#5367a4');

const title = (
  categoryKey: string,
  placement: PhotoBookCoverTextOverlay['placement'],
  colors: Inks,
  more?: Partial<PhotoBookCoverTextOverlay>,
): PhotoBookCoverTextOverlay => ({ categoryKey, placement, ...colors, ...more });

const sizes = (categoryFontSize: number, titleFontSize: number, titleLineHeight: number) => ({
  categoryFontSize,
  titleFontSize,
  titleLineHeight,
});

const year = (
  placement: PhotoBookCoverDateOverlay['placement'],
  colors: Inks,
  more?: Partial<PhotoBookCoverDateOverlay>,
): PhotoBookCoverDateOverlay => ({ placement, ...colors, showRange: true, ...more });

const PHOTO_BOOK = textKey('Photo Book');

function signature(child: Child, colors: Inks): Printings {
  const titleBlock = title(PHOTO_BOOK, 'CENTER', colors);
  return [
    { titleBlock, brandMark: { child, frame: { top: 14, left: 26, width: 48 } } },
    { titleBlock, brandMark: { child } },
  ];
}

function portfolio(child: Child, colors: Inks): Printings {
  const category = textKey('Gallery photo book');
  return [
    {
      brandMark: { child, frame: { top: 13, left: 31, width: 38 } },
      titleBlock: title(category, 'TOP_CENTER', colors, {
        ...sizes(9, 32, 39),
        frame: { top: 36, left: 31, right: 31 },
      }),
    },
    {
      brandMark: { child, frame: { top: 15, left: 35, width: 30 } },
      titleBlock: title(category, 'CENTER', colors, {
        ...sizes(9, 31, 38),
        frame: { top: 43, left: 33, right: 33 },
      }),
    },
  ];
}

function gift(child: Child, colors: Inks): Printings {
  const category = textKey('Gift photo book');
  return [
    {
      brandMark: { child, frame: { top: 20, left: 28, width: 44 } },
      titleBlock: title(category, 'CENTER', colors, {
        ...sizes(9, 34, 41),
        frame: { top: 45, left: 16, right: 16 },
      }),
    },
    {
      brandMark: { child, frame: { top: 18, left: 35.5, width: 29 } },
      titleBlock: title(category, 'CENTER', colors, {
        ...sizes(9, 32, 39),
        frame: { top: 49, left: 33.5, right: 33.5 },
      }),
    },
  ];
}

function contactSheet(child: Child, colors: Inks): Printings {
  const titleIn = (frame: PhotoBookCoverTextOverlay['frame']) =>
    title(textKey('Contact sheet'), 'TOP_LEFT', colors, { ...sizes(8, 27, 33), frame });
  return [
    {
      brandMark: { child, frame: { top: 4, left: 16.1, width: 31 } },
      titleBlock: titleIn({ top: 20, left: 17, right: 52 }),
    },
    {
      brandMark: { child, frame: { top: 12, left: 11, width: 29 } },
      titleBlock: titleIn({ top: 39, left: 11, right: 58 }),
    },
  ];
}

/** For a cover whose portrait picture has its lettering painted in. */
const titledInLandscape = (
  titleBlock: PhotoBookCoverTextOverlay,
  yearBlock?: PhotoBookCoverDateOverlay,
  landscapeYearBlock = yearBlock,
): Printings => [{ yearBlock }, { titleBlock, yearBlock: landscapeYearBlock }];

function botanical(): Printings {
  const colors = inks('#514740', '#758071');
  return titledInLandscape(
    title(textKey('Quiet Journal'), 'CENTER', colors, {
      ...sizes(9, 34, 41),
      frame: { top: 31, left: 39, right: 27 },
    }),
    year('MIDDLE_RIGHT', colors),
    year('MIDDLE_CENTER', colors, {
      yearFontSize: 24,
      frame: { top: 55, height: 13, left: 43, right: 31 },
    }),
  );
}

const HAND_LETTERED = { showRange: false, yearFontFamily: 'PatrickHand-Regular' };

function family(language: 'en' | 'zh-CN'): Printings {
  const isEnglish = language === 'en';
  const banner = (yearFontSize: number, frame: PhotoBookCoverDateOverlay['frame']) =>
    year('FAMILY_BANNER', inks('#ffffff', '#f3fff4'), {
      ...HAND_LETTERED,
      yearPrefix: 'FAMILY',
      yearFontSize,
      frame,
    });
  return titledInLandscape(
    title(textKey('Vesklume'), 'TOP_CENTER', inks('#0a8a72', '#e57b5d'), {
      ...(isEnglish
        ? { fixedCategory: 'Vesklume', fixedTitle: 'OUR HAPPY DAYS', ...sizes(11, 48, 58) }
        : { fixedTitle: '亲子时光', ...sizes(11, 52, 62) }),
      frame: { top: isEnglish ? 30 : 24, left: 17, right: 17 },
    }),
    banner(37, { top: isEnglish ? 36.8 : 40.1, height: 4.8, left: 29.2, right: 24.8 }),
    isEnglish
      ? banner(40, { top: 57, height: 12, left: 30, right: 30 })
      : banner(42, { top: 45.5, height: 12, left: 29, right: 29 }),
  );
}

function kids(language: 'en' | 'zh-CN'): Printings {
  const isEnglish = language === 'en';
  const banner = (yearFontSize: number, frame: PhotoBookCoverDateOverlay['frame']) =>
    year('KIDS_BANNER', inks('#ffffff', '#f2eafd'), { ...HAND_LETTERED, yearFontSize, frame });
  return titledInLandscape(
    title(textKey('Vesklume'), 'TOP_CENTER', inks('#68409a', '#ef5c8d'), {
      ...(isEnglish
        ? { fixedCategory: 'Vesklume', fixedTitle: 'LITTLE ADVENTURES', ...sizes(11, 48, 58) }
        : { fixedTitle: '童趣冒险', ...sizes(11, 52, 62) }),
      frame: { top: 24, left: 14, right: 14 },
    }),
    banner(64, { top: 50, height: 6.4, left: 27.5, right: 26.5 }),
    isEnglish
      ? banner(52, { top: 45.5, height: 17, left: 28, right: 28 })
      : banner(52, { top: 55.5, height: 17, left: 29, right: 29 }),
  );
}

const titled = (...block: Parameters<typeof title>): Printings => [{ titleBlock: title(...block) }];

/** A cover whose pictures ship with the app. */
function builtIn(
  key: keyof typeof coverPictures,
  labelKey: string,
  [portrait, landscape = portrait]: Printings,
): PhotoBookCoverArtwork {
  const pictures = coverPictures[key];
  return {
    key,
    labelKey,
    faces: {
      PORTRAIT: { ...portrait, pictures: pictures.portrait },
      LANDSCAPE: { ...landscape, pictures: pictures.landscape },
    },
  };
}

/** A cover in the look of a series theme. Its pictures are downloaded when they are needed. */
function fromSeries(theme: SeriesTheme): PhotoBookCoverArtwork {
  const isMoon = theme.key === 'SERIES_MOON_ARCHIVE';
  const stem = isMoon ? 'moon' : 'osmanthus';
  const titleBlock = title(textKey('Moon & Blossom'), 'CENTER', inks(theme.ink, theme.ink), {
    // With the default line height of 48, the lines of a title of this size would touch.
    ...sizes(10, 48, 58),
    frame: { top: 34, left: 22, right: 22 },
  });
  const portrait = { display: theme.cover, thumbnail: theme.coverThumbnail };
  const landscape = {
    display: PHOTO_BOOK_REMOTE_ASSETS[`${stem}-landscape`],
    thumbnail: PHOTO_BOOK_REMOTE_ASSETS[`${stem}-landscape-thumb`],
  };
  return {
    key: isMoon ? 'ART_MOON_ARCHIVE' : 'ART_OSMANTHUS_LETTER',
    labelKey: isMoon ? textKey('Moonlight Archive') : textKey('Osmanthus Memories'),
    faces: {
      PORTRAIT: { titleBlock, pictures: portrait },
      LANDSCAPE: { titleBlock, pictures: landscape },
    },
    backCoverAsset: PHOTO_BOOK_REMOTE_ASSETS[`${stem}-back`],
  };
}

/** In the order of the cover picker. The first cover of a kind of book is that kind's fallback. */
export const PHOTO_BOOK_COVER_ARTWORKS: readonly PhotoBookCoverArtwork[] = [
  builtIn(
    'ART_DEFAULT_SIGNATURE',
    textKey('Vesklume Blue · Contrast'),
    signature('BOY', inks('#5367a4', '#d96c59')),
  ),
  builtIn('ART_DEFAULT_CORAL', textKey('Vesklume Coral · Contrast'), signature('GIRL', CORAL)),
  builtIn(
    'ART_DEFAULT_BLUE_SOLID',
    textKey('Vesklume Blue · Tonal'),
    signature('BOY', inks('#4f67ad', '#8299d3')),
  ),
  builtIn(
    'ART_DEFAULT_CORAL_SOLID',
    textKey('Vesklume Coral · Tonal'),
    signature('GIRL', inks('#e1645d', '#ed958e')),
  ),
  builtIn(
    'ART_DEFAULT_BRAND',
    textKey('Vesklume Doodles'),
    titled(PHOTO_BOOK, 'CENTER', inks('#5367a4', '#e87862')),
  ),
  builtIn(
    'ART_DEFAULT_NEUTRAL',
    textKey('Neutral Paper'),
    titled(PHOTO_BOOK, 'CENTER', inks('#4d4a47', '#9f7068')),
  ),
  builtIn('ART_OFFICIAL_GALLERY', textKey('Vesklume Portfolio'), portfolio('BOY', BLUE)),
  builtIn(
    'ART_OFFICIAL_GALLERY_CORAL',
    textKey('Vesklume Portfolio · Girl'),
    portfolio('GIRL', CORAL),
  ),
  builtIn(
    'ART_OFFICIAL_GIFT',
    textKey('Vesklume For You'),
    gift('GIRL', inks('#8f554f', '#b67d71')),
  ),
  builtIn(
    'ART_OFFICIAL_GIFT_BLUE',
    textKey('Vesklume For You · Boy'),
    gift('BOY', inks('#5367a4', '#d96c59')),
  ),
  builtIn('ART_OFFICIAL_PROOF', textKey('Vesklume Contact Sheet'), contactSheet('BOY', BLUE)),
  builtIn(
    'ART_OFFICIAL_PROOF_CORAL',
    textKey('Vesklume Contact Sheet · Girl'),
    contactSheet('GIRL', CORAL),
  ),
  builtIn(
    'ART_EDITORIAL_BLUSH',
    textKey('Editorial Blush'),
    titledInLandscape(
      title(PHOTO_BOOK, 'TOP_LEFT', inks('#2d2925', '#9c6e67')),
      year('LOWER_LEFT', inks('#2d2925', '#9c6e67')),
    ),
  ),
  builtIn(
    'ART_POSTCARD_BLUE',
    textKey('Blue Postcard'),
    titledInLandscape(title(textKey('Travel Notes'), 'BOTTOM_LEFT', inks('#173f68', '#d76b55'))),
  ),
  builtIn('ART_BOTANICAL_QUIET', textKey('Quiet Botanical'), botanical()),
  builtIn(
    'ART_MODERN_GRID',
    textKey('Modern Grid'),
    titledInLandscape(
      title(PHOTO_BOOK, 'TOP_LEFT', inks('#111111', '#184ba7')),
      year('LOWER_RIGHT', inks('#111111', '#626262')),
    ),
  ),
  builtIn(
    'ART_YOUTH_POP',
    textKey('Youth Pop'),
    titledInLandscape(title(PHOTO_BOOK, 'CENTER', inks('#ffffff', '#23c8ee'))),
  ),
  builtIn('ART_FAMILY_HAPPY', textKey('Happy Family · English'), family('en')),
  builtIn('ART_FAMILY_HAPPY_CN', textKey('Family Time · Chinese'), family('zh-CN')),
  builtIn('ART_KIDS_ADVENTURE', textKey('Little Adventures · English'), kids('en')),
  builtIn('ART_KIDS_ADVENTURE_CN', textKey('Playful Adventure · Chinese'), kids('zh-CN')),
  builtIn(
    'ART_CN_EDITORIAL_RED',
    textKey('Chinese Editorial'),
    titled(textKey('Daily Journal'), 'TOP_LEFT', inks('#29231f', '#7b6355')),
  ),
  builtIn(
    'ART_CN_FOUR_SEASONS',
    textKey('Four Seasons'),
    titled(textKey('Seasonal Memories'), 'TOP_CENTER', inks('#263b46', '#607b88')),
  ),
  builtIn(
    'ART_CN_FAMILY_HOME',
    textKey('Family Story'),
    titled(textKey('Our Family Story'), 'TOP_CENTER', inks('#5b372b', '#8d6654')),
  ),
  builtIn(
    'ART_CN_CITY_NIGHT',
    textKey('City Fragments'),
    titled(textKey('City Memories'), 'BOTTOM_LEFT', inks('#f2f5f3', '#a5d1c9')),
  ),
  ...FRAMED_SERIES.map(fromSeries),
];

/** Returns undefined for a photo cover, and for any other text that is no artwork cover's key. */
export const getPhotoBookCoverArtwork = (key: string): PhotoBookCoverArtwork | undefined =>
  PHOTO_BOOK_COVER_ARTWORKS.find((artwork) => artwork.key === key);
