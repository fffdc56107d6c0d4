/*
 * Holds the sticker table to the generated artwork and to the ids that photos store. Each sticker
 * needs a drawing and each drawing a sticker, and labels must follow the active language.
 */
import { expect, test } from 'vitest';
import { stickerDownloads, stickerPictures, stickerSigns } from '../../../generated/artwork.ts';
import { loadDictionary } from '../../localization/dictionaries.ts';
import { setActiveLanguagePreference } from '../../localization/languages.ts';
import { BUILTIN_STICKERS, getBuiltinSticker, PICKER_BUILTIN_STICKERS } from './builtinStickers.ts';

test('photos find the stickers that they remember, in the order of the picker', () => {
  const ids = BUILTIN_STICKERS.map(({ id }) => id);
  expect(ids).toHaveLength(137);
  expect(new Set(ids).size).toBe(137);
  expect([ids[0], ids[40], ids.at(-1)]).toEqual(['vesklume_girl_photo_party', 'star', 'calendar']);
  // Four of the 137 are hidden from the picker. They stay in the table so that getBuiltinSticker
  // still finds them for layers that use them.
  expect(PICKER_BUILTIN_STICKERS).toHaveLength(133);
  expect(getBuiltinSticker('celebration_text_gongxi')?.glyph).toBe('恭喜');
});

test('every sticker has its drawing, in the proportions that cards reckon with', () => {
  const pictures: Record<string, { width: number; height: number }> = stickerPictures;
  for (const { id, glyph = '', imageUri, download, aspectRatio = 1 } of BUILTIN_STICKERS) {
    // Downloaded stickers have no entry in stickerPictures and count as square. A picture of 300
    // by 200 needs a ratio of 1.5; 1.49 would be off by 0.0067 and fail.
    const { width, height } = pictures[id] ?? { width: 1, height: 1 };
    // The array makes the glyph a single key. As a plain string it would be read as a path and
    // split at dots.
    if (!imageUri) expect(stickerSigns, id).toHaveProperty([glyph]);
    else expect(Math.abs(width / height / aspectRatio - 1), id).toBeLessThan(0.005);
    expect(!!download, id).toBe(id.startsWith('festival_'));
  }
});

test('no drawing is without its sticker', () => {
  for (const id of Object.keys({ ...stickerPictures, ...stickerDownloads }))
    expect(getBuiltinSticker(id), id).toBeDefined();
  const glyphs = new Set(BUILTIN_STICKERS.map(({ glyph }) => glyph));
  for (const sign of Object.keys(stickerSigns)) expect(glyphs).toContain(sign);
});

test('names follow the language', async () => {
  await loadDictionary('zh-CN');
  setActiveLanguagePreference('zh-CN');
  expect(getBuiltinSticker('star')?.label).toBe('星星');
  setActiveLanguagePreference('en');
  // The sticker was built at import, so a second name shows that its label is translated at each
  // read.
  expect(getBuiltinSticker('star')?.label).toBe('Star');
});
