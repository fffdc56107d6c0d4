export { LegalShellScreen } from './legal/LegalShellScreen.tsx';
export { LegalText } from './legal/LegalText.tsx';
export { LicensesShellScreen } from './legal/LicensesShellScreen.tsx';
export { SettingsShellScreen } from './SettingsShellScreen.tsx';
export { AutomaticUpdateCheck } from './update/AutomaticUpdateCheck.tsx';
