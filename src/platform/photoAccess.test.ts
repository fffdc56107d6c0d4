import { expect, test, vi } from 'vitest';
import { createPhotoAccess } from './photoAccess.ts';

test.each([
  // The status before, the answer to a prompt, the result, and the prompts after two saves.
  ['granted', 'denied', true, 0],
  ['limited', 'denied', true, 0],
  ['not-determined', 'limited', true, 1],
  ['denied', 'granted', true, 1],
  ['denied', 'denied', false, 2],
  ['unavailable', 'blocked', false, 2],
])('photo access that is %s, with the answer %s', async (status, answer, result, prompts) => {
  const request = vi.fn(async () => answer);
  const ensure = createPhotoAccess({ check: async () => status, request, openSettings() {} });
  expect([await ensure(), await ensure()]).toEqual([result, result]);
  expect(request).toHaveBeenCalledTimes(prompts);
});
