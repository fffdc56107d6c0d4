import {
  CameraError,
  type CameraPosition,
  type CameraSession,
  type Cameras,
  type ExtraLens,
} from '../platform/camera/cameras.ts';
import type { CameraContent } from './cameraModel.ts';

type Wanted = 'nothing' | CameraPosition | ExtraLens | 'both';
/** The state of the running cameras, as the screen shows it. */
export type LiveContent = Exclude<CameraContent, { kind: 'sequential' }>;

interface Listeners {
  /** `sides` are the sides of the device that have a camera. They are undefined until they are known. */
  show(content: LiveContent, sides?: CameraPosition[]): void;
  /** Both cameras were requested, but they cannot run together or one of them was lost. */
  cannotRunBoth(reason?: CameraError): void;
}

/** The last frame stays visible while the next screen fades in over it. */
const AWAY_MS = 350;

/** Runs the requested cameras. Each request replaces the previous one, even while a camera is starting. */
export function createLiveCamera(cameras: Cameras, on: Listeners) {
  let wanted: Wanted = 'nothing';
  let shown: LiveContent = { kind: 'away' };
  let run = new AbortController();
  /** Resolves when the cameras of the previous request have stopped. */
  let released: Promise<unknown> = Promise.resolve();

  function show(content: LiveContent, sides?: CameraPosition[]) {
    shown = content;
    on.show(content, sides);
  }

  /** With `asked`, the browser may prompt for permission. With `quiet`, no waking state is shown. */
  async function start({ asked = false, quiet = false } = {}) {
    run.abort();
    run = new AbortController();
    const { signal } = run;
    if (wanted === 'nothing') {
      const timer = setTimeout(() => show({ kind: 'away' }), AWAY_MS);
      return signal.addEventListener('abort', () => clearTimeout(timer));
    }
    if (!quiet && wanted === 'both') showDualStart(signal);
    else if (!quiet) show({ kind: 'waking' });
    try {
      await open(wanted, asked, signal);
    } catch (error) {
      if (!signal.aborted) fail(error);
    }
  }

  function showDualStart(signal: AbortSignal) {
    show({ kind: 'starting-dual', isReleasing: true });
    void released.then(() => {
      if (!signal.aborted && shown.kind === 'starting-dual')
        show({ kind: 'starting-dual', isReleasing: false });
    });
  }

  async function open(which: Exclude<Wanted, 'nothing'>, asked: boolean, signal: AbortSignal) {
    const permission = asked ? 'granted' : await cameras.permission();
    if (signal.aborted) return;
    if (permission !== 'granted')
      return show({ kind: 'permission', canAsk: permission === 'askable' });
    if (which !== 'both') {
      const isSide = which === 'back' || which === 'front';
      const camera = await (isSide
        ? cameras.open(which, signal)
        : cameras.open('back', signal, which));
      return keep([camera], { kind: 'live', camera }, signal);
    }
    const both = await cameras.openBoth(signal);
    if (both) return keep([both.back, both.front], { kind: 'dual', ...both }, signal);
    if (!signal.aborted) on.cannotRunBoth();
  }

  /** Shows the sessions, and closes them when the request is replaced or a camera is lost. */
  function keep(sessions: CameraSession[], content: LiveContent, signal: AbortSignal) {
    const close = () => {
      released = Promise.all(sessions.map((session) => session.close()));
    };
    if (signal.aborted) return close();
    signal.addEventListener('abort', close);
    for (const session of sessions) {
      const unsubscribe = session.onLost(lose);
      signal.addEventListener('abort', unsubscribe);
    }
    show(content);
    return showSides();
  }

  /** Browsers list all cameras only after one was allowed. */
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
    /** Makes the browser ask for permission. Resolves when the user has answered. */
    ask: () => start({ asked: true }),
    retry: () => void start(),
    /** Call this when cameras or permissions have changed: a request that failed may succeed now. */
    async reconsider() {
      if (shown.kind === 'permission' || shown.kind === 'unavailable')
        return start({ quiet: true });
      if (shown.kind === 'live' || shown.kind === 'dual') return showSides();
    },
  };
}
