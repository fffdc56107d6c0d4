import { type ComponentType, lazy } from 'react';
import { CameraShellScreen } from '../camera/index.ts';
import { hideSplash } from '../platform/splash.ts';
import { useAppearanceContext } from '../state/contexts/appearance.tsx';
import { type AppRouteParams, appNavigationRef } from '../state/navigation.ts';
import { Screens } from '../ui/navigation/Screens.tsx';
import { useCameraShortcutRouting } from './useCameraShortcutRouting.ts';

type Room<Name extends string> = () => Promise<Record<Name, ComponentType>>;

/** A screen whose room is fetched when it is first opened. */
const screenOf = <Name extends string>(room: Room<Name>, name: Name): ComponentType =>
  lazy(async () => ({ default: (await room())[name] as ComponentType }));

const gallery = () => import('../gallery/index.ts');
const settings = () => import('../settings/index.ts');

const screens: Record<keyof AppRouteParams, ComponentType> = {
  CameraShell: CameraShellScreen,
  Gallery: screenOf(gallery, 'GalleryShellScreen'),
  Drafts: screenOf(gallery, 'DraftsShellScreen'),
  Preview: screenOf(() => import('../workspace/index.ts'), 'PreviewShellScreen'),
  Edit: screenOf(() => import('../editor/index.ts'), 'EditPhotoShellScreen'),
  Print: screenOf(() => import('../print/index.ts'), 'PrintSetupShellScreen'),
  Settings: screenOf(settings, 'SettingsShellScreen'),
  Licenses: screenOf(settings, 'LicensesShellScreen'),
  Legal: screenOf(settings, 'LegalShellScreen'),
};

/** The splash stays for the camera's first picture and the gallery's photos, but for no other screen. */
function showScreen(name: string) {
  if (name !== 'CameraShell' && name !== 'Gallery') void hideSplash();
}

export function AppNavigator() {
  useCameraShortcutRouting();
  const { appLanguagePreference } = useAppearanceContext();
  return (
    <Screens
      navigator={appNavigationRef}
      components={screens}
      language={appLanguagePreference}
      onLaidOut={showScreen}
    />
  );
}
