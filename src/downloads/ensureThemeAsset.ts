import { fetchBeforeOpening } from '../drawing/fetchedPictures.ts';
import { getResolvedAppLanguage } from '../localization/languages.ts';
import { files } from '../platform/files/files.ts';
import { sha256 } from '../platform/files/sha256.ts';
import { httpGet } from '../platform/httpGet.ts';
import { getDownloadCountryHint } from './downloadCountry.ts';
import { isValidThemeAsset, type ThemeAsset, themeAssetPath } from './themeAsset.ts';
import { themeAssetUrls } from './themeAssetUrls.ts';

/** For one try, from the request to the last byte. */
const DOWNLOAD_MS = 20_000;

/** Digests of the copies that this page has seen to be whole. */
const verified = new Set<string>();
const jobs = new Map<string, Promise<string>>();

/** Where the picture lies, if this page has seen it before. */
export const getCachedThemeAsset = (asset: ThemeAsset): string | undefined =>
  verified.has(asset.sha256) ? themeAssetPath(asset) : undefined;

/**
 * The path of a picture that is certain to be whole, byte for byte. It is downloaded when the device
 * has no such copy; callers who want the same one share the work. Rejects when neither host has it,
 * and tries again with the next call.
 */
export function ensureThemeAsset(asset: ThemeAsset): Promise<string> {
  if (!isValidThemeAsset(asset)) return Promise.reject(new Error('Invalid theme asset'));
  const running = jobs.get(asset.sha256);
  if (running) return running;
  const job = ensure(asset).finally(() => jobs.delete(asset.sha256));
  jobs.set(asset.sha256, job);
  return job;
}

/** The picture as the source of a drawing, which waits until it is there. */
export function themeAssetSource(asset: ThemeAsset): string {
  const path = themeAssetPath(asset);
  fetchBeforeOpening(path, () => ensureThemeAsset(asset));
  return path;
}

async function ensure(asset: ThemeAsset): Promise<string> {
  const path = themeAssetPath(asset);
  if (!(await files.exists(path)) || !(await isWhole(await files.read(path), asset))) {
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
      if (status === 200 && (await isWhole(body, asset))) return body;
      failure = new Error(`${url} gave another file than expected (status ${status})`);
    } catch (error) {
      failure = error;
    }
  }
  throw failure;
}

const isWhole = async (content: Blob, asset: ThemeAsset) =>
  content.size === asset.bytes && (await sha256(content)) === asset.sha256;
