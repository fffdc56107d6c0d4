import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['{src,tools,artwork}/**/*.test.{ts,tsx}'] },
});
