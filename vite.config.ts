import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { serviceWorker } from './tools/service-worker.ts';

export default defineConfig({
  plugins: [react(), serviceWorker()],
  cacheDir: '.vite',
  build: { target: 'baseline-widely-available' },
});
