/*
 * Checks that an original is exported unchanged, with name and type taken from its bytes, and that
 * a bad picture fails late.
 */
import { expect, test } from 'vitest';
import { replaceFiles } from '../../platform/files/files.ts';
import type { StoredPhoto } from '../../state/storedPhoto.ts';
import { createDisk, photo } from '../../state/testing.ts';
import { originalFile } from './selectionFiles.ts';

/**
 * Just enough leading bytes for the format to be recognised. Both are stored under names ending in
 * .jpg, so a result based on the name would fail the test.
 */
const WEBP = 'RIFF0000WEBP';
const GIF = 'GIF89a';
const { signal } = new AbortController();

/**
 * Each call gets a fresh disk, so the cases share no files.
 */
async function originalOf(fields: Partial<StoredPhoto>) {
  const disk = createDisk();
  replaceFiles(disk.files);
  await disk.put('Kestrovan/Captures/17.jpg', WEBP);
  await disk.put('both.jpg', GIF);
  await disk.put('damaged.jpg', 'no picture');
  return originalFile(photo('17', fields));
}

// The second case shows that a composited picture is preferred to the capture. In the third, the
// run `../` in the id becomes one hyphen and the dot another.
test.each<[Partial<StoredPhoto>, string, string, string]>([
  [{}, 'vesklume-original-17.webp', 'image/webp', WEBP],
  [{ compositedPath: '/documents/both.jpg' }, 'vesklume-original-17.gif', 'image/gif', GIF],
  [{ id: '../1.5' }, 'vesklume-original--1-5.webp', 'image/webp', WEBP],
])('the original of %j is named after its content', async (fields, name, type, content) => {
  const file = await originalOf(fields);
  expect(file).toMatchObject({ name, type });
  expect(await (await file.make(signal)).text()).toBe(content);
});

// Nothing is stored under `gone`, while `damaged` exists but has no known format. In both cases
// `originalFile` itself must resolve, and only `make` rejects.
test.each(['gone', 'damaged'])('a picture that is %s fails when its file is made', async (name) => {
  const file = await originalOf({ path: `/documents/${name}.jpg` });
  await expect(file.make(signal)).rejects.toThrow();
});
