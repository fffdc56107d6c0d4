/*
 * Imitates the platform's cameras in memory, so that tests can steer permission, failures and
 * abilities. Opening a camera adds a session to `running` and closing it takes the session out,
 * which shows a test what is still on. Methods read the fields when they are called, so a changed
 * field counts from the next call; `device` is copied into a session when it opens.
 */
import type {
  CameraDevice,
  CameraError,
  CameraPermission,
  CameraPosition,
  CameraSession,
  Cameras,
  ExtraLens,
} from '../platform/camera/cameras.ts';

const DEVICE: CameraDevice = {
  id: 'test',
  position: 'back',
  hasFlash: true,
  minZoom: 0.5,
  maxZoom: 4,
  neutralZoom: 1,
  canLockExposure: true,
};

/** Cameras without pictures, for the rules of the camera screen. Tests change the fields as they go. */
export function createTestCameras() {
  const listeners = new Set<() => void>();
  const running = new Set<TestSession>();
  const cameras = {
    sides: ['back', 'front'] as CameraPosition[],
    allowed: 'granted' as CameraPermission,
    together: true,
    locks: true,
    zooms: true,
    opensLenses: true,
    /** Rejects the next openings. */
    trouble: undefined as CameraError | undefined,
    device: DEVICE,
    running,
    /** The only camera that runs. */
    get only() {
      if (running.size !== 1) throw new Error(`${running.size} cameras run`);
      return [...running][0] as TestSession;
    },
    changed() {
      for (const listener of listeners) listener();
    },

    permission: async () => cameras.allowed,
    positions: async () => cameras.sides,
    onChange(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    async open(position: CameraPosition, signal?: AbortSignal, lens?: ExtraLens) {
      // The wait gives a test time to abort an opening that is under way, so the signal is checked
      // after it.
      await turn();
      signal?.throwIfAborted();
      if (cameras.trouble) throw cameras.trouble;
      // An opening that succeeds also grants the permission, whatever it was before.
      cameras.allowed = 'granted';
      return createSession(position, cameras.opensLenses ? lens : undefined);
    },
    async openBoth() {
      await turn();
      if (!cameras.together) return undefined;
      return { back: createSession('back'), front: createSession('front') };
    },
  };

  function createSession(position: CameraPosition, lens?: ExtraLens) {
    const lost = new Set<(error: CameraError) => void>();
    const session = {
      device: { ...cameras.device, position, lens },
      video: {} as HTMLVideoElement,
      zoom: 1,
      async setZoom(factor: number) {
        if (cameras.zooms) session.zoom = factor;
        // With `zooms` off the factor stays at 1, so asking for 2 gives false and asking for 1
        // still gives true.
        return session.zoom === factor;
      },
      lockExposure: async (locked: boolean) => locked && cameras.locks,
      restoreExposureLock: async () => cameras.locks,
      async takeStill({ cut }: Parameters<CameraSession['takeStill']>[0]) {
        // The blob holds JSON instead of pixels: what `cut` returned for a picture of 1200 by
        // 1600, or "whole" without a cut.
        return new Blob([JSON.stringify(cut?.({ width: 1200, height: 1600 }) ?? 'whole')]);
      },
      onLost(listener: (error: CameraError) => void) {
        lost.add(listener);
        return () => void lost.delete(listener);
      },
      lose(error: CameraError) {
        // Only tells the listeners. The session stays in `running` until someone closes it.
        for (const listener of lost) listener(error);
      },
      async close() {
        running.delete(session);
      },
    };
    running.add(session);
    return session;
  }

  return cameras satisfies Cameras;
}

interface TestSession extends CameraSession {
  zoom: number;
  lose(error: CameraError): void;
}

const turn = () => new Promise<void>((resolve) => setImmediate(resolve));

/** Waits until all work that needs no timer is done. */
export async function settle() {
  // Each turn lets waiting promise callbacks run. Several are needed because one opening or
  // closing can start the next.
  for (let i = 0; i < 5; i++) await turn();
}
