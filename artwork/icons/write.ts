import { writeFileSync } from 'node:fs';
import { iconDrawings } from './drawings.ts';
import { iconPath } from './iconPath.ts';

for (const [file, drawings] of Object.entries(iconDrawings)) {
  const paths = Object.entries(drawings).map(
    ([name, drawing]) => `export const ${name} =\n  '${iconPath(drawing)}';\n`,
  );
  writeFileSync(
    `src/ui/icons/${file}.ts`,
    `// Written by \`node tools/icons.mjs\`: change artwork/icons/drawings.ts.\n${paths.join('')}`,
  );
}
