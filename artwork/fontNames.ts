// The name of each font for texts, written in that font, as the font picker shows it.
import { glyphOf } from './kit/fonts.ts';

const NAMES = {
  'KleeOne-Regular': ['klee-one', 'Klee One'],
  'PatrickHand-Regular': ['patrick-hand', 'Patrick Hand'],
  'Kalam-Regular': ['kalam', 'Kalam'],
  'CaveatRoman-Regular': ['caveat', 'Caveat'],
  'Pacifico-Regular': ['pacifico', 'Pacifico'],
  'DancingScript-Regular': ['dancing-script', 'Dancing Script'],
  'IndieFlower-Regular': ['indie-flower', 'Indie Flower'],
  'MaShanZheng-Regular': ['ma-shan-zheng', '马善政毛笔'],
  'ZhiMangXing-Regular': ['zhi-mang-xing', '志莽行书'],
  'LongCang-Regular': ['long-cang', '龙藏体'],
  'ZCOOLKuaiLe-Regular': ['zcool-kuaile', '站酷快乐'],
} as const;

/** The font size, in units of the paths. */
const EM = 100;

/** By font family: the outline of its name, with the baseline at 0, and the width of the name. */
export const fontNames = () =>
  Object.fromEntries(
    Object.entries(NAMES).map(([key, [family, name]]) => {
      let path = '';
      let width = 0;
      for (const character of name) {
        const { d, advance } = glyphOf({ family, weight: 400 }, character, EM);
        path += inWholeSteps(d, width);
        width += advance;
      }
      return [key, { path, width: Math.round(width) }];
    }),
  );

/** Moves an outline to the right. Whole numbers, counted from the last point, make it a third as long. */
function inWholeSteps(d: string, right: number): string {
  let pen = [0, 0];
  return d.replace(/([MLQC])([^A-Z]+)/g, (_, command: string, numbers: string) => {
    const points = numbers.split(' ').map((n, i) => Math.round(Number(n) + (i % 2 ? 0 : right)));
    const [x = 0, y = 0] = pen;
    pen = points.slice(-2);
    if (command === 'M') return `M${points.join(' ')}`;
    const steps = points.map((n, i) => n - (i % 2 ? y : x));
    return steps.some(Boolean) ? command.toLowerCase() + steps.join(' ') : '';
  });
}
