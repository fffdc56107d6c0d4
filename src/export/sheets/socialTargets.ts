import { textKey } from '../../localization/translate.ts';
import { translateOnRead } from '../../localization/translateOnRead.ts';
import { browserOutputDevice, directShareOf } from '../../platform/output/outputDevice.ts';

export type SocialAppKey = 'instagram' | 'x' | 'whatsapp' | 'telegram';

/** Where a shared image goes: to the system's share sheet, or straight into an app. */
export type SocialShareTargetKey = 'system' | SocialAppKey;

export interface SocialShareTarget {
  key: SocialAppKey;
  label: string;
  accentColor: string;
  androidPackage: string;
}

const target = (key: SocialAppKey, label: string, accentColor: string, androidPackage: string) =>
  translateOnRead<SocialShareTarget>({ key, label, accentColor, androidPackage }, 'label');

const SOCIAL_SHARE_TARGETS: readonly SocialShareTarget[] = [
  target('instagram', textKey('Instagram'), '#C13584', 'com.instagram.android'),
  target('x', textKey('X'), '#121318', 'com.twitter.android'),
  target('whatsapp', textKey('WhatsApp'), '#25A863', 'com.whatsapp'),
  target('telegram', textKey('Telegram'), '#2A8CCB', 'org.telegram.messenger'),
];

/** Returns the `app` of a delivery to a target. The system's sheet has none. */
export const socialAppOf = (key: SocialShareTargetKey) =>
  SOCIAL_SHARE_TARGETS.find((target) => target.key === key)?.androidPackage;

/** Resolves to the targets that an image can go to directly. A browser has none. It never rejects. */
export async function installedSocialTargets(device = browserOutputDevice()) {
  const apps = directShareOf(device);
  const answers = await Promise.all(
    SOCIAL_SHARE_TARGETS.map((target) =>
      apps?.isInstalled(target.androidPackage).catch(() => false),
    ),
  );
  return SOCIAL_SHARE_TARGETS.filter((_, index) => answers[index]);
}
