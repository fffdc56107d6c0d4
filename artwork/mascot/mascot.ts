import { box } from '../kit/outlines.ts';
import { palette } from '../kit/palette.ts';
import { at, inside, type Parts, shape } from '../kit/parts.ts';
import { heart } from '../motifs.ts';
import { arm, bodies } from './body.ts';
import { face } from './face.ts';
import { FACE, heads } from './head.ts';
import type { Kid } from './kids.ts';
import type { Pose } from './poses.ts';

/** A child from hat to shoes, for a picture of 1000 x 1000. */
export function mascot(kid: Kid, pose: Pose): Parts {
  return at(figure(kid, pose, leaningBody(kid, pose)), 500, 632, 0, 1.22);
}

/** The same child leaning out of an instant print; its hat breaks the upper edge. */
export function framedMascot(kid: Kid, pose: Pose): Parts {
  const top = kid.who === 'girl' ? 32 : 6;
  const scale = 0.9;
  const aboveTheEdge = box(-330, -460, 660, (188 - top) / scale + 458);
  const body = inside(aboveTheEdge, leaningBody(kid, pose));
  return at(
    [
      shape(box(-345, -330, 690, 700, 28), palette.white),
      shape(box(-296, -282, 592, 470, 14), kid.soft),
      at(heart(kid.main), 0, 284, 0, 0.5),
      at(figure(kid, pose, body), 0, top, 0, scale),
    ],
    500,
    522,
    0,
    1.14,
  );
}

const leaningBody = (kid: Kid, pose: Pose) => at(bodies[kid.who](kid, pose.feet), 0, 0, pose.lean);

function figure(kid: Kid, pose: Pose, body: Parts): Parts {
  const { back, front } = heads[kid.who](kid);
  const head = (parts: Parts) => at(parts, 0, -158, pose.tilt);
  const near = [pose.before, arms(kid, pose, false), pose.held];
  return [
    head(back),
    arms(kid, pose, true),
    body,
    !pose.high && near,
    head([shape(FACE, palette.skin), face(pose.eyes, pose.mouth), front]),
    pose.high && near,
    pose.air,
  ];
}

/** Arms that reach far out start behind the body, or their sleeves would form a bar across it. */
function arms({ who }: Kid, { left, right }: Pose, farOut: boolean): Parts {
  const sleeve = who === 'girl' ? palette.white : palette.cream;
  return [
    left && Math.abs(left[0]) > 168 === farOut && arm(-1, left, sleeve),
    right && Math.abs(right[0]) > 168 === farOut && arm(1, right, sleeve),
  ];
}
