// Pictures from other apps wait here until the tab that owns the library has added them. The inbox is a
// cache, because the service worker and other tabs must not write the library's files.

import { randomText } from './randomText.ts';

const CACHE = 'inbox';

/** Further pictures of one share are left out. */
export const MAX_SHARED_PICTURES = 9;

/** The service worker redirects here when it could not keep a share. */
export const FAILED_SHARE_QUERY = '?share=failed';

/** Pictures that arrived together. Their names and types are not to be trusted. */
export interface ExternalPhotoShare {
  receivedAt: number;
  /** Six random characters that tell this share from others of the same moment. */
  token: string;
  pictures: Blob[];
  /** More pictures were sent than are kept here. */
  truncated: boolean;
  /** Any web site can post to the share target, so the user decides whether these are added. */
  needsApproval: boolean;
}

export const createShare = (
  pictures: readonly Blob[],
  needsApproval = false,
): ExternalPhotoShare => ({
  receivedAt: Date.now(),
  token: randomText(6),
  pictures: pictures.slice(0, MAX_SHARED_PICTURES),
  truncated: pictures.length > MAX_SHARED_PICTURES,
  needsApproval,
});

const keyOf = ({ receivedAt, token }: ExternalPhotoShare) => `/inbox/${receivedAt}-${token}`;

export async function addToInbox(share: ExternalPhotoShare) {
  const { pictures, ...details } = share;
  const body = new FormData();
  body.append('details', JSON.stringify(details));
  for (const picture of pictures) body.append('pictures', picture);
  await (await caches.open(CACHE)).put(keyOf(share), new Response(body));
}

/** Yields the waiting shares, oldest first. `skip` holds keys to pass over, and gains each key that is read. */
export async function* readInbox(skip: Set<string>): AsyncGenerator<ExternalPhotoShare> {
  if (!(await caches.has(CACHE))) return;
  const cache = await caches.open(CACHE);
  for (const { url } of await cache.keys()) {
    if (skip.has(url)) continue;
    skip.add(url);
    const body = await (await cache.match(url))?.formData();
    if (body)
      yield { ...JSON.parse(body.get('details') as string), pictures: body.getAll('pictures') };
  }
}

export async function removeFromInbox(share: ExternalPhotoShare) {
  await (await caches.open(CACHE)).delete(keyOf(share));
}

/** Tests of the stores run without caches. */
export const clearInbox = () => globalThis.caches?.delete(CACHE);
