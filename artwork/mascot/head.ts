// Both heads around their centre: the face is 424 wide and 353 high, hats are pressed down on the hair.
import { oval } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, bothSides, flat, inside, line, type Parts, shape } from '../kit/parts.ts';
import type { Kid, Who } from './kids.ts';

/**
 * Exported because the figure paints it between `back` and `front`, with the same tilt as both.
 */
export const FACE =
  'M0,-175C120,-175 206,-100 212,20C217,118 128,178 0,178C-128,178 -217,118 -212,20C-206,-100 -120,-175 0,-175Z';

const BOB =
  'M0,-222C152,-222 244,-124 250,10C252,72 274,104 266,146C258,190 212,204 166,190H-166C-212,204 -258,190 -266,146C-274,104 -252,72 -250,10C-244,-124 -152,-222 0,-222Z';
const LONG_FRINGE =
  'M-246,30C-252,-126 -152,-222 0,-222C152,-222 252,-126 246,30C242,80 206,80 200,36C192,-24 152,-70 84,-104C28,-40 -70,-4 -184,-4C-196,12 -198,22 -200,36C-206,80 -242,80 -246,30Z';
/**
 * Has its own 0,0: the girl's `front` turns it by -10 degrees and moves it to -22,-164. The cap
 * and its brim are already drawn in head units.
 */
const BERET =
  'M-222,34C-262,-18 -216,-112 -40,-118C130,-124 246,-44 214,24C200,60 -196,70 -222,34Z';

const SHORT_FRINGE =
  'M-224,20C-246,-128 -152,-218 0,-218C152,-218 246,-128 224,20C220,48 196,48 192,22C190,0 182,-18 170,-30C150,4 96,4 82,-34C60,10 -20,12 -34,-36C-56,4 -130,8 -164,-34C-180,-18 -190,0 -192,22C-196,48 -220,48 -224,20Z';
const CAP =
  'M-226,-82C-240,-184 -140,-240 0,-240C140,-240 240,-184 226,-82C222,-62 -222,-62 -226,-82Z';
const BRIM =
  'M-196,-100C-130,-136 130,-136 196,-100C238,-74 224,-36 186,-46C90,-74 -90,-74 -186,-46C-224,-36 -238,-74 -196,-100Z';

export interface Head {
  /** Lies behind the body: long hair, ears. */
  back: Parts;
  /** Lies over the face: fringe and hat. */
  front: Parts;
}

const shine = (d: string, colour: string) => line(d, 14, colour, { oneColour: 'left out' });

export const heads: Record<Who, (kid: Kid) => Head> = {
  // The stalk comes before the beret: it starts at y -116, just inside the upper edge, so the
  // beret hides that end. Both share one `at` and therefore turn together.
  girl: ({ hair, main, deep, soft }) => ({
    back: shape(BOB, hair),
    front: [
      shape(LONG_FRINGE, hair),
      at(
        [
          line('M10,-116Q8,-146 28,-158', 22),
          shape(BERET, main),
          inside(BERET, [
            flat('M-260,14C-120,48 120,40 260,-26V90H-260Z', deep),
            shine('M-172,-40C-146,-70 -108,-84 -66,-88', soft),
          ]),
          line(BERET),
        ],
        -22,
        -164,
        -10,
      ),
    ],
  }),
  // The ears reach from 182 to 250 on each side, and the face, painted after `back`, covers their
  // inner part. In `front` the button precedes the cap, which leaves only its top visible, and the
  // brim comes last because it covers the cap's lower edge.
  boy: ({ hair, main, deep, soft }) => ({
    back: bothSides((side) => shape(oval(side * 216, 46, 34, 40), palette.skin)),
    front: [
      shape(SHORT_FRINGE, hair),
      shape(oval(0, -246, 24, 20), deep),
      shape(CAP, main),
      inside(CAP, [
        flat('M-66,-280C-100,-220 -106,-150 -102,-40H102C106,-150 100,-220 66,-280Z', soft),
        shine('M-180,-140C-170,-172 -150,-196 -124,-212', soft),
      ]),
      line(CAP),
      shape(BRIM, deep),
    ],
  }),
};
