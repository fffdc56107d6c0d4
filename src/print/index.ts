export { PrintSetupShellScreen } from './PrintSetupShellScreen.tsx';
