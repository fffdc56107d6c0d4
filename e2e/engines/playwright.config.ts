import { defineConfig } from '@playwright/test';

// Playwright is only the test runner here. `npm run test:engines` installs the browsers and builds the app.
export default defineConfig({
  testMatch: '*.engine.ts',
  outputDir: '../../test-results/engines',
  reporter: 'list',
  fullyParallel: true,
  workers: 2,
  timeout: 600_000,
});
