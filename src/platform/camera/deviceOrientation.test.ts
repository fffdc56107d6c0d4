/*
 * Simulates a phone by stubbing the browser's globals, then checks which orientation the listener
 * reported last as the phone tilts or its interface turns.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { addCameraOrientationListener } from './deviceOrientation.ts';

afterEach(() => void vi.unstubAllGlobals());

function holdPhone(userAgent: string) {
  const window = new EventTarget();
  const orientation = Object.assign(new EventTarget(), { angle: 0 });
  vi.stubGlobal('navigator', { userAgent });
  vi.stubGlobal('screen', { orientation });
  vi.stubGlobal('addEventListener', window.addEventListener.bind(window));
  // Without Android in the user agent the listener never runs, so this value stands.
  let latest = 'portrait';
  addCameraOrientationListener((next) => {
    latest = next;
  });
  return {
    tilt(beta: number, gamma: number) {
      window.dispatchEvent(Object.assign(new Event('deviceorientation'), { beta, gamma }));
      return latest;
    },
    turnInterface(angle: number) {
      orientation.angle = angle;
      orientation.dispatchEvent(new Event('change'));
    },
  };
}

test('with rotation locked it follows the phone, and keeps its value when flat or diagonal', () => {
  const { tilt } = holdPhone('Android');
  expect(tilt(85, 0)).toBe('portrait');
  expect(tilt(0, -80)).toBe('landscape-left');
  // Gravity's share along the screen is about 0.12, below 0.5, so nothing is reported.
  expect(tilt(5, 5)).toBe('landscape-left');
  // The angle is about 44 degrees, more than 30 from the nearest quarter turn, 0, so the last
  // value stays.
  expect(tilt(46, -89)).toBe('landscape-left');
  expect(tilt(0, 80)).toBe('landscape-right');
  // Tilted back past the vertical, the sensor reports the same side with other angles.
  expect(tilt(180, 80)).toBe('landscape-left');
});

test('an interface that turns with the phone needs no correction', () => {
  const { tilt, turnInterface } = holdPhone('Android');
  tilt(0, -80);
  // The phone is held at 90 and the interface is now at 90 too, which leaves a turn of 0.
  turnInterface(90);
  expect([tilt(5, 5), tilt(0, -80)]).toEqual(['portrait', 'portrait']);
});

test('an iPhone stays portrait', () => {
  expect(holdPhone('iPhone').tilt(0, -80)).toBe('portrait');
});
