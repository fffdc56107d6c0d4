/*
 * Draws the closing page of a book from its cover layout and page size. The cover decides the
 * background, ink, ornament, message and page-filling picture, which are gathered in one record
 * first; the layout is then the same for every book. The message stays an English key until the
 * page is drawn, and only then is it translated and given a font. Lengths scale with the shorter
 * side of the page.
 */
import { themeAssetSource } from '../../downloads/ensureThemeAsset.ts';
import type { Drawing, DrawingNode, Shape } from '../../drawing/drawing.ts';
import { t, textKey } from '../../localization/translate.ts';
import type { Size } from '../../platform/geometry.ts';
import { isPhotoBookArtworkCover, type PhotoBookCoverLayout } from '../../state/book/coverKeys.ts';
import { getPhotoBookCoverArtwork } from '../covers/coverCatalog.ts';
import { interiorLayer } from '../covers/interiorLayer.ts';
import {
  getPhotoBookInteriorInkPalette,
  type PhotoBookInteriorThemeKey,
} from '../covers/interiorThemes.ts';
import { getPhotoBookThemePreset } from '../covers/themePresets.ts';
import {
  type BackCoverMotif,
  BLOSSOM_ORNAMENT,
  MOON_ORNAMENT,
  motifOrnament,
  ORNAMENT_GRID,
} from './backCoverOrnaments.ts';
import { CAPTURE_WIDTH } from './bookDesign.ts';
import { getPhotoBookDedicationFontFamily } from './dedicationFont.ts';

const PAPER = '#FBF7EF';

/**
 * The interior paper that stands in for each photo cover, since only artwork covers have a theme
 * preset to ask. The literal types let the result be looked up in `MOTIFS`.
 */
const PHOTO_COVER_THEMES = {
  JOURNAL: 'OFFICIAL_JOURNAL',
  HERO: 'OFFICIAL_GALLERY',
  STACK: 'NEUTRAL_PAPER',
} as const;

/** Every other paper has the frame. */
const MOTIFS: Partial<Record<PhotoBookInteriorThemeKey, BackCoverMotif>> = {
  BOTANICAL_QUIET: 'botanical',
  FOUR_SEASONS: 'botanical',
  KIDS_ADVENTURE: 'stars',
  YOUTH_POP: 'stars',
  FAMILY_HAPPY: 'home',
  FAMILY_HOME: 'home',
  OFFICIAL_GIFT: 'home',
  CITY_NIGHT: 'city',
  POSTCARD_BLUE: 'journey',
};

/**
 * The record type demands a message for each motif, so a new ornament path does not compile until
 * it has its words here.
 */
const MESSAGES: Record<BackCoverMotif, string> = {
  botanical: textKey('May ordinary days keep blooming.'),
  stars: textKey('Keep your curiosity. More wonderful days await.'),
  home: textKey('Together is where our story feels at home.'),
  city: textKey('Keep a little light from every place you have been.'),
  journey: textKey('The journey continues, with these moments beside you.'),
  frame: textKey('The pages end here. The beautiful moments continue.'),
};

interface Closing {
  background: string;
  /**
   * Colours the message and the rule. The moon and blossom ornaments carry their own colours, so a
   * change here must be repeated there to keep them alike.
   */
  ink: string;
  ornament: Shape[];
  /** English. */
  message: string;
  /** Fills the page. */
  picture: DrawingNode[];
}

/**
 * The picture is left out because it depends on the page size, which is known only in `closingOf`.
 */
const MOON_CLOSING: Omit<Closing, 'picture'> = {
  background: '#14263F',
  ink: '#F4DEAE',
  ornament: MOON_ORNAMENT,
  message: textKey('May this moonlight brighten the days ahead.'),
};
const BLOSSOM_CLOSING: Omit<Closing, 'picture'> = {
  background: PAPER,
  ink: '#79633E',
  ornament: BLOSSOM_ORNAMENT,
  message: textKey('Keep these moments of togetherness, and let their warmth stay.'),
};

/** A series cover has a back picture of its own; any other book closes on its interior paper. */
function closingOf(cover: PhotoBookCoverLayout, size: Size): Closing {
  const asset = getPhotoBookCoverArtwork(cover)?.backCoverAsset;
  if (asset) {
    // Any cover with a back picture other than the moon one gets the blossom closing, including
    // one that is added to the catalogue later.
    const closing = cover === 'ART_MOON_ARCHIVE' ? MOON_CLOSING : BLOSSOM_CLOSING;
    const source = themeAssetSource(asset);
    return { ...closing, picture: [{ kind: 'image', source, fit: 'cover', x: 0, y: 0, ...size }] };
  }
  const paper = isPhotoBookArtworkCover(cover)
    ? getPhotoBookThemePreset(cover).pageThemeKey
    : PHOTO_COVER_THEMES[cover];
  const motif = MOTIFS[paper] ?? 'frame';
  const ink = getPhotoBookInteriorInkPalette(paper).brand;
  return {
    background: PAPER,
    ink,
    ornament: motifOrnament(motif, ink),
    message: MESSAGES[motif],
    picture: interiorLayer(paper, size),
  };
}

/** The last page: an ornament, a closing message and a short rule, a little above the middle. */
export function backCover(cover: PhotoBookCoverLayout, size: Size): Drawing {
  const { width, height } = size;
  const { background, ink, ornament, message, picture } = closingOf(cover, size);
  // This takes the shorter side, unlike the unit of the content pages, which comes from the width.
  // A page of 1200 by 860 therefore has unit 1 here, and turning the paper does not change the
  // size of ornament and text.
  const unit = Math.min(width, height) / CAPTURE_WIDTH;
  // The ornament becomes 220 units wide. At unit 1 the scale is 1.1, which makes it 88 high, so
  // the message starts 108 below `top`.
  const scale = (220 * unit) / ORNAMENT_GRID.width;
  const top = height * 0.36;
  // Translated before the node is built, because the font family is chosen from the words that
  // will really be shown.
  const text = t(message);
  const words: DrawingNode = {
    kind: 'text',
    text,
    x: width * 0.17,
    y: 0,
    width: width * 0.66,
    align: 'center',
    balanced: true,
    lineHeight: 56 / 36,
    font: { family: getPhotoBookDedicationFontFamily(text), size: 36 * unit },
    color: ink,
  };
  // Placed in the stack after the words, so it moves down when a translation wraps onto more
  // lines.
  const rule: DrawingNode = {
    kind: 'group',
    opacity: 0.45,
    children: [
      { kind: 'rect', x: width / 2 - 27 * unit, y: 0, width: 54 * unit, height: unit, fill: ink },
    ],
  };
  return {
    ...size,
    background,
    children: [
      ...picture,
      { kind: 'group', x: width / 2 - 110 * unit, y: top, scale, children: ornament },
      {
        kind: 'stack',
        direction: 'down',
        at: top + ORNAMENT_GRID.height * scale + 20 * unit,
        items: [{ node: words }, { node: rule, gap: 34 * unit }],
      },
    ],
  };
}
