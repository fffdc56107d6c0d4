/** Pixels. It is shown as large as the viewfinder, and so blurred. */
const WIDTH = 36;

/**
 * Copies the live picture of a viewfinder to the small canvas below it, which is seen while the next
 * camera starts. Call it before anything that may stop the camera.
 */
export function keepPicture(viewfinder: HTMLElement) {
  const video = viewfinder.querySelector('video');
  const canvas = viewfinder.querySelector('canvas');
  if (!canvas || !video?.videoWidth) return;
  canvas.width = WIDTH;
  canvas.height = (WIDTH * video.videoHeight) / video.videoWidth;
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  // Mirrored and enlarged like the picture itself.
  canvas.style.transform = video.style.transform;
}
