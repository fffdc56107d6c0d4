/*
 * Draws a social app's logo from its own path, with the target's accent color set on the span
 * around the icon.
 */
import { Icon } from '../../ui/icons/Icon.tsx';
import { type IconShape, onGrid } from '../../ui/icons/iconShape.ts';
import type { SocialAppKey, SocialShareTarget } from './socialTargets.ts';

/**
 * The `Record` type demands a shape for each `SocialAppKey`, so an app added without a logo fails
 * to compile. The 'system' target has none here.
 */
const LOGOS: Record<SocialAppKey, IconShape> = {
  instagram: onGrid(
    'M8 3h8a5 5 0 0 1 5 5v8a5 5 0 0 1-5 5H8a5 5 0 0 1-5-5V8a5 5 0 0 1 5-5ZM8 12a4 4 0 1 0 8 0a4 4 0 1 0-8 0M17.2 6.8h.01',
    2,
  ),
  x: onGrid('M3.5 4h4.7l12.3 16h-4.7ZM17.7 4h2.2L6.1 20H3.9Z'),
  whatsapp: onGrid(
    'M3.5 20.5l1.2-4.2a8.5 8.5 0 1 1 3 3ZM9 8.2c-1 3 3.8 7.8 6.8 6.8l.2-1.5l-1.9-.9l-.9.8a5.5 5.5 0 0 1-2.6-2.6l.8-.9l-.9-1.9Z',
    1.7,
  ),
  telegram: onGrid('M21 4 2.5 11.2l5 1.9L17.5 7l-8 7.4V19l2.8-2.7 5.2 3.7Z'),
};

export const SocialTargetLogo = ({ target }: { target: SocialShareTarget }) => (
  <span style={{ color: target.accentColor }}>
    <Icon icon={LOGOS[target.key]} size={30} />
  </span>
);
