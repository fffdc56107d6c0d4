import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import { test as base } from '@playwright/test';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.svg': 'image/svg+xml',
};

/** A plain static host with its own copy of the built app, which a test may change or switch off. */
async function hostCopy() {
  const folder = mkdtempSync(join(tmpdir(), 'vesklume-'));
  cpSync('dist-test', folder, { recursive: true });
  const requested: string[] = [];
  const server = createServer((request, response) => {
    const path = new URL(request.url ?? '/', 'http://localhost').pathname;
    requested.push(path);
    const file = join(folder, path === '/' ? 'index.html' : path);
    if (!existsSync(file)) return response.writeHead(404).end();
    const type = types[extname(file)] ?? 'application/octet-stream';
    response.writeHead(200, { 'Content-Type': type }).end(readFileSync(file));
  });
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  const { port } = server.address() as AddressInfo;

  return {
    address: `http://localhost:${port}/`,
    /** Every path that was requested, in order. */
    requested,
    read: (name: string) => readFileSync(join(folder, name), 'utf8'),
    readBytes: (name: string) => readFileSync(join(folder, name)),
    write: (name: string, content: string | Uint8Array) =>
      writeFileSync(join(folder, name), content),
    async goOffline() {
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
    goOnline: () => new Promise<void>((resolve) => server.listen(port, 'localhost', resolve)),
    end() {
      server.closeAllConnections();
      server.close();
      rmSync(folder, { recursive: true });
    },
  };
}

/** Tests whose `host` serves a copy of the built app to them alone. */
export const test = base.extend<{ host: Awaited<ReturnType<typeof hostCopy>> }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright wants the pattern.
  host: async ({}, use) => {
    const host = await hostCopy();
    await use(host);
    host.end();
  },
});
