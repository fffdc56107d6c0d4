import { storedFlag } from '../storedFlag.ts';
import { openSession } from './browserSession.ts';
import {
  cameraNumber,
  cameraSides,
  extraLenses,
  facing,
  type ListedCamera,
} from './cameraSides.ts';
import {
  CameraError,
  type CameraPermission,
  type CameraPosition,
  type CameraSession,
  type Cameras,
  type ExtraLens,
} from './cameras.ts';
import { nextFrame } from './liveVideo.ts';
import type { CameraCapabilities } from './trackControls.ts';

/** More than most cameras deliver. The browser picks the closest size. */
const FULL_SIZE = { width: 2560, height: 1920 };
/** A phone needs a moment after one camera was stopped before the next one starts. */
const RETRY_MS = [150, 400];
/** The failure may have been temporary, so running both cameras is tried again after this time. */
const NOT_TOGETHER_MS = 60 * 60 * 1000;

/** Some browsers forget the permission at a reload. The app shows its own permission page only once. */
const allowedBefore = storedFlag('camera-allowed');
const notTogether = storedFlag('cameras-not-together', NOT_TOGETHER_MS);

let queue: Promise<unknown> = Promise.resolve();

/** Queues the work, so that no camera opens while another one is still opening or closing. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const turn = queue.then(work);
  queue = turn.catch(() => {});
  return turn;
}

/** Empty where the page may not use cameras at all. */
async function listCameras(): Promise<ListedCamera[]> {
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  return devices
    .filter(({ kind }) => kind === 'videoinput')
    .map((device) => {
      const { facingMode } =
        (device as InputDeviceInfo).getCapabilities?.() ?? ({} as CameraCapabilities);
      return {
        id: device.deviceId,
        label: device.label,
        side: facing({ label: device.label, modes: facingMode }),
      };
    });
}

const queryPermission = () =>
  navigator.permissions.query({ name: 'camera' as PermissionName }).catch(() => undefined);

async function permission(): Promise<CameraPermission> {
  const state = (await queryPermission())?.state;
  if (state === 'granted' || allowedBefore.get()) return 'granted';
  // Without a camera there is nothing to ask for. Opening it reports that it is missing.
  if ((await listCameras()).length === 0) return 'granted';
  return state === 'denied' ? 'blocked' : 'askable';
}

async function positions(): Promise<CameraPosition[]> {
  return Object.keys(cameraSides(await listCameras())) as CameraPosition[];
}

/** Without an id, the browser chooses among the cameras of the side. */
const constraintsFor = (position: CameraPosition, id: string | undefined) =>
  ({
    ...(id
      ? { deviceId: { exact: id } }
      : { facingMode: position === 'back' ? 'environment' : 'user' }),
    width: { ideal: FULL_SIZE.width },
    height: { ideal: FULL_SIZE.height },
    aspectRatio: { ideal: 4 / 3 },
    frameRate: { ideal: 30 },
    // Android offers zoom only on request. Elsewhere the request would add a permission prompt.
    ...(/Android/.test(navigator.userAgent) && { zoom: true }),
  }) as MediaTrackConstraints;

/** Translates an error of `getUserMedia`. */
async function troubleOf(error: unknown): Promise<CameraError> {
  if (error instanceof CameraError) return error;
  const { name } = error as DOMException;
  const asError = (trouble: CameraError['trouble']) => new CameraError(trouble, { cause: error });
  if (name === 'NotFoundError' || name === 'OverconstrainedError') return asError('missing');
  if (name !== 'NotAllowedError' && name !== 'SecurityError') return asError('busy');
  allowedBefore.set(false);
  return asError((await queryPermission())?.state === 'denied' ? 'blocked' : 'refused');
}

async function openStream(video: MediaTrackConstraints, signal?: AbortSignal) {
  if (!navigator.mediaDevices) throw new CameraError('missing');
  for (let attempt = 0; ; attempt++) {
    signal?.throwIfAborted();
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video });
      allowedBefore.set(true);
      return stream;
    } catch (error) {
      const trouble = await troubleOf(error);
      const wait = RETRY_MS[attempt];
      if (trouble.trouble !== 'busy' || wait === undefined) throw trouble;
      await new Promise((resolve) => setTimeout(resolve, wait));
    }
  }
}

/** The id of the camera to open. There is none before the permission, or if there is no choice. */
function chooseCamera(cameras: ListedCamera[], position: CameraPosition, lens?: ExtraLens) {
  if (cameras.length < 2) return undefined;
  return lens ? extraLenses(cameras)[lens] : cameraSides(cameras)[position];
}

/** Opens a camera without queueing. */
async function openNow(
  position: CameraPosition,
  signal?: AbortSignal,
  lens?: ExtraLens,
): Promise<CameraSession> {
  let cameras = await listCameras();
  const id = chooseCamera(cameras, position, lens);
  if (lens && !id) throw new CameraError('missing');
  let stream = await openStream(constraintsFor(position, id), signal);

  if (!id) {
    // Browsers identify their cameras only once one is allowed, so the choice can be checked only now.
    cameras = await listCameras().catch(() => cameras);
    const preferred = chooseCamera(cameras, position);
    const { track, deviceId, side } = describe(stream);
    // Android often picks a secondary lens. Other systems pick a good one if they know the side.
    const isSuitable = side === position && cameraNumber(track.label) === undefined;
    if (preferred && preferred !== deviceId && !isSuitable) {
      track.stop();
      stream = await openStream(constraintsFor(position, preferred), signal);
    }
  }

  // A dual photo mirrors the picture of the front position, so the live picture must do the same.
  const { side } = describe(stream);
  const hasTwoSides = cameraSides(cameras).front !== undefined;
  const isMirrored = hasTwoSides ? position === 'front' : side === 'front';
  const lenses = Object.keys(extraLenses(cameras)) as ExtraLens[];
  return openSession(stream, { position, lens, extraLenses: lenses }, isMirrored, signal);
}

/**
 * A computer's extra camera counts as the rear one, and may be a virtual camera that shows nothing. The
 * error page has no button to switch cameras, so the built-in camera opens in its place.
 */
async function openBuiltInCamera(position: CameraPosition, error: unknown, signal?: AbortSignal) {
  const isUnusable = error instanceof CameraError && ['busy', 'dark'].includes(error.trouble);
  const cameras = await listCameras();
  const hasExtraCamera = cameras.length > 1 && cameras.every(({ side }) => side !== 'back');
  if (!isUnusable || position !== 'back' || !hasExtraCamera) throw error;
  return openNow('front', signal);
}

function describe(stream: MediaStream) {
  const track = stream.getVideoTracks()[0] as MediaStreamTrack;
  const { deviceId, facingMode = '' } = track.getSettings();
  return { track, deviceId, side: facing({ label: track.label, modes: [facingMode] }) };
}

const withQueuedClose = (session: CameraSession): CameraSession => ({
  ...session,
  close: () => inTurn(session.close),
});

async function openBothNow(signal?: AbortSignal) {
  const back = await openNow('back', signal);
  let front: CameraSession | undefined;
  try {
    front = await openNow('front', signal);
    // Where two cameras cannot run together, the first one often freezes without an error.
    await Promise.all([nextFrame(back.video), nextFrame(front.video)]);
    signal?.throwIfAborted();
    return { back: withQueuedClose(back), front: withQueuedClose(front) };
  } catch {
    // They close within this turn of the queue, because the next camera may be waiting already.
    await Promise.all([back.close(), front?.close()]);
    signal?.throwIfAborted();
    notTogether.set(true);
    return undefined;
  }
}

/** The camera that `prepareCamera` has opened for the next call of `open`. */
let prepared: Promise<CameraSession> | undefined;

/** An app that has not shown the prepared camera after this time will not do so soon. */
const UNUSED_MS = 5000;

/**
 * Opens the rear camera if that needs no permission prompt, so that it starts while the screen that will
 * show it is still loading.
 */
export async function prepareCamera() {
  if ((await permission()) !== 'granted') return;
  prepared = browserCameras.open('back');
  // A call of `open` that waits for it gets the failure. A later one asks the browser again.
  prepared.catch(() => {
    prepared = undefined;
  });
  setTimeout(closePreparedCamera, UNUSED_MS);
}

/** Closes the prepared camera, unless a screen has opened it. */
export async function closePreparedCamera() {
  const unused = prepared;
  prepared = undefined;
  const camera = await unused?.catch(() => undefined);
  await camera?.close();
}

export const browserCameras: Cameras = {
  permission,
  positions,
  onChange(listener) {
    const on = new AbortController();
    const { signal } = on;
    navigator.mediaDevices?.addEventListener('devicechange', listener, { signal });
    void queryPermission().then((status) =>
      status?.addEventListener('change', listener, { signal }),
    );
    return () => on.abort();
  },
  open(position, signal, lens) {
    const ready = position === 'back' && !lens ? prepared : undefined;
    if (ready) {
      prepared = undefined;
      return ready;
    }
    return inTurn(() =>
      openNow(position, signal, lens).catch((error) =>
        lens ? openNow(position, signal) : openBuiltInCamera(position, error, signal),
      ),
    ).then(withQueuedClose);
  },
  async openBoth(signal) {
    if (notTogether.get() || (await positions()).length < 2) return undefined;
    return inTurn(() => openBothNow(signal));
  },
};
