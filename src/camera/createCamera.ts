import type { CameraPosition, CameraSession, Cameras } from '../platform/camera/cameras.ts';
import type { CameraShortcutRequest } from '../platform/cameraShortcuts.ts';
import { SELECTABLE_FILM_PRESETS } from '../state/filmPresets.ts';
import type { DualLayout, PipSize } from '../state/storedPhoto.ts';
import type { CameraContent, CameraOperations, CameraState, Framing } from './cameraModel.ts';
import { CAMERA_TIPS } from './cameraTips.ts';
import { developStill, keepCapture } from './captureFiles.ts';
import type { CaptureResult } from './captureResult.ts';
import { dualStyle } from './dualPanes.ts';
import { framedPart } from './framedPart.ts';
import { createLiveCamera, type LiveContent } from './liveCamera.ts';
import { countDown } from './selfTimer.ts';
import { DUAL_LAYOUTS, VIEWFINDER_SIZE_OPTIONS } from './viewfinderOptions.ts';
import { type ZoomOption, zoomOptions } from './zoomOptions.ts';

/** What the camera needs of the app around it. */
export interface CameraHost {
  /** Stores the photo. */
  onPhotoTaken(result: CaptureResult): Promise<void>;
  showDialog(title: string, message: string): void;
  onToastMessage(message: string): void;
  onOpenGallery(): void;
}

const LYING_RATIOS = { square: 1, wide: 1.25, mini: 1.33, full: undefined };
const PIP_SIZES: PipSize[] = ['small', 'medium', 'large'];

const after = <T>(list: readonly T[], current: T) =>
  list[(list.indexOf(current) + 1) % list.length] as T;

const ONE_STEP: ZoomOption[] = [{ label: '1x', value: 1 }];

const START = {
  content: { kind: 'away' } as CameraContent,
  canFlip: false,
  flashMode: 'auto' as CameraState['flashMode'],
  viewfinderMode: 'square' as CameraState['viewfinderMode'],
  selectedPresetIndex: 0,
  showFilterTray: false,
  showGrid: false,
  showLevel: false,
  exposureLocked: false,
  selfTimerSeconds: 0,
  countdownValue: null as number | null,
  activeZoomLabel: '1x',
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

/** The camera that zoom, flash and exposure work on: of two it is the rear one. */
function mainCamera(content: CameraContent): CameraSession | undefined {
  if (content.kind === 'dual') return content.back;
  return content.kind === 'live' || content.kind === 'sequential' ? content.camera : undefined;
}

/** What follows from the state. */
function complete(state: typeof START): CameraState {
  const device = mainCamera(state.content)?.device;
  return {
    ...state,
    selectedPreset:
      SELECTABLE_FILM_PRESETS[state.selectedPresetIndex] ?? SELECTABLE_FILM_PRESETS[0],
    hasFlash: device?.hasFlash ?? false,
    canLockExposure: device?.canLockExposure ?? false,
    zoomOptions: device?.position === 'back' ? zoomOptions(device) : ONE_STEP,
    canShowDualEntry: state.canFlip,
    canCapture: device !== undefined && !state.isCapturing,
  };
}

/** The camera screen's state and what a person can do there. Shows nothing itself. */
export function createCamera(cameras: Cameras, host: CameraHost) {
  let state = START;
  let snapshot = complete(state);
  let position: CameraPosition = 'back';
  let active = false;
  let framing: Framing | undefined;
  let rearShot: { picture: Blob; address: string } | undefined;
  let timer = new AbortController();
  let tip = 0;
  const listeners = new Set<() => void>();
  const shutterRef = { current: null as HTMLElement | null };
  const flipRef = { current: null as HTMLElement | null };

  function set(change: Partial<typeof START>) {
    state = { ...state, ...change };
    snapshot = complete(state);
    for (const listener of listeners) listener();
  }

  const live = createLiveCamera(cameras, show, fallBackToSequential);

  function show(content: LiveContent) {
    const camera = mainCamera(content);
    const sequential = state.isSequentialDualMode && (camera || content.kind === 'waking');
    set({
      content: sequential ? { kind: 'sequential', camera, rearStill: rearShot?.address } : content,
      exposureLocked: false,
      activeZoomLabel: '1x',
      ...(content.kind === 'dual' && { isDualPreviewActive: true, isDualPreviewStarting: false }),
    });
    if (camera) void cameras.positions().then((sides) => set({ canFlip: sides.length > 1 }));
  }

  function run() {
    const both =
      state.isDualPreviewStarting || (state.isDualPreviewActive && !state.isSequentialDualMode);
    live.want(!active ? 'nothing' : both ? 'both' : position);
  }

  function turnTo(side: CameraPosition) {
    position = side;
    run();
  }

  function fallBackToSequential() {
    host.showDialog(
      'Sequential Dual',
      'This device cannot use both cameras at once. Press the shutter once for the rear camera, then press it again for the front camera.',
    );
    set({
      isDualPreviewStarting: false,
      isDualPreviewActive: true,
      isSequentialDualMode: true,
      selectedPiPCorner: 'top-right',
    });
    turnTo('back');
  }

  function forgetRearShot() {
    if (rearShot) URL.revokeObjectURL(rearShot.address);
    rearShot = undefined;
  }

  function stopDualPreview() {
    forgetRearShot();
    set({ isDualPreviewActive: false, isDualPreviewStarting: false, isSequentialDualMode: false });
    turnTo('back');
  }

  const common = () => ({ preset: snapshot.selectedPreset, viewfinderMode: state.viewfinderMode });

  async function takeSingle(camera: CameraSession) {
    const framed = framing;
    const shot = { ...common(), primaryCameraPosition: camera.device.position };
    const still = await camera.takeStill({ flash: state.flashMode === 'auto' });
    const picture = await developStill(still, framed && framedPart(still, framed));
    await host.onPhotoTaken({
      ...shot,
      captureMode: 'single',
      primaryPath: await keepCapture(picture),
      customAspectRatio: framed?.lying ? LYING_RATIOS[shot.viewfinderMode] : undefined,
    });
  }

  async function keepPair(rear: Blob, front: Blob, style: ReturnType<typeof dualStyle>) {
    await host.onPhotoTaken({
      ...common(),
      ...style,
      primaryCameraPosition: 'back',
      primaryPath: await keepCapture(rear),
      secondaryPath: await keepCapture(front),
    });
  }

  async function takeBoth({ back, front }: { back: CameraSession; front: CameraSession }) {
    const style = dualStyle(state);
    const stills = await Promise.all([
      back.takeStill({ flash: state.flashMode === 'auto' }),
      front.takeStill({ flash: false }),
    ]);
    const [rear, face] = await Promise.all(stills.map((still) => developStill(still)));
    await keepPair(rear as Blob, face as Blob, style);
  }

  async function takeNextOfTwo(camera: CameraSession) {
    const picture = await developStill(
      await camera.takeStill({ flash: state.flashMode === 'auto' }),
    );
    if (!rearShot) {
      rearShot = { picture, address: URL.createObjectURL(picture) };
      return turnTo('front');
    }
    await keepPair(rearShot.picture, picture, dualStyle(state));
    forgetRearShot();
    turnTo('back');
  }

  async function take() {
    const { content } = state;
    if (content.kind === 'dual') return takeBoth(content);
    const camera = mainCamera(content);
    if (!camera) throw new Error('Camera not ready');
    return state.isSequentialDualMode ? takeNextOfTwo(camera) : takeSingle(camera);
  }

  const operations: CameraOperations = {
    requestPermission: live.ask,
    retryCamera: live.retry,

    async handleCapturePhoto() {
      if (!snapshot.canCapture) return;
      set({ isCapturing: true });
      timer = new AbortController();
      const { signal } = timer;
      try {
        await countDown(
          state.selfTimerSeconds,
          (countdownValue) => set({ countdownValue }),
          signal,
        );
        shutterRef.current?.animate({ scale: [1, 0.94, 1] }, 60);
        await take();
      } catch (error) {
        if (signal.aborted) return;
        console.error('Failed to take photo:', error);
        host.showDialog('Error', 'Failed to capture photo');
      } finally {
        set({ isCapturing: false });
      }
    },
    flipCamera() {
      flipRef.current?.animate({ scale: [1, 0.8, 1] }, { duration: 260, easing: 'ease-out' });
      turnTo(position === 'back' ? 'front' : 'back');
    },
    toggleFlashMode: () => set({ flashMode: state.flashMode === 'off' ? 'auto' : 'off' }),
    toggleViewfinderMode() {
      const modes = VIEWFINDER_SIZE_OPTIONS.map(({ id }) => id);
      set({ viewfinderMode: after(modes, state.viewfinderMode) });
    },
    selectPreset: (selectedPresetIndex) => set({ selectedPresetIndex }),
    setShowFilterTray: (showFilterTray) => set({ showFilterTray }),
    toggleGrid: () => set({ showGrid: !state.showGrid }),
    toggleLevel: () => set({ showLevel: !state.showLevel }),
    async toggleExposureLock() {
      const camera = mainCamera(state.content);
      const exposureLocked = await camera?.lockExposure(!state.exposureLocked);
      if (camera === mainCamera(state.content)) set({ exposureLocked });
    },
    cycleSelfTimer: () => set({ selfTimerSeconds: after([0, 3, 10], state.selfTimerSeconds) }),
    applyZoomPreset({ label, value }) {
      mainCamera(state.content)?.setZoom(value);
      set({ activeZoomLabel: label });
    },

    toggleDualPreview() {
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
    /** The camera runs only while people have it before them. */
    setActive(next: boolean) {
      if (next === active) return;
      active = next;
      if (!active) {
        timer.abort();
        set({ showFilterTray: false });
        if (state.isDualPreviewActive || state.isDualPreviewStarting) return stopDualPreview();
      }
      run();
    },
    reconsider: live.reconsider,
    applyShortcut(_request: CameraShortcutRequest) {},
  };
}
