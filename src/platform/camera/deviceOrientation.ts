/**
 * How the device is held relative to the interface. It is "portrait" whenever the interface follows the
 * device. In "landscape-left" the top of the interface points to the user's left.
 */
export type CameraOrientation = 'portrait' | 'landscape-left' | 'landscape-right';

const RADIANS = Math.PI / 180;
/** Below this share of gravity along the screen, the device counts as lying flat. */
const FLAT = 0.5;
/** Degrees from a quarter turn. The gap up to 45 keeps the result steady near a diagonal. */
const TOLERANCE = 30;

/**
 * The device's counter-clockwise rotation (0, 90, 180 or 270) from the angles of an orientation event.
 * Returns undefined if the device lies flat or is held diagonally.
 */
function heldAngle(beta: number, gamma: number): number | undefined {
  const upX = -Math.cos(beta * RADIANS) * Math.sin(gamma * RADIANS);
  const upY = Math.sin(beta * RADIANS);
  if (Math.hypot(upX, upY) < FLAT) return undefined;
  const angle = Math.atan2(upX, upY) / RADIANS;
  const quarter = Math.round(angle / 90) * 90;
  return Math.abs(angle - quarter) <= TOLERANCE ? (quarter + 360) % 360 : undefined;
}

/**
 * Calls the listener with the current orientation and on every change, and returns the unsubscribe
 * function. It works on Android only, because iOS would ask the user for permission to use its sensors.
 */
export function addCameraOrientationListener(listener: (orientation: CameraOrientation) => void) {
  if (!/Android/.test(navigator.userAgent)) return () => {};
  let current: CameraOrientation | undefined;
  function report(angle: number) {
    const turn = (angle - screen.orientation.angle + 360) % 360;
    const next = turn === 90 ? 'landscape-left' : turn === 270 ? 'landscape-right' : 'portrait';
    if (next !== current) listener(next);
    current = next;
  }
  function onTilt({ beta, gamma }: DeviceOrientationEvent) {
    const angle = heldAngle(beta ?? 0, gamma ?? 0);
    if (angle !== undefined) report(angle);
  }
  const onInterfaceTurn = () => report(screen.orientation.angle);

  const subscription = new AbortController();
  const { signal } = subscription;
  addEventListener('deviceorientation', onTilt, { signal });
  screen.orientation.addEventListener('change', onInterfaceTurn, { signal });
  onInterfaceTurn();
  return () => subscription.abort();
}
