/*
 * Picks a short list of instructions from the cause of the trouble and the browser. Permission
 * problems lead to steps that depend on the system and engine; other causes get one specific step
 * followed by two general ones. The strings go through `textKey` and are returned without a call
 * to `t`.
 */
import { textKey } from '../../localization/translate.ts';
import type { Browser } from '../../platform/browser.ts';
import type { CameraTrouble } from '../../platform/camera/cameras.ts';

const beside = textKey('Tap the button beside the address.');
const permissions = textKey('Choose Permissions, then Camera.');
const allow = textKey('Choose Allow.');

/** What a person can do so that the camera runs again. */
export function stepsToHelp(trouble: CameraTrouble, browser: Browser): string[] {
  if (trouble === 'refused' || trouble === 'blocked') return stepsToAllowCamera(browser);
  // The return above has ruled out 'refused' and 'blocked', so the lookup below covers the
  // remaining causes. A new cause needs an entry here or a place in that condition.
  const first = {
    missing: textKey('Connect a camera, or switch on the built-in one.'),
    busy: textKey('Close other tabs that use the camera.'),
    lost: textKey('If the camera has a cable, connect it again.'),
    dark: textKey('Look for a cover on the camera, or a key that switches it off.'),
  };
  return [
    first[trouble],
    textKey('End video calls, and close other apps that use the camera.'),
    textKey('If that does not help, restart the device.'),
  ];
}

/** The steps to allow the camera in the browser's settings, which a page cannot open by itself. */
function stepsToAllowCamera({ system, isInstalled, engine }: Browser): string[] {
  // The installed case must come before the general one for the same system, which would otherwise
  // catch it and give steps for a browser's address bar.
  if (system === 'ios' && isInstalled)
    return [
      textKey('Open the Settings app and choose Apps, then Safari.'),
      textKey('Choose Camera, then Allow.'),
      textKey('Close Vesklume and open it again.'),
    ];
  if (system === 'ios') return [beside, textKey('Choose Website Settings, then Camera.'), allow];
  if (system === 'android' && isInstalled)
    return [textKey('Hold the Vesklume icon and open the app info.'), permissions, allow];
  if (system === 'android') return [beside, permissions, allow];
  // Engines matter only after iOS and Android have returned: Firefox on Android gets the Android
  // steps, not the ones below.
  if (engine === 'safari')
    return [
      textKey('Open the Safari menu and choose Settings for This Website.'),
      textKey('Set Camera to Allow.'),
    ];
  if (engine === 'firefox')
    return [
      textKey('Click the crossed-out camera beside the address.'),
      textKey('Take the block away.'),
    ];
  return [
    textKey('Click the button at the left of the address.'),
    textKey('Switch the camera on.'),
  ];
}
