import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { contentSecurityPolicy } from './tools/content-security-policy.ts';
import { fonts } from './tools/fonts.ts';
import { inlineSvg } from './tools/inline-svg.ts';
import { serviceWorker } from './tools/service-worker.ts';

export default defineConfig({
  plugins: [react(), fonts(), inlineSvg(), contentSecurityPolicy(), serviceWorker()],
  cacheDir: '.vite',
  // Only a worker imports it, so the dev server would find it late and reload the page during an export.
  optimizeDeps: { include: ['@zip.js/zip.js/lib/zip-core-custom.js'] },
  worker: { format: 'es' },
  build: {
    target: 'baseline-widely-available',
    // The links for a screen's scripts would hold up a slow phone, and the service worker stores the scripts anyway.
    modulePreload: false,
    // Read by the page that credits them.
    license: { fileName: 'assets/licenses.json' },
  },
});
