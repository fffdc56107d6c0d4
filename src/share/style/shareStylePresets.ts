/*
 * Holds the named presets, each a set of style keys that go together with a label and a
 * description. `preset` builds the entries so that both texts are translated when they are read,
 * which lets the table be built once and still follow a later change of language. From there it is
 * used in two ways: `getShareStylePresetConfig` gives the bare style keys of one preset, and
 * `SHARE_STYLE_PRESET_OPTIONS` gives the keys with their texts for a list to choose from.
 */
import type { FrameTextureKey, FrameThemeKey } from '../../film/frameStyle.ts';
import type { StyleOption } from '../../film/styleOption.ts';
import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';
import type { CollageStyleKey } from './collageStyles.ts';
import type { ShareCardLayoutKey } from './shareCardLayouts.ts';
import type { ShareBackgroundStyleKey, ShareThemeKey } from './shareThemes.ts';

/** The style keys that a preset sets. */
export interface ShareStylePresetConfig {
  /**
   * This often differs from the preset's own key, and presets can share a theme: SKY_PEARL serves
   * both EDITORIAL and PEARL_STRIP. The theme alone therefore doesn't tell which preset a card
   * has.
   */
  shareThemeKey: ShareThemeKey;
  /** Missing means "SOFT_GRADIENT". */
  shareBackgroundStyleKey?: ShareBackgroundStyleKey;
  /** Missing means "POLAROID". */
  shareCardLayoutKey?: ShareCardLayoutKey;
  frameThemeKey: FrameThemeKey;
  /**
   * Chosen apart from the frame theme. WARM_PAPER, for example, comes with BLUSH, IVORY or WARM,
   * so neither key can be derived from the other.
   */
  frameTextureKey: FrameTextureKey;
  /**
   * A wish rather than a promise, because not every arrangement is offered for every number of
   * photos. FILM_STRIP isn't offered for two photos, and `suitableCollageStyle` answers GRID
   * there.
   */
  collageStyleKey: CollageStyleKey;
}

/**
 * The texts belong to the preset and not to a card's style, so `getShareStylePresetConfig` takes
 * them off again.
 */
export interface ShareStylePreset extends ShareStylePresetConfig {
  /**
   * In the table this is the text for the language at the moment of reading. A copy that is kept
   * doesn't follow a later change of language.
   */
  label: string;
  description: string;
}

/**
 * Puts the texts and the style keys side by side in one object, and names the two fields that hold
 * text to translate. The style keys aren't named, as they are identifiers. Translating the
 * arguments here instead would fix them in the language that is active while the module loads.
 */
const preset = (
  label: string,
  description: string,
  config: ShareStylePresetConfig,
): ShareStylePreset => translateOnRead({ label, description, ...config }, 'label', 'description');

/**
 * The order of the entries is the order of the options, so moving one changes the list; a test
 * expects PHOTO_BLUR in second place. The entries from CLASSIC on leave out the background style
 * and the card layout, and rely on the defaults given at `ShareStylePresetConfig`: CLASSIC stands
 * for SOFT_GRADIENT and POLAROID.
 */
export const SHARE_STYLE_PRESETS = {
  VESK_LIGHT: preset(textKey('Vesk Light'), textKey('Vesklume signature coral and blue'), {
    shareThemeKey: 'VESK_LIGHT',
    shareBackgroundStyleKey: 'SOFT_GRADIENT',
    shareCardLayoutKey: 'POLAROID',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'SMOOTH',
    collageStyleKey: 'GRID',
  }),
  PHOTO_BLUR: preset(textKey('Photo Blur'), textKey('Current photo as a soft blurred backdrop'), {
    shareThemeKey: 'CLASSIC_GREY',
    shareBackgroundStyleKey: 'BLUR_PHOTO',
    shareCardLayoutKey: 'POLAROID',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'SMOOTH',
    collageStyleKey: 'GRID',
  }),
  CORAL_NOTE: preset(textKey('Coral Note'), textKey('Warm portrait-friendly keepsake'), {
    shareThemeKey: 'CORAL_NOTE',
    shareBackgroundStyleKey: 'SOFT_GRADIENT',
    shareCardLayoutKey: 'POLAROID',
    frameThemeKey: 'WARM_PAPER',
    frameTextureKey: 'BLUSH',
    collageStyleKey: 'CENTERPIECE',
  }),
  BLUE_HOUR: preset(textKey('Blue Hour'), textKey('Clean pearl-blue gallery card'), {
    shareThemeKey: 'BLUE_HOUR',
    shareBackgroundStyleKey: 'SOFT_GRADIENT',
    shareCardLayoutKey: 'POLAROID_SQUARE',
    frameThemeKey: 'GLOSSY_CLEAN',
    frameTextureKey: 'SMOOTH',
    collageStyleKey: 'HERO_STACK',
  }),
  PAPER_ARCHIVE: preset(textKey('Paper Archive'), textKey('Quiet warm-paper memory card'), {
    shareThemeKey: 'PAPER_ARCHIVE',
    shareBackgroundStyleKey: 'SOFT_GRADIENT',
    shareCardLayoutKey: 'POLAROID',
    frameThemeKey: 'ARCHIVE_MATTE',
    frameTextureKey: 'SMOOTH',
    collageStyleKey: 'FILM_STRIP',
  }),
  MILK_GLASS: preset(
    textKey('Pearl White'),
    textKey('Clean pearl card with a soft sea-glass backdrop'),
    {
      shareThemeKey: 'SEA_GLASS',
      shareBackgroundStyleKey: 'SOFT_GRADIENT',
      shareCardLayoutKey: 'POLAROID',
      frameThemeKey: 'GLOSSY_CLEAN',
      frameTextureKey: 'SMOOTH',
      collageStyleKey: 'GRID',
    },
  ),
  CORAL_KEEPSAKE: preset(
    textKey('Coral Keepsake'),
    textKey('Photo-book inspired coral paper backdrop'),
    {
      shareThemeKey: 'CORAL_KEEPSAKE',
      shareBackgroundStyleKey: 'CLEAN',
      shareCardLayoutKey: 'POLAROID',
      frameThemeKey: 'CLASSIC_WHITE',
      frameTextureKey: 'SMOOTH',
      collageStyleKey: 'CENTERPIECE',
    },
  ),
  BLUE_KEEPSAKE: preset(
    textKey('Blue Keepsake'),
    textKey('Photo-book inspired blue paper backdrop'),
    {
      shareThemeKey: 'BLUE_KEEPSAKE',
      shareBackgroundStyleKey: 'CLEAN',
      shareCardLayoutKey: 'POLAROID_SQUARE',
      frameThemeKey: 'GLOSSY_CLEAN',
      frameTextureKey: 'SMOOTH',
      collageStyleKey: 'HERO_STACK',
    },
  ),
  HAPPY_JOURNAL: preset(
    textKey('Happy Journal'),
    textKey('Playful photo-book backdrop with a clear photo area'),
    {
      shareThemeKey: 'HAPPY_JOURNAL',
      shareBackgroundStyleKey: 'CLEAN',
      shareCardLayoutKey: 'POLAROID',
      frameThemeKey: 'CLASSIC_WHITE',
      frameTextureKey: 'SMOOTH',
      collageStyleKey: 'GRID',
    },
  ),
  EDITORIAL_GRID: preset(
    textKey('Editorial Grid'),
    textKey('Modern pearl grid with restrained edge marks'),
    {
      shareThemeKey: 'EDITORIAL_GRID',
      shareBackgroundStyleKey: 'CLEAN',
      shareCardLayoutKey: 'POLAROID',
      frameThemeKey: 'GLOSSY_CLEAN',
      frameTextureKey: 'SMOOTH',
      collageStyleKey: 'GRID',
    },
  ),
  SAGE_BOTANICAL: preset(
    textKey('Sage Botanical'),
    textKey('Quiet botanical paper with soft edge details'),
    {
      shareThemeKey: 'SAGE_BOTANICAL',
      shareBackgroundStyleKey: 'CLEAN',
      shareCardLayoutKey: 'POLAROID',
      frameThemeKey: 'WARM_PAPER',
      frameTextureKey: 'IVORY',
      collageStyleKey: 'CENTERPIECE',
    },
  ),
  NIGHT_CONFETTI: preset(
    textKey('Night Confetti'),
    textKey('Deep blue celebration backdrop with sparse confetti'),
    {
      shareThemeKey: 'NIGHT_CONFETTI',
      shareBackgroundStyleKey: 'CLEAN',
      shareCardLayoutKey: 'POLAROID',
      frameThemeKey: 'CLASSIC_WHITE',
      frameTextureKey: 'SMOOTH',
      collageStyleKey: 'HERO_STACK',
    },
  ),
  CLASSIC: preset(textKey('Classic'), textKey('Clean instant print'), {
    shareThemeKey: 'CLASSIC_GREY',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'IVORY',
    collageStyleKey: 'GRID',
  }),
  FLASH_CARD: preset(textKey('Flash Card'), textKey('Editorial glow with hero layout'), {
    shareThemeKey: 'LILAC_HAZE',
    frameThemeKey: 'GLOSSY_CLEAN',
    frameTextureKey: 'LILAC',
    collageStyleKey: 'HERO_STACK',
  }),
  MEMORY_BOARD: preset(textKey('Memory Board'), textKey('Warm scrapbook collage'), {
    shareThemeKey: 'WARM_CREAM',
    frameThemeKey: 'WARM_PAPER',
    frameTextureKey: 'WARM',
    collageStyleKey: 'CENTERPIECE',
  }),
  EDITORIAL: preset(textKey('Editorial'), textKey('Graphic triptych layout'), {
    shareThemeKey: 'SKY_PEARL',
    frameThemeKey: 'ARCHIVE_MATTE',
    frameTextureKey: 'SMOOTH',
    collageStyleKey: 'TRIPTYCH',
  }),
  POSTCARD: preset(textKey('Postcard'), textKey('Cool postcard spread'), {
    shareThemeKey: 'SEA_GLASS',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'SAGE',
    collageStyleKey: 'GRID',
  }),
  SOFT_STUDIO: preset(textKey('Soft Studio'), textKey('Bright gallery board'), {
    shareThemeKey: 'ROSE_MIST',
    frameThemeKey: 'GLOSSY_CLEAN',
    frameTextureKey: 'BLUSH',
    collageStyleKey: 'GRID',
  }),
  BLOOM_BOARD: preset(textKey('Bloom Board'), textKey('Peach multi-photo card'), {
    shareThemeKey: 'APRICOT_GLOW',
    frameThemeKey: 'WARM_PAPER',
    frameTextureKey: 'WARM',
    collageStyleKey: 'CENTERPIECE',
  }),
  STICKER_DIARY: preset(textKey('Sticker Diary'), textKey('Playful sticker collage'), {
    shareThemeKey: 'SAGE_MIST',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'SAGE',
    collageStyleKey: 'FILM_STRIP',
  }),
  PEARL_STRIP: preset(textKey('Pearl Strip'), textKey('Soft strip on pearly paper'), {
    shareThemeKey: 'SKY_PEARL',
    frameThemeKey: 'GLOSSY_CLEAN',
    frameTextureKey: 'LILAC',
    collageStyleKey: 'FILM_STRIP',
  }),
  HAPPY_DAY: preset(textKey('Happy Day'), textKey('Bright child-friendly keepsake'), {
    shareThemeKey: 'HAPPY_DAY',
    frameThemeKey: 'GLOSSY_CLEAN',
    frameTextureKey: 'SMOOTH',
    collageStyleKey: 'GRID',
  }),
  PLAYROOM: preset(textKey('Playroom'), textKey('Soft blue and coral memory card'), {
    shareThemeKey: 'PLAYROOM',
    frameThemeKey: 'CLASSIC_WHITE',
    frameTextureKey: 'DOT',
    collageStyleKey: 'FILM_STRIP',
  }),
} as const;

/**
 * Taken from the table, so a new entry extends this type and the options together.
 */
export type ShareStylePresetKey = keyof typeof SHARE_STYLE_PRESETS;

/** Returns a new record with a preset's style keys; those of "VESK_LIGHT" for a missing or unknown key. */
export function getShareStylePresetConfig(
  key: ShareStylePresetKey = 'VESK_LIGHT',
): ShareStylePresetConfig {
  // The parameter's default only covers undefined. The fallback covers a key that isn't in the
  // table, which the types rule out but a cast can let through. The two texts are named only to
  // keep them out of `config`.
  const { label, description, ...config } =
    SHARE_STYLE_PRESETS[key] ?? SHARE_STYLE_PRESETS.VESK_LIGHT;
  // A new object, so changing it leaves the table alone. Optional keys that the preset lacks are
  // still missing here: spreading the config of CLASSIC over a card with BRAND_GLASS_FULL would
  // keep that layout, unless the caller fills in POLAROID.
  return config;
}

/** Every preset but "CLASSIC", in table order. */
export const SHARE_STYLE_PRESET_OPTIONS: readonly StyleOption<ShareStylePresetKey>[] = (
  Object.keys(SHARE_STYLE_PRESETS) as ShareStylePresetKey[]
)
  .filter((key) => key !== 'CLASSIC')
  .map((key) => ({
    key,
    // A getter, because this list is built once when the module loads. A plain value would stay in
    // the language of that moment, while this reads "Photo Blur" in English and the Japanese text
    // after a switch.
    get label() {
      return SHARE_STYLE_PRESETS[key].label;
    },
    // A getter for the same reason. Spreading an option into another object runs both getters
    // once, and the copy then keeps those texts.
    get description() {
      return SHARE_STYLE_PRESETS[key].description;
    },
  }));
