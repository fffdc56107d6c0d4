// Shortcuts of the installed app's icon. The manifest opens `/?shortcut=camera`, and likewise for
// each mode. With `"launch_handler": { "client_mode": ["focus-existing", "auto"] }`, an app that is
// already open gets a launch event instead of being reloaded.
import { watchLaunches } from './launches.ts';

const MODES = ['camera', 'dual', 'gallery', 'works'] as const;

/** A request from outside the app to open a part of it. The camera acts on each id once. */
export interface CameraShortcutRequest {
  id: string;
  mode: (typeof MODES)[number];
}

let pending: CameraShortcutRequest | null = null;
const listeners = new Set<() => void>();

function receive(address: string) {
  const wanted = new URL(address).searchParams.get('shortcut');
  const mode = MODES.find((other) => other === wanted);
  if (!mode) return;
  pending = { id: crypto.randomUUID(), mode };
  for (const listener of listeners) listener();
}

/** Whether a pending request leads away from the camera. */
export const isGalleryRequested = () => pending?.mode === 'gallery' || pending?.mode === 'works';

/** Returns the pending request and clears it. */
export function takePendingCameraShortcut() {
  const request = pending;
  pending = null;
  return request;
}

/** Calls the listener when a request arrives. Returns the unsubscribe function. */
export function watchCameraShortcuts(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Reads the request that the app was started with, and takes it out of the address. */
function start() {
  const opened = location.href;
  receive(opened);
  if (pending) {
    const address = new URL(opened);
    address.searchParams.delete('shortcut');
    history.replaceState(history.state, '', address);
  }
  watchLaunches(({ targetURL }) => {
    // The launch queue also reports the launch that started the app.
    const repeated = targetURL === opened && performance.now() < 3000;
    if (targetURL && !repeated) receive(targetURL);
  });
}

if (typeof location !== 'undefined') start();
