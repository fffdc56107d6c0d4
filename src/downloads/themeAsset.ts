import { THEME_ASSETS } from '../state/storage/paths.ts';

/** Artwork that is too large to ship with the app and is fetched when it is needed. */
export interface ThemeAsset {
  /** Its name on the servers. */
  file: string;
  sha256: string;
  /** The exact size. */
  bytes: number;
  /** The sub-folder on the servers. Stickers have their own. */
  collection?: string;
}

/**
 * Returns the path of the verified copy. It is named by its digest, so its content never changes.
 */
export const themeAssetPath = ({ file, sha256 }: ThemeAsset) =>
  `${THEME_ASSETS}/${sha256}.${file.split('.').pop()}`;

const MAX_BYTES = 20 * 1024 * 1024;

/** Whether an entry is safe to use: its name and digest become part of a URL and of a file path. */
export const isValidThemeAsset = ({ file, sha256, bytes }: ThemeAsset) =>
  /^[\w-]+\.(png|jpg)$/.test(file) &&
  /^[0-9a-f]{64}$/.test(sha256) &&
  bytes > 0 &&
  bytes <= MAX_BYTES;
