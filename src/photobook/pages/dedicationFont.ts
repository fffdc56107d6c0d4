import { getResolvedAppLanguage } from '../../localization/languages.ts';

const KANA = /[\u3040-\u30ff\uff66-\uff9f]/;
const IDEOGRAPHS = /[\u3400-\u9fff]/;

/** The handwriting font that has the letters of this text. */
export function getPhotoBookDedicationFontFamily(text: string): string {
  if (KANA.test(text)) return 'KleeOne-Regular';
  if (!IDEOGRAPHS.test(text)) return 'CaveatRoman-Regular';
  return getResolvedAppLanguage() === 'ja' ? 'KleeOne-Regular' : 'MaShanZheng-Regular';
}
