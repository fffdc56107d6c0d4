/*
 * Holds the privacy policy and the terms as a constant built when the module loads. The texts are
 * marked with textKey and not translated here, so whoever shows them has to pass them through
 * translation, as the licenses screen does with the keys of the font credits. That way the
 * constant does not depend on the language at load time.
 */
import { textKey } from '../localization/translate.ts';

/**
 * Title and date describe the whole document; the sections are an array, so their order here is
 * their order of reading.
 */
interface LegalDocumentText {
  title: string;
  updated: string;
  sections: { heading: string; body: string }[];
}

/**
 * The record type makes a missing document a type error. No text has a placeholder, so plain
 * translation is enough and no values need to be handed over. Each document carries its own date,
 * which is part of a translatable sentence. The sentences make promises about storage, the camera
 * and network requests, so a change to that behavior calls for a look at them.
 */
export const legalDocuments: Record<'privacy' | 'terms', LegalDocumentText> = {
  privacy: {
    title: textKey('Privacy Policy'),
    updated: textKey('Last updated: September 12, 2026'),
    sections: [
      {
        heading: textKey('Local-first photo storage'),
        body: textKey(
          'The photos you take or import, your drafts, edits and settings stay on this device. Vesklume has no accounts and uploads none of them.',
        ),
      },
      {
        heading: textKey('Permissions'),
        body: textKey(
          'The camera is used only while you take photos. Vesklume sees only those pictures of your photo library that you pick yourself.',
        ),
      },
      {
        heading: textKey('Diagnostics and tracking'),
        body: textKey(
          'There are no ads, no analytics and no tracking. Your browser and operating system may collect diagnostics of their own, under their own policies.',
        ),
      },
      {
        heading: textKey('App updates'),
        body: textKey(
          'The app, its updates and its artwork come from the website you opened it on. These requests carry none of your photos or settings; the server sees ordinary connection data, such as your IP address.',
        ),
      },
      {
        heading: textKey('Data control'),
        body: textKey(
          'You can delete your photos in the gallery at any time. Clearing the browser data of this website removes everything Vesklume has stored.',
        ),
      },
    ],
  },
  terms: {
    title: textKey('Terms of Use'),
    updated: textKey('Last updated: August 26, 2026'),
    sections: [
      {
        heading: textKey('Personal use'),
        body: textKey(
          'Vesklume gives you tools to take, edit, save and print photos. What you create, import, share or print is your own responsibility.',
        ),
      },
      {
        heading: textKey('Content rights'),
        body: textKey(
          'Your photos stay yours; Vesklume claims no rights to them. For pictures, names and other content of others you need their permission.',
        ),
      },
      {
        heading: textKey('Device and printer behavior'),
        body: textKey(
          'How well taking, saving, sharing and printing photos works also depends on your device, browser, permissions, free storage and printer.',
        ),
      },
      {
        heading: textKey('Backups'),
        body: textKey(
          'Photos can be lost when the app is removed, browser data is cleared or the device fails. Keep copies of the ones that matter to you somewhere else.',
        ),
      },
      {
        heading: textKey('Changes'),
        body: textKey('Features and these terms may change with later versions.'),
      },
    ],
  },
};
