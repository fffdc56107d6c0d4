/**
 * Simplified Chinese for the gallery, its empty states and its delete prompts, keyed by the
 * English text with {count} still unfilled.
 */
export default {
  'Delete {count} Photo': '删除 {count} 张照片',
  'Delete {count} Photos': '删除 {count} 张照片',
  'Import failed': '导入失败',
  'No Drafts Yet': '还没有草稿',
  'No Photos Yet': '还没有照片',
  'This action cannot be undone.': '删除后无法恢复。',
  'Your Archive': '你的相册',
  'Your Drafts': '你的草稿',
};
