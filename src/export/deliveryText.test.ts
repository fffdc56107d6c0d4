/*
 * Checks which toast `deliveryToast` gives for each purpose, method and outcome, and when a
 * caller's own text replaces the usual one.
 */
import { expect, test } from 'vitest';
import type { Delivered, Purpose } from '../platform/output/delivery.ts';
import { deliveryToast } from './deliveryText.ts';

// An empty toast means that none is shown.
test.each<[Purpose | 'print', Delivered['method'], number, number, boolean, string]>([
  ['share', 'sheet', 1, 1, false, ''],
  ['share', 'download', 1, 1, false, 'Download started'],
  ['photos', 'sheet', 1, 1, false, ''],
  ['photos', 'download', 3, 3, false, 'Download started'],
  ['photos', 'picker', 1, 1, false, 'Saved to Files'],
  ['files', 'picker', 3, 3, false, 'Saved 3 of 3 photos'],
  ['files', 'picker', 2, 3, true, 'Saved 2 of 3 photos'],
  ['files', 'picker', 0, 3, true, ''],
  ['files', 'download', 2, 3, false, 'Exported 2 of 3 photos'],
  ['share', 'sheet', 8, 9, false, 'Exported 8 of 9 photos'],
  ['share', 'sheet', 10, 12, true, ''],
  ['backup', 'picker', 1, 1, false, 'Backup saved'],
  ['backup', 'download', 1, 1, false, 'Backup ready'],
  ['backup', 'sheet', 1, 1, false, 'Backup ready'],
  ['print', 'print-dialog', 1, 1, false, 'Print dialog opened'],
  ['print', 'sheet', 1, 1, false, ''],
])('%s by %s, %i of %i, cancelled %s: "%s"', (purpose, method, done, total, cancelled, toast) => {
  // A cancelled delivery counts the rest as not tried, not as failed. So a share stopped at 10 of
  // 12 has no failures and stays silent, while 8 of 9 without a cancel has one failure and is
  // reported.
  const failed = cancelled ? 0 : total - done;
  expect(deliveryToast(purpose, { method, done, failed, cancelled }, total)).toBe(toast);
});

test("a caller's own text for a saved file is not used for a file that was only handed over", () => {
  const toast = (method: Delivered['method']) =>
    deliveryToast('files', { method, done: 1, failed: 0, cancelled: false }, 1, {
      savedText: 'PDF exported',
    });
  // The download and sheet cases return before `savedText` is looked at, so just the picker uses
  // it.
  expect([toast('picker'), toast('download'), toast('sheet')]).toEqual([
    'PDF exported',
    'Download started',
    '',
  ]);
});
