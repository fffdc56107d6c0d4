// What the benchmarks of layers and of the editor share.

/** A third each of stickers, texts and handwriting, in rows all over the card. */
export function thirtyLayers(points = 200) {
  const place = { scale: 1, rotation: 0, opacity: 1 };
  const wave = Array.from({ length: points }, (_, i) => ({
    x: i / (points - 1),
    y: 0.5 + Math.sin((i * 22) / points) / 2,
  }));
  const kinds = [
    { type: 'sticker', source: 'builtin', stickerId: 'vesklume_girl_perfect_shot', scale: 2.3 },
    { type: 'text', text: '你好 Hello', color: '#fffaf4', fontSize: 20, rotation: -12 },
    {
      ...{ type: 'handwrite', strokes: [wave], strokeColor: '#1f2937', strokeWidth: 0.012 },
      ...{ width: 0.2, height: 0.05 },
    },
  ];
  return Array.from({ length: 30 }, (_, i) => ({
    ...{ ...place, ...kinds[i % 3], id: `layer-${i}`, zIndex: i },
    ...{ x: 0.15 + 0.175 * (i % 5), y: 0.1 + 0.15 * Math.floor(i / 5) },
  }));
}

/** Runs in the page. Records frame by frame how long it took, and how old the newest place of the finger was when it was finished. */
export function watchFrames() {
  globalThis.seen = { frames: [], delays: [] };
  let before = performance.now();
  let touched;
  const channel = new MessageChannel();
  channel.port1.onmessage = ({ data }) => seen.delays.push(performance.now() - data);
  const follow = ({ timeStamp }) => {
    touched = timeStamp;
  };
  addEventListener('pointermove', follow);
  let isWatching = true;
  const stop = () => {
    isWatching = false;
    removeEventListener('pointermove', follow);
  };
  addEventListener('pointerup', stop, { once: true });
  requestAnimationFrame(function next(now) {
    seen.frames.push(now - before);
    before = now;
    if (touched) channel.port2.postMessage(touched);
    touched = undefined;
    if (isWatching) requestAnimationFrame(next);
  });
}

/** The places of a finger that wanders around a point. */
export const fingerPath = (length, { x, y }, across, down) =>
  Array.from({ length }, (_, i) => ({
    x: x + across * Math.sin(i / 37),
    y: y + down * Math.sin(i / 23),
  }));
