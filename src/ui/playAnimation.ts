/** A small movement that says "done", for those who like movement. */
export function playAnimation(element: Element | null, ...how: Parameters<Element['animate']>) {
  if (element && !matchMedia('(prefers-reduced-motion: reduce)').matches) element.animate(...how);
}
