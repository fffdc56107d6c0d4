/*
 * Runs WebKitGTK's own WebDriver server on a virtual display and implements `Driver` with plain
 * HTTP requests to it. The order is fixed: find a free port, start the server, wait until it
 * answers, open a session, and only then build the commands, whose paths contain the session id.
 * The browser's home is the given folder, which keeps its profile apart from other runs.
 */
import { spawn } from 'node:child_process';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect } from '@playwright/test';
import { freePort } from '../../tools/freePort.mjs';
import type { StartDriver } from './driver.ts';

/** WebKitGTK on a virtual display, driven over plain WebDriver. */
export const startWebKit: StartDriver = async (folder) => {
  const port = await freePort();
  const server = spawn(
    'xvfb-run',
    ['-a', '-s', '-screen 0 1280x1024x24', 'WebKitWebDriver', `--port=${port}`],
    {
      // Its own process group, so that the display, the driver and the browser can be stopped together.
      detached: true,
      stdio: ['ignore', 'inherit', 'ignore'],
      env: {
        ...process.env,
        HOME: folder,
        // Listing the media plug-ins takes long, so all runs share the list.
        GST_REGISTRY: join(tmpdir(), 'vesklume-gstreamer-registry.bin'),
        LIBGL_ALWAYS_SOFTWARE: '1',
      },
    },
  );
  // The minus sign addresses the whole process group that `detached` created, not just `xvfb-run`.
  const stop = () => process.kill(-(server.pid as number), 'SIGTERM');

  // Sends a POST if there is a body and a GET otherwise. WebDriver wraps its answers in `value`,
  // which on failure holds the error and its message.
  async function request(path: string, body?: object) {
    const response = await fetch(`http://127.0.0.1:${port}${path}`, {
      method: body ? 'POST' : 'GET',
      body: body && JSON.stringify(body),
      signal: AbortSignal.timeout(60_000),
    });
    const { value } = await response.json();
    if (!response.ok) throw new Error(`${value.error}: ${value.message}`);
    return value;
  }

  async function openSession(): Promise<string> {
    await expect(() => request('/status')).toPass({ timeout: 30_000 });
    const binary = join(import.meta.dirname, 'webkit-window.py');
    const alwaysMatch = { 'webkitgtk:browserOptions': { binary, args: [] } };
    return (await request('/session', { capabilities: { alwaysMatch } })).sessionId;
  }

  // The caller gets no driver to close when this fails, so the processes must be stopped here.
  const session = await openSession().catch((error) => {
    stop();
    throw error;
  });
  const command = (path: string, body?: object) => request(`/session/${session}${path}`, body);
  const perform = (type: 'pointer' | 'key', actions: object[]) =>
    command('/actions', { actions: [{ type, id: type, actions }] });

  return {
    open: (url) => command('/url', { url }),
    // The function travels as source text and is called anew in the page, which is why it cannot
    // use variables from around it. WebDriver waits for a promise that it returns.
    evaluate: (script, ...args) =>
      command('/execute/sync', { script: `return (${script})(...arguments)`, args }),
    click: (point) =>
      perform('pointer', [
        { type: 'pointerMove', ...point },
        { type: 'pointerDown', button: 0 },
        { type: 'pointerUp', button: 0 },
      ]),
    // Spreading the text splits it by code points, so an emoji stays one key.
    type: (text) =>
      perform(
        'key',
        [...text].flatMap((value) => [
          { type: 'keyDown', value },
          { type: 'keyUp', value },
        ]),
      ),
    async pickFiles(selector, paths) {
      // WebDriver describes an element as an object with a single fixed key, whose value is the
      // id.
      const [id] = Object.values(
        await command('/element', { using: 'css selector', value: selector }),
      );
      // Several files are given as one text with a line break between the paths, which must be
      // absolute.
      await command(`/element/${id}/value`, { text: paths.join('\n') });
    },
    screenshot: async () => Buffer.from(await command('/screenshot'), 'base64'),
    // Resolves once the signal is sent, without waiting for the processes to end.
    close: async () => stop(),
  };
};
