import type { AppLanguage } from '../localization/languages.ts';
import { downloadHosts } from '../platform/addresses.ts';
import type { ThemeAsset } from './themeAsset.ts';

/** Both addresses of a picture, the one that is likely to be faster first. */
export function themeAssetUrls(
  { file, collection }: ThemeAsset,
  language: AppLanguage,
  country?: string,
): string[] {
  const folder = collection === 'stickers' ? 'stickers-v1' : 'native-themes-v1';
  const { china, international } = downloadHosts;
  const isInChina = country ? country === 'CN' : language === 'zh-CN';
  const hosts = isInChina ? [china, international] : [international, china];
  return hosts.map((host) => `${host}/downloads/${folder}/${file}`);
}
