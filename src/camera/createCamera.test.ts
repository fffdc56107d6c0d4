/*
 * Drives createCamera with fake cameras and checks its state, the photos it hands over and the
 * dialogs it opens. Each test calls start() for a fresh camera that is already active but still
 * waking, and awaits settle() before it relies on a running camera. Timed behaviour goes through
 * wait(), which moves the fake clock and then settles.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CameraError, type CameraTrouble } from '../platform/camera/cameras.ts';
import { finishRunningWork } from '../platform/ownership.ts';
import type { CaptureResult } from './captureResult.ts';
import { createCamera } from './createCamera.ts';
import { createTestCameras, settle } from './testing.ts';

vi.mock('./captureFiles.ts', () => {
  let count = 0;
  // The path contains the picture's text, so tests can read from it how a picture was cut. The
  // count runs on across tests, so they match parts of a path, not all of it.
  return { keepCapture: async (picture: Blob) => `${++count}:${await picture.text()}` };
});

/**
 * Mock factories are moved above ordinary declarations, so the spy they use has to be hoisted as
 * well.
 */
const sound = vi.hoisted(() => ({ playShutterSound: vi.fn(), prepareShutterSound() {} }));
vi.mock('../platform/camera/shutterSound.ts', () => sound);

function start(devices = createTestCameras()) {
  const photos: CaptureResult[] = [];
  const dialogs: string[] = [];
  const messages: string[] = [];
  const camera = createCamera(devices, {
    onPhotoTaken: (photo) => void photos.push(photo),
    showDialog(title, message) {
      dialogs.push(title);
      messages.push(message);
    },
    onToastMessage() {},
  });
  const viewfinder = { x: 0, y: 65, width: 390, height: 390 };
  // Set before the camera is activated, because shots are cut to this frame.
  camera.operations.setFraming({ viewfinder, isLandscape: false });
  camera.setActive(true);
  const content = () => camera.get().content;
  return { ...camera.operations, camera, content, devices, photos, dialogs, messages };
}

beforeEach(() => {
  // One spy serves the whole file, so calls from an earlier test would otherwise be counted.
  sound.playShutterSound.mockClear();
  // Only these two are faked; promises, the date and other timers keep running for real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const wait = async (ms: number) => {
  await vi.advanceTimersByTimeAsync(ms);
  await settle();
};

test('one press, one photo, cut to the viewfinder', async () => {
  const { camera, photos, handleCapturePhoto } = start();
  await settle();
  // Both presses begin before either has finished, so the second must be dropped, not queued.
  await Promise.all([handleCapturePhoto(), handleCapturePhoto()]);
  expect(photos).toHaveLength(1);
  expect(photos[0]).toMatchObject({ captureMode: 'single', primaryCameraPosition: 'back' });
  // The viewfinder is 390 by 390, so the cut is square too: 1200 by 1200, starting 200 down the
  // picture.
  expect(photos[0]?.primaryPath).toContain('{"x":0,"y":200,"width":1200,"height":1200}');
  expect(camera.get().isCapturing).toBe(false);
});

test('the self-timer counts down, and ends silently when the person leaves', async () => {
  const { camera, photos, dialogs, cycleSelfTimer, handleCapturePhoto } = start();
  await settle();
  cycleSelfTimer();
  void handleCapturePhoto();
  // One step from off selects 3 seconds. The value is there at once, and after 2000 ms it has
  // fallen to 1.
  expect(camera.get().countdownValue).toBe(3);
  await wait(2000);
  expect(camera.get().countdownValue).toBe(1);
  expect(sound.playShutterSound).not.toHaveBeenCalled();
  await wait(1000);
  expect(photos).toHaveLength(1);
  expect(sound.playShutterSound).toHaveBeenCalledOnce();

  void handleCapturePhoto();
  // The timer setting outlasts the first shot, so this press counts down again. The person leaves
  // halfway, and the 5000 ms that follow exceed the 1500 ms left, so a surviving timer would show
  // up as a second photo.
  await wait(1500);
  camera.setActive(false);
  await wait(5000);
  expect(camera.get()).toMatchObject({ countdownValue: null, isCapturing: false });
  expect([photos.length, dialogs]).toEqual([1, []]);
});

test('another tab waits for a shot, also for one during the last save, but not for a countdown', async () => {
  const { camera, photos, cycleSelfTimer, handleCapturePhoto } = start();
  await settle();
  let saved = 0;
  const save = async () => {
    saved = photos.length;
    // The first save sees one photo and starts another shot. That shot must be awaited and saved
    // as well, which brings saved to 2.
    if (saved === 1) void handleCapturePhoto();
  };
  void handleCapturePhoto();
  await finishRunningWork(save);
  expect(saved).toBe(2);
  // Nothing moves the fake clock from here on, so waiting for the countdown would never end. It is
  // cancelled instead, and the count stays at 2.
  cycleSelfTimer();
  void handleCapturePhoto();
  await finishRunningWork(save);
  expect([photos.length, camera.get().countdownValue]).toEqual([2, null]);
});

test.each<CameraTrouble>(['missing', 'busy', 'dark'])(
  'camera %s: the screen says so, and trying again brings it back',
  async (trouble) => {
    const devices = createTestCameras();
    devices.trouble = new CameraError(trouble);
    const { content, retryCamera } = start(devices);
    await settle();
    expect(content()).toEqual({ kind: 'unavailable', trouble });
    devices.trouble = undefined;
    retryCamera();
    await settle();
    expect(content().kind).toBe('live');
  },
);

test('an unplugged camera comes back by itself when it is plugged in', async () => {
  const { camera, content, devices } = start();
  await settle();
  devices.only.lose(new CameraError('lost'));
  // Checked without settling: the loss must show at once, and the lost session must no longer
  // count as running.
  expect(content()).toEqual({ kind: 'unavailable', trouble: 'lost' });
  expect(devices.running.size).toBe(0);
  // No retry is pressed; reconsidering alone has to find the camera again.
  await camera.reconsider();
  expect(content().kind).toBe('live');
});

test('permission is asked for on a tap, and after a no only where the browser asks again', async () => {
  const devices = createTestCameras();
  devices.allowed = 'askable';
  const { content, requestPermission } = start(devices);
  await settle();
  expect(content()).toEqual({ kind: 'permission', canAsk: true });
  devices.trouble = new CameraError('blocked');
  await requestPermission();
  expect(content()).toEqual({ kind: 'permission', canAsk: false });
  devices.trouble = undefined;
  // Asking must still work after canAsk has become false, since the person may have allowed the
  // camera in the meantime.
  await requestPermission();
  expect(content().kind).toBe('live');
});

test('whatever is pressed while a camera starts, only the last request runs', async () => {
  const { camera, content, devices, flipCamera, toggleDualPreview } = start();
  // Comes before the first settle, while the rear camera is still starting, and must win over it.
  flipCamera();
  await settle();
  // The two dual presses cancel out, and so do the two flips, so the front camera must be what
  // remains.
  toggleDualPreview();
  toggleDualPreview();
  flipCamera();
  flipCamera();
  await settle();
  expect(devices.only.device.position).toBe('front');
  expect(content()).toMatchObject({ kind: 'live', camera: { device: { position: 'front' } } });
  camera.setActive(false);
  await settle();
  expect(devices.running.size).toBe(0);
});

test('the zoom step stays through a pause, but not on the front camera', async () => {
  const { camera, devices, applyZoomPreset, flipCamera } = start();
  await settle();
  applyZoomPreset({ label: '2x', value: 2 });
  expect(devices.only.zoom).toBe(2);
  camera.setActive(false);
  // Follows without a settle, so the restart is requested before the stop has had time to finish.
  camera.setActive(true);
  await settle();
  expect([devices.only.zoom, camera.get().activeZoomLabel]).toEqual([2, '2x']);
  flipCamera();
  await settle();
  expect([devices.only.zoom, camera.get().activeZoomLabel]).toEqual([1, '1x']);
});

test('the exposure lock shows only when it took hold', async () => {
  const { camera, devices, toggleExposureLock } = start();
  await settle();
  // Makes the fake refuse the lock, so the state has to follow the outcome and not the request.
  devices.locks = false;
  await toggleExposureLock();
  expect(camera.get().exposureLocked).toBe(false);
  devices.locks = true;
  await toggleExposureLock();
  expect(camera.get().exposureLocked).toBe(true);
});

test('the exposure lock is restored after a pause, and cleared if that fails', async () => {
  const { camera, devices, toggleExposureLock } = start();
  await settle();
  await toggleExposureLock();
  // The order matters: the first pass restores the lock, so the second starts with a lock that can
  // fail to return.
  for (const locks of [true, false]) {
    devices.locks = locks;
    camera.setActive(false);
    camera.setActive(true);
    await settle();
    expect(camera.get().exposureLocked).toBe(locks);
  }
});

test('a refused zoom step is not shown as active', async () => {
  const { camera, devices, applyZoomPreset } = start();
  await settle();
  devices.zooms = false;
  applyZoomPreset({ label: '0.5x', value: 0.5 });
  await settle();
  expect(camera.get().activeZoomLabel).toBe('1x');
});

test('a zoom step opens its own lens, except in dual mode or when that lens fails', async () => {
  const devices = createTestCameras();
  // The main lens cannot zoom below 1, so 0.5x is reachable only through the extra lens.
  devices.device = { ...devices.device, minZoom: 1, extraLenses: ['ultra-wide'] };
  const { camera, applyZoomPreset, toggleDualPreview } = start(devices);
  async function choose(label: '0.5x' | '2x') {
    await settle();
    // The value is 1 for both labels, yet 2x ends at zoom 2, so here the label decides.
    applyZoomPreset({ label, value: 1 });
    await settle();
    return [camera.get().activeZoomLabel, devices.only.device.lens, devices.only.zoom];
  }
  expect(await choose('0.5x')).toEqual(['0.5x', 'ultra-wide', 1]);
  expect(await choose('2x')).toEqual(['2x', undefined, 2]);
  devices.opensLenses = false;
  // When the lens fails, the camera falls back to 1x on the main lens, not to the 2x chosen
  // before. The failure is not remembered: the next try opens the lens again.
  expect(await choose('0.5x')).toEqual(['1x', undefined, 1]);
  devices.opensLenses = true;
  expect(await choose('0.5x')).toEqual(['0.5x', 'ultra-wide', 1]);
  toggleDualPreview();
  await settle();
  expect(camera.get().zoomOptions.map(({ label }) => label)).toEqual(['1x', '2x']);
});

test('a press while the camera wakes, flips or is being left takes no photo, not even later', async () => {
  const { camera, photos, dialogs, flipCamera, handleCapturePhoto } = start();
  // The first pass meets the camera still waking after start(). The settle that ends each pass
  // lets the camera run again before the next change, and would also reveal a press that had been
  // queued.
  for (const change of [() => {}, flipCamera, () => camera.setActive(false)]) {
    change();
    expect(camera.get().canCapture).toBe(false);
    await handleCapturePhoto();
    await settle();
  }
  expect([photos, dialogs]).toEqual([[], []]);
});

test('a full disk is named as the reason for a failed shot', async () => {
  const { devices, messages, handleCapturePhoto } = start();
  await settle();
  // The reason is recognised from the error's name, whichever step of the shot raised it.
  devices.only.takeStill = () => Promise.reject(new DOMException('', 'QuotaExceededError'));
  await handleCapturePhoto();
  expect(messages).toEqual([expect.stringContaining('no room left')]);
});

test('both cameras at once: one press, two whole pictures and their arrangement', async () => {
  const { camera, content, photos, toggleDualPreview, cyclePiPStyle, handleCapturePhoto } = start();
  await settle();
  toggleDualPreview();
  // Read before settling, to catch the short phase in which the single camera is still being
  // released.
  expect(content()).toEqual({ kind: 'starting-dual', isReleasing: true });
  await settle();
  expect(content().kind).toBe('dual');
  cyclePiPStyle();
  await handleCapturePhoto();
  expect(photos).toHaveLength(1);
  // Unlike a single shot, both pictures are stored uncut, along with the arrangement needed to
  // combine them later.
  expect(photos[0]).toMatchObject({
    captureMode: 'dual',
    dualLayout: 'picture-in-picture',
    pipShape: 'square',
    pipCorner: 'top-right',
    primaryPath: expect.stringContaining('whole'),
    secondaryPath: expect.stringContaining('whole'),
  });
  // A square inset looks the same upright and sideways, so no orientation is recorded.
  expect(photos[0]).not.toHaveProperty('pipOrientation');
  toggleDualPreview();
  await settle();
  expect(content().kind).toBe('live');
  expect(camera.get().isDualPreviewActive).toBe(false);
});

test('if one of two cameras is lost, they take turns and the inset returns to its first corner', async () => {
  const { camera, content, devices, dialogs, ...press } = start();
  await settle();
  press.toggleDualPreview();
  await settle();
  press.setSelectedPiPCorner('bottom-left');
  // Loses the second of the two running sessions, after the inset was moved away from its first
  // corner.
  [...devices.running][1]?.lose(new CameraError('lost'));
  await settle();
  expect(dialogs).toEqual(['Sequential Dual']);
  expect(content()).toMatchObject({ kind: 'sequential', camera: { device: { position: 'back' } } });
  expect(camera.get().selectedPiPCorner).toBe('top-right');
});

test('cameras that cannot run together take turns', async () => {
  const devices = createTestCameras();
  devices.together = false;
  const { camera, content, dialogs, photos, ...press } = start(devices);
  await settle();
  press.toggleDualPreview();
  await settle();
  expect(dialogs).toEqual(['Sequential Dual']);
  expect(content()).toMatchObject({ kind: 'sequential', camera: { device: { position: 'back' } } });
  await press.handleCapturePhoto();
  // The first press only keeps the rear picture. The photo is handed over after the second press,
  // and then the rear camera returns for the next pair.
  expect(content()).toMatchObject({ kind: 'sequential', rearStill: expect.any(String) });
  await settle();
  expect(devices.only.device.position).toBe('front');
  await press.handleCapturePhoto();
  expect(photos).toHaveLength(1);
  expect(photos[0]?.secondaryPath).toBeDefined();
  await settle();
  expect(devices.only.device.position).toBe('back');

  // Left after the second press, the photo is finished; after the first there is none.
  await press.handleCapturePhoto();
  await settle();
  // Deliberately not awaited, so that the person leaves while the front picture is still being
  // taken.
  const second = press.handleCapturePhoto();
  camera.setActive(false);
  await second;
  expect(photos).toHaveLength(2);
  camera.setActive(true);
  // Leaving has ended dual mode, so this turns it on again. The next press takes a rear picture,
  // which is discarded on leaving: the camera comes back in single mode and the count stays at 2.
  press.toggleDualPreview();
  await settle();
  await press.handleCapturePhoto();
  camera.setActive(false);
  camera.setActive(true);
  await settle();
  expect(content()).toMatchObject({ kind: 'live', camera: { device: { position: 'back' } } });
  expect(photos).toHaveLength(2);
});
