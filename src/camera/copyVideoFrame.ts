/** The copy is only shown blurred, so a few pixels are enough. */
const WIDTH = 36;

/** Draws a tiny copy of the video's current frame on the canvas. */
export function copyVideoFrame(video: HTMLVideoElement, canvas: HTMLCanvasElement) {
  if (!video.videoWidth) return;
  const height = Math.round((WIDTH * video.videoHeight) / video.videoWidth);
  if (canvas.width !== WIDTH || canvas.height !== height)
    Object.assign(canvas, { width: WIDTH, height });
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  // The copy must be mirrored and enlarged like the video.
  canvas.style.transform = video.style.transform;
}
