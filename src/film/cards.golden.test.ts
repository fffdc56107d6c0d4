/*
 * Builds complete instant-film cards and compares each with a stored picture. The inputs that
 * could vary, such as the date text and the effect seed, are fixed here.
 */
import { readFile } from 'node:fs/promises';
import { test } from 'vitest';
import type { Drawing } from '../drawing/drawing.ts';
import { expectGolden } from '../drawing/testing/golden.ts';
import { FILM_PRESETS } from '../state/filmPresets.ts';
import type { PhotoImages } from '../state/storedPhoto.ts';
import { photoComposite } from './photoComposite.ts';
import { type PolaroidCard, polaroidFrame } from './polaroidFrame.ts';
import { polaroidGeometry } from './polaroidGeometry.ts';

/**
 * Read while the module loads, because the table of `test.each` already builds its drawings then.
 */
const picture = await readFile(new URL('../drawing/testing/cat.png', import.meta.url), 'base64');
const path = `data:image/png;base64,${picture}`;

/** Without the mascot: its artwork may change. */
const signature: PolaroidCard['signature'] = {
  appName: 'Vesklume',
  dateText: '07/24/26 14:05',
  caption: 'A quiet evening',
  brandTextColor: '#ff5f57',
  captionTextColor: '#6f6a60',
  dateTextColor: '#ff5f57',
};

/**
 * The changes go into the frame before its geometry is computed, as the place of the photo is
 * derived from the finished frame.
 */
function card(photo: Partial<PhotoImages>, changes: Partial<PolaroidCard>): Drawing {
  // Chosen by position, so reordering the presets can change the expected pictures. The cast
  // removes a possible `undefined` from the type.
  const preset = FILM_PRESETS[7] as (typeof FILM_PRESETS)[number];
  const frame: PolaroidCard = { preset, photoWidth: 314, signature, ...changes };
  const images = { path, preset, effectSeed: 737, ...photo };
  return polaroidFrame(frame, photoComposite(images, polaroidGeometry(frame).photo));
}

const dual = {
  secondaryPath: path,
  captureMode: 'dual',
  dualLayout: 'picture-in-picture',
} as const;

// The name is both the test's title and the file name: `dual-on-linen` is compared with
// `golden/dual-on-linen.png`.
test.each([
  ['dual-on-linen', card(dual, { frameTexture: 'linen' })],
  ['borderless', card({}, { isBorderless: true, signature: { ...signature, markStyle: 'label' } })],
])('an instant-film card looks as it did: %s', async (name, drawing) => {
  await expectGolden(drawing, 240, new URL(`./golden/${name}.png`, import.meta.url));
});
