import { readlinkSync } from 'node:fs';
import { join } from 'node:path';

/** Ends the browser that runs on this profile without any warning, and waits until it has gone. */
export async function killBrowser(browser, profile) {
  const dead = new Promise((resolve) => browser.once('close', resolve));
  // The lock of the profile names the process; its helpers are of the same group.
  const pid = Number(readlinkSync(join(profile, 'SingletonLock')).split('-').at(-1));
  process.kill(-pid, 'SIGKILL');
  await dead;
}
