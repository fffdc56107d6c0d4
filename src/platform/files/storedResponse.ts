const types = new Map(
  Object.entries({
    avif: 'image/avif',
    bmp: 'image/bmp',
    gif: 'image/gif',
    heic: 'image/heic',
    jpeg: 'image/jpeg',
    jpg: 'image/jpeg',
    pdf: 'application/pdf',
    png: 'image/png',
    webp: 'image/webp',
  }),
);

/** Returns the response for a stored file, or for the part that a `Range` header requests. */
export function storedResponse(file: File, range: string | null): Response {
  const extension = file.name.split('.').pop()?.toLowerCase() ?? '';
  const headers = new Headers({
    'Content-Type': types.get(extension) ?? 'application/octet-stream',
    'X-Content-Type-Options': 'nosniff',
    'Accept-Ranges': 'bytes',
    // A rewritten file gets a new address.
    'Cache-Control': 'max-age=31536000, immutable',
  });
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  if (!first && !last) return new Response(file, { headers });
  // `bytes=-500` asks for the last 500.
  const start = first ? Number(first) : Math.max(0, file.size - Number(last));
  const end = first && last ? Math.min(Number(last) + 1, file.size) : file.size;
  if (start >= end) {
    headers.set('Content-Range', `bytes */${file.size}`);
    return new Response(null, { status: 416, headers });
  }
  headers.set('Content-Range', `bytes ${start}-${end - 1}/${file.size}`);
  return new Response(file.slice(start, end), { status: 206, headers });
}
