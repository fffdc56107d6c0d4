import {
  type StickerPicture,
  stickerDownloads,
  stickerPictures,
} from '../../../generated/artwork.ts';
import { themeAssetSource } from '../../downloads/ensureThemeAsset.ts';
import type { ThemeAsset } from '../../downloads/themeAsset.ts';
import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';
import { type StickerRow, stickerTable } from './stickerTable.ts';

export type StickerGroupKey = keyof typeof stickerTable;

export interface BuiltinSticker extends StickerRow {
  group: StickerGroupKey;
  /** Its picture, as the source of a drawing. Without one, the sticker is its glyph. */
  imageUri?: string;
  /** The small picture for lists, where there is one. */
  tileUri?: string;
  /** The picture is fetched when it is needed. Drawings do so by themselves; for others there is `useThemeAsset`. */
  download?: ThemeAsset;
}

/** Everything that can lie on a card. Labels are in the current language. */
export const BUILTIN_STICKERS: readonly BuiltinSticker[] = (
  Object.entries(stickerTable) as [StickerGroupKey, readonly StickerRow[]][]
).flatMap(([group, rows]) =>
  rows.map((row) => translateOnRead({ ...row, ...pictureOf(row.id), group }, 'label')),
);

function pictureOf(id: string): Pick<BuiltinSticker, 'imageUri' | 'tileUri' | 'download'> {
  const picture = (stickerPictures as Record<string, StickerPicture>)[id];
  if (picture) return { imageUri: picture.uri, tileUri: picture.tile };
  const download = (stickerDownloads as Record<string, ThemeAsset>)[id];
  return download ? { imageUri: themeAssetSource(download), download } : {};
}

export const PICKER_BUILTIN_STICKERS = BUILTIN_STICKERS.filter(({ pickerHidden }) => !pickerHidden);

const byId = new Map(BUILTIN_STICKERS.map((sticker) => [sticker.id, sticker]));

export const getBuiltinSticker = (id: string) => byId.get(id);

/** A tab of the picker. */
export type StickerGroup = StickerGroupKey | 'all';

/** In the order of the tabs, with their English names. */
export const STICKER_GROUP_LABELS = {
  all: textKey('All'),
  vesklume: textKey('Vesklume'),
  celebration: textKey('Celebration'),
  basics: textKey('Basics'),
  vintage: textKey('Vintage'),
  holidays: textKey('Holidays'),
  events: textKey('Events'),
} satisfies Record<StickerGroup, string>;
