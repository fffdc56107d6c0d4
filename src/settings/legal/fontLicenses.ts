/*
 * Builds the font credits for the licenses screen from a short hand-written list and the font
 * table. The list gives family, label and usage; file name and license address are derived from
 * the family. Texts stay keys here, and the screen translates them when it renders.
 */
import { fontTable } from '../../drawing/fonts/fontTable.ts';
import { textKey } from '../../localization/translate.ts';

/** Every font that the app ships, by its family in the font table. */
const credits = [
  { family: 'system', label: 'Figtree', usage: textKey('Text of the app') },
  {
    family: 'KleeOne-Regular',
    label: 'Klee One',
    usage: textKey('Overlay text: Japanese handwriting'),
  },
  {
    family: 'PatrickHand-Regular',
    label: 'Patrick Hand',
    usage: textKey('Overlay text: diary hand'),
  },
  { family: 'Kalam-Regular', label: 'Kalam', usage: textKey('Overlay text: bold hand') },
  { family: 'CaveatRoman-Regular', label: 'Caveat', usage: textKey('Overlay text: loose script') },
  { family: 'Pacifico-Regular', label: 'Pacifico', usage: textKey('Overlay text: Brush script') },
  {
    family: 'DancingScript-Regular',
    label: 'Dancing Script',
    usage: textKey('Overlay text: Elegant cursive'),
  },
  {
    family: 'IndieFlower-Regular',
    label: 'Indie Flower',
    usage: textKey('Overlay text: Cute doodle'),
  },
  {
    family: 'MaShanZheng-Regular',
    label: textKey('马善政毛笔'),
    usage: textKey('Overlay text: Ma Shan Zheng'),
  },
  {
    family: 'ZhiMangXing-Regular',
    label: textKey('志莽行书'),
    usage: textKey('Overlay text: Zhi Mang Xing'),
  },
  {
    family: 'LongCang-Regular',
    label: textKey('龙藏体'),
    usage: textKey('Overlay text: Long Cang'),
  },
  {
    family: 'ZCOOLKuaiLe-Regular',
    label: textKey('站酷快乐'),
    usage: textKey('Overlay text: Cute marker'),
  },
  { family: 'SpaceMono-Regular', label: 'Space Mono', usage: textKey('Date stamp mono') },
];

export const FONT_LICENSE_CREDITS = credits.map(({ family, label, usage }) => ({
  family,
  label,
  /** The font's own file, of which the app ships parts. */
  fileName: family === 'system' ? 'Figtree[wght].ttf' : `${family}.ttf`,
  usage,
  source: textKey('Google Fonts'),
  license: textKey('SIL Open Font License'),
  /** Address of the whole license. */
  licenseUrl: `/assets/fonts/${fontTable[family]?.package?.split('/')[1]}.txt`,
}));
