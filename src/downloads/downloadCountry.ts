import { downloadHosts } from '../platform/addresses.ts';
import { httpGet } from '../platform/httpGet.ts';

const TIMEOUT_MS = 1200;
const KNOWN_MS = 15 * 60_000;
const UNKNOWN_MS = 60_000;

let answer: { country?: string; until: number } = { until: 0 };
let isAsking = false;

/**
 * Returns the two-letter country code of the device's network, if it is known yet. The first call
 * starts the lookup, and no download waits for it.
 */
export function getDownloadCountryHint(): string | undefined {
  if (downloadHosts.china === downloadHosts.international) return undefined;
  if (Date.now() < answer.until) return answer.country;
  if (!isAsking) void ask();
  return undefined;
}

async function ask() {
  isAsking = true;
  const signal = AbortSignal.timeout(TIMEOUT_MS);
  const lines = await httpGet(`${downloadHosts.international}/cdn-cgi/trace`, { signal })
    .then(({ status, body }) => (status === 200 ? body.text() : ''))
    .catch(() => '');
  const country = /^loc=(?!XX)([A-Z]{2})\r?$/m.exec(lines)?.[1];
  answer = { country, until: Date.now() + (country ? KNOWN_MS : UNKNOWN_MS) };
  isAsking = false;
}
