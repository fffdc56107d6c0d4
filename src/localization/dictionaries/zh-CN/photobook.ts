/**
 * Simplified Chinese names for the photo book styles and the contact sheet, keyed by the English
 * text.
 */
export default {
  'Contact sheet': '照片索引',
  'Gallery photo book': '画廊画册',
  'Gift photo book': '礼物画册',
  'Journal photo book': '手账画册',
};
