/*
 * Checks which picture stands for a photo in the gallery and on its own, and how dates near today
 * are worded.
 */
import { afterEach, expect, test, vi } from 'vitest';
import {
  formatRelativeDateLabel,
  getGalleryThumbnailPath,
  getPhotoCompositedPath,
  getPhotoDisplayPath,
} from './photoDisplay.ts';
import { photo } from './testing.ts';

afterEach(() => {
  vi.useRealTimers();
});

test('thumbnails show the card of works and drafts, never that of an original', () => {
  const drawn = photo('1', { cardRenderedPath: '/documents/card.png', savedCardRevision: 0 });
  expect(getGalleryThumbnailPath(drawn)).toBe(drawn.path);
  expect(getGalleryThumbnailPath({ ...drawn, assetRole: 'work' })).toBe('/documents/card.png');
  // The card was saved at revision 0, so content revision 1 makes it outdated and the thumbnail
  // falls back to the photo.
  const changed = { ...drawn, assetRole: 'work', contentRevision: 1 } as const;
  expect(getGalleryThumbnailPath(changed)).toBe(drawn.path);
});

test('a rendered picture is the composite of a dual shot only', () => {
  const rendered = photo('1', { renderedPath: '/documents/rendered.jpg' });
  expect(getPhotoCompositedPath(rendered)).toBeUndefined();
  expect(getPhotoDisplayPath(rendered)).toBe('/documents/rendered.jpg');
  expect(getPhotoCompositedPath({ ...rendered, captureMode: 'dual' })).toBe(
    '/documents/rendered.jpg',
  );
});

test.each([
  [new Date(2026, 7, 1, 0, 1), 'Today'],
  [new Date(2026, 6, 31, 0, 1), 'Yesterday'],
  [new Date(2026, 6, 30, 23, 59), '07/30/26'],
])('on the first of August, %s reads %s', (date, label) => {
  // Months count from 0, so this is 1 August, 9:00. 31 July, 0:01 is almost 33 hours earlier and
  // still reads Yesterday, because calendar days are compared.
  vi.useFakeTimers({ now: new Date(2026, 7, 1, 9) });
  expect(formatRelativeDateLabel(date.getTime())).toBe(label);
});
