import { storedFlag } from '../storedFlag.ts';
import { type CameraCapabilities, openSession } from './browserSession.ts';
import { cameraSides, facing } from './cameraSides.ts';
import {
  CameraError,
  type CameraPermission,
  type CameraPosition,
  type CameraSession,
  type Cameras,
} from './cameras.ts';

/** More than most cameras have: the browser takes the closest that there is. */
const FULL_SIZE = { width: 2560, height: 1920 };
/** A phone needs a moment after one camera was stopped before the next one starts. */
const RETRY_MS = [150, 400];
/** Where two cameras can't run together, the first one often just stands still. */
const TOGETHER_MS = 1500;

/** For browsers that forget the person's answer: the app itself asks once only. */
const allowedBefore = storedFlag('camera-allowed');
const notTogether = storedFlag('cameras-not-together');

let queue: Promise<unknown> = Promise.resolve();

/** Nothing opens while something else still opens or closes. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const turn = queue.then(work);
  queue = turn.catch(() => {});
  return turn;
}

/** Empty where the page may not use cameras at all. */
async function listCameras() {
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  return devices
    .filter(({ kind }) => kind === 'videoinput')
    .map((device) => {
      const { facingMode } =
        (device as InputDeviceInfo).getCapabilities?.() ?? ({} as CameraCapabilities);
      return {
        id: device.deviceId,
        side: facing({ label: device.label, modes: facingMode }),
      };
    });
}

const queryPermission = () =>
  navigator.permissions.query({ name: 'camera' as PermissionName }).catch(() => undefined);

async function permission(): Promise<CameraPermission> {
  const state = (await queryPermission())?.state;
  if (state === 'granted' || allowedBefore.get()) return 'granted';
  // Without a camera there is nothing to ask for: opening it says so.
  if ((await listCameras()).length === 0) return 'granted';
  return state === 'denied' ? 'blocked' : 'askable';
}

async function positions(): Promise<CameraPosition[]> {
  return Object.keys(cameraSides(await listCameras())) as CameraPosition[];
}

/** Phones have several cameras on a side, and the browser knows the main one. */
async function choiceOf(position: CameraPosition): Promise<MediaTrackConstraints> {
  const facingMode = position === 'back' ? 'environment' : 'user';
  if (position === 'back') return { facingMode };
  const cameras = await listCameras();
  const id = cameraSides(cameras)[position];
  const isKnown = cameras.some(({ side }) => side === position);
  return id && !isKnown ? { deviceId: { exact: id } } : { facingMode };
}

const constraintsFor = async (position: CameraPosition) =>
  ({
    ...(await choiceOf(position)),
    width: { ideal: FULL_SIZE.width },
    height: { ideal: FULL_SIZE.height },
    aspectRatio: { ideal: 4 / 3 },
    frameRate: { ideal: 30 },
    // Android offers zoom to those who ask for it; elsewhere it would be one more question.
    ...(/Android/.test(navigator.userAgent) && { zoom: true }),
  }) as MediaTrackConstraints;

/** What the browser's refusal means. */
async function troubleOf(error: unknown): Promise<CameraError> {
  if (error instanceof CameraError) return error;
  const { name } = error as DOMException;
  const asError = (trouble: CameraError['trouble']) => new CameraError(trouble, { cause: error });
  if (name === 'NotFoundError' || name === 'OverconstrainedError') return asError('missing');
  if (name !== 'NotAllowedError' && name !== 'SecurityError') return asError('busy');
  allowedBefore.set(false);
  return asError((await queryPermission())?.state === 'denied' ? 'blocked' : 'refused');
}

async function openStream(position: CameraPosition, signal?: AbortSignal): Promise<MediaStream> {
  if (!navigator.mediaDevices) throw new CameraError('missing');
  for (let attempt = 0; ; attempt++) {
    signal?.throwIfAborted();
    try {
      const video = await constraintsFor(position);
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

async function openNow(position: CameraPosition, signal?: AbortSignal): Promise<CameraSession> {
  const stream = await openStream(position, signal);
  const [track] = stream.getVideoTracks();
  const modes = [track?.getSettings().facingMode ?? ''];
  const faces = facing({ label: track?.label ?? '', modes });
  const session = await openSession(stream, position, faces === 'front', signal);
  return { ...session, close: () => inTurn(session.close) };
}

const nextPicture = ({ video }: CameraSession) =>
  new Promise<boolean>((resolve) => {
    setTimeout(resolve, TOGETHER_MS, false);
    video.requestVideoFrameCallback(() => resolve(true));
  });

async function openBothNow(signal?: AbortSignal) {
  const opened: CameraSession[] = [];
  try {
    const back = await openNow('back', signal);
    opened.push(back);
    const front = await openNow('front', signal);
    opened.push(front);
    const run = await Promise.all(opened.map(nextPicture));
    if (run.every(Boolean)) return { back, front };
    notTogether.set(true);
  } catch (error) {
    signal?.throwIfAborted();
    // The rear camera alone works: it is the second one that is too much.
    if (opened.length === 0) throw error;
    notTogether.set(true);
  }
  for (const session of opened) void session.close();
  return undefined;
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
  open: (position, signal) => inTurn(() => openNow(position, signal)),
  async openBoth(signal) {
    if (notTogether.get() || (await positions()).length < 2) return undefined;
    return inTurn(() => openBothNow(signal));
  },
};
