/**
 * Names the photo book styles, each as a complete title and not joined from parts.
 */
export default {
  'Contact sheet': 'コンタクトシート',
  'Gallery photo book': 'ギャラリーフォトブック',
  'Gift photo book': 'ギフトフォトブック',
  'Journal photo book': '日記フォトブック',
};
