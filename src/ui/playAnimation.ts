/** Plays a short confirmation animation, unless the user prefers reduced motion. */
export function playAnimation(element: Element | null, ...how: Parameters<Element['animate']>) {
  if (element && !matchMedia('(prefers-reduced-motion: reduce)').matches) element.animate(...how);
}
