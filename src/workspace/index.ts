export { cardPlace } from './cardPlace.ts';
export { PhotoCard } from './PhotoCard.tsx';
export { PhotoPage } from './PhotoPage.tsx';
export { PreviewShellScreen } from './PreviewShellScreen.tsx';
export { usePhotoCard } from './usePhotoCard.ts';
export { Workspace } from './Workspace.tsx';
export { WorkspacePanel } from './WorkspacePanel.tsx';
export { type WorkspaceShape, workspaceLayout } from './workspaceLayout.ts';
