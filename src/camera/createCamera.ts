import type {
  CameraDevice,
  CameraError,
  CameraPosition,
  CameraSession,
  Cameras,
} from '../platform/camera/cameras.ts';
import type { CameraOrientation } from '../platform/camera/deviceOrientation.ts';
import { playShutterSound, prepareShutterSound } from '../platform/camera/shutterSound.ts';
import { device as phone } from '../platform/device.ts';
import { isStorageFull } from '../platform/files/files.ts';
import { finishBeforeHandover } from '../platform/ownership.ts';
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

/** The initial stored state. `complete` derives the rest of `CameraState` from it. */
const INITIAL_STATE = {
  isActive: false,
  deviceOrientation: 'portrait' as CameraOrientation,
  live: { kind: 'away' } as LiveContent,
  /** The URL of the first of two sequential shots. */
  rearStill: undefined as string | undefined,
  /** The camera that runs or ran last. In dual mode it is the rear one. */
  device: undefined as CameraDevice | undefined,
  /** The main lens on the side of `device`. It determines the zoom steps. */
  mainLens: undefined as CameraDevice | undefined,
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
  /** Where both cameras cannot run together, each takes its picture in turn: 'sequential'. */
  dualMode: 'off' as 'off' | 'starting' | 'together' | 'sequential',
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

/** The item after `current`. After the last one comes the first. */
const after = <T>(list: readonly T[], current: T) =>
  list[(list.indexOf(current) + 1) % list.length] as T;

/** The camera that zoom, flash and exposure lock apply to. In dual mode it is the rear one. */
function mainCamera(live: LiveContent): CameraSession | undefined {
  if (live.kind === 'dual') return live.back;
  return live.kind === 'live' ? live.camera : undefined;
}

function complete(stored: typeof INITIAL_STATE): CameraState {
  const { isActive, live, rearStill, device, mainLens, sides, dualMode, ...state } = stored;
  const camera = mainCamera(live);
  const isSequentialDualMode = dualMode === 'sequential';
  const showsTurns = isSequentialDualMode && (camera || live.kind === 'waking');
  return {
    ...state,
    isDualPreviewActive: dualMode === 'together' || isSequentialDualMode,
    isDualPreviewStarting: dualMode === 'starting',
    isSequentialDualMode,
    content: showsTurns ? { kind: 'sequential', camera, rearStill } : live,
    selectedPreset:
      SELECTABLE_FILM_PRESETS[state.selectedPresetIndex] ?? SELECTABLE_FILM_PRESETS[0],
    hasFlash: device?.hasFlash ?? false,
    canLockExposure: device?.canLockExposure ?? false,
    // Dual mode always uses the main lenses.
    zoomOptions: mainLens
      ? zoomOptions(dualMode === 'off' ? mainLens : { ...mainLens, extraLenses: [] })
      : ONE_STEP,
    hasBothSides: sides.length > 1,
    canCapture: isActive && camera !== undefined && !state.isCapturing,
  };
}

/** The state and the operations of the camera screen, independent of React. */
export function createCamera(cameras: Cameras, host: CameraHost) {
  let state = INITIAL_STATE;
  let snapshot = complete(state);
  let position: CameraPosition = 'back';
  let framing: Framing | undefined;
  /** The first of two sequential shots. */
  let rearShot: Blob | undefined;
  /** Ends the self-timer's countdown. */
  let countdown = new AbortController();
  let zoom = 1;
  let stopGliding = () => {};
  let tip = 0;
  const listeners = new Set<() => void>();
  const shutterRef = { current: null as HTMLElement | null };
  const flipRef = { current: null as HTMLElement | null };

  function set(change: Partial<typeof INITIAL_STATE>) {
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
      ...(live.kind === 'dual' && { dualMode: 'together' }),
      ...(isNew && { device: camera.device }),
      ...(isNew && !camera.device.lens && { mainLens: camera.device }),
    });
    if (isNew) restoreSettings(camera);
  }

  /** Gives a camera that has just been opened the chosen zoom step and the exposure lock. */
  function restoreSettings(camera: CameraSession) {
    zoom = camera.device.neutralZoom;
    // If the lens of the chosen step has failed to open, this is the main lens.
    const hasLens = stepOf(state.activeZoomLabel).lens === camera.device.lens;
    zoomTo(hasLens ? state.activeZoomLabel : '1x');
    // The failed lens is no longer requested, so that a later press on its step tries it again.
    if (!hasLens) run();
    if (state.exposureLocked)
      void camera.restoreExposureLock().then((locked) => showExposureLock(camera, locked));
  }

  function showExposureLock(camera: CameraSession, exposureLocked: boolean) {
    if (state.isActive && camera === mainCamera(state.live)) set({ exposureLocked });
  }

  /** The zoom step with this label, or "1x" if the camera has no such step. */
  const stepOf = (label: ZoomOption['label']): ZoomOption =>
    snapshot.zoomOptions.find((step) => step.label === label) ?? stepOf('1x');

  function zoomTo(label: ZoomOption['label'], glide = false) {
    const step = stepOf(label);
    set({ activeZoomLabel: step.label });
    stopGliding();
    const camera = mainCamera(state.live);
    // A step on another lens takes effect when `run` has opened that lens.
    if (!camera || step.lens || camera.device.lens || step.value === zoom) return;
    const setZoom = async (factor: number) => {
      zoom = factor;
      const isShown = await camera.setZoom(factor);
      const isCurrent = camera === mainCamera(state.live) && state.activeZoomLabel === step.label;
      if (!isShown && isCurrent && factor === step.value) zoomTo('1x');
    };
    if (glide) stopGliding = glideZoom(zoom, step.value, setZoom);
    else void setZoom(step.value);
  }

  /** Requests the cameras that the current state needs. */
  function run() {
    const { isActive, dualMode } = state;
    const both = dualMode === 'starting' || dualMode === 'together';
    const lens = position === 'back' ? stepOf(state.activeZoomLabel).lens : undefined;
    cameraRunner.want(!isActive ? 'nothing' : both ? 'both' : (lens ?? position));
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
    set({ dualMode: 'sequential', selectedPiPCorner: 'top-right' });
    turnTo('back');
  }

  /** Without a picture, the stored one is discarded. */
  function keepRearShot(picture?: Blob) {
    if (state.rearStill) URL.revokeObjectURL(state.rearStill);
    rearShot = picture;
    set({ rearStill: picture && URL.createObjectURL(picture) });
  }

  function stopDualPreview() {
    if (state.dualMode === 'sequential') position = 'back';
    keepRearShot();
    set({ dualMode: 'off' });
    zoomTo('1x');
    run();
  }

  /** Runs the self-timer, takes the photo and hands it to the host. Never rejects. */
  async function capturePhoto(signal: AbortSignal) {
    set({ isCapturing: true });
    if (state.selfTimerSeconds > 0) prepareShutterSound();
    try {
      await countDown(state.selfTimerSeconds, (countdownValue) => set({ countdownValue }), signal);
      playAnimation(shutterRef.current, { scale: [1, 0.94, 1] }, 60);
      // The shot starts first, because starting the audio can take a moment.
      const shot = shoot();
      playShutterSound();
      await shot;
    } catch (error) {
      // Leaving the screen during the countdown is not an error.
      if (error === signal.reason) return;
      console.error('Failed to take photo:', error);
      if (isStorageFull(error))
        host.showDialog(
          'Failed to capture photo',
          'There was no room left for this photo. Free some space, then try again.',
        );
      else if (state.live.kind === 'dual')
        host.showDialog('Dual Camera Failed', 'Could not capture a dual camera photo.');
      else host.showDialog('Error', 'Failed to capture photo');
    } finally {
      set({ isCapturing: false });
    }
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
    // If dual mode has ended meanwhile, a rear shot alone is discarded.
    if (state.dualMode !== 'sequential') return;
    keepRearShot(rear ? undefined : picture);
    turnTo(rear ? 'back' : 'front');
  }

  const operations: CameraOperations = {
    requestPermission: cameraRunner.ask,
    retryCamera: cameraRunner.retry,

    async handleCapturePhoto() {
      if (!snapshot.canCapture) return;
      countdown = new AbortController();
      const shot = capturePhoto(countdown.signal);
      finishBeforeHandover(shot, () => countdown.abort());
      await shot;
    },
    flipCamera() {
      if (state.isCapturing || snapshot.isDualPreviewActive) return;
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
      if (camera) showExposureLock(camera, await camera.lockExposure(!state.exposureLocked));
    },
    cycleSelfTimer: () => set({ selfTimerSeconds: after([0, 3, 10], state.selfTimerSeconds) }),
    applyZoomPreset({ label }) {
      // Switching lenses would leave a running capture without a camera.
      if (state.isCapturing && stepOf(label).lens !== state.device?.lens) return;
      zoomTo(label, phone.os === 'ios');
      run();
    },

    toggleDualPreview() {
      if (state.isCapturing) return;
      if (state.dualMode !== 'off') return stopDualPreview();
      set({ dualMode: 'starting', selectedPiPCorner: 'top-right' });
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
    setDeviceOrientation: (deviceOrientation: CameraOrientation) => set({ deviceOrientation }),
    /** The cameras run only while the screen is active. */
    setActive(isActive: boolean) {
      if (isActive === state.isActive) return;
      set({ isActive });
      if (isActive) return run();
      countdown.abort();
      set({ showFilterTray: false });
      if (state.dualMode !== 'off') stopDualPreview();
      else run();
    },
    reconsider: cameraRunner.reconsider,
  };
}
