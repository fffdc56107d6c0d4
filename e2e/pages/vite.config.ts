import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';
import { fonts } from '../../tools/fonts.ts';

/** Pages ask for artwork at the app's own address, which lies outside this server's base. */
const downloads: Plugin = {
  name: 'downloads',
  configureServer({ middlewares }) {
    middlewares.use((request, _response, next) => {
      if (request.url?.startsWith('/downloads/')) request.url = `/pages${request.url}`;
      next();
    });
  },
};

// Pages for the tests and for looking at the controls: `npm run playground`. The product has none
// of them; the tests' server offers them under /pages/.
export default defineConfig({
  base: '/pages/',
  // The tests' server has the app's fonts already.
  plugins: [react(), { ...fonts(), apply: 'serve' }, downloads],
  publicDir: '../../public',
  worker: { format: 'es' },
  cacheDir: '../../.vite/pages',
  server: { fs: { allow: ['../..'] } },
  build: {
    outDir: '../../dist-test/pages',
    emptyOutDir: true,
    copyPublicDir: false,
    rolldownOptions: {
      input: readdirSync(import.meta.dirname)
        .filter((file) => file.endsWith('.html'))
        .map((page) => join(import.meta.dirname, page)),
    },
  },
});
