/*
 * Runs one gesture through a session and checks who hears what, and when. The owner's callbacks
 * and `display` write to one log, so its order shows how they interleave, with and without
 * deferred updates.
 */
import { expect, test } from 'vitest';
import type { HandwriteOverlay, PhotoOverlay } from '../../state/photoOverlay.ts';
import { drawnOverlays } from '../overlayNodes.ts';
import { createLayerSession } from './layerSession.ts';

const ink: HandwriteOverlay = {
  ...{ id: 'ink', type: 'handwrite', x: 0.5, y: 0.5, scale: 1, rotation: 0, opacity: 1, zIndex: 1 },
  ...{ strokeColor: '#000000', strokeWidth: 0.01, width: 1, height: 1 },
  strokes: [
    [
      { x: 0.125, y: 0.2 },
      { x: 0.375, y: 0.2 },
    ],
  ],
};

function startSession(deferGestureUpdates: boolean) {
  const log: unknown[] = [];
  const session = createLayerSession(
    () => ({
      deferGestureUpdates,
      onBeginOverlayGesture: () => log.push('begin'),
      onUpdateOverlay: (_, patch) => log.push(Object.keys(patch).join(' ')),
      onEndOverlayGesture: () => log.push('end'),
    }),
    ({ x }) => log.push(x),
  );
  // `drawn` has to be another object than `ink`, or `begin` would send no box.
  const [drawn] = drawnOverlays([ink], { width: 300, height: 400 });
  session.begin(drawn as PhotoOverlay, ink);
  session.change({ x: 0.6 });
  session.change({ x: 0.7 });
  session.end();
  return log;
}

const box = 'x y width height strokes';

// The points run from 0.125 to 0.375 across, so the box has its middle at 0.25.
test('the owner hears at each step, with the small box of a drawing first', () => {
  expect(startSession(false)).toEqual(['begin', 0.25, box, 0.6, 'x', 0.7, 'x', 'end']);
});

// In the merged patch the later `x` replaces the first but its key keeps its place, so the keys
// again read as `box`.
test('or of everything at once, at the end', () => {
  expect(startSession(true)).toEqual(['begin', 0.25, 0.6, 0.7, box, 'end']);
});
