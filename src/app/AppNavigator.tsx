import { type ComponentType, useEffect } from 'react';
import { CameraShellScreen } from '../camera/index.ts';
import { hideSplash, splashGone } from '../platform/splash.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { type AppRouteParams, appNavigationRef } from '../state/navigation.ts';
import { lazyComponent } from '../ui/lazyComponent.tsx';
import { Screens } from '../ui/navigation/Screens.tsx';
import { useCameraShortcutRouting } from './useCameraShortcutRouting.ts';
import { withErrorPage } from './withErrorPage.tsx';

type LoadModule<Name extends string> = () => Promise<Record<Name, ComponentType>>;

/** A screen whose code is fetched when it is first opened. */
function screenOf<Name extends string>(load: LoadModule<Name>, name: Name) {
  const Screen = lazyComponent(async () => (await load())[name] as ComponentType);
  return Object.assign(withErrorPage(Screen), { preload: Screen.preload });
}

const gallery = () => import('../gallery/index.ts');
const settings = () => import('../settings/index.ts');

const screens = {
  CameraShell: withErrorPage(CameraShellScreen),
  Gallery: screenOf(gallery, 'GalleryShellScreen'),
  Drafts: screenOf(gallery, 'DraftsShellScreen'),
  Preview: screenOf(() => import('../preview/index.ts'), 'PreviewShellScreen'),
  Edit: screenOf(() => import('../editor/index.ts'), 'EditPhotoShellScreen'),
  Print: screenOf(() => import('../print/index.ts'), 'PrintSetupShellScreen'),
  Settings: screenOf(settings, 'SettingsShellScreen'),
  Licenses: screenOf(settings, 'LicensesShellScreen'),
  Legal: screenOf(settings, 'LegalShellScreen'),
} satisfies Record<keyof AppRouteParams, ComponentType>;

/** The screens likely to be opened next, the likeliest first. Their code is preloaded, so that they open at once. */
const likelyNext: Record<string, { preload(): Promise<unknown> }[]> = {
  CameraShell: [screens.Settings],
  Gallery: [screens.Preview, screens.Edit],
  Preview: [screens.Edit, screens.Print],
};

/** Preloading waits this long, so that it does not slow down the current screen. */
const PRELOAD_DELAY_MS = 400;
/** The camera prepares the gallery first. */
const CAMERA_PRELOAD_DELAY_MS = 1500;

function showScreen(name: string) {
  // Only the camera and the gallery keep the splash screen up until their content is ready.
  if (name !== 'CameraShell' && name !== 'Gallery') void hideSplash();
  void preloadNext(name);
}

async function preloadNext(name: string) {
  await splashGone;
  const delay = name === 'CameraShell' ? CAMERA_PRELOAD_DELAY_MS : PRELOAD_DELAY_MS;
  await new Promise((resolve) => setTimeout(resolve, delay));
  for (const screen of likelyNext[name] ?? []) await screen.preload();
}

/** Escape leaves a text field, or else the screen, unless another handler has used the key. */
function useEscapeBack() {
  useEffect(() => {
    const leave = (event: KeyboardEvent) => {
      const { key, target, repeat, isComposing, defaultPrevented } = event;
      if (key !== 'Escape' || repeat || isComposing || defaultPrevented) return;
      // Leaving may open a dialog that asks first, and the same key press would close it again.
      event.preventDefault();
      const field = (target as Element | null)?.closest<HTMLElement>('input, textarea');
      if (field) field.blur();
      else void appNavigationRef.pop();
    };
    addEventListener('keydown', leave);
    return () => removeEventListener('keydown', leave);
  }, []);
}

export function AppNavigator() {
  useCameraShortcutRouting();
  useEscapeBack();
  const { appLanguage } = useAppearanceContext();
  return (
    <Screens
      navigator={appNavigationRef}
      components={screens}
      language={appLanguage}
      onLaidOut={showScreen}
    />
  );
}
