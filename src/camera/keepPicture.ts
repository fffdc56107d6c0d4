/** Pixels. It is shown as large as the viewfinder, and so blurred. */
const WIDTH = 36;

/** Copies a live picture, which is seen while the next camera starts. */
export function keepPicture(video: HTMLVideoElement, canvas: HTMLCanvasElement) {
  if (!video.videoWidth) return;
  canvas.width = WIDTH;
  canvas.height = (WIDTH * video.videoHeight) / video.videoWidth;
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  // Mirrored and enlarged like the picture itself.
  canvas.style.transform = video.style.transform;
}
