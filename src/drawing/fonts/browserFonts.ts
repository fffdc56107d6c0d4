import { fontFiles, fontTable } from './fontTable.ts';

// Fonts on the page and in workers. A worker does not see the fonts of its page: both register the
// same files.

const known = new Map<string, Promise<FontFace[]>>();

const fontSet = (): FontFaceSet =>
  typeof document === 'undefined'
    ? (globalThis as unknown as { fonts: FontFaceSet }).fonts
    : document.fonts;

/**
 * Makes a family of the table known under its name, to drawings and to CSS. Its files load when
 * letters need them. Rejects for a family that is not in the table: engines would take another font.
 */
export async function registerFont(family: string): Promise<void> {
  await facesOf(family);
}

function facesOf(family: string): Promise<FontFace[]> {
  let faces = known.get(family);
  if (!faces) {
    faces = addFaces(family);
    known.set(family, faces);
    // Without a network the next text tries again.
    faces.catch(() => known.delete(family));
  }
  return faces;
}

async function addFaces(family: string): Promise<FontFace[]> {
  const font = fontTable[family];
  if (!font) throw new Error(`No font is called ${family}`);
  if (!font.package) return [];
  const response = await fetch(`/assets/fonts/${font.package.split('/')[1]}.json`);
  if (!response.ok) throw new Error(`${response.status} ${response.url}`);
  return fontFiles(font.package, await response.json()).map(({ name, range }) => {
    const face = new FontFace(family, `url(/assets/fonts/${name})`, {
      unicodeRange: range,
      // One file serves all weights: engines would thicken its letters, each in its own way.
      weight: '1 1000',
    });
    fontSet().add(face);
    return face;
  });
}

/** Resolves when the letters of `text` can be drawn. */
export async function loadFont(family: string, weight: number, text: string): Promise<void> {
  const faces = await facesOf(family);
  if (faces.length === 0) return;
  try {
    await fontSet().load(`${weight} 16px "${family}"`, text);
  } catch (error) {
    // A face that has failed never tries again: the next text starts with fresh ones.
    for (const face of faces) fontSet().delete(face);
    known.delete(family);
    throw error;
  }
}

/** The device's gothic by name: Chinese and Japanese write the same letters in their own ways. */
const CHINESE = ['PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', 'Noto Sans SC'];
const JAPANESE = ['Hiragino Sans', 'Yu Gothic', 'Noto Sans CJK JP', 'Noto Sans JP'];

/** The families for `context.font`: what the first one lacks comes from the next. */
export function fontStack(family: string, language: string): string {
  const gothic = language.startsWith('ja') ? [...JAPANESE, ...CHINESE] : [...CHINESE, ...JAPANESE];
  const rest = `${gothic.map((name) => `"${name}"`).join(', ')}, system-ui, sans-serif`;
  return family === 'serif' ? `Georgia, serif, ${rest}` : `"${family}", ${rest}`;
}
