import {
  CameraError,
  type CameraPosition,
  type CameraSession,
  type Cameras,
} from '../platform/camera/cameras.ts';
import type { CameraContent } from './cameraModel.ts';

type Wanted = 'nothing' | CameraPosition | 'both';
/** What there is to see of the cameras that run. */
export type LiveContent = Exclude<CameraContent, { kind: 'sequential' }>;

interface Listeners {
  /** `sides` are those to choose from, once they are known. */
  show(content: LiveContent, sides?: CameraPosition[]): void;
  /** Both cameras were wanted and can't run together, or no longer do. */
  cannotRunBoth(reason?: CameraError): void;
}

/** The last picture stays a little, for the screen that fades in over it. */
const AWAY_MS = 350;

/** Runs the cameras that are wanted. Each wish replaces the one before, also while a camera still starts. */
export function createLiveCamera(cameras: Cameras, on: Listeners) {
  let wanted: Wanted = 'nothing';
  let shown: LiveContent = { kind: 'away' };
  let run = new AbortController();

  function show(content: LiveContent, sides?: CameraPosition[]) {
    shown = content;
    on.show(content, sides);
  }

  /** `asked`: the person has just agreed to be asked. `quiet`: what is shown stays until there is better. */
  async function start({ asked = false, quiet = false } = {}) {
    run.abort();
    run = new AbortController();
    const { signal } = run;
    if (wanted === 'nothing') {
      const timer = setTimeout(() => show({ kind: 'away' }), AWAY_MS);
      return signal.addEventListener('abort', () => clearTimeout(timer));
    }
    if (!quiet) show({ kind: wanted === 'both' ? 'starting-dual' : 'waking' });
    try {
      await open(wanted, asked, signal);
    } catch (error) {
      if (!signal.aborted) fail(error);
    }
  }

  async function open(which: Exclude<Wanted, 'nothing'>, asked: boolean, signal: AbortSignal) {
    const permission = asked ? 'granted' : await cameras.permission();
    if (signal.aborted) return;
    if (permission !== 'granted')
      return show({ kind: 'permission', canAsk: permission === 'askable' });
    if (which !== 'both') {
      const camera = await cameras.open(which, signal);
      return keep([camera], { kind: 'live', camera }, signal);
    }
    const both = await cameras.openBoth(signal);
    if (both) return keep([both.back, both.front], { kind: 'dual', ...both }, signal);
    if (!signal.aborted) on.cannotRunBoth();
  }

  /** Shows what runs, until it is no longer wanted or stops by itself. */
  function keep(sessions: CameraSession[], content: LiveContent, signal: AbortSignal) {
    const close = () => {
      for (const session of sessions) void session.close();
    };
    if (signal.aborted) return close();
    signal.addEventListener('abort', close);
    for (const session of sessions) signal.addEventListener('abort', session.onLost(lose));
    show(content);
    return showSides();
  }

  /** Browsers tell of other cameras only once one was allowed. */
  async function showSides() {
    const { signal } = run;
    const sides = await cameras.positions();
    if (!signal.aborted) show(shown, sides);
  }

  function lose(error: CameraError) {
    run.abort();
    if (wanted === 'both') on.cannotRunBoth(error);
    else fail(error);
  }

  function fail(error: unknown) {
    console.warn('Camera failed:', error);
    const trouble = error instanceof CameraError ? error.trouble : 'lost';
    if (trouble === 'refused' || trouble === 'blocked')
      show({ kind: 'permission', canAsk: trouble === 'refused' });
    else show({ kind: 'unavailable', trouble });
  }

  return {
    want(next: Wanted) {
      if (next === wanted) return;
      wanted = next;
      void start();
    },
    /** Has the browser ask for permission. Resolves when it is answered. */
    ask: () => start({ asked: true }),
    retry: () => void start(),
    /** Cameras or permissions have changed: what could not be shown may work now. */
    async reconsider() {
      if (shown.kind === 'permission' || shown.kind === 'unavailable')
        return start({ quiet: true });
      if (shown.kind === 'live' || shown.kind === 'dual') return showSides();
    },
  };
}
