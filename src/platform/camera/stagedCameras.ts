export interface StagedCameras {
  /** URLs of the photographs that the cameras see. A side without one has no camera. */
  back?: string;
  front?: string;
  /** Pixels of the upright picture. */
  width?: number;
  height?: number;
  /** The largest photo that `ImageCapture` takes, in landscape. Without it there is no `ImageCapture`. */
  photo?: { width: number; height: number };
  permission?: PermissionState;
  /** What the person answers when the browser asks. */
  answer?: 'granted' | 'denied' | 'dismissed';
  /** Whether two cameras may run at once. */
  together?: boolean;
  zoom?: { min: number; max: number };
  torch?: boolean;
  exposure?: boolean;
  /** Another program holds the cameras. */
  busy?: boolean;
  /** The cameras start and show nothing. */
  dark?: boolean;
  /** The picture stands still. */
  still?: boolean;
}

declare global {
  /** The current simulation. Tests change it while the app runs. */
  var stagedCameras: StagedCameras & {
    /** Tells the app that cameras or permissions have changed. */
    changed(): void;
    /** Ends all running tracks, as unplugging the camera does. */
    unplug(): void;
    running(): string[];
    /** How often the torch was lit. */
    flashes: number;
  };
}

/**
 * Replaces the browser's cameras with simulated ones that play photographs, for development and tests.
 * They have two sides, zoom, a torch and failures, which no test browser offers. The function must not
 * use anything outside itself, because tests send it into the page as text.
 */
export function stageCameras(given: StagedCameras) {
  const running = new Map<MediaStreamTrack, string>();
  const painters = new WeakMap<MediaStreamTrack, (canvas: HTMLCanvasElement) => void>();
  const permission = new EventTarget();
  Object.defineProperty(permission, 'state', { get: () => stage.permission });
  const stage = {
    width: 600,
    height: 800,
    permission: 'granted' as PermissionState,
    answer: 'granted',
    together: false,
    torch: false,
    exposure: false,
    busy: false,
    dark: false,
    still: false,
    ...given,
    flashes: 0,
    running: () => [...running.values()],
    changed() {
      permission.dispatchEvent(new Event('change'));
      navigator.mediaDevices.dispatchEvent(new Event('devicechange'));
    },
    unplug() {
      for (const track of running.keys()) {
        track.stop();
        track.dispatchEvent(new Event('ended'));
      }
    },
  };
  globalThis.stagedCameras = stage as typeof globalThis.stagedCameras;

  const cameras = () =>
    (['back', 'front'] as const).flatMap((side) => {
      const photo = stage[side];
      return photo ? [{ side, photo }] : [];
    });
  const refuse = (name: string) => Promise.reject(new DOMException('Staged', name));

  /** Plays a slow pan over the photograph. */
  async function play(side: string, photo: string) {
    const image = new Image();
    image.src = photo;
    await image.decode();
    const canvas = document.createElement('canvas');
    const lying = innerWidth > innerHeight;
    canvas.width = lying ? stage.height : stage.width;
    canvas.height = lying ? stage.width : stage.height;
    const settings: Record<string, unknown> = {
      deviceId: side,
      facingMode: side === 'back' ? 'environment' : 'user',
      exposureMode: 'continuous',
      torch: false,
      ...(stage.zoom && { zoom: 1 }),
    };
    const started = performance.now();
    const draw = (target = canvas) => {
      const { width, height } = target;
      const pan = stage.still ? 0 : Math.sin((performance.now() - started) / 3000) / 20;
      const zoom = (settings.zoom as number | undefined) ?? 1;
      const cover = Math.max(width / image.width, height / image.height);
      const scale = cover * 1.2 * zoom;
      const x = (width - image.width * scale) / 2 + pan * width;
      const y = (height - image.height * scale) / 2;
      const context = target.getContext('2d') as CanvasRenderingContext2D;
      // Zoomed out, the photograph is too small for the picture, and mirrored copies fill the rest.
      const tiles = scale < cover ? [0, -1, 1] : [0];
      for (const column of tiles)
        for (const row of tiles) {
          const left = column > 0 ? x + 2 * image.width * scale : x;
          const top = row > 0 ? y + 2 * image.height * scale : y;
          context.setTransform(column ? -scale : scale, 0, 0, row ? -scale : scale, left, top);
          context.drawImage(image, 0, 0);
        }
    };
    const stream = canvas.captureStream(stage.still ? 10 : 30);
    const track = stream.getVideoTracks()[0] as MediaStreamTrack;
    const timer = setInterval(() => !stage.dark && draw(), stage.still ? 100 : 33);
    const stop = track.stop.bind(track);
    Object.assign(track, {
      stop() {
        clearInterval(timer);
        running.delete(track);
        stop();
      },
      getSettings: () => settings,
      getCapabilities: () => ({
        ...(stage.zoom && { zoom: stage.zoom }),
        ...(stage.torch && { torch: true }),
        ...(stage.exposure && { exposureMode: ['continuous', 'manual'] }),
      }),
      async applyConstraints({ advanced = [] }: MediaTrackConstraints) {
        for (const change of advanced) Object.assign(settings, change);
        if ((advanced[0] as { torch?: boolean } | undefined)?.torch) stage.flashes++;
      },
    });
    running.set(track, side);
    painters.set(track, draw);
    return stream;
  }

  async function getUserMedia({ video }: MediaStreamConstraints) {
    if (cameras().length === 0) return refuse('NotFoundError');
    if (stage.permission === 'prompt' && stage.answer !== 'dismissed') {
      stage.permission = stage.answer as PermissionState;
      permission.dispatchEvent(new Event('change'));
    }
    if (stage.permission !== 'granted') return refuse('NotAllowedError');
    if (stage.busy || (running.size > 0 && !stage.together)) return refuse('NotReadableError');
    const wanted = JSON.stringify(video);
    const side = /"user"|"front"/.test(wanted) ? 'front' : 'back';
    const camera = cameras().find((other) => other.side === side) ?? cameras()[0];
    return camera ? play(camera.side, camera.photo) : refuse('NotFoundError');
  }

  const enumerateDevices = async () =>
    cameras().map(({ side }) => ({
      kind: 'videoinput',
      deviceId: stage.permission === 'granted' ? side : '',
      label: stage.permission === 'granted' ? `Staged camera, facing ${side}` : '',
    }));

  class StagedImageCapture {
    track: MediaStreamTrack;
    constructor(track: MediaStreamTrack) {
      this.track = track;
    }
    async getPhotoCapabilities() {
      return { imageWidth: { max: stage.photo?.width }, imageHeight: { max: stage.photo?.height } };
    }
    takePhoto({ imageWidth = 640, imageHeight = 480 } = {}) {
      const canvas = document.createElement('canvas');
      const lying = innerWidth > innerHeight;
      canvas.width = lying ? imageWidth : imageHeight;
      canvas.height = lying ? imageHeight : imageWidth;
      painters.get(this.track)?.(canvas);
      return new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg'));
    }
  }

  Object.assign(globalThis, { ImageCapture: stage.photo && StagedImageCapture });
  Object.assign(MediaDevices.prototype, { getUserMedia, enumerateDevices });
  const query = navigator.permissions.query.bind(navigator.permissions);
  navigator.permissions.query = async (descriptor) =>
    (descriptor.name as string) === 'camera' ? (permission as PermissionStatus) : query(descriptor);
}

/** In development, `?camera=staged` plays on a well equipped phone; `?camera=staged,busy` has trouble. */
export function stageFromAddress() {
  const [staged, ...flags] = new URLSearchParams(location.search).get('camera')?.split(',') ?? [];
  if (staged !== 'staged') return;
  stageCameras({
    back: '/e2e/photos/coffee.jpg',
    front: '/e2e/photos/cat.jpg',
    zoom: { min: 0.5, max: 4 },
    torch: true,
    exposure: true,
    together: true,
    ...Object.fromEntries(flags.map((flag) => [flag, true])),
    ...(flags.includes('single') && { front: undefined }),
    ...(flags.includes('sequential') && { together: false }),
    ...(flags.includes('ask') && { permission: 'prompt' as const }),
  });
}
