import type names from '../../../generated/fontNames.json';
import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';

/** Each of these has a picture of its name. */
type Family = keyof typeof names;

export interface OverlayFontOption {
  id: string;
  /** In the current language. */
  label: string;
  /** A key of `fontTable`. The app's own font has none. */
  family?: Family;
  /** What the font is like, in English. */
  note: string;
}

const FONTS: [id: string, label: string, family: Family | undefined, note: string][] = [
  ['classic', textKey('Classic'), undefined, 'System clean'],
  ['klee-one', 'Klee One', 'KleeOne-Regular', 'Japanese handwriting'],
  ['patrick-hand', 'Patrick Hand', 'PatrickHand-Regular', 'Diary note'],
  ['kalam', 'Kalam', 'Kalam-Regular', 'Bold hand'],
  ['caveat', 'Caveat', 'CaveatRoman-Regular', 'Loose script'],
  ['pacifico', 'Pacifico', 'Pacifico-Regular', 'Brush script'],
  ['dancing-script', 'Dancing Script', 'DancingScript-Regular', 'Elegant cursive'],
  ['indie-flower', 'Indie Flower', 'IndieFlower-Regular', 'Cute doodle'],
  ['ma-shan-zheng', textKey('马善政毛笔'), 'MaShanZheng-Regular', 'Ma Shan Zheng'],
  ['zhi-mang-xing', textKey('志莽行书'), 'ZhiMangXing-Regular', 'Zhi Mang Xing'],
  ['long-cang', textKey('龙藏体'), 'LongCang-Regular', 'Long Cang'],
  ['zcool-kuaile', textKey('站酷快乐'), 'ZCOOLKuaiLe-Regular', 'Cute marker'],
];

/** The fonts that a text layer can use. A new text gets the first. */
export const OVERLAY_FONT_OPTIONS: readonly OverlayFontOption[] = FONTS.map(
  ([id, label, family, note]) => translateOnRead({ id, label, family, note }, 'label'),
);
