import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

// Pages for the tests and for looking at the controls: `npx vite e2e/pages`. The product has none
// of them; the tests' server offers them under /pages/.
export default defineConfig({
  base: '/pages/',
  plugins: [react()],
  cacheDir: '../../.vite/pages',
  server: { fs: { allow: ['../..'] } },
  build: {
    outDir: '../../dist-test/pages',
    emptyOutDir: true,
    rolldownOptions: {
      input: ['controls.html', 'screens.html'].map((page) => join(import.meta.dirname, page)),
    },
  },
});
