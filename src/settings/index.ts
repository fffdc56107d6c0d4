export { LegalShellScreen } from './LegalShellScreen.tsx';
export { LegalText } from './LegalText.tsx';
export { LicensesShellScreen } from './LicensesShellScreen.tsx';
export { SettingsShellScreen } from './SettingsShellScreen.tsx';
export { AutomaticUpdateCheck } from './update/AutomaticUpdateCheck.tsx';
