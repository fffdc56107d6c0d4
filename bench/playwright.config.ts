import { defineConfig } from '@playwright/test';
import config from '../playwright.config.ts';

/** Measurements, run by hand: `npx playwright test -c bench NAME`. */
export default defineConfig(config, {
  testDir: '.',
  testMatch: '*.bench.ts',
  workers: 1,
  timeout: 0,
});
