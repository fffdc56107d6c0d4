import { count } from '../../localization/translate.ts';

/**
 * Values for a text about a number of photos and drafts, such as "1 photo" and "2 drafts". No line
 * breaks between the number and the word.
 */
export const countedRecords = (photoCount: number, draftCount: number) => ({
  photos: count('{count} photo', photoCount, { other: '{count} photos' }).replace(' ', '\u00A0'),
  drafts: count('{count} draft', draftCount, { other: '{count} drafts' }).replace(' ', '\u00A0'),
});
