// Writes the icons' paths for the app: `node tools/icons.mjs`.
import { writeFileSync } from 'node:fs';
import { iconDrawings } from './drawings.ts';
import { iconPath } from './iconPath.ts';

const lines = Object.entries(iconDrawings).map(
  ([name, drawing]) => `export const ${name} =\n  '${iconPath(drawing)}';\n`,
);
writeFileSync(
  'src/ui/icons/paths.ts',
  `// Written by artwork/icons: change the drawings there.\n${lines.join('')}`,
);
