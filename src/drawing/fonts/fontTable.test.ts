/*
 * Checks on disk that each file name `fontFiles` derives from a package's unicode.json exists in
 * that installed package.
 */
import { existsSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { fontFiles, fontTable } from './fontTable.ts';

test('every part of every font has its file', () => {
  for (const { package: fontPackage } of Object.values(fontTable)) {
    if (!fontPackage) continue;
    const folder = `node_modules/${fontPackage}`;
    const files = fontFiles(
      fontPackage,
      JSON.parse(readFileSync(`${folder}/unicode.json`, 'utf8')),
    );
    // With an empty list the loop below would check nothing and pass.
    expect(files.length).toBeGreaterThan(1);
    for (const { name } of files) expect(existsSync(`${folder}/files/${name}`), name).toBe(true);
  }
});
