/*
 * Supplies the legal texts for the settings page and for LegalText. The distribution decides the
 * source: one gets the fixed Chinese documents, the others get English texts passed through
 * translation with the support address filled in. Title and sections are requested by separate
 * calls, in LegalShellScreen and LegalText, and both go through the same choice. The translated
 * set is a constant defined further down, so getLegalDocument must not be called before this
 * module has finished loading.
 */
import { t, tp } from '../../localization/translate.ts';
import { isMyAppDistribution } from '../../platform/distribution.ts';
import { getSupportEmail } from '../supportEmail.ts';
import { chineseLegalDocuments } from './chineseLegalDocuments.ts';
import type { LegalDocumentName, LegalDocumentText } from './legalDocumentText.ts';

/** Returns a document as this build shows it, in the current language. */
export const getLegalDocument = (name: LegalDocumentName) =>
  (isMyAppDistribution ? chineseLegalDocuments : translatedDocuments(getSupportEmail()))[name];

/**
 * A function and not a constant, so the texts are translated at the time of the call and follow a
 * later change of language. Each call builds both documents, of which the caller picks one. The
 * address appears in the last section of either document, through tp because the sentence has a
 * placeholder. Several sentences describe what other code does: that a restore skips photos the
 * user already has is also promised by the question in useBackupRestore, so such changes belong
 * together.
 */
const translatedDocuments = (email: string): Record<LegalDocumentName, LegalDocumentText> => ({
  privacy: {
    title: t('Privacy Policy'),
    updated: t('Last updated: September 12, 2026'),
    sections: [
      {
        heading: t('Local-first photo storage'),
        body: t(
          'The photos you take or import, your drafts, edits and settings stay on this device, in the storage that your browser keeps for this website. Vesklume has no accounts and uploads none of them. A backup holds your photos, drafts, photo book and settings, and is made only when you export one. Imported originals and backups keep any location data that the files came with; exported cards have none.',
        ),
      },
      {
        heading: t('Permissions'),
        body: t(
          'The camera is used only while you take photos. Vesklume sees only the pictures and files that you pick or send to it, and saves or shares a file only when you ask for it.',
        ),
      },
      {
        heading: t('Diagnostics and tracking'),
        body: t(
          'There are no ads, no analytics and no tracking. Your browser and operating system may collect diagnostics of their own, under their own policies.',
        ),
      },
      {
        heading: t('App updates'),
        body: t(
          'The app and its updates come from the website you opened it on, and artwork is downloaded when it is first needed. The free Android build also checks for updates once a day and when you ask, and downloads one only if you choose to. These requests carry none of your photos or settings; the server sees ordinary connection data, such as your IP address.',
        ),
      },
      {
        heading: t('Data control'),
        body: t(
          'In the settings you can export or restore a backup, or permanently delete all local data. A restore adds to your photos and drafts, and skips those that you already have. Removing the app or clearing the browser data of this website can remove everything Vesklume has stored. A browser may also clear it by itself, when space runs low or after a long time without use.',
        ),
      },
      { heading: t('Contact'), body: tp('Send questions about privacy to {email}.', { email }) },
    ],
  },
  terms: {
    title: t('Terms of Use'),
    updated: t('Last updated: August 26, 2026'),
    sections: [
      {
        heading: t('Personal use'),
        body: t(
          'Vesklume gives you tools to take, edit, save and print photos. What you create, import, share or print is your own responsibility.',
        ),
      },
      {
        heading: t('Content rights'),
        body: t(
          'Your photos stay yours; Vesklume claims no rights to them. For pictures, names and other content of others you need their permission.',
        ),
      },
      {
        heading: t('Device and printer behavior'),
        body: t(
          'How well taking, saving, sharing and printing photos works also depends on your device, browser, permissions, free storage and printer.',
        ),
      },
      {
        heading: t('Backups'),
        body: t(
          'Photos can be lost when the app is removed, browser data is cleared or the device fails. Export backups regularly, and keep them somewhere else.',
        ),
      },
      {
        heading: t('Changes and support'),
        body: tp(
          'Features and these terms may change with later versions. For support, write to {email}.',
          { email },
        ),
      },
    ],
  },
});
