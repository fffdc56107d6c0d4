/** Clears a canvas and resets the state of its context. */
export function resetContext(context: OffscreenCanvasRenderingContext2D) {
  const { width } = context.canvas;
  if (typeof context.reset === 'function') context.reset();
  // Safari has `reset` only from version 17.2. Setting the size has the same effect, but is slower.
  else context.canvas.width = width;
}
