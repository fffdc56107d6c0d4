// Deep coral as the festive red, gold, and a face where the thing is food.
import { box, oval, scallop } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, flat, line, type Parts, repeat, shape, solid } from '../kit/parts.ts';
import { face } from '../mascot/face.ts';
import { shine } from '../motifs.ts';
import type { StickerPicture } from './picture.ts';

const festival = (id: string, draw: () => Parts): StickerPicture => ({
  file: id,
  aspectRatio: 1,
  finish: 'border',
  download: true,
  draw,
});

export const festivalPictures: Record<string, StickerPicture> = {
  festival_mooncake: festival('festival_mooncake', mooncake),
  festival_lantern: festival('festival_lantern', lantern),
  festival_zongzi: festival('festival_zongzi', zongzi),
};

/** The side of a thick flat thing seen from above: its outline moved down in four steps. */
function thickness(d: string, height: number, fill: string): Parts {
  const steps = [0.25, 0.5, 0.75, 1];
  return [
    steps.map((t) => at(shape(d, palette.ink), 0, height * t)),
    steps.map((t) => at(flat(d, fill), 0, height * t)),
  ];
}

function mooncake(): Parts {
  const outline = scallop(12, 300, 38);
  return [
    thickness(outline, 64, palette.bark),
    solid(outline, palette.crust, flat(oval(0, 0, 236), palette.crustSoft)),
    line(oval(0, 0, 240), 13, palette.crustLine),
    repeat(12, (i) => at(line('M0,-262V-300', 13, palette.crustLine), 0, 0, i * 30 + 15)),
    at(face('happy', 'smile'), 0, -6, 0, 1.12),
  ];
}

function lantern(): Parts {
  const cap = (y: number, shadeY: number, shadeHeight: number) =>
    solid(
      box(-150, y, 300, 62, 20),
      palette.butter,
      flat(`M-160,${shadeY}H160v${shadeHeight}H-160Z`, palette.mustard),
    );
  return [
    line('M0,-372V-270', 17),
    line('M0,200V300', 17),
    [-44, -15, 15, 44].map((x) => line(`M${x * 0.5},292L${x},384`, 15, palette.mustard)),
    shape(box(-46, 250, 92, 50, 16), palette.butter),
    solid(
      'M0,-236C230,-236 340,-150 340,-16C340,118 230,204 0,204C-230,204 -340,118 -340,-16C-340,-150 -230,-236 0,-236Z',
      palette.coralDeep,
      [
        flat(oval(0, -16, 214, 240), palette.coral),
        flat(oval(0, -16, 92, 240), palette.coralLight),
      ],
    ),
    [-214, -92, 92, 214].map((x) =>
      line(
        `M${x * 0.5},-232C${x * 1.16},-150 ${x * 1.16},120 ${x * 0.5},200`,
        10,
        palette.coralLine,
      ),
    ),
    cap(-274, -236, 36),
    cap(180, 216, 44),
    at(shine, -262, -112, 0, 1.2),
  ];
}

function zongzi(): Parts {
  const leaves =
    'M-70,-262C-34,-330 34,-330 70,-262L330,170C372,246 330,306 256,306H-256C-330,306 -372,246 -330,170Z';
  const string = 'M-186,-70Q0,-10 186,-70';
  return [
    solid(leaves, palette.sage, [
      flat('M-400,340V-400H30C-40,-200 -150,60 -330,330Z', palette.leaf),
      flat('M30,-330C110,-220 260,40 300,330H420V-340Z', palette.sageSoft),
      line('M30,-330C-40,-200 -150,60 -330,330M30,-330C110,-220 260,40 300,330', 11, palette.ink, {
        opacity: 0.8,
      }),
    ]),
    line(string, 24),
    line(string, 10, palette.butter),
    at(
      shape(
        'M0,0C-60,-62 -118,-36 -106,10C-96,50 -40,40 0,0C40,40 96,50 106,10C118,-36 60,-62 0,0Z',
        palette.butter,
      ),
      8,
      -44,
    ),
    shape(oval(8, -42, 22), palette.mustard),
    at(face('open', 'smile'), 0, 96, 0, 1.1),
  ];
}
