import { fetchBeforeOpening } from '../drawing/fetchedPictures.ts';
import { getResolvedAppLanguage } from '../localization/languages.ts';
import { files } from '../platform/files/files.ts';
import { sha256 } from '../platform/files/sha256.ts';
import { httpGet } from '../platform/httpGet.ts';
import { getDownloadCountryHint } from './downloadCountry.ts';
import { isValidThemeAsset, type ThemeAsset, themeAssetPath } from './themeAsset.ts';
import { themeAssetUrls } from './themeAssetUrls.ts';

/** The timeout of one attempt, from the request to the last byte. */
const DOWNLOAD_MS = 20_000;

/** The digests of the files that were verified since the page loaded. */
const verified = new Set<string>();
const jobs = new Map<string, Promise<string>>();

/** Returns the picture's path if it was verified since the page loaded. */
export const getCachedThemeAsset = (asset: ThemeAsset): string | undefined =>
  verified.has(asset.sha256) ? themeAssetPath(asset) : undefined;

/**
 * Resolves with the path of a copy that matches the asset's digest, and downloads it if there is
 * none. Concurrent calls share one download. Rejects when both hosts fail; the next call retries.
 */
export function ensureThemeAsset(asset: ThemeAsset): Promise<string> {
  if (!isValidThemeAsset(asset)) return Promise.reject(new Error('Invalid theme asset'));
  const running = jobs.get(asset.sha256);
  if (running) return running;
  const job = ensure(asset).finally(() => jobs.delete(asset.sha256));
  jobs.set(asset.sha256, job);
  return job;
}

/** Returns a drawing source for the picture. Painting waits for the download. */
export function themeAssetSource(asset: ThemeAsset): string {
  const path = themeAssetPath(asset);
  fetchBeforeOpening(path, () => ensureThemeAsset(asset));
  return path;
}

async function ensure(asset: ThemeAsset): Promise<string> {
  const path = themeAssetPath(asset);
  if (!(await files.exists(path)) || !(await matchesAsset(await files.read(path), asset))) {
    verified.delete(asset.sha256);
    await files.write(path, await download(asset));
  }
  verified.add(asset.sha256);
  return path;
}

async function download(asset: ThemeAsset): Promise<Blob> {
  let failure: unknown;
  for (const url of themeAssetUrls(asset, getResolvedAppLanguage(), getDownloadCountryHint())) {
    try {
      const { status, body } = await httpGet(url, { signal: AbortSignal.timeout(DOWNLOAD_MS) });
      if (status === 200 && (await matchesAsset(body, asset))) return body;
      failure = new Error('Theme download verification failed', { cause: { url, status } });
    } catch (error) {
      failure = error;
    }
  }
  throw failure;
}

const matchesAsset = async (content: Blob, asset: ThemeAsset) =>
  content.size === asset.bytes && (await sha256(content)) === asset.sha256;
