import { serveOneJob } from '../workerJob.ts';
import { type ZipEntry, zipParts } from './zipParts.ts';

// The blob is made here, because receiving thousands of parts would hold up the page.
serveOneJob(
  async (entries: readonly ZipEntry[], onEntry) =>
    new Blob(await zipParts(entries, onEntry), { type: 'application/zip' }),
);
