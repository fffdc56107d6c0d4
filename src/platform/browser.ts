import { device } from './device.ts';

export interface Browser {
  /** `ios` and `android` only where the browser runs on such a device. */
  system: 'ios' | 'android' | 'desktop';
  /** Opened from the home screen, without an address bar. */
  isInstalled: boolean;
  engine: 'chromium' | 'firefox' | 'safari';
}

/** Use it only for instructions that name the browser's menus, never for feature detection. */
export function thisBrowser(): Browser {
  const { userAgent } = navigator;
  const isAndroid = /Android/.test(userAgent);
  return {
    system: device.os === 'ios' ? 'ios' : isAndroid ? 'android' : 'desktop',
    isInstalled: matchMedia('(display-mode: standalone)').matches,
    engine: /Firefox/.test(userAgent)
      ? 'firefox'
      : /Chrom(e|ium)/.test(userAgent)
        ? 'chromium'
        : 'safari',
  };
}
