// The fonts of all drawings. Page, worker and Node read this one table, so a text has the same letters
// on the screen, in a file and in a test. tools/fonts.ts puts the files under /assets/fonts/.

export interface FontFamily {
  /** (ascent - descent) / 2 in em. Measured, because engines report it differently for split fonts. */
  middle: number;
  /** The npm package with its files; fonts of the device have none. */
  package?: string;
}

export const fontTable: Readonly<Record<string, FontFamily>> = {
  /** The app's UI font. Chinese and Japanese fall back to the system's sans-serif. */
  system: { middle: 0.35, package: '@fontsource-variable/figtree' },
  serif: { middle: 0.35 },
  'SpaceMono-Regular': { middle: 0.3795, package: '@fontsource/space-mono' },

  'KleeOne-Regular': { middle: 0.436, package: '@fontsource/klee-one' },
  'PatrickHand-Regular': { middle: 0.365, package: '@fontsource/patrick-hand' },
  'Kalam-Regular': { middle: 0.266, package: '@fontsource/kalam' },
  'CaveatRoman-Regular': { middle: 0.33, package: '@fontsource/caveat' },
  'Pacifico-Regular': { middle: 0.425, package: '@fontsource/pacifico' },
  'DancingScript-Regular': { middle: 0.32, package: '@fontsource/dancing-script' },
  'IndieFlower-Regular': { middle: 0.2415, package: '@fontsource/indie-flower' },
  'MaShanZheng-Regular': { middle: 0.38, package: '@fontsource/ma-shan-zheng' },
  'ZhiMangXing-Regular': { middle: 0.38, package: '@fontsource/zhi-mang-xing' },
  'LongCang-Regular': { middle: 0.38, package: '@fontsource/long-cang' },
  'ZCOOLKuaiLe-Regular': { middle: 0.38, package: '@fontsource/zcool-kuaile' },
};

/** One subset of a family. Browsers load only the subsets that a text needs. */
export interface FontFile {
  name: string;
  /** Its CSS unicode-range. */
  range: string;
}

/** The files of a package; `parts` is its unicode.json. */
export function fontFiles(
  fontPackage: string,
  parts: Readonly<Record<string, string>>,
): FontFile[] {
  const [scope, name] = fontPackage.split('/');
  const weight = scope === '@fontsource-variable' ? 'wght' : '400';
  return Object.entries(parts).map(([part, range]) => ({
    // Numbered subsets are named in brackets.
    name: `${name}-${part.replace(/[[\]]/g, '')}-${weight}-normal.woff2`,
    range,
  }));
}
