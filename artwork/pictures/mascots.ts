/*
 * Crosses each pose with each of four variants to build the mascot stickers. A variant pairs a
 * child with a drawing function, and the catalogue key and file name are both put together from
 * variant and pose. No figure is drawn until an entry's draw is called.
 */
import { kids } from '../mascot/kids.ts';
import { framedMascot, mascot } from '../mascot/mascot.ts';
import { type PoseName, poses } from '../mascot/poses.ts';
import type { StickerPicture } from './picture.ts';

const variants = {
  girl: { kid: kids.girl, draw: mascot },
  boy: { kid: kids.boy, draw: mascot },
  logo_girl: { kid: kids.girl, draw: framedMascot },
  logo_boy: { kid: kids.boy, draw: framedMascot },
};

export type MascotVariant = keyof typeof variants;

export function mascotPicture(variant: MascotVariant, pose: PoseName): StickerPicture {
  const { kid, draw } = variants[variant];
  return {
    file: `vesklume/sticker_vesklume_${variant}_${pose}`,
    aspectRatio: 1,
    finish: 'border',
    placed: true,
    // The child is used twice: the pose is worked out for it first, then the figure is drawn in
    // that pose.
    draw: () => draw(kid, poses[pose](kid)),
  };
}

/** Every pose of both children, alone and in an instant print. */
export const mascotPictures: Record<string, StickerPicture> = Object.fromEntries(
  (Object.keys(poses) as PoseName[]).flatMap((pose) =>
    (Object.keys(variants) as MascotVariant[]).map((variant) => [
      `vesklume_${variant}_${pose}`,
      mascotPicture(variant, pose),
    ]),
  ),
);
