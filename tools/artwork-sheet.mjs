// node tools/artwork-sheet.mjs sheet.png [name …]
// Draws what changed and puts the pictures whose file names contain one of the names on one sheet:
// large, and below that 60 pixels high, as people meet them. Without names: all pictures.
import { readdirSync } from 'node:fs';
import sharp from 'sharp';
import { drawArtwork } from './artwork.mjs';

const [target = 'artwork.png', ...names] = process.argv.slice(2);
const TABLE = '#EFE7DA';
const SMALL = 60;

if (!(await drawArtwork())) process.exit(1);
const files = ['generated/stickers', 'generated/signs', 'public/downloads/stickers-v1']
  .flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`),
  )
  .filter((file) => /\.(png|svg)$/.test(file));
const chosen = names.length
  ? names.flatMap((name) => files.filter((file) => file.includes(name)))
  : files;

const columns = Math.min(chosen.length, chosen.length > 24 ? 12 : 4);
const cell = Math.floor(1880 / columns);
const rows = Math.ceil(chosen.length / columns);
const smallColumns = Math.floor(1880 / (SMALL + 14));
const large = await Promise.all(
  chosen.map((file, i) =>
    placed(file, cell - 16, 20 + (i % columns) * cell, 20 + Math.floor(i / columns) * cell),
  ),
);
const small = await Promise.all(
  chosen.map((file, i) =>
    placed(
      file,
      SMALL,
      20 + (i % smallColumns) * (SMALL + 14),
      40 + rows * cell + Math.floor(i / smallColumns) * (SMALL + 14),
    ),
  ),
);
const height = 60 + rows * cell + Math.ceil(chosen.length / smallColumns) * (SMALL + 14);
await sharp({ create: { width: 1920, height, channels: 3, background: TABLE } })
  .composite([...large, ...small])
  .png()
  .toFile(target);
console.log(`${chosen.length} pictures on ${target}`);

async function placed(file, size, left, top) {
  const input = await sharp(file, { density: 300 })
    .resize(size, size, { fit: 'contain', background: '#0000' })
    .toBuffer();
  return { input, left, top };
}
