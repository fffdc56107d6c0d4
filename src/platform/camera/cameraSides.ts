import type { CameraPosition, ExtraLens } from './cameras.ts';

/** A camera in the browser's device list. The id and label are empty until a camera was allowed. */
export interface ListedCamera {
  id: string;
  label: string;
  side?: CameraPosition;
}

// Labels are in the language of the device.
const LENS_LABELS: Record<ExtraLens, RegExp> = {
  'ultra-wide': /ultra|超[广廣広]角/i,
  telephoto: /t[eé]l[eé]|[长長]焦|望遠/i,
};

/** The side that a camera faces, from its facing mode or else from its label. */
export function facing({
  label,
  modes,
}: {
  label: string;
  modes?: readonly string[];
}): CameraPosition | undefined {
  if (modes?.includes('environment') || /back|rear|environment/i.test(label)) return 'back';
  if (modes?.includes('user') || /front|user|selfie|facetime/i.test(label)) return 'front';
  return undefined;
}

/** Android numbers its cameras, as in "camera2 0, facing back". The main lens has the lowest number. */
export function cameraNumber(label: string): number | undefined {
  const digits = /(\d+), facing/i.exec(label)?.[1];
  return digits ? Number(digits) : undefined;
}

/**
 * Picks the main lens among the cameras of one side. Where labels have no number, it has the shortest
 * one: an iPhone lists "Back Camera" beside "Back Triple Camera" and "Back Ultra Wide Camera".
 */
function mainCamera(cameras: readonly ListedCamera[], position: CameraPosition) {
  const rank = ({ label }: ListedCamera) => cameraNumber(label) ?? label.length;
  return cameras.filter(({ side }) => side === position).sort((a, b) => rank(a) - rank(b))[0];
}

/**
 * The id of the camera to use for each side. A single camera serves as the rear one. If no camera names
 * its side, the first in the list is the rear one and the last is the front one.
 */
export function cameraSides(
  cameras: readonly ListedCamera[],
): Partial<Record<CameraPosition, string>> {
  const [only, ...others] = cameras;
  if (!only || others.length === 0) return only ? { back: only.id } : {};
  const front = mainCamera(cameras, 'front') ?? cameras.findLast(({ side }) => !side);
  const back = mainCamera(cameras, 'back') ?? cameras.find((camera) => camera !== front);
  return front && back ? { back: back.id, front: front.id } : { back: (back ?? only).id };
}

/** The ids of the rear lenses besides the main one, as far as their labels identify them. */
export function extraLenses(cameras: readonly ListedCamera[]): Partial<Record<ExtraLens, string>> {
  const main = mainCamera(cameras, 'back');
  const others = cameras.filter((camera) => camera.side === 'back' && camera !== main);
  return Object.fromEntries(
    Object.entries(LENS_LABELS).flatMap(([lens, pattern]) => {
      const camera = others.find(({ label }) => pattern.test(label));
      return camera ? [[lens, camera.id]] : [];
    }),
  );
}
