// A card to move by hand, and a pad to write on.
import { useRef, useState } from 'react';
import { createRoot } from 'react-dom/client';
import '../../src/ui/tokens.css';
import '../../src/ui/base.css';
import { Page } from '../../src/ui/controls/Page.tsx';
import { drag } from '../../src/ui/gestures/drag.ts';
import { gestures } from '../../src/ui/gestures/gestures.ts';
import type { Pose } from '../../src/ui/gestures/pose.ts';
import { longPress } from '../../src/ui/gestures/taps.ts';
import { useGesture } from '../../src/ui/gestures/useGesture.ts';
import css from './gestures.module.css';

/**
 * Plain data outside React, for reading from the browser's global scope. Writing to it renders
 * nothing, and it must be changed in place, since the global refers to this same object.
 */
const seen = {
  pose: { x: 0, y: 0, scale: 1, angle: 0 } as Pose,
  log: [] as string[],
  ink: 0,
  moves: 0,
};
Object.assign(globalThis, { seen });

/**
 * The gesture is heard on the area, while only the inner card is transformed, so the element that
 * listens stays still under the fingers.
 */
function Card() {
  const area = useRef<HTMLDivElement>(null);
  const card = useRef<HTMLDivElement>(null);
  useGesture(area, gestures, {
    // Returns the last pose, so that a second gesture can go on from where the first one left the
    // card.
    start: () => {
      seen.log.push('start');
      return seen.pose;
    },
    // Writes the style directly, without a render for each move. The order matters: scale and
    // rotation apply before the translation, so x = 10 moves the card by 10 pixels even at scale
    // 2.
    move: (pose) => {
      seen.pose = pose;
      const { x, y, scale, angle } = pose;
      if (card.current)
        card.current.style.transform = `translate(${x}px, ${y}px) rotate(${angle}rad) scale(${scale})`;
    },
    end: () => seen.log.push('end'),
    doubleTap: () => seen.log.push('double tap'),
  });
  return (
    <div ref={area} className={css.area} data-testid="area">
      <div ref={card} className={css.card} />
    </div>
  );
}

function Pad() {
  const pad = useRef<HTMLDivElement>(null);
  const [strokes, setStrokes] = useState(0);
  useGesture(pad, drag, {
    // Starts at 1 to count the first point; `move` adds the rest. Batches of three and two points
    // give `ink` 6 and `moves` 2, which stay readable until the next stroke.
    start: () => {
      seen.ink = 1;
      seen.moves = 0;
      return true;
    },
    move: (points) => {
      seen.ink += points.length;
      seen.moves++;
    },
    end: () => setStrokes(strokes + 1),
  });
  return (
    <div ref={pad} className={css.pad} data-testid="pad">
      {strokes} strokes
    </div>
  );
}

/**
 * Click and long press write to the same state, so the text tells which of them was heard last.
 */
function Sticker() {
  const ref = useRef<HTMLButtonElement>(null);
  const [name, setName] = useState('');
  useGesture(ref, longPress, { longPress: () => setName('Star') });
  return (
    <button ref={ref} type="button" onClick={() => setName('chosen')}>
      Sticker {name}
    </button>
  );
}

createRoot(document.getElementById('root') as HTMLElement).render(
  <Page>
    <Card />
    <Pad />
    <Sticker />
  </Page>,
);
