export { LegalShellScreen } from './LegalShellScreen.tsx';
export { LicensesShellScreen } from './LicensesShellScreen.tsx';
export { SettingsShellScreen } from './SettingsShellScreen.tsx';
