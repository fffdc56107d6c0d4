// Which build this is. `vite build --mode free` and `vite build --mode myapp` make the two special ones.
import { version } from '../../package.json';
import { legalPages } from './addresses.ts';
import { type DeviceOs, device } from './device.ts';

/** The free build is distributed outside the app stores, and looks for updates by itself. */
export const resolveDistributionMode = (os: DeviceOs, mode: string) =>
  os === 'android' && mode === 'free' ? 'free' : 'store';

/** The "myapp" store requires privacy consent before the first use. */
export const resolveDistributionChannel = (os: DeviceOs, channel: string) =>
  os === 'android' && channel === 'myapp' ? 'myapp' : 'default';

const distributionMode = resolveDistributionMode(device.os, import.meta.env.MODE);
const distributionChannel = resolveDistributionChannel(device.os, import.meta.env.MODE);

export const isFreeDistribution = distributionMode === 'free';
export const isMyAppDistribution = distributionChannel === 'myapp';

export const installedVersionName = version;
/** The build number, which rises with the version: 1.0.9 is 10009. */
export const installedVersionCode = version
  .split('.')
  .reduce((code, part) => code * 100 + Number.parseInt(part, 10), 0);

export const { privacy: PRIVACY_POLICY_URL, terms: TERMS_OF_USE_URL } =
  legalPages[distributionChannel];
