import { expect, test } from 'vitest';
import { storedResponse } from './storedResponse.ts';

test.each([
  [null, 200, '0123456789', null],
  ['bytes=0-', 206, '0123456789', 'bytes 0-9/10'],
  ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=-3', 206, '789', 'bytes 7-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
])('range %s', async (range, status, body, contentRange) => {
  const response = storedResponse(new File(['0123456789'], 'Card.JPG'), range);
  expect(response.status).toBe(status);
  expect(response.headers.get('Content-Type')).toBe('image/jpeg');
  expect(response.headers.get('Content-Range')).toBe(contentRange);
  expect(await response.text()).toBe(body);
});
