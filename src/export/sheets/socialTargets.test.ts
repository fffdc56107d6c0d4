/*
 * Checks which social apps are offered on three kinds of device, using a fake app probe that can
 * say yes, say no or fail.
 */
import { expect, test } from 'vitest';
import { testOutputDevice } from '../../platform/output/testing.ts';
import { installedSocialTargets } from './socialTargets.ts';

const apps = {
  async isInstalled(app: string) {
    // A failed probe must remove only its own app and leave the other answers intact.
    if (app === 'com.twitter.android') throw new Error('The probe failed.');
    return app !== 'com.whatsapp';
  },
  async share() {},
};

// The iOS case gets the same probe as Android, so its empty list depends on the system alone.
test.each([
  ['an Android shell', { system: 'android', apps }, ['instagram', 'telegram']],
  ['an iOS shell', { system: 'ios', apps }, []],
  ['a browser', { system: 'android' }, []],
] as const)('the social apps that %s offers', async (_, changes, keys) => {
  const targets = await installedSocialTargets(testOutputDevice(changes).device);
  expect(targets.map(({ key }) => key)).toEqual(keys);
});
