import { DOCUMENTS } from '../platform/files/files.ts';

/** Artwork that is too large to ship with the app and is fetched when it is needed. */
export interface ThemeAsset {
  /** Its name on the servers. */
  file: string;
  sha256: string;
  /** The exact size. */
  bytes: number;
  /** Stickers have a folder of their own there. */
  collection?: string;
}

/** Not in the caches: a card must not lose its stickers when the device needs room. */
export const THEME_ASSETS = `${DOCUMENTS}/theme-assets-v1`;

/** Where the verified copy lies once there is one. The name tells the content, so it never changes. */
export const themeAssetPath = ({ file, sha256 }: ThemeAsset) =>
  `${THEME_ASSETS}/${sha256}.${file.split('.').pop()}`;
