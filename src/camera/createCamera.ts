import type {
  CameraDevice,
  CameraError,
  CameraPosition,
  CameraSession,
  Cameras,
} from '../platform/camera/cameras.ts';
import { device as phone } from '../platform/device.ts';
import { SELECTABLE_FILM_PRESETS } from '../state/filmPresets.ts';
import type { DualLayout, PipSize } from '../state/storedPhoto.ts';
import { playAnimation } from '../ui/playAnimation.ts';
import type { CameraOperations, CameraState, Framing } from './cameraModel.ts';
import { CAMERA_TIPS } from './cameraTips.ts';
import type { CaptureResult } from './captureResult.ts';
import { glideZoom } from './glideZoom.ts';
import { createLiveCamera, type LiveContent } from './liveCamera.ts';
import { countDown } from './selfTimer.ts';
import { keepPair, shootBoth, shootForPair, shootSingle } from './shots.ts';
import { DUAL_LAYOUTS, VIEWFINDER_SIZE_OPTIONS } from './viewfinderOptions.ts';
import { type ZoomOption, zoomOptions } from './zoomOptions.ts';

/** What the camera needs of the app around it. */
export interface CameraHost {
  /** Puts the photo into the library. */
  onPhotoTaken(result: CaptureResult): Promise<void> | void;
  showDialog(title: string, message: string): void;
  onToastMessage(message: string): void;
}

/** What the rest of the camera's state follows from. */
const START = {
  live: { kind: 'away' } as LiveContent,
  /** Address of the first of two sequential shots. */
  rearStill: undefined as string | undefined,
  /** The rear or only camera, also while it is away for a moment. */
  device: undefined as CameraDevice | undefined,
  sides: [] as CameraPosition[],
  flashMode: 'auto' as CameraState['flashMode'],
  viewfinderMode: 'square' as CameraState['viewfinderMode'],
  selectedPresetIndex: 0,
  showFilterTray: false,
  showGrid: false,
  showLevel: false,
  exposureLocked: false,
  selfTimerSeconds: 0,
  countdownValue: null as number | null,
  activeZoomLabel: '1x' as ZoomOption['label'],
  isCapturing: false,
  isDualPreviewActive: false,
  isDualPreviewStarting: false,
  isSequentialDualMode: false,
  selectedDualLayout: 'picture-in-picture' as DualLayout,
  selectedPiPShape: 'circle' as CameraState['selectedPiPShape'],
  selectedPiPSize: 'medium' as PipSize,
  selectedPiPOrientation: 'portrait' as CameraState['selectedPiPOrientation'],
  selectedPiPCorner: 'top-right' as CameraState['selectedPiPCorner'],
  dualSwapOrder: false,
};

const ONE_STEP: ZoomOption[] = [{ label: '1x', value: 1 }];
const PIP_SIZES: PipSize[] = ['small', 'medium', 'large'];
const VIEWFINDER_MODES = VIEWFINDER_SIZE_OPTIONS.map(({ id }) => id);

const after = <T>(list: readonly T[], current: T) =>
  list[(list.indexOf(current) + 1) % list.length] as T;

/** The camera that zoom, flash and exposure work on: of two it is the rear one. */
function mainCamera(live: LiveContent): CameraSession | undefined {
  if (live.kind === 'dual') return live.back;
  return live.kind === 'live' ? live.camera : undefined;
}

function complete({ live, rearStill, device, sides, ...state }: typeof START): CameraState {
  const camera = mainCamera(live);
  const sequential = state.isSequentialDualMode && (camera || live.kind === 'waking');
  return {
    ...state,
    content: sequential ? { kind: 'sequential', camera, rearStill } : live,
    selectedPreset:
      SELECTABLE_FILM_PRESETS[state.selectedPresetIndex] ?? SELECTABLE_FILM_PRESETS[0],
    hasFlash: device?.hasFlash ?? false,
    canLockExposure: device?.canLockExposure ?? false,
    zoomOptions: device ? zoomOptions(device) : ONE_STEP,
    canFlip: sides.length > 1,
    canShowDualEntry: sides.length > 1,
    canCapture: camera !== undefined && !state.isCapturing,
  };
}

/** All that the camera screen knows and does, but for showing it. */
export function createCamera(cameras: Cameras, host: CameraHost) {
  let state = START;
  let snapshot = complete(state);
  let active = false;
  let position: CameraPosition = 'back';
  let framing: Framing | undefined;
  /** The first of two sequential shots. */
  let rearShot: Blob | undefined;
  let capture = new AbortController();
  let zoom = 1;
  let stopGliding = () => {};
  let tip = 0;
  const listeners = new Set<() => void>();
  const shutterRef = { current: null as HTMLElement | null };
  const flipRef = { current: null as HTMLElement | null };

  function set(change: Partial<typeof START>) {
    state = { ...state, ...change };
    snapshot = complete(state);
    for (const listener of listeners) listener();
  }

  const cameraRunner = createLiveCamera(cameras, { show, cannotRunBoth });

  function show(live: LiveContent, sides = state.sides) {
    const camera = mainCamera(live);
    const isNew = camera !== undefined && camera !== mainCamera(state.live);
    set({
      live,
      sides,
      ...(live.kind === 'dual' && { isDualPreviewActive: true, isDualPreviewStarting: false }),
      ...(isNew && { device: camera.device, exposureLocked: false }),
    });
    if (!isNew) return;
    zoom = camera.device.neutralZoom;
    zoomTo(state.activeZoomLabel);
  }

  /** A step that this camera doesn't have is its natural field of view. */
  function zoomTo(label: ZoomOption['label'], glide = false) {
    const { zoomOptions } = snapshot;
    const option =
      zoomOptions.find((other) => other.label === label) ??
      (zoomOptions.find((other) => other.label === '1x') as ZoomOption);
    set({ activeZoomLabel: option.label });
    stopGliding();
    if (option.value === zoom) return;
    const follow = (factor: number) => {
      zoom = factor;
      mainCamera(state.live)?.setZoom(factor);
    };
    if (glide) stopGliding = glideZoom(zoom, option.value, follow);
    else follow(option.value);
  }

  /** Has the cameras follow the state. */
  function run() {
    const { isDualPreviewActive, isDualPreviewStarting, isSequentialDualMode } = state;
    const both = isDualPreviewStarting || (isDualPreviewActive && !isSequentialDualMode);
    cameraRunner.want(!active ? 'nothing' : both ? 'both' : position);
  }

  function turnTo(side: CameraPosition) {
    position = side;
    run();
  }

  function cannotRunBoth(reason?: CameraError) {
    if (reason) console.warn('Both cameras no longer run together:', reason);
    host.showDialog(
      'Sequential Dual',
      reason
        ? 'True dual preview is unavailable. Continue by taking the rear photo, then the front photo.'
        : 'This device cannot use both cameras at once. Press the shutter once for the rear camera, then press it again for the front camera.',
    );
    set({ isDualPreviewStarting: false, isDualPreviewActive: true, isSequentialDualMode: true });
    turnTo('back');
  }

  function keepRearShot(picture?: Blob) {
    if (state.rearStill) URL.revokeObjectURL(state.rearStill);
    rearShot = picture;
    set({ rearStill: picture && URL.createObjectURL(picture) });
  }

  function stopDualPreview() {
    if (state.isSequentialDualMode) position = 'back';
    keepRearShot();
    set({ isDualPreviewActive: false, isDualPreviewStarting: false, isSequentialDualMode: false });
    zoomTo('1x');
    run();
  }

  async function shoot() {
    const choices = snapshot;
    const { live } = state;
    const camera = mainCamera(live);
    if (!camera || !framing) throw new Error('Camera not ready');
    if (live.kind === 'dual') return host.onPhotoTaken(await shootBoth(live, choices));
    if (!choices.isSequentialDualMode)
      return host.onPhotoTaken(await shootSingle(camera, choices, framing));
    const rear = rearShot;
    const picture = await shootForPair(camera, choices);
    if (rear) await host.onPhotoTaken(await keepPair(rear, picture, choices));
    // Left meanwhile: half a pair is no photo.
    if (!state.isSequentialDualMode) return;
    keepRearShot(rear ? undefined : picture);
    turnTo(rear ? 'back' : 'front');
  }

  const operations: CameraOperations = {
    requestPermission: cameraRunner.ask,
    retryCamera: cameraRunner.retry,

    async handleCapturePhoto() {
      if (!snapshot.canCapture) return;
      capture = new AbortController();
      const { signal } = capture;
      set({ isCapturing: true });
      try {
        await countDown(
          state.selfTimerSeconds,
          (countdownValue) => set({ countdownValue }),
          signal,
        );
        playAnimation(shutterRef.current, { scale: [1, 0.94, 1] }, 60);
        await shoot();
      } catch (error) {
        // The person has left during the countdown: no photo, no word.
        if (error === signal.reason) return;
        console.error('Failed to take photo:', error);
        if (state.live.kind === 'dual')
          host.showDialog('Dual Camera Failed', 'Could not capture a dual camera photo.');
        else host.showDialog('Error', 'Failed to capture photo');
      } finally {
        set({ isCapturing: false });
      }
    },
    flipCamera() {
      if (state.isCapturing || state.isDualPreviewActive) return;
      playAnimation(
        flipRef.current,
        { scale: [1, 0.8, 1.06, 0.99, 1], easing: 'ease-in-out' },
        420,
      );
      turnTo(position === 'back' ? 'front' : 'back');
    },
    toggleFlashMode: () => set({ flashMode: state.flashMode === 'off' ? 'auto' : 'off' }),
    toggleViewfinderMode: () =>
      set({ viewfinderMode: after(VIEWFINDER_MODES, state.viewfinderMode) }),
    selectPreset: (selectedPresetIndex) => set({ selectedPresetIndex }),
    setShowFilterTray: (showFilterTray) => set({ showFilterTray }),
    toggleGrid: () => set({ showGrid: !state.showGrid }),
    toggleLevel: () => set({ showLevel: !state.showLevel }),
    async toggleExposureLock() {
      const camera = mainCamera(state.live);
      const exposureLocked = await camera?.lockExposure(!state.exposureLocked);
      if (camera === mainCamera(state.live)) set({ exposureLocked });
    },
    cycleSelfTimer: () => set({ selfTimerSeconds: after([0, 3, 10], state.selfTimerSeconds) }),
    applyZoomPreset: ({ label }) => zoomTo(label, phone.os === 'ios'),

    toggleDualPreview() {
      if (state.isCapturing) return;
      if (state.isDualPreviewActive || state.isDualPreviewStarting) return stopDualPreview();
      set({ isDualPreviewStarting: true, selectedPiPCorner: 'top-right' });
      run();
    },
    cycleDualLayout: () =>
      set({ selectedDualLayout: after(DUAL_LAYOUTS, state.selectedDualLayout) }),
    cyclePiPStyle() {
      const { selectedPiPShape: shape, selectedPiPOrientation: orientation } = state;
      if (shape === 'circle') set({ selectedPiPShape: 'square' });
      else if (shape === 'square')
        set({ selectedPiPShape: 'rectangle', selectedPiPOrientation: 'portrait' });
      else if (orientation === 'portrait') set({ selectedPiPOrientation: 'landscape' });
      else set({ selectedPiPShape: 'circle' });
    },
    setSelectedPiPCorner: (selectedPiPCorner) => set({ selectedPiPCorner }),
    resizePiP(step) {
      const size = PIP_SIZES[PIP_SIZES.indexOf(state.selectedPiPSize) + step];
      if (size) set({ selectedPiPSize: size });
    },
    toggleDualSwapOrder: () => set({ dualSwapOrder: !state.dualSwapOrder }),

    showNextTip() {
      host.onToastMessage(CAMERA_TIPS[tip] as string);
      tip = (tip + 1) % CAMERA_TIPS.length;
    },
    setFraming(next) {
      framing = next;
    },
  };

  return {
    get: () => snapshot,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    operations,
    refs: { shutterRef, flipRef },
    /** The cameras run only while people have the screen before them. */
    setActive(next: boolean) {
      if (next === active) return;
      active = next;
      if (active) return run();
      capture.abort();
      set({ showFilterTray: false });
      if (state.isDualPreviewActive || state.isDualPreviewStarting) stopDualPreview();
      else run();
    },
    reconsider: cameraRunner.reconsider,
  };
}
