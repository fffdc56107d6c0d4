// Coral, blue and gold together.

import { word } from '../kit/lettering.ts';
import { box, oval } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, bothSides, flat, line, type Parts, shape, solid } from '../kit/parts.ts';
import { balloon, spark } from '../motifs.ts';
import { confetti, popper, scattered } from './confetti.ts';
import type { StickerPicture } from './picture.ts';

const celebration = (file: string, aspectRatio: number, draw: () => Parts): StickerPicture => ({
  file: `celebration/${file}`,
  aspectRatio,
  finish: 'border',
  draw,
});

export const celebrationPictures: Record<string, StickerPicture> = {
  celebration_balloons: celebration('balloon_cluster', 1, balloons),
  celebration_popper: celebration('confetti_popper', 1, () =>
    popper(palette.coral, palette.butter),
  ),
  celebration_confetti: celebration('confetti_scatter', 0.67, () =>
    confetti(scattered(480, 850, 3, 6), 'inked'),
  ),
  celebration_gift: celebration('gift_box', 1, gift),
  celebration_congratulations: celebration('congratulations', 2, congratulations),
  celebration_congratulations_zh: celebration('congratulations_zh', 1, gongxi),
};

function balloons(): Parts {
  return [
    line('M-190,20Q-120,210 0,330M196,30Q120,200 0,330M6,40Q-14,200 0,330', 13),
    at(balloon(palette.indigo), -196, -110, -14, 1.02),
    at(balloon(palette.butter), 200, -96, 15, 1.02),
    at(balloon(palette.coral), 4, -170, 0, 1.2),
    shape(
      'M0,322C-40,280 -96,286 -92,326C-90,366 -36,362 0,330C36,362 90,366 92,326C96,286 40,280 0,322Z',
      palette.coralSoft,
    ),
    line('M-8,338L-42,398M8,338L42,398', 16),
    shape(oval(0, 328, 21), palette.coral),
  ];
}

function gift(): Parts {
  const dots = [-210, -130, 130, 210].map((x, column) =>
    [60, 190, 310].map((y) => flat(oval(x, y + (column % 2) * 46, 15), palette.white)),
  );
  return [
    solid(box(-282, -60, 564, 410, 26), palette.coralSoft, [
      flat('M-300,-60H300V-6H-300Z', palette.coral, { opacity: 0.5 }),
      dots,
    ]),
    solid(box(-62, -60, 124, 410, 4), palette.coral, flat('M24,-80H90V380H24Z', palette.coralDeep)),
    solid(
      box(-330, -150, 660, 130, 30),
      palette.coral,
      flat('M-340,-58H340V0H-340Z', palette.coralDeep),
    ),
    solid(box(-74, -150, 148, 130, 4), palette.butter, flat('M-90,-58H90V0H-90Z', palette.mustard)),
    bothSides((s) =>
      solid(
        `M0,-160C${s * 50},-330 ${s * 236},-390 ${s * 270},-290C${s * 296},-204 ${s * 120},-150 0,-160Z`,
        palette.butter,
        flat(
          `M0,-160C${s * 80},-250 ${s * 160},-290 ${s * 214},-268C${s * 206},-210 ${s * 90},-170 0,-160Z`,
          palette.mustard,
        ),
      ),
    ),
    solid(box(-48, -212, 96, 80, 30), palette.butter),
    at(spark(palette.butter, 58), -330, -300),
    at(spark(palette.coral, 40), 336, -318),
  ];
}

const rainbow = [palette.coral, palette.butter, palette.indigo, palette.sage];

/** The word is long, so its letters are narrow and tall, and balloons fill the space below its arc. */
function congratulations(): Parts {
  const look = { tall: 1.75, gap: 17, bounce: 0.6, arc: 2.2 };
  return [
    at(word('Congratulations', 'plump', 138, rainbow, look), 0, -60),
    at(balloon(palette.indigo), -110, 130, -18, 0.42),
    at(balloon(palette.butter), 110, 130, 18, 0.42),
    at(balloon(palette.coral), 0, 110, 0, 0.5),
    at(spark(palette.butter, 52), -290, 130),
    at(spark(palette.coral, 52), 290, 130),
  ];
}

function gongxi(): Parts {
  const line = (fills: string[]) => word('恭喜', 'chinese', 380, fills, { gap: 34 });
  return [
    at(line([palette.coral, palette.butter]), 0, -20),
    at(line([palette.butter, palette.coral]), 0, 360),
  ];
}
