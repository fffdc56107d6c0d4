/*
 * Runs the real `browserCameras` module against a simulated phone, on a fake clock. The fields of
 * `phone` switch on faults such as a busy camera or a setting that never answers, and its
 * `running` set shows which cameras are still held. The module keeps state between calls, so every
 * test imports it afresh after the globals are replaced. Work that waits for timers has to go
 * through `finish` or an explicit advance of the clock, or it would never settle.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { localStorageOn } from '../testing.ts';
import type { Cameras } from './cameras.ts';

// Every scene counts as dark, so a still that asks for the flash does use the torch.
vi.mock('./isDark.ts', () => ({ isDark: () => true }));
// A still is a description of where it came from.
vi.mock('./videoPicture.ts', () => ({
  // The clock is the fake one, so the text of a frame tells exactly when it was taken.
  videoPicture: async () => new Blob([`frame at ${Date.now()}`]),
}));
// The word differs from that of a video frame, which lets a test tell a full-size photo from a
// frame.
vi.mock('./encodeInWorker.ts', () => ({ encodeInWorker: async () => new Blob(['photo']) }));

/**
 * Its 1920 x 1440 has the same 4:3 shape as the full-size photos in `sizes`.
 */
class FakeVideo extends EventTarget {
  paused = true;
  videoWidth = 1920;
  videoHeight = 1440;
  style = { transform: '' };
  /**
   * The first picture arrives 100 ms after the start. During an interruption the video refuses to
   * play and stays paused.
   */
  async play() {
    if (phone.isInterrupted) throw new DOMException('', 'NotAllowedError');
    this.paused = false;
    setTimeout(() => this.dispatchEvent(new Event('loadeddata')), 100);
  }
  pause() {
    this.paused = true;
  }
  /**
   * While the video is paused this asks again every 30 ms, so a paused video delivers no frame
   * until it plays.
   */
  requestVideoFrameCallback(callback: () => void) {
    setTimeout(() => (this.paused ? this.requestVideoFrameCallback(callback) : callback()), 30);
  }
}

/** A device whose browser hides its cameras until one was opened, and by default picks the first. */
const createPhone = () => ({
  labels: ['camera2 2, facing back', 'camera2 1, facing front', 'camera2 0, facing back'],
  isAllowed: false,
  /** The browser refuses its cameras. */
  isRefused: false,
  isInterrupted: false,
  maxRunning: 2,
  /** The name of a setting that the cameras refuse. */
  refuses: '',
  /** The name of a setting that the cameras accept without applying it. */
  ignores: '',
  /** The name of a setting for which the cameras never answer. */
  hangsOn: '',
  /** The label of a camera that another program holds. */
  busyLabel: '',
  running: new Set<Record<string, unknown>>(),
  /** Ends the track of the camera that was opened last, as pulling its plug does. */
  unplug() {},
});
/**
 * The stubs read this variable when they are called, so replacing it before each test also resets
 * them.
 */
let phone = createPhone();

async function getUserMedia({ video }: { video: { deviceId?: { exact: string } } }) {
  await new Promise((resolve) => setTimeout(resolve, 100));
  if (phone.isRefused) throw new DOMException('', 'NotAllowedError');
  // One camera more than the device can run fails like a camera that is in use.
  if (phone.running.size >= phone.maxRunning) throw new DOMException('', 'NotReadableError');
  // Set before the check for a busy camera, so even a failed attempt to open that one reveals the
  // labels.
  phone.isAllowed = true;
  // A request without an id gets the first camera of the list, which on the default phone is not
  // the main rear lens.
  const label = video.deviceId?.exact ?? phone.labels[0];
  if (label === phone.busyLabel) throw new DOMException('', 'NotReadableError');
  // One object serves as the entry in `running`, as the result of `getSettings` and as the target
  // of `applyConstraints`. Tests can therefore read and change the state of the device through it.
  const settings = { deviceId: label, zoom: 1, exposureMode: 'continuous', exposureTime: 100 };
  phone.running.add(settings);
  const track = Object.assign(new EventTarget(), {
    label,
    readyState: 'live',
    stop: () => phone.running.delete(settings),
    getSettings: () => settings,
    getCapabilities: () => ({
      torch: true,
      zoom: { min: 0.5, max: 4 },
      exposureMode: ['manual', 'continuous'],
      focusMode: ['manual', 'continuous'],
    }),
    async applyConstraints({ advanced: [change] }: { advanced: [object] }) {
      if (phone.refuses in change) throw new DOMException('', 'OperationError');
      if (phone.hangsOn in change) await new Promise(() => {});
      // The call succeeds and nothing changes, so only reading the settings back reveals the
      // fault.
      if (phone.ignores in change) return;
      Object.assign(settings, change);
    },
  });
  // The state changes before the event, so the loss can be noticed by either of them, even by code
  // that starts to listen too late.
  phone.unplug = () => {
    track.readyState = 'ended';
    track.dispatchEvent(new Event('ended'));
  };
  return { getVideoTracks: () => [track] };
}

/**
 * Until a camera has been opened, ids and labels are empty and the cameras cannot be told apart.
 * Afterwards the label doubles as the id.
 */
const enumerateDevices = async () =>
  phone.labels
    .map((label) => (phone.isAllowed ? label : ''))
    .map((label) => ({ kind: 'videoinput', deviceId: label, label }));

let cameras: Cameras;
let prepareCamera: () => Promise<void>;

beforeEach(async () => {
  phone = createPhone();
  vi.stubGlobal('localStorage', localStorageOn(new Map()));
  const permissions = { query: async () => ({ state: 'granted' }) };
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia, enumerateDevices }, permissions });
  vi.stubGlobal('document', { createElement: () => new FakeVideo() });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Without this, a prepared camera or a remembered failure from one test would leak into the
  // next. The globals are stubbed before the import, so they are in place while the module loads.
  vi.resetModules();
  ({ browserCameras: cameras, prepareCamera } = await import('./browserCameras.ts'));
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Advances the clock until the work has settled. */
async function finish<T>(work: Promise<T>): Promise<T> {
  let isSettled = false;
  const settle = () => {
    isSettled = true;
  };
  // A rejection also counts as settled. The caller still receives it, since the original promise
  // is returned.
  work.then(settle, settle);
  // Small steps stop the clock within 10 ms of the result, which the tests that measure time
  // depend on. After 20 simulated seconds the work counts as hanging.
  for (let ms = 0; !isSettled && ms < 20_000; ms += 10) await vi.advanceTimersByTimeAsync(10);
  if (!isSettled) throw new Error('The work hangs');
  return work;
}

/**
 * With no camera running this is an empty object, so a test fails on the missing value instead of
 * throwing.
 */
const runningSettings = () => [...phone.running][0] ?? {};

test('the main rear lens runs even on the first visit, when the browser picks another', async () => {
  await finish(cameras.open('back'));
  // The array must also match in length, so the camera that the browser picked first has to be
  // closed again.
  expect([...phone.running]).toMatchObject([{ deviceId: 'camera2 0, facing back' }]);
});

test('a prepared camera goes to the screen that opens it, and stops if none does', async () => {
  void prepareCamera();
  await vi.advanceTimersByTimeAsync(200);
  const camera = await finish(cameras.open('back'));
  // Longer than an unclaimed camera may run, as the second half shows. The claimed one must
  // outlive that limit.
  await vi.advanceTimersByTimeAsync(6000);
  expect(phone.running.size).toBe(1);
  await finish(camera.close());

  // Nobody opens this one: it still runs after one second and must have stopped after seven.
  void prepareCamera();
  await vi.advanceTimersByTimeAsync(1000);
  expect(phone.running.size).toBe(1);
  await vi.advanceTimersByTimeAsync(6000);
  expect(phone.running.size).toBe(0);
});

test('a refused preparation fails for the screen that waits for it, and not for a later request', async () => {
  phone.isRefused = true;
  void prepareCamera();
  // Opening takes 100 ms, so after 50 the preparation is still under way and the screen joins it,
  // along with its refusal.
  await vi.advanceTimersByTimeAsync(50);
  expect(await finish(cameras.open('back').catch((error) => error.trouble))).toBe('refused');

  void prepareCamera();
  // By now the preparation has failed with nobody waiting. The next request must ask the browser
  // again instead of repeating the old error.
  await vi.advanceTimersByTimeAsync(200);
  phone.isRefused = false;
  await finish(cameras.open('back'));
  expect(phone.running.size).toBe(1);
});

// The first pair names its front camera and the second does not, so there the side has to be
// worked out in another way.
test.each([[['Integrated Front Camera', 'USB Camera']], [['HD Webcam', 'USB Camera']]])(
  'with %j the sides are different cameras, and only the front one is mirrored',
  async (labels) => {
    phone.labels = labels;
    const both = await finish(cameras.openBoth());
    expect(both?.back.device.id).not.toBe(both?.front.device.id);
    expect(both?.back.video.style.transform).toBe('scale(1, 1)');
    expect(both?.front.video.style.transform).toBe('scale(-1, 1)');
  },
);

test("a computer's built-in camera opens when its extra camera is busy", async () => {
  Object.assign(phone, {
    labels: ['Integrated Front Camera', 'USB Camera'],
    busyLabel: 'USB Camera',
  });
  // The extra camera would be the rear one, but it fails as busy, and the built-in one has to take
  // its place.
  await finish(cameras.open('back'));
  expect([...phone.running]).toMatchObject([{ deviceId: 'Integrated Front Camera' }]);
});

test('a camera that is unplugged while it starts is reported as lost', async () => {
  phone.isAllowed = true;
  const opening = cameras.open('back').catch((error) => error.trouble);
  // The camera opens after 100 ms and its first picture would come at 200, so the plug is pulled
  // in between.
  await vi.advanceTimersByTimeAsync(150);
  phone.unplug();
  expect(await finish(opening)).toBe('lost');
  expect(phone.running.size).toBe(0);

  const camera = await finish(cameras.open('back'));
  // The track ends before the listener is added, and the loss must be reported all the same.
  phone.unplug();
  const trouble = new Promise((resolve) => camera.onLost((error) => resolve(error.trouble)));
  expect(await finish(trouble)).toBe('lost');
});

test('a torch that never answers costs neither the photo nor the closing of the camera', async () => {
  phone.hangsOn = 'torch';
  const session = await finish(cameras.open('back'));
  // The torch request never settles, so both the still and the closing need a time limit of their
  // own.
  expect(await finish(session.takeStill({ flash: true }))).toBeInstanceOf(Blob);
  await finish(session.close());
  expect(phone.running.size).toBe(0);
});

// Opening a camera and getting its first picture take 100 ms each, so the delays hit different
// moments of the start. At 50 ms, for example, the first request is still pending.
test.each([50, 150, 250, 350, 415])(
  'cancelling dual mode after %i ms frees both cameras before the next one opens',
  async (ms) => {
    phone.isAllowed = true;
    const request = new AbortController();
    const both = cameras.openBoth(request.signal).catch((error) => error.name);
    await vi.advanceTimersByTimeAsync(ms);
    request.abort();
    // Asked for immediately after the abort, without waiting for the cameras to be released.
    // Exactly one may run in the end.
    const single = await finish(cameras.open('back'));
    expect([await both, phone.running.size]).toEqual(['AbortError', 1]);
    await finish(single.close());
    // A cancelled attempt must not be remembered as proof that the device cannot run both cameras.
    expect(await finish(cameras.openBoth())).toBeDefined();
  },
);

test('a failure to run both cameras is remembered, but not for good', async () => {
  phone.maxRunning = 1;
  expect(await finish(cameras.openBoth())).toBeUndefined();
  // The first camera did open, so it has to be released when the second fails.
  expect(phone.running.size).toBe(0);
  phone.maxRunning = 2;
  // The device could run both by now, but the remembered failure still prevents an attempt. Two
  // hours later it has expired.
  expect(await finish(cameras.openBoth())).toBeUndefined();
  vi.setSystemTime(Date.now() + 2 * 3_600_000);
  expect(await finish(cameras.openBoth())).toBeDefined();
});

const never = () => new Promise(() => {});
const sizes = async () => ({ imageWidth: { max: 4032 }, imageHeight: { max: 3024 } });

test.each([
  ['takePhoto', { getPhotoCapabilities: sizes, takePhoto: never }],
  ['getPhotoCapabilities', { getPhotoCapabilities: never }],
])(
  'if %s hangs, the still is the frame of the press, and the next is not delayed',
  async (_, api) => {
    class ImageCapture {}
    Object.assign(ImageCapture.prototype, api);
    vi.stubGlobal('ImageCapture', ImageCapture);
    const camera = await finish(cameras.open('back'));
    // The first still may spend up to three seconds on the call that hangs. The second has to come
    // within 50 ms, so the hang must have been remembered.
    for (const limit of [3000, 50]) {
      const pressed = Date.now();
      const still = await finish(camera.takeStill({ flash: false }));
      // The frame is taken at the press and kept while the full-size photo is awaited, so the
      // delay does not show in the picture.
      expect(await still.text()).toBe(`frame at ${pressed}`);
      expect(Date.now() - pressed).toBeLessThan(limit);
    }
  },
);

test.each([
  ['too slow', 10, 4032, 3024],
  ['of another shape', Infinity, 4032, 2268],
])(
  'after a photo that is %s, the next full-size one comes in %d minutes',
  async (_, minutes, width, height) => {
    // The slow camera never answers. The other answers at once, but its 4032 x 2268 picture is
    // 16:9 while the video is 4:3.
    let takePhoto = minutes === Infinity ? async () => {} : never;
    class ImageCapture {
      getPhotoCapabilities = sizes;
      /**
       * The inner name refers to the variable above and not to this field, so assigning to that
       * variable also changes a capture object that exists already.
       */
      takePhoto = () => takePhoto();
    }
    vi.stubGlobal('ImageCapture', ImageCapture);
    vi.stubGlobal('createImageBitmap', async () => ({ width, height, close() {} }));
    const camera = await finish(cameras.open('back'));
    const still = async () => (await finish(camera.takeStill({ flash: false }))).text();
    expect(await still()).toMatch(/^frame/);
    takePhoto = async () => {};
    // The camera would answer at once now, but full-size photos are still suspended after the
    // first failure.
    expect(await still()).toMatch(/^frame/);
    vi.setSystemTime(Date.now() + 10 * 60_000);
    // Slowness is forgiven after ten minutes. A wrong shape is not, because waiting would not
    // change it.
    expect(await still()).toMatch(minutes === 10 ? /^photo/ : /^frame/);
  },
);

test('the torch is on for a dark shot and off afterwards; if it is refused, the shot is unlit', async () => {
  const camera = await finish(cameras.open('back'));
  const lit = camera.takeStill({ flash: true });
  // Stops in the middle of the shot, while the torch should be lit.
  await vi.advanceTimersByTimeAsync(100);
  expect(runningSettings().torch).toBe(true);
  await finish(lit);
  expect(runningSettings().torch).toBe(false);
  phone.refuses = 'torch';
  expect(await finish(camera.takeStill({ flash: true }))).toBeInstanceOf(Blob);
});

test.each(['refuses', 'ignores'] as const)(
  'a camera that %s a zoom in is cropped instead, and a zoom out is reported',
  async (fault) => {
    const camera = await finish(cameras.open('back'));
    expect(await camera.setZoom(2)).toBe(true);
    // The camera zooms by itself, so the preview must not be enlarged as well.
    expect([runningSettings().zoom, camera.video.style.transform]).toEqual([2, 'scale(1, 1)']);
    await camera.setZoom(1);
    phone[fault] = 'zoom';
    expect(await camera.setZoom(2)).toBe(true);
    // The setting stayed at 1, so the preview makes up the whole factor of 2.
    expect(camera.video.style.transform).toBe('scale(2, 2)');
    // Cropping can only narrow the view, so a factor below 1 that the camera does not apply has to
    // be reported as failed.
    expect(await camera.setZoom(0.5)).toBe(false);
  },
);

test('the exposure lock leaves the focus alone, and the next session restores its value', async () => {
  const camera = await finish(cameras.open('back'));
  phone.refuses = 'exposureMode';
  expect(await camera.lockExposure(true)).toBe(false);
  phone.refuses = '';
  // Stands for the exposure that the camera has chosen by itself at the moment of locking.
  runningSettings().exposureTime = 333;
  expect(await camera.lockExposure(true)).toBe(true);
  // The simulated settings start without a focus mode, so the property would exist only if the
  // lock had set it.
  expect(runningSettings()).not.toHaveProperty('focusMode');
  await finish(camera.close());

  const next = await finish(cameras.open('back'));
  expect(await finish(next.restoreExposureLock())).toBe(true);
  // A newly opened camera starts at 100 in continuous mode, so 333 can only come from the earlier
  // lock.
  expect(runningSettings()).toMatchObject({ exposureMode: 'manual', exposureTime: 333 });
});

test('an interrupted video yields no stale still, and plays again when it may', async () => {
  const camera = await finish(cameras.open('back'));
  phone.isInterrupted = true;
  camera.video.pause();
  // Failing is better than handing over the last picture from before the interruption.
  await expect(finish(camera.takeStill({ flash: false }))).rejects.toThrow();
  phone.isInterrupted = false;
  await finish(camera.takeStill({ flash: false }));
  expect(camera.video.paused).toBe(false);
  await finish(camera.close());
  await vi.advanceTimersByTimeAsync(1000);
  // Nothing may start the video again once the session is closed, even after a wait.
  expect(camera.video.paused).toBe(true);
});
