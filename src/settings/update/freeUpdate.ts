// The free build is distributed outside the app stores, so it asks the download site for newer versions.
import { ANDROID_PACKAGE_NAME, downloadHosts } from '../../platform/addresses.ts';
import { installedVersionCode, isFreeDistribution } from '../../platform/distribution.ts';
import { files } from '../../platform/files/files.ts';
import { httpGet } from '../../platform/httpGet.ts';
import { isObject } from '../../state/records/fields.ts';
import { UPDATE_CHECK_FILE } from '../../state/storage/paths.ts';

const DAY_MS = 86_400_000;
const TIMEOUT_MS = 8000;
const MAX_MANIFEST_LENGTH = 10_000;
const MAX_NOTES_LENGTH = 2000;

export interface FreeUpdateManifest {
  versionCode: number;
  versionName: string;
  downloadUrl: string;
  notes: { en: string; 'zh-CN': string };
}

type FreeUpdateCheckResult =
  { status: 'skipped' | 'current' } | { status: 'available'; update: FreeUpdateManifest };

export const getDownloadSite = () => downloadHosts.international || location.origin;

const isNotes = (notes: unknown) => typeof notes === 'string' && notes.length <= MAX_NOTES_LENGTH;

/** The app opens this address, so it must be this version's package on our own site. */
function isOwnDownload(url: unknown, versionCode: unknown) {
  const site = getDownloadSite();
  if (typeof url !== 'string' || !url.startsWith(site)) return false;
  const version = /^\/downloads\/vesklume-free-[a-zA-Z\d.-]+\.apk\?v=(\d+)$/.exec(
    url.slice(site.length),
  )?.[1];
  return Number(version) === versionCode;
}

/** Returns the value when it is a valid manifest for this app, and throws otherwise. */
export function parseFreeUpdate(value: unknown): FreeUpdateManifest {
  const isValid =
    isObject(value) &&
    value.schemaVersion === 1 &&
    value.platform === 'android' &&
    value.channel === 'free' &&
    value.packageName === ANDROID_PACKAGE_NAME &&
    Number.isSafeInteger(value.versionCode) &&
    Number(value.versionCode) >= 1 &&
    typeof value.versionName === 'string' &&
    /^\d+\.\d+\.\d+$/.test(value.versionName) &&
    isOwnDownload(value.downloadUrl, value.versionCode) &&
    isObject(value.notes) &&
    isNotes(value.notes.en) &&
    isNotes(value.notes['zh-CN']);
  if (!isValid) throw new Error('Invalid free update manifest');
  return value as unknown as FreeUpdateManifest;
}

let running: Promise<FreeUpdateCheckResult> | undefined;

/** Checks at most once a day, unless `force` is set. Callers share a check that is already running. */
export async function checkFreeUpdate(force = false): Promise<FreeUpdateCheckResult> {
  if (!isFreeDistribution || !Number.isSafeInteger(installedVersionCode))
    return { status: 'skipped' };
  running ??= check(force).finally(() => {
    running = undefined;
  });
  return running;
}

async function check(force: boolean): Promise<FreeUpdateCheckResult> {
  const now = Date.now();
  const last = Number(await files.readText(UPDATE_CHECK_FILE).catch(() => '0'));
  if (!force && last > 0 && last <= now && now - last < DAY_MS) return { status: 'skipped' };
  // Recorded first, so that a failed attempt also counts for the day.
  await files.write(UPDATE_CHECK_FILE, String(now)).catch(() => {});

  const url = `${getDownloadSite()}/updates/android-free.json?t=${now}`;
  const { status, body } = await httpGet(url, { signal: AbortSignal.timeout(TIMEOUT_MS) });
  if (status < 200 || status > 299) throw new Error('Update request failed');
  const text = await body.text();
  if (text.length > MAX_MANIFEST_LENGTH) throw new Error('Update manifest too large');
  const update = parseFreeUpdate(JSON.parse(text));
  return update.versionCode > installedVersionCode
    ? { status: 'available', update }
    : { status: 'current' };
}
