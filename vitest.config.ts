import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,tools,artwork}/**/*.test.{ts,tsx}'],
    // Machines are busy at times; a test that works never waits for this.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
