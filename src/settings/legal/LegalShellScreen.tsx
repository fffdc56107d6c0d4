/*
 * Shows one legal document as a settings page, chosen by the route.
 */
import { useRouteParams } from '../../state/useRouteParams.ts';
import { SettingsPage } from '../SettingsPage.tsx';
import { LegalText } from './LegalText.tsx';
import { getLegalDocument } from './legalDocuments.ts';

export function LegalShellScreen() {
  // The address may hold anything.
  const { document } = useRouteParams<'Legal'>();
  // Anything but exactly 'privacy', even a missing value, shows the terms, so the lookup gets a
  // valid name.
  const name = document === 'privacy' ? 'privacy' : 'terms';
  const { title, updated } = getLegalDocument(name);
  return (
    <SettingsPage title={title} detail={updated}>
      <LegalText document={name} />
    </SettingsPage>
  );
}
