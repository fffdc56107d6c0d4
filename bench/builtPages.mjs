import { build, preview } from 'vite';

/** Builds the app and the pages of the tests, and serves them as they are delivered. */
export async function serveBuiltPages(port) {
  await build({ build: { outDir: 'dist-bench' }, logLevel: 'error' });
  await build({
    configFile: 'e2e/pages/vite.config.ts',
    root: 'e2e/pages',
    build: { outDir: '../../dist-bench/pages' },
    logLevel: 'error',
  });
  return preview({ build: { outDir: 'dist-bench' }, preview: { port, strictPort: true } });
}
