import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { httpGet } from './httpGet.ts';

const server = createServer((request, response) => {
  if (request.url === '/silent') return;
  response.writeHead(request.url === '/missing' ? 404 : 200, { 'Content-Type': 'text/plain' });
  response.write('first ');
  if (request.url !== '/stalled') setTimeout(() => response.end('second'), 50);
});
let host = '';
beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  host = `http://localhost:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test('any status is an answer', async () => {
  const { status, body } = await httpGet(`${host}/missing`);
  expect(status).toBe(404);
  expect(body.type).toBe('text/plain');
  expect(await body.text()).toBe('first second');
});

test.each([
  ['no answer begins', '/silent', { connectTimeout: 50 }, 'TimeoutError'],
  ['the answer stalls', '/stalled', { readTimeout: 50 }, 'TimeoutError'],
  ['the caller gives up', '/stalled', { signal: AbortSignal.timeout(50) }, 'TimeoutError'],
  ['the caller has given up', '/missing', { signal: AbortSignal.abort() }, 'AbortError'],
])('rejects when %s', async (_case, path, options, name) => {
  await expect(httpGet(host + path, options)).rejects.toMatchObject({ name });
});
