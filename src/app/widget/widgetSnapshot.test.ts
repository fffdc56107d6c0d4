/*
 * Checks which photo and work the snapshot picks from a mixed list, and what it holds when the
 * list is empty.
 */
import { expect, test } from 'vitest';
import { photo } from '../../state/testing.ts';
import { DEFAULT_WATERMARK_PREFERENCES } from '../../state/watermarkPreferences.ts';
import { makeWidgetSnapshot } from './widgetSnapshot.ts';

const work = (id: string, completedAt: number, savedCardRevision: number) =>
  photo(id, {
    assetRole: 'work',
    completedAt,
    cardRenderedPath: `/${id}.png`,
    contentRevision: 2,
    savedCardRevision,
  });

test('chooses the newest photo and work that have a finished picture; ties keep the list order', () => {
  // Photo 9 lacks its composite, 8 is a draft, and the card of work 7 was saved at revision 1
  // while its content is at 2. Photo 4 is newer than 3, and works 2 and 6 tie at 60, so the
  // earlier entry wins.
  const photos = [
    photo('9', { secondaryPath: '/front.jpg' }),
    photo('8', { assetRole: 'draft' }),
    work('7', 70, 1),
    work('2', 60, 2),
    work('6', 60, 2),
    photo('3'),
    photo('4', { secondaryPath: '/front.jpg', compositedPath: '/both.jpg' }),
  ];
  expect(makeWidgetSnapshot(photos, 'boy', 'system')).toMatchObject({
    photo: { id: '4', path: '/both.jpg', revision: 0, date: 4 },
    work: { id: '2', path: '/2.png', revision: 2, date: 60 },
  });
});

test("the watermark's main switch hides all its parts, and an empty library has no date", () => {
  const watermark = { ...DEFAULT_WATERMARK_PREFERENCES, isCustomWatermarkEnabled: false };
  // The text of the date is empty for want of a photo; the switch only turns the three show flags
  // off.
  expect(makeWidgetSnapshot([], 'girl', 'ja', watermark)).toEqual({
    watermark: {
      appName: 'Vesklume',
      showAppName: false,
      showMascot: false,
      showDate: false,
      dateText: '',
    },
    theme: 'girl',
    language: 'ja',
    photo: null,
    work: null,
  });
});
