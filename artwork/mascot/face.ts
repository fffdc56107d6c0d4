// The one face of the family, around 0,0. Eyes low and wide apart, the mouth close under them: that is
// what makes it sweet. Don't move them.
import { box, oval } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { bothSides, flat, line, type Parts, shape } from '../kit/parts.ts';

export type Eye = 'open' | 'wide' | 'happy' | 'wink' | 'tired' | 'tight';
export type Mouth = 'smile' | 'cat' | 'laugh' | 'o' | 'sad' | 'wavy';

/** `side` is -1 for the left eye and 1 for the right one. */
const eyes: Record<Eye, (x: number, side: number) => Parts> = {
  open: (x) => [
    flat(oval(x, 44, 21, 30), palette.ink),
    flat(oval(x - 6, 32, 8), palette.white, { oneColour: 'light' }),
  ],
  wide: (x) => [shape(oval(x, 38, 35, 38), palette.white, 11), flat(oval(x, 38, 11), palette.ink)],
  happy: (x) => line(`M${x - 29},54Q${x},10 ${x + 29},54`),
  wink: (x) => line(`M${x - 28},36Q${x},64 ${x + 28},36`),
  tired: (x) => [line(`M${x - 27},42H${x + 27}`), line(`M${x - 17},62Q${x},70 ${x + 17},62`, 8)],
  tight: (x, side) => line(`M${x + side * 20},22L${x - side * 18},44L${x + side * 20},66`),
};

const mouths: Record<Mouth, Parts> = {
  smile: line('M-24,80Q0,108 24,80', 13),
  cat: line('M-30,82Q-15,104 0,82Q15,104 30,82', 12),
  laugh: [
    shape('M-38,78Q0,88 38,78C38,122 22,138 0,138C-22,138 -38,122 -38,78Z', palette.mouth, 12),
    flat('M-21,125Q0,102 21,125Q0,140 -21,125Z', palette.coral),
  ],
  o: shape(oval(0, 106, 19, 25), palette.mouth, 12),
  sad: line('M-24,106Q0,82 24,106', 13),
  wavy: line('M-32,96Q-21,82 -10,96T11,96T32,94', 12),
};

/** Eyes, cheeks and mouth, for the children and for anything else that smiles. */
export function face(look: Eye | readonly [left: Eye, right: Eye], mouth: Mouth): Parts {
  const [left, right] = typeof look === 'string' ? [look, look] : look;
  return [
    bothSides((side) =>
      flat(oval(side * 144, 96, 35, 22), palette.coral, { opacity: 0.55, oneColour: 'left out' }),
    ),
    eyes[left](-92, -1),
    eyes[right](92, 1),
    mouths[mouth],
  ];
}

/** A hand seen from above, its fingers to the viewer. */
export const paw = (x: number, y: number) => shape(box(x - 34, y, 68, 56, 28), palette.skin);
