import {
  CameraError,
  type CameraPosition,
  type CameraSession,
  type Cameras,
} from '../platform/camera/cameras.ts';
import type { CameraContent } from './cameraModel.ts';

type Wanted = 'nothing' | CameraPosition | 'both';
/** What may be seen of one or two running cameras. */
export type LiveContent = Exclude<CameraContent, { kind: 'sequential' }>;

/** The last picture stays for the screen that comes over it. */
const AWAY_MS = 350;

/**
 * Runs the cameras that are wanted and shows what comes of it. Each wish replaces the one before it, also
 * while a camera still starts. `cannotRunBoth` is called when both were wanted in vain.
 */
export function createLiveCamera(
  cameras: Cameras,
  show: (content: LiveContent) => void,
  cannotRunBoth: () => void,
) {
  let wanted: Wanted = 'nothing';
  let kind: LiveContent['kind'] = 'away';
  let run = new AbortController();
  let stopRun = () => {};

  function present(content: LiveContent) {
    kind = content.kind;
    show(content);
  }

  /** `asked`: the person has just agreed to the browser's question. */
  function start({ asked = false, quiet = false } = {}) {
    run.abort();
    stopRun();
    stopRun = () => {};
    run = new AbortController();
    const { signal } = run;
    if (wanted === 'nothing') {
      const timer = setTimeout(() => present({ kind: 'away' }), AWAY_MS);
      signal.addEventListener('abort', () => clearTimeout(timer));
      return;
    }
    if (!quiet) present({ kind: wanted === 'both' ? 'starting-dual' : 'waking' });
    open(wanted, asked, signal).catch((error) => {
      if (!signal.aborted) fail(error);
    });
  }

  async function open(which: Exclude<Wanted, 'nothing'>, asked: boolean, signal: AbortSignal) {
    const permission = asked ? 'granted' : await cameras.permission();
    if (signal.aborted) return;
    if (permission !== 'granted')
      return present({ kind: 'permission', canAsk: permission === 'askable' });
    const opened: { [side: string]: CameraSession } | undefined =
      which === 'both'
        ? await cameras.openBoth(signal)
        : { camera: await cameras.open(which, signal) };
    const sessions = Object.values(opened ?? {});
    const close = () => {
      for (const session of sessions) void session.close();
    };
    if (signal.aborted) return close();
    if (!opened) return cannotRunBoth();
    const watches = sessions.map((session) => session.onLost(lost));
    stopRun = () => {
      for (const stop of watches) stop();
      close();
    };
    present(
      (which === 'both' ? { kind: 'dual', ...opened } : { kind: 'live', ...opened }) as LiveContent,
    );
  }

  function lost(error: CameraError) {
    console.warn('Camera stopped:', error);
    if (wanted === 'both') return cannotRunBoth();
    run.abort();
    stopRun();
    stopRun = () => {};
    fail(error);
  }

  function fail(error: unknown) {
    console.warn('Failed to open the camera:', error);
    const trouble = error instanceof CameraError ? error.trouble : 'lost';
    present(
      trouble === 'refused' || trouble === 'blocked'
        ? { kind: 'permission', canAsk: trouble === 'refused' }
        : { kind: 'unavailable', trouble },
    );
  }

  return {
    want(next: Wanted) {
      if (next === wanted) return;
      wanted = next;
      start();
    },
    ask: () => start({ asked: true }),
    retry: () => start(),
    /** Cameras or permissions have changed: what could not be shown may work now. */
    reconsider() {
      if (kind === 'permission' || kind === 'unavailable') start({ quiet: true });
    },
  };
}
