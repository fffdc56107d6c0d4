import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { fonts } from '../../tools/fonts.ts';

// Pages for the tests and for looking at the controls: `npx vite e2e/pages`. The product has none
// of them; the tests' server offers them under /pages/.
export default defineConfig({
  base: '/pages/',
  // The tests' server has the app's fonts already.
  plugins: [react(), { ...fonts(), apply: 'serve' }],
  worker: { format: 'es' },
  cacheDir: '../../.vite/pages',
  server: { fs: { allow: ['../..'] } },
  build: {
    outDir: '../../dist-test/pages',
    emptyOutDir: true,
    rolldownOptions: {
      input: [
        'cards.html',
        'controls.html',
        'drawings.html',
        'screens.html',
        'gestures.html',
        'layers.html',
        'stickers.html',
      ].map((page) => join(import.meta.dirname, page)),
    },
  },
});
