/** The two kinds of device that some rules tell apart: iPhone and iPad, and everything else. */
export type DeviceOs = 'ios' | 'android';

/** Development and tests may choose with `?os=`. Read once, before the navigator rewrites the address. */
function detectOs(): DeviceOs {
  if (typeof navigator === 'undefined') return 'android';
  const chosen = new URLSearchParams(globalThis.location?.search).get('os');
  if (chosen === 'ios' || chosen === 'android') return chosen;
  // An iPad calls itself a Mac, but no Mac has a touch screen.
  const touchMac = /Macintosh/.test(navigator.userAgent) && navigator.maxTouchPoints > 1;
  return /iPhone|iPad|iPod/.test(navigator.userAgent) || touchMac ? 'ios' : 'android';
}

export const device = { os: detectOs() };
