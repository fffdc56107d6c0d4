import { fontFiles, fontTable } from './fontTable.ts';

// Fonts on the page and in workers. A worker does not see the fonts of its page: both register the
// same files.

const known = new Map<string, Promise<FontFace[]>>();
const addresses = new WeakMap<FontFace, string>();
const isWorker = typeof document === 'undefined';

const fontSet = (): FontFaceSet =>
  isWorker ? (globalThis as unknown as { fonts: FontFaceSet }).fonts : document.fonts;

/**
 * Registers a family of the font table for drawings and CSS. Its files load when a text needs them.
 * Rejects for a family outside the table, since browsers would silently substitute another.
 */
export async function registerFont(family: string): Promise<void> {
  await facesOf(family);
}

function facesOf(family: string): Promise<FontFace[]> {
  let faces = known.get(family);
  if (!faces) {
    faces = addFaces(family);
    known.set(family, faces);
    // Forget a failure, such as being offline, so that the next text retries.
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
    const address = `/assets/fonts/${name}`;
    const face = new FontFace(family, `url(${address})`, {
      unicodeRange: range,
      // One file serves all weights, because synthetic bold differs between browsers.
      weight: '1 1000',
    });
    addresses.set(face, address);
    fontSet().add(face);
    return face;
  });
}

/** Resolves when the letters of `text` can be drawn. */
export async function loadFont(family: string, weight: number, text: string): Promise<void> {
  const faces = await facesOf(family);
  if (faces.length === 0) return;
  try {
    await fontSet()
      .load(`${weight} 16px "${family}"`, text)
      .catch((error) => (isWorker ? fetchFailedFaces(family, faces) : Promise.reject(error)));
  } catch (error) {
    // A failed FontFace never retries, so the next text gets new ones.
    for (const face of faces) fontSet().delete(face);
    known.delete(family);
    throw error;
  }
}

/**
 * Firefox loads a worker's font addresses without the service worker, so they fail offline. `fetch`
 * does go through it. This replaces each failed face in `faces` with one made from fetched bytes.
 */
async function fetchFailedFaces(family: string, faces: FontFace[]) {
  const requested = faces.filter(({ status }) => status !== 'unloaded');
  await Promise.allSettled(requested.map(({ loaded }) => loaded));
  for (const failed of requested.filter(({ status }) => status === 'error')) {
    const response = await fetch(addresses.get(failed) as string);
    if (!response.ok) throw new Error(`${response.status} ${response.url}`);
    const { unicodeRange, weight } = failed;
    const face = new FontFace(family, await response.arrayBuffer(), { unicodeRange, weight });
    await face.load();
    // Another text may have replaced it meanwhile.
    if (!faces.includes(failed)) continue;
    faces[faces.indexOf(failed)] = face;
    fontSet().delete(failed);
    fontSet().add(face);
  }
}

/** System sans-serif fonts by language: Chinese and Japanese draw shared characters differently. */
const CHINESE = ['PingFang SC', 'Microsoft YaHei', 'Noto Sans CJK SC', 'Noto Sans SC'];
const JAPANESE = ['Hiragino Sans', 'Yu Gothic', 'Noto Sans CJK JP', 'Noto Sans JP'];

/** Returns the font list for `context.font`, with fallbacks for missing characters. */
export function fontStack(family: string, language: string): string {
  const gothic = language.startsWith('ja') ? [...JAPANESE, ...CHINESE] : [...CHINESE, ...JAPANESE];
  const rest = `${gothic.map((name) => `"${name}"`).join(', ')}, system-ui, sans-serif`;
  return family === 'serif' ? `Georgia, serif, ${rest}` : `"${family}", ${rest}`;
}
