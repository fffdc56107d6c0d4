/*
 * Runs one golden test per entry of `nodeKinds`. The entry's name, its spaces turned into hyphens,
 * picks the PNG file.
 */
import { fileURLToPath } from 'node:url';
import { test } from 'vitest';
import { expectGolden } from './testing/golden.ts';
import { nodeKinds } from './testing/nodeKinds.ts';

const photo = fileURLToPath(new URL('./testing/cat.png', import.meta.url));

test.each(Object.entries(nodeKinds(photo)))('paints %s', async (name, drawing) => {
  const file = `./testing/golden/${name.replaceAll(' ', '-')}.png`;
  await expectGolden(drawing, 160, new URL(file, import.meta.url));
});
