import type { CameraPosition } from './cameras.ts';

/** Where a camera looks, if its device tells: by its facing mode, else by its name. */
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

/**
 * Which camera stands for each side. One single camera serves as the rear one; where none says which way
 * it looks, the first in the browser's list is the rear one.
 */
export function cameraSides(
  cameras: readonly { id: string; side?: CameraPosition }[],
): Partial<Record<CameraPosition, string>> {
  const [only, ...others] = cameras;
  if (!only || others.length === 0) return only ? { back: only.id } : {};
  const front =
    cameras.find(({ side }) => side === 'front') ?? cameras.findLast(({ side }) => !side);
  const back =
    cameras.find(({ side }) => side === 'back') ?? cameras.find((camera) => camera !== front);
  return front && back ? { back: back.id, front: front.id } : { back: (back ?? only).id };
}
