/*
 * Shows one legal document, picked by the route parameter, with its title and date above its
 * sections.
 */
import { t } from '../localization/translate.ts';
import { useRouteParams } from '../state/useRouteParams.ts';
import { LegalText } from './LegalText.tsx';
import { legalDocuments } from './legalDocuments.ts';
import { SettingsPage } from './SettingsPage.tsx';

export function LegalShellScreen() {
  // The address may hold anything.
  const { document } = useRouteParams<'Legal'>();
  // Anything but 'privacy', a missing value included, falls back to the terms, so the lookup below
  // finds a document.
  const name = document === 'privacy' ? 'privacy' : 'terms';
  const { title, updated } = legalDocuments[name];
  return (
    <SettingsPage title={t(title)} detail={t(updated)}>
      <LegalText document={name} />
    </SettingsPage>
  );
}
