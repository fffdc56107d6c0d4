import { build, preview } from 'vite';

const outDir = 'dist-bench';

/** Builds the app into `dist-bench` and serves it on a free port. */
export async function serveBuiltApp() {
  await build({ build: { outDir }, logLevel: 'error' });
  return preview({ build: { outDir }, preview: { port: 0, host: 'localhost' } });
}

/** Builds the app and the pages of the tests, and serves them as they are delivered. */
export async function serveBuiltPages(port) {
  await build({ build: { outDir }, logLevel: 'error' });
  await build({
    configFile: 'e2e/pages/vite.config.ts',
    root: 'e2e/pages',
    build: { outDir: `../../${outDir}/pages` },
    logLevel: 'error',
  });
  return preview({ build: { outDir }, preview: { port, strictPort: true } });
}
