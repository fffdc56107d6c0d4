/*
 * Reads and sets the launcher icon through a native module that may be absent, and maps an icon to
 * its theme. The module's answers are matched against the known variants before they are used.
 */
import { type AppIconModule, appIconModule } from '../platform/appIcon.ts';
import type { AppIconVariant, AppTheme } from './themePalettes.ts';

const VARIANTS: readonly AppIconVariant[] = ['default', 'boy', 'girlBlue', 'boyBlue', 'girlPink'];

const findVariant = (answer: string) => VARIANTS.find((variant) => variant === answer);

export async function getCurrentIconVariant(
  module: AppIconModule | undefined = appIconModule,
): Promise<AppIconVariant> {
  // A missing module or method gives undefined and a rejection gives '', and both end as
  // 'default'.
  const answer = await module?.getCurrentIcon?.().catch(() => '');
  return findVariant(answer ?? '') ?? 'default';
}

/** Resolves with the icon that is now set, or null when it cannot be changed. */
export async function setCurrentIconVariant(
  variant: AppIconVariant,
  module: AppIconModule | undefined = appIconModule,
): Promise<AppIconVariant | null> {
  try {
    const answer = await module?.setIcon?.(variant);
    // An answer that names no known variant still counts as success, so the requested variant is
    // returned.
    return answer === undefined ? null : (findVariant(answer) ?? variant);
  } catch {
    return null;
  }
}

export const getThemeForIconVariant = (variant: AppIconVariant): AppTheme =>
  variant === 'boy' || variant === 'boyBlue' ? 'boy' : 'girl';
