/** Of 255. A room in the evening, where a phone's own camera would use its flash. */
const DARK = 48;
const SAMPLE = 16;

/** Whether the scene needs more light. */
export function isDark(video: HTMLVideoElement): boolean {
  const context = new OffscreenCanvas(SAMPLE, SAMPLE).getContext('2d', {
    willReadFrequently: true,
  }) as OffscreenCanvasRenderingContext2D;
  context.drawImage(video, 0, 0, SAMPLE, SAMPLE);
  const { data } = context.getImageData(0, 0, SAMPLE, SAMPLE);
  const light = data.reduce((sum, value, i) => (i % 4 === 3 ? sum : sum + value), 0);
  return light / (SAMPLE * SAMPLE * 3) < DARK;
}
