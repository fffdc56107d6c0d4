// Signs in one colour, which the app replaces by the colour that the user chose for the layer.

import { outlineOf } from '../kit/curves.ts';
import { silhouette, without } from '../kit/geometry.ts';
import { box, oval, resized, roundedPolygon, star } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, flat, line, type Parts, repeat } from '../kit/parts.ts';
import { HEART, shine, sparkOutline } from '../motifs.ts';

/** The same black that the one-colour mascots have: one rule recolours both. */
const TINT = '#000000';
const WIDE = 88;

const fill = (d: string) => flat(d, TINT);
const stroke = (d: string, width = WIDE) => line(d, width, TINT);

/** The area of some parts without that of others. */
function cutOut(parts: Parts, holes: Parts): Parts {
  const area = without(silhouette(parts), silhouette(holes));
  return fill(outlineOf(area, { tolerance: 0.4 }));
}

const CLOUD =
  'M-250,240C-400,240 -450,40 -300,-10C-320,-170 -130,-260 -30,-150C60,-260 270,-210 260,-40C430,-50 440,240 260,240Z';

/** Around 0,0. */
export const plainSigns: Record<string, Parts> = {
  '★': fill(star(5, 420, 212, 74)),
  '✦': fill(sparkOutline(400)),
  '✸': fill(star(8, 400, 178, 52)),
  '☼': [
    cutOut(fill(oval(0, 0, 214)), fill(oval(0, 0, 132))),
    repeat(8, (i) => at(stroke('M0,-304V-374', 76), 0, 0, i * 45)),
  ],
  '♥': fill(resized(HEART, 4.7)),
  '✿': cutOut(
    [fill(oval(0, 0, 200)), repeat(5, (i) => at(fill(oval(0, -226, 158, 164)), 0, 0, i * 72))],
    fill(oval(0, 0, 104)),
  ),
  '●': fill(oval(0, 0, 330)),
  '◆': fill(
    roundedPolygon(
      [
        [0, -400],
        [400, 0],
        [0, 400],
        [-400, 0],
      ],
      90,
    ),
  ),
  '↟': stroke('M0,360V-330M-190,-140L0,-330L190,-140M-190,80L0,-110L190,80'),
  '↡': stroke('M0,-360V330M-190,140L0,330L190,140M-190,-80L0,110L190,-80'),
  '➜': stroke('M-360,0H340M70,-270L340,0L70,270', 108),
  '↺': stroke(
    'M-300,10A300,300 0 1 0 0,-290C-90,-290 -170,-254 -228,-196L-300,-124M-300,-310V-124H-114',
  ),
  // Open in the middle, because people circle things with it. It keeps its colours.
  '⭕': [
    at(line(oval(0, 0, 320), 214, palette.ink, { opacity: 0.2 }), 0, 9),
    line(oval(0, 0, 320), 214, palette.white),
    line(oval(0, 0, 320), 164),
    line(oval(0, 0, 320), 128, palette.coralDeep),
    at(shine, -306, -168, 0, 1.2),
  ],
  '〰': stroke('M-420,40Q-315,-130 -210,0T0,0T210,0T420,-40', 96),
  '☺': [
    cutOut(fill(oval(0, 0, 370)), fill(oval(0, 0, 292))),
    fill(oval(-112, -54, 42, 58)),
    fill(oval(112, -54, 42, 58)),
    stroke('M-142,92Q0,232 142,92', 66),
  ],
  '♪': [
    at(fill(oval(0, 0, 142, 112)), -90, 264, -18),
    stroke('M14,214V-330C64,-200 234,-180 184,-10', 78),
  ],
  '☾': cutOut(fill(oval(0, 0, 370)), fill(oval(170, -80, 310))),
  '☁': fill(CLOUD),
  '■': fill(box(-320, -320, 640, 640, 90)),
  '▲': fill(
    roundedPolygon(
      [
        [0, -390],
        [410, 320],
        [-410, 320],
      ],
      100,
    ),
  ),
};
