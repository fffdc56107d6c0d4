import { kids } from '../mascot/kids.ts';
import { framedMascot, mascot } from '../mascot/mascot.ts';
import { type PoseName, poses } from '../mascot/poses.ts';
import type { StickerPicture } from './picture.ts';

const variants = { girl: mascot, boy: mascot, logo_girl: framedMascot, logo_boy: framedMascot };

/** Every pose of both children, alone and in an instant print. */
export const mascotPictures: Record<string, StickerPicture> = Object.fromEntries(
  (Object.keys(poses) as PoseName[]).flatMap((pose) =>
    Object.entries(variants).map(([variant, draw]) => {
      const id = `vesklume_${variant}_${pose}`;
      const kid = variant.endsWith('girl') ? kids.girl : kids.boy;
      const picture: StickerPicture = {
        file: `vesklume/sticker_${id}`,
        aspectRatio: 1,
        finish: 'border',
        placed: true,
        draw: () => draw(kid, poses[pose](kid)),
      };
      return [id, picture];
    }),
  ),
);
